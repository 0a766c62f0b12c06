namespace Longball.Game.Screens.Stage;

// The two things that the popup asks of the server: a booster and the start.
public sealed partial class TPUI2Group_SingleStageInfoPopup
{
    private const float PurchaseShow = 2;
    private const byte NoTickets = 1;

    private bool m_bAsked;

    private static TPU2_Popup MessageBox => KOV.UI_GLOBAL.POPUP;

    public override void ReSet_Init() => m_bAsked = false;

    public override void OnUIEvent(UI2_EVENT eUIEvent, uint evParam = 0)
    {
        switch (eUIEvent)
        {
            case UI2_EVENT.eUE_BOOSTER_BUY_START: Then(UI2_EVENT.eUE_BOOSTER_BUY_END); break;
            case UI2_EVENT.eUE_BOOSTER_BUY_END: Await(KOV.BOOSTER.REQ_BOOSTER_ITEM_BUY(m_BuyPopup.m_selectShopID)); break;
        }
    }

    public override void ExecuteUICommand(TPUI2_COMMAND eUICommand, int iParam = 0)
    {
        if (eUICommand == TPUI2_COMMAND.eTU2C_RECV_BOOSTER_ITEM_BUY)
        {
            StopWaiting();
            m_BuyPopup.Close();
            m_Booster.RecvBoosterItemBuy(KOV.BOOSTER.m_nBuyItemID);
        }
    }

    public override bool OnProcessPacket(PACKET_TYPE ePacketType)
    {
        if (ePacketType != PACKET_TYPE.A_VXROAD_GAME_START)
        {
            return false;
        }

        ANS_VXROAD_GAME_START(NetworkClient.Read<A_VXROAD_GAME_START>());
        return true;
    }

    private void BuyBooster()
    {
        if (m_BuyPopup.Offer is not { } offer)
        {
            MessageBox.ShowPopup(Texts.BoosterNotForSale);
        }
        else if (!GameUtil.CheckMoney(offer.m_MoneyType, offer.m_Price))
        {
            TextId text = offer.m_MoneyType == SHOP_SELL_TYPE.E_RUBY ? Texts.NeedRubies : Texts.NeedGems;
            MessageBox.ShowPopup(text);
        }
        else
        {
            UI.SetUILock(true);
            m_BuyPopup.SetBuying(true);
            PushUIEvent(UI2_EVENT.eUE_BOOSTER_BUY_START, ConvUIParam2Float(PurchaseShow));
        }
    }

    private void StartStage()
    {
        if (Single.m_SelectTeam is { } team)
        {
            Single.SaveTotalStar();
            Await(NetworkClient.Send(
                new R_VXROAD_GAME_START((byte)Single.m_SelectLevel, (byte)Single.m_iSelectStage, (int)team.m_TeamID)));
        }
    }

    private void ANS_VXROAD_GAME_START(A_VXROAD_GAME_START answer)
    {
        StopWaiting();
        if (answer.Result == NoTickets)
        {
            PaidGame.Forget();
            ShowPrice();
            MessageBox.ShowNoTickets();
            return;
        }

        if (answer.Result != 0)
        {
            MessageBox.ShowFailure("VXROEAD, START ERROR");
            return;
        }

        KOV.NET_CLIENT.OnGamePaid();
        PaidGame.Begin(Account.m_UserIndex, Single.m_SelectTeam?.m_TeamID ?? 0);
        m_Booster.CheckUseBoosterItem();
        Account.SetTickets(answer.Tickets);

        // The button stays as it is while the popup fades, even if that was the last ticket.
        m_ShownTickets = Account.PLAY_TICKET;
        UI.PushUIEvent(UI2_EVENT.eUE_SINGLE_STAGE_INFO_PLAY);
    }

    /// <summary>If the request or its answer is lost, the network client tells the player.</summary>
    private void Await(bool sent)
    {
        m_bAsked = true;
        UI.SetUILock(sent);
    }

    /// <summary>The booster manager reports a refused purchase by itself, and unlocks.</summary>
    private void WatchRequest()
    {
        if (m_bAsked && !UI.IsLocked)
        {
            StopWaiting();
        }
    }

    private void StopWaiting()
    {
        m_bAsked = false;
        UI.SetUILock(false);
        m_BuyPopup.SetBuying(false);
    }
}
