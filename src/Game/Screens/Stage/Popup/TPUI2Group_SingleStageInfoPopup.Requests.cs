namespace Longball.Game.Screens.Stage;

// The two things that the popup asks of the server: a booster and the start.
public sealed partial class TPUI2Group_SingleStageInfoPopup
{
    private const float PurchaseShow = 2;

    private static TPU2_Popup MessageBox => KOV.UI_GLOBAL.POPUP;

    public override void OnUIEvent(UI2_EVENT eUIEvent, uint evParam = 0)
    {
        switch (eUIEvent)
        {
            case UI2_EVENT.eUE_BOOSTER_BUY_START: Then(UI2_EVENT.eUE_BOOSTER_BUY_END); break;
            case UI2_EVENT.eUE_BOOSTER_BUY_END: REQ_BOOSTER_ITEM_BUY(); break;
        }
    }

    /// <summary>The booster shines for a while before it is bought.</summary>
    private void BuyBooster()
    {
        if (m_BuyPopup.Offer is not { } offer)
        {
            MessageBox.ShowPopup(Texts.BoosterNotForSale);
        }
        else if (!GameUtil.CheckMoney(offer.m_MoneyType, offer.m_Price))
        {
            MessageBox.ShowPopup(offer.m_MoneyType == SHOP_SELL_TYPE.E_RUBY ? Texts.NeedRubies : Texts.NeedGems);
        }
        else
        {
            UI.SetUILock(true);
            m_BuyPopup.SetBuying(true);
            PushUIEvent(UI2_EVENT.eUE_BOOSTER_BUY_START, ConvUIParam2Float(PurchaseShow));
        }
    }

    private void REQ_BOOSTER_ITEM_BUY()
    {
        UI.SetUILock(false);
        KOV.BOOSTER.REQ_BOOSTER_ITEM_BUY(this, m_BuyPopup.m_selectShopID, ShowPurchase, _ => m_BuyPopup.SetBuying(false));
    }

    private void ShowPurchase(BoosterPurchase purchase)
    {
        m_BuyPopup.SetBuying(false);
        m_BuyPopup.Close();
        m_Booster.RecvBoosterItemBuy(purchase.ItemId);
    }

    private void StartStage()
    {
        if (Single.m_SelectTeam is { } team)
        {
            Single.SaveTotalStar();
            Ask<A_VXROAD_GAME_START>(
                new R_VXROAD_GAME_START((byte)Single.m_SelectLevel, (byte)Single.m_iSelectStage, (int)team.m_TeamID),
                ANS_VXROAD_GAME_START, OnStartRefused, (GameResult.NoTickets, Texts.NoTickets));
        }
    }

    private void OnStartRefused(byte result)
    {
        if (result == GameResult.NoTickets)
        {
            PaidGame.Forget();
            ShowPrice();
        }
    }

    private void ANS_VXROAD_GAME_START(A_VXROAD_GAME_START answer)
    {
        KOV.NET_CLIENT.OnGamePaid();
        PaidGame.Begin(Account.m_UserIndex, Single.m_SelectTeam?.m_TeamID ?? 0);
        m_Booster.CheckUseBoosterItem();
        Account.SetTickets(answer.Tickets);

        // The button stays as it is while the popup fades, even if that was the last ticket.
        m_ShownTickets = Account.PLAY_TICKET;
        UI.PushUIEvent(UI2_EVENT.eUE_SINGLE_STAGE_INFO_PLAY);
    }
}
