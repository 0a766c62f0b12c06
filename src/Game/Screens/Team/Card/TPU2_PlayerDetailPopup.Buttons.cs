/*
 * FillData_Btn decides which buttons are visible, by the kind of card, its unspent points and
 * whether the user has it, and then calls FillPrices. FillPrices sets prices and disabled states
 * from the current card but leaves visibility alone, so it can run by itself after money is spent.
 * Offer handles the buttons priced in gold, while FillReset and FillRelease handle the two with
 * rules of their own.
 */
namespace Longball.Game.Screens.Team;

// The buttons to train, upgrade or release the card, with their prices.
public sealed partial class TPU2_PlayerDetailPopup
{
    private const SHOP_SELL_TYPE Gold = SHOP_SELL_TYPE.E_GOLD;

    [At("Panel/BtnGroup")] private readonly SceneObject m_BtnGroup_Basic = null!;
    [At("Panel/BtnStatRedistGroup")] private readonly SceneObject m_BtnGroup_Stat = null!;
    [At("Panel/BtnGroup/Growth/LevelUpBtn")] private readonly ButtonMoneyData m_LevelUpBtn = null!;
    [At("Panel/BtnGroup/Growth/GradeUpBtn")] private readonly ButtonMoneyData m_GradeUpBtn = null!;
    [At("Panel/BtnGroup/More/TrainingBtn")] private readonly ButtonMoneyData m_TrainingBtn = null!;
    [At("Panel/BtnGroup/More/RemoveBtn")] private readonly ButtonMoneyData m_RemoveBtn = null!;
    [At("Panel/BtnGroup/More/StatResetBtn")] private readonly ButtonMoneyData m_StatResetBtn = null!;
    [At("Panel/BtnGroup/More/StatBtn")] private readonly SceneObject m_StatBtn = null!;
    [At("Panel/BtnStatRedistGroup/Points/AddBtn")] private readonly Button m_StatAdd = null!;
    [At("Panel/BtnStatRedistGroup/Points/RemoveBtn")] private readonly Button m_StatRemove = null!;
    [At("Panel/BtnStatRedistGroup/ApplyBtn")] private readonly Button m_StatApply = null!;

    protected override void OnBind()
    {
        base.OnBind();
        // A declined click brings up a message only if the stat is full; otherwise nothing is
        // shown.
        m_StatAdd.Declined += () =>
        {
            if (IsStatFull)
            {
                KOV.UI_GLOBAL.POPUP.ShowPopup(Texts.StatIsFull);
            }
        };
    }

    private void FillData_Btn()
    {
        PlayerCard card = m_CurPlayerCard;
        bool ace = card.IS_ACE_PLAYER;
        m_BtnGroup_Stat.SetActive(false);
        m_BtnGroup_Basic.SetActive(KOV.PLAYERCARD_MANAGER.FindHaveCard(card));
        m_GradeUpBtn.SetActive(ace);
        m_TrainingBtn.SetActive(!ace);
        m_RemoveBtn.SetActive(!ace);
        // Spending and resetting points exclude each other: the user's own player shows the first
        // while he has points in reserve, and the second once he has none.
        bool hasPoints = ace && card.GetStat(NMPLAYER_STAT.E_RESERVE) > 0;
        m_StatBtn.SetActive(hasPoints);
        m_StatResetBtn.SetActive(ace && !hasPoints);
        FillPrices();
    }

    /// <summary>Updates the buttons. To be called whenever money has been spent.</summary>
    private void FillPrices()
    {
        PlayerCard card = m_CurPlayerCard;
        bool grows = card.m_CurrentLevel < card.Upgrades.GetMaxLevel();
        // With 10 cards needed and 7 held, 3 are missing and the level-up has no price; with 12
        // held, the result is capped at 0 and the card is ready. At the top level it is also 0, so
        // ready must test grows as well.
        int cardsMissing = grows ? Math.Max(0, card.GetLevelUpCardCount() - card.m_Count) : 0;
        bool ready = grows && cardsMissing == 0;
        Offer(
            m_LevelUpBtn, ready ? card.GetLevelUPCost() : null,
            grows ? Texts.CardsMissing.Format(cardsMissing) : Texts.AtTopLevel);
        if (card.IS_ACE_PLAYER)
        {
            // A grade can be bought only at the top level of the current one, and only below the
            // top grade.
            Offer(
                m_GradeUpBtn, !grows && card.CUR_GRADE < SharedRules.TopAceGrade ? card.GetGradeUPCost() : null,
                grows ? Texts.NotAtTopLevel : Texts.AtTopGrade);
            FillReset(card);
        }
        else
        {
            // Training is on offer just while cards are missing, so it and the level-up never have
            // a price together.
            Offer(m_TrainingBtn, grows && !ready ? card.GetTraningCost() : null, grows ? Texts.ReadyToLevelUp : Texts.AtTopLevel);
            FillRelease(card);
        }
    }

    /// <param name="price">In gold; null while there is nothing to buy.</param>
    /// <param name="missing">Text that tells why there is nothing to buy.</param>
    private void Offer(ButtonMoneyData button, int? price, string missing)
    {
        if (price is int gold)
        {
            button.SetStyle(Gold, gold);
            // A price replaces the caller's reason with the gold still missing: 180 for a price of
            // 500 and 320 in hand.
            missing = Texts.MoneyMissing.Format((gold - KOV.ACCOUNT.m_AccountInfo.GOLD).Grouped(), Texts.Gold);
        }
        else
        {
            button.SetDisable(0);
        }

        button.WhyNot = missing;
    }

    private void FillReset(PlayerCard ace)
    {
        // Without a price row, the button keeps its previous state.
        if (!KOV.TBL.Get<SI2CustomizePriceTBL>().FindData(E_CUSTOMIZE_PRICE_ITEM.eCPI_STAT_RESET, out CUSTOMIZE_PRICE price))
        {
            return;
        }

        if (ace.GetAceLevelStat() > 0)
        {
            m_StatResetBtn.SetStyle(price.btSellType, price.nPrice);
        }
        else
        {
            m_StatResetBtn.SetDisable(price.btSellType, price.nPrice);
            m_StatResetBtn.WhyNot = Texts.NoPointsToReset;
        }
    }

    private void FillRelease(PlayerCard card)
    {
        int worth = card.GetEmitValue();
        if (card.IsReleasable)
        {
            m_RemoveBtn.m_Button.Interactable = true;
            m_RemoveBtn.SetRemoveStyle(worth);
        }
        else
        {
            m_RemoveBtn.SetDisableStyle(worth);
            // The reason depends on the slot: an inventory card that can't be released gets
            // IconsStay, a card in any other slot OnlyBenchLeaves.
            m_RemoveBtn.WhyNot = card.m_CardType == PLAYERCARD_SLOT_TYPE.ePCT_INVEN ? Texts.IconsStay : Texts.OnlyBenchLeaves;
        }
    }
}
