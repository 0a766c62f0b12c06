namespace Longball.Play;

/// <summary>A new player tries everything in the lobby, then reconnects and finds it as he left it.</summary>
internal sealed class LobbyScene : PlayScene
{
    protected override void Run()
    {
        StartInLobby();
        Seconds(1);
        Shot("lobby");
        Check("the top bar names the team", TextAt("MyTeam/Text_Name") == "Moonshots");

        TurnTheAce();
        ReceiveMoney();
        OpenFreePackage();
        RefillTickets();
        ReadNotices();
        LeaveAndReturn();
        WatchTicketReturn();
        LookAtBoost();
        SetOff();
    }

    private void TurnTheAce()
    {
        Transform ace = World.Find("MyPlayer")!.GetInChildren<SpinWithMouse2>()!.Transform;
        Vector3 facing = ace.Forward;
        Drag(new Vector2(290, 640), new Vector2(440, 640));
        Check("a drag to the right turns his chest that way", ace.Forward.X > facing.X + 0.5f);
        Shot("lobby-turned");
    }

    private void ReceiveMoney()
    {
        TPUI2Group_Topbar topBar = UI.FindUI<TPUI2Group_Topbar>()!;
        ClipPlayer clips = World.Find("MoneyGroup")!.Get<ClipPlayer>()!;
        foreach (TPUI2Group_Topbar.Animationtype money in Enum.GetValues<TPUI2Group_Topbar.Animationtype>()[1..])
        {
            topBar.PlayGetGoldAni(money);
            Seconds(0.25f);
            Check($"{money} is on its way", clips.IsPlaying);
            if (money is TPUI2Group_Topbar.Animationtype.Ruby_Gem_DailyEvent or TPUI2Group_Topbar.Animationtype.Gold_NextPackage)
            {
                Shot($"lobby-money-{money}");
            }
        }
        Until("it has arrived", () => !clips.IsPlaying);
    }

    private void OpenFreePackage()
    {
        int cards = KOV.PLAYERCARD_MANAGER.ALL_CARD_COUNT;
        Tap(BTC_TYPE2.eBTC_AD_REWARD_FREE_OPEN_PACK);
        Seconds(1);
        Shot("lobby-ad");
        Press(Keys.Escape);
        Until("the spinner to go with the ad", () => !KOV.UI_GLOBAL.IsLoading);
        Check("an ad cut short gives nothing", KOV.ITEM_MANAGER.IsFreePackageReady && !UI.IsLocked);

        Tap(BTC_TYPE2.eBTC_AD_REWARD_FREE_OPEN_PACK);
        UntilScreen(TPUI2_GROUP.eT2G_OPEN_PACK2);
        Tap(BTC_TYPE2.eBTC_OPEN_PACK_CLICK);
        Until("the reveal", () => !UI.IsLocked);
        Press(Keys.Escape);
        if (IsCurrent(TPUI2_GROUP.eT2G_OPEN_PACK2))
        {
            Press(Keys.Escape);
        }
        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);
        Seconds(0.5f);
        Check("new players have come", KOV.PLAYERCARD_MANAGER.ALL_CARD_COUNT > cards);
        Check("the top bar has the gold", TextAt("GoldGroup/Text") == Account.GOLD.Grouped());

        Tap(BTC_TYPE2.eBTC_AD_REWARD_FREE_OPEN_PACK);
        Check("the next package has to be waited for", !KOV.ITEM_MANAGER.IsFreePackageReady && !KOV.UI_GLOBAL.IsLoading);
    }

    private void RefillTickets()
    {
        uint tickets = Account.PLAY_TICKET;
        uint gems = Account.CASH;
        Tap(BTC_TYPE2.eBTC_TOPBAR_BUY_TICKET);
        Seconds(0.3f);
        Shot("lobby-tickets");
        Tap(BTC_TYPE2.eBTC_STAMINA_ADS_REWARD_OPEN);
        Until("the ad's tickets", () => TextAt("TicketGroup/Count") == $"{tickets + 5}", ServerPatience);
        Check("the ad's button rests", !ControlFor(BTC_TYPE2.eBTC_STAMINA_ADS_REWARD_OPEN)!.Get<Button>()!.Interactable);
        Shot("lobby-tickets-after-ad");
        Tap(BTC_TYPE2.eBTC_STAMINA_BUY_OK);
        Until("the bought tickets", () => TextAt("TicketGroup/Count") == $"{tickets + 15}", ServerPatience);
        Check("they cost gems", Account.CASH < gems && TextAt("CashGroup/Text") == Account.CASH.Grouped());
    }

    private void LeaveAndReturn()
    {
        static (uint, uint, uint, int) Holdings() =>
            (Account.GOLD, Account.CASH, Account.PLAY_TICKET, KOV.PLAYERCARD_MANAGER.ALL_CARD_COUNT);

        var before = Holdings();
        SignInAgain();
        Check("the server agrees", before == Holdings());
        Check("the free package is still on its way", !KOV.ITEM_MANAGER.IsFreePackageReady);
    }

    private void WatchTicketReturn()
    {
        Account.PLAY_TICKET = 8;
        Account.PLAY_TICKET_RECHARGE_SEC = 1199.5f;
        Until("the ninth ticket", () => TextAt("TicketGroup/Count") == "9", limit: 2);
        Check("the next takes twenty minutes", TextAt("TicketGroup/Time") is "20 : 00" or "19 : 59");

        UI.ExecuteUICommand(TPUI2_COMMAND.eTU2C_TOPBAR_DEACTIVE);
        Account.PLAY_TICKET_RECHARGE_SEC = 1199.5f;
        Seconds(4);
        UI.ExecuteUICommand(TPUI2_COMMAND.eTU2C_TOPBAR_ACTIVE);
        Check("the hidden bar counts on until full", Account.PLAY_TICKET == 10 && Shows("TicketGroup/Full"));
    }

    private void ReadNotices()
    {
        string[] teams = ["Kestrel Bay", "<size=90>Big", "Tallgrass", "Owls"];
        foreach (string team in teams)
        {
            KOV.NOTICE.AddBroadCast(new()
            {
                eType = E_BROAD_CAST_TYPE.E_BROAD_CAST_TYPE_HOMERUN_DERBY_RANKING,
                strString = team,
                nValue1 = 3,
                nValue2 = 6,
            });
        }
        Seconds(11);
        Check("the fourth notice waits for room", KOV.NOTICE.REMAIN_COUNT == 1);
        Shot("lobby-notice");
        Until("its turn", () => KOV.NOTICE.REMAIN_COUNT == 0);
    }

    private void LookAtBoost()
    {
        SISHOP_ITEM offer = KOV.TBL.Get<SI2ShopTBL>().Rows
            .Where(row => row.m_Type == SHOP_PRODUCT_TYPE2.E_NATION_BUFF)
            .First(row => GameUtil.CheckMoney(row.m_MoneyType, row.m_Price));
        KOV.BUFF.REQ_BUFF_NATION_BUY(
            null, (int)offer.m_UID, () => { }, result => Check($"the boost to be sold, not {result}", false));
        Until("the boost", () => ControlFor(BTC_TYPE2.eBTC_MAINSLOBBY_BUFF_SHOW) is not null, ServerPatience);
        Seconds(0.3f);
        Check("the top bar has taken the price", (TextAt("GoldGroup/Text"), TextAt("CashGroup/Text"))
            == (Account.GOLD.Grouped(), Account.CASH.Grouped()));
        Shot("lobby-boost");
        Tap(BTC_TYPE2.eBTC_MAINSLOBBY_BUFF_SHOW);
        Seconds(0.3f);
        Tap(BTC_TYPE2.eBTC_MAINS_LOBBY_NATION_BUFF_LIKE);
        Until("the heart", () => World.FindAll("BtnLike/IsOn").Any(heart => heart.ActiveInHierarchy), ServerPatience);
        Shot("lobby-boost-details");
        Press(Keys.Escape);

        // A boost for all countries, which the shop does not sell yet.
        KOV.BUFF.NOTIFY_BROAD_CAST_WORLD(
            new() { nStringID1 = 7, nStringID2 = 4, nValue1 = 99, nValue2 = 3600, strString = "Kestrel Bay" });
        Tap(BTC_TYPE2.eBTC_MAINSLOBBY_BUFF_SHOW);
        Seconds(0.3f);
        Shot("lobby-boosts-details");
        List<object> sent = [];
        NetworkClient.Intercept = sent.Add;
        Tap(BTC_TYPE2.eBTC_MAINS_LOBBY_NATION_BUFF_LIKE, 1);
        NetworkClient.Intercept = null;
        Check("its heart goes to its buyer", sent.Contains(new R_SOCIAL_ADD(new(99, 7, 1))));
        NetworkClient.Deliver(new A_SOCIAL_ADD(0, new(99, 7, 1)));
        Check("it is lit", Shows("WorldBuffGroup/BtnLike/IsOn"));
        Press(Keys.Escape);
        Frames();
        Check("the back key closes the details", ControlFor(BTC_TYPE2.eBTC_MAINS_LOBBY_NATION_BUFF_LIKE) is null);
    }

    private void SetOff()
    {
        Tap(BTC_TYPE2.eBTC_GAME_START_SINGLE);
        Seconds(0.6f);
        Check("the ace walks off undisturbed", UI.IsLocked && UI.CURR_UI is TPUI2Group_Main_Network);
        Shot("lobby-leaving");
        UntilScreen(TPUI2_GROUP.eT2G_LOBBY_SINGLE);
        Press(Keys.Escape);
        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);
        Seconds(1);
        Shot("lobby-again");
    }
}
