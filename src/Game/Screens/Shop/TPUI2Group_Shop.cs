using Control = Longball.Game.Ui.BTC_TYPE2;
using Kind = Longball.Game.Tables.SHOP_PRODUCT_TYPE2;

namespace Longball.Game.Screens.Shop;

/// <summary>The shop. A tapped product is offered in a popup with all that the player has to know; a sponsor pays at once.</summary>
[Screen(TPUI2_GROUP.eT2G_SHOP, "Jq_Sample/New/UIGroup_Shop2", Bar = TPUI2_GROUP.eT2G_BOTTOMBAR_SHOP,
    Enter = UI2_EVENT.eUE_MAIN_2_SHOP, Leave = UI2_EVENT.eUE_SHOP_2_MAIN)]
public sealed class TPUI2Group_Shop : TPUI2Group
{
    private readonly TPU2_ShopItemList m_ItemListUI = new();
    private readonly TPU2_RewardPackagePopup m_BuyPackagePopup = new();
    private readonly TPU2_PackageEquipBuyPopup m_BuyEquipPackagePopup = new();
    private readonly TPU_ShopExchangePopup m_BuyPopupUI = new();
    private readonly TPU_SHOP_BUFF_BUY_POPUP m_BuffBuyPopup = new();
    private readonly TPU_SHOP_BuyResultPopup m_ShopBuyResultPopup = new();

    /// <summary>The popup that offers the selected product.</summary>
    private ProductPopup? m_Offer;
    private SISHOP_ITEM m_Selected = null!;

    public override Control BackButton => Control.eBTC_SHOP_2_MAINS;

    private static SD_GAME_ACCOUNT_INFO Account => KOV.ACCOUNT.m_AccountInfo;

    private static TPU2_Popup MessageBox => KOV.UI_GLOBAL.POPUP;

    public override void OnClick(Control iButton)
    {
        switch (iButton)
        {
            case Control.eBTC_SHOP_2_MAINS: UI.PushUIEvent(UI2_EVENT.eUE_SHOP_2_MAIN); break;
            case Control.eBTC_SHOP_BUY_PRODUCT when m_Offer is { ENABLE_BUY: true }: ProcessShopBuyEffectEnd(); break;
            case Control.eBTC_SHOP_BUY_PRODUCT: MessageBox.ShowPopup(GameUtil.GetShortageText(m_Selected.m_MoneyType)); break;
        }
    }

    /// <summary>A product of any shelf, by its id.</summary>
    public override void OnClick(Control iButton, int iValue)
    {
        if (KOV.TBL.Get<SI2ShopTBL>().GetItem((uint)iValue) is not { } product)
        {
            return;
        }

        m_Selected = product;
        m_Offer = product.m_Type switch
        {
            Kind.E_PACKAGE => m_BuyPackagePopup,
            Kind.E_EQUIPITEM_PACKAGE => m_BuyEquipPackagePopup,
            Kind.E_GOLD or Kind.E_RUBY => m_BuyPopupUI,
            Kind.E_NATION_BUFF => m_BuffBuyPopup,
            _ => null,
        };
        if (m_Offer is null)
        {
            AskSponsor();
        }
        else
        {
            Open(m_Offer).FillData(product);
        }
    }

    public override void ExecuteUICommand(TPUI2_COMMAND eUICommand, int iParam = 0)
    {
        if (eUICommand == TPUI2_COMMAND.eTU2C_BGM_SOUND_RELOAD)
        {
            SoundManager.Instance.PlayBGM_Lobby();
        }
    }

    protected override void OnBind() => Attach(m_ItemListUI, "ShopItemSV");

    protected override void OnOpen()
    {
        m_ItemListUI.FillData();
        m_ItemListUI.RefreshScroll();
        FadeIn();
    }

    private void ProcessShopBuyEffectEnd()
    {
        switch (m_Selected.m_Type)
        {
            case Kind.E_PACKAGE: OpenPackage(OPEN_PACKAGE_REQ_TYPE.E_SHOP); break;
            case Kind.E_EQUIPITEM_PACKAGE: OpenPackage(OPEN_PACKAGE_REQ_TYPE.E_SHOP_EQUIP); break;
            case Kind.E_GOLD: _REQ_EXCHANGE_CASHTOPOINT(); break;
            case Kind.E_RUBY: _REQ_EXCHANGE_CASHTORUBY(); break;
            case Kind.E_NATION_BUFF: BuyBoost(); break;
        }
    }

    /// <summary>The pack screen buys it, and leads back here.</summary>
    private void OpenPackage(OPEN_PACKAGE_REQ_TYPE source)
    {
        m_Offer!.Close();
        KOV.ITEM_MANAGER.AddOpenPackage(source, wireNumber: 0, useGem: false, m_Selected.m_UID);
        UI.PushUIEvent(UI2_EVENT.eUE_OPENPACK_OPEN);
    }

    private void _REQ_EXCHANGE_CASHTOPOINT() => Ask<A_EXCHANGE_CASHTOPOINT>(
        new R_EXCHANGE_CASHTOPOINT((int)m_Selected.m_UID), _ANS_EXCHANGE_CASHTOPOINT,
        (ShopResult.Refused, Texts.TradeNeedsGems), (Result.AnyOther, Texts.TradeFailed));

    private void _ANS_EXCHANGE_CASHTOPOINT(A_EXCHANGE_CASHTOPOINT answer)
    {
        long gained = answer.Gold - Account.GOLD;
        Account.SetBalances(gold: answer.Gold, gems: answer.Gems);
        KOV.NET_CLIENT.CountAchievement(E_ACHIEVEMENT_CONDITION_TYPE.E_A_USE_GEM, answer.GemsSpent);
        OnExchanged(Texts.GoldBought, gained);
    }

    private void _REQ_EXCHANGE_CASHTORUBY() => Ask<A_EXCHANGE_CASHTORUBY>(
        new R_EXCHANGE_CASHTORUBY((int)m_Selected.m_UID), _ANS_EXCHANGE_CASHTORUBY,
        (ShopResult.Refused, Texts.TradeNeedsGems), (Result.AnyOther, Texts.TradeFailed));

    private void _ANS_EXCHANGE_CASHTORUBY(A_EXCHANGE_CASHTORUBY answer)
    {
        long gained = answer.Rubies - Account.m_Ruby;
        Account.SetBalances(gems: answer.Gems, rubies: answer.Rubies);
        OnExchanged(Texts.RubiesBought, gained);
    }

    private void OnExchanged(TextId news, long gained)
    {
        m_Offer!.Close();
        SoundManager.Instance.PlayEffect(AUDIO_CLIP.eff_reward_coin);
        MessageBox.ShowPopup(news.Format(gained.Grouped()));
    }

    private void BuyBoost()
    {
        m_BuffBuyPopup.Play_BuyAni();
        KOV.BUFF.REQ_BUFF_NATION_BUY(this, (int)m_Selected.m_UID, m_BuffBuyPopup.Play_BuyAniEnd, OnBoostRefused);
    }

    /// <summary>The game may not have heard yet of the boost that is in the way.</summary>
    private void OnBoostRefused(byte result)
    {
        KOV.BUFF.REQ_BUFF_NATION_SELECT_LIST();
        m_BuffBuyPopup.Close();
        Open(m_ShopBuyResultPopup).FillData(m_Selected, result);
    }

    /// <summary>Gems are not for sale: the sponsor behind the product sends them by letter.</summary>
    private void AskSponsor() => Ask<A_SHOP_PRODUCT_BUY>(
        new R_SHOP_PRODUCT_BUY((int)m_Selected.m_UID),
        _ => MessageBox.ShowPopup(Texts.SponsorPaid.Format(m_Selected.m_ItemCount.Grouped())),
        OnSponsorRefused,
        (ShopResult.SponsorWaits, null), (ShopResult.NoSuchProduct, Texts.ProductGone), (Result.AnyOther, Texts.PurchaseFailed));

    private void OnSponsorRefused(byte result)
    {
        if (result == ShopResult.SponsorWaits)
        {
            MessageBox.ShowPopup(Texts.SponsorWaits.Format(SI2StringTBL.GetString(m_Selected.m_DescStringID)));
        }
    }
}
