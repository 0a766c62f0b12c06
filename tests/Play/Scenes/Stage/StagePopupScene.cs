using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Play;

/// <summary>The popup before a stage: its looks, buying boosters, and requests that are refused.</summary>
internal sealed class StagePopupScene : PlayScene, PacketInterface
{
    private const int Focus = (int)enumBoosterItemID.focus_up;

    private int _starts;

    void PacketInterface.OnConnectionEvent(ORTCPEventType eventType) { }

    void PacketInterface.OnProcessPacket(PACKET_TYPE type) => _starts += type == PACKET_TYPE.A_VXROAD_GAME_START ? 1 : 0;

    protected override void Run()
    {
        StartInLobby();

        Open(1, 1);
        Shot("stage-popup");
        BuyBoosters();
        RunOutOfTickets();

        KOV.SINGLE.UpdateUnitData(new SINGLE_MAP_UNIT_DATA { StageUID = 8007, btStar1 = 1, btStar3 = 1 });
        Open(8, 7);
        string[] achieved = [.. "0123S".Where(row => Shows($"Condition{row}/1")).Select(row => $"{row}")];
        Check("the first clear and stars 1 and 3 are marked", achieved is ["0", "1", "3"]);
        BeRefused();
        Scout();

        foreach (SI_LANGUAGE_TYPE language in (SI_LANGUAGE_TYPE[])[SI_LANGUAGE_TYPE.E_ESP, SI_LANGUAGE_TYPE.E_JP])
        {
            GAME_OPTION_MANAGER.LANGUAGE_TYPE = language;
            Open(10, 10);
            Shot($"stage-popup-{Fonts.Language}");
            Tap("BtnInfo");
            Seconds(0.3f);
            Shot($"stage-popup-scouting-{Fonts.Language}");
        }
    }

    private void Open(int level, int stage)
    {
        UI.DestroyUIGroup(TPUI2_GROUP.eT2G_SINGLE_STAGE_INFO_POPUP);
        KOV.SINGLE.m_SelectLevel = level;
        KOV.SINGLE.m_iSelectStage = stage;
        KOV.SINGLE.FindStageData();
        UI.FindAndAddUIGroupAndSetCurrent(TPUI2_GROUP.eT2G_SINGLE_STAGE_INFO_POPUP);
        UntilScreen(TPUI2_GROUP.eT2G_SINGLE_STAGE_INFO_POPUP);
    }

    private void BuyBoosters()
    {
        int stock = KOV.BOOSTER.FindUseItem(Focus)!.nItemCnt;
        KOV.BOOSTER.UpdateUseItemData(Focus, 0);
        Open(1, 1);
        Tap(Control.eBTC_BOOSTER_ITEM_CLICK, 3);
        Check("a tap on a used-up booster offers to buy it, and does not select it", Shows("BuyBooster") && !Shows("Booster3/1"));
        Seconds(0.3f);
        Tap(Control.eBTC_BOOSTER_ITEM_BUY_CHANGE, 2);
        Shot("stage-popup-buy");

        uint gems = Account.CASH;
        SISHOP_ITEM offer = KOV.TBL.Get<SI2ShopTBL>().GetItem(51006)!;
        Account.CASH = offer.m_Price - 1;
        Tap(Control.eBTC_BOOSTER_ITEM_BUY);
        Answer(Texts.NeedGems);

        Account.CASH = offer.m_Price;
        NetworkClient.Intercept = _ => { };
        Tap(Control.eBTC_BOOSTER_ITEM_BUY);
        Seconds(1.7f);
        Check("a purchase that is under way cannot be cancelled", UI.IsLocked && !Shows("InBox/BtnCancel"));
        Shot("stage-popup-buying");
        Seconds(0.5f);
        NetworkClient.Deliver(new A_BOOSTER_ITEM_BUY(2, default));
        NetworkClient.Intercept = null;
        Answer(Texts.BoosterNotBought.Format(2));
        Check("a refused purchase can be closed", Shows("InBox/BtnCancel"));

        Tap(Control.eBTC_BOOSTER_ITEM_BUY);
        Until("the purchase is completed", () => !Shows("BuyBooster"), ServerPatience);
        Check("the booster is paid", Account.CASH == gems - offer.m_Price && !UI.IsLocked);
        Check(
            "the popup shows the server's number of boosters",
            TextAt("Booster3/0/Booster/Text") == $"{stock + offer.m_ItemCount}");
    }

    /// <summary>Spends the tickets without the popup's knowledge, as from another computer.</summary>
    private void RunOutOfTickets()
    {
        uint tickets = Account.PLAY_TICKET;
        KOV.NET_CLIENT.SetPacketInterface(this);
        for (int game = 0; game < tickets; game++)
        {
            NetworkClient.Send(new R_VXROAD_GAME_START(1, 1, 1001));
        }

        Until("the server has used all tickets", () => _starts == tickets, ServerPatience);
        KOV.NET_CLIENT.SetPacketInterface((HPlayManager)KOV.TPLAY_MANAGER);
        Tap(Control.eBTC_SINGLE_PLAY_CURR_LEVEL);
        Answer("You're out of tickets. You get one back every 20 minutes, and the + in the lobby has more.");

        Account.PLAY_TICKET = 0;
        Tap(Control.eBTC_SINGLE_PLAY_CURR_LEVEL);
        Check("without a ticket no request is sent", !UI.IsLocked && !MessageBox.GetActive() && Shows("TicketHint"));
        Shot("stage-popup-no-tickets");
        Tap("TicketHint/More");
        Check("the popup offers tickets", Shows("TPU_StaminaPopup"));
        Press(Keys.Escape);
        Account.PLAY_TICKET = 1;
        Frames();
        Check("a new ticket enables the button", ControlFor(Control.eBTC_SINGLE_PLAY_CURR_LEVEL)!.Get<Button>()!.Interactable);
    }

    private void BeRefused()
    {
        Tap(Control.eBTC_BOOSTER_ITEM_CLICK, 1);
        Tap(Control.eBTC_SINGLE_PLAY_CURR_LEVEL);
        Answer("That didn't work. Please try again.\n(A_VXROAD_GAME_START = 100)");
        Check(
            "after a refusal the booster is selected but not reserved",
            Shows("Booster1/1") && KOV.BOOSTER.GetReservedBoosterItem(0) < 0);
        Shot("stage-popup-played");
    }

    private void Scout()
    {
        uint talent = KOV.TBL.Get<SI2LatentTBL>().GetSkillList(SKILL_INVOCATION_TYPE.E_PITCHER)[0].m_Index;
        KOV.SINGLE.m_SelectStage!.m_pPitcher!.SetSkill_ID(0, talent);
        Tap("BtnInfo");
        Seconds(0.3f);
        Shot("stage-popup-scouting");
        Tap(Control.eBTC_POTENTIAL_MINI_OPEN);
        Shot("stage-popup-talents");
        Check("the popup names the pitcher's talent", Shows("Panel/PotentialSlot0") && !Shows("Panel/PotentialSlot1"));
        Press(Keys.Escape);
        Check("Escape first closes the note about the talent", Shows("PitcherStatGroup") && !Shows("Panel/PotentialSlot0"));
        Press(Keys.Escape);
        Check("Escape then closes the scouting report", !Shows("PitcherStatGroup") && Shows("BtnPlay"));
    }

    private void Answer(string message)
    {
        Until("a message opens", MessageBox.GetActive, ServerPatience);
        Check($"the message is '{message}', not '{MessageBox.Message}'", MessageBox.Message == message);
        Seconds(0.3f);
        Tap(Control.eBTC_POPUP_OK);
        Seconds(0.3f);
        Check("the popup takes input after the message", !UI.IsLocked);
    }
}
