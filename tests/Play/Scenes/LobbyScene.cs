namespace Longball.Play;

/// <summary>A new player uses the lobby. After a new sign-in his money, tickets and cards are unchanged.</summary>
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
        Check("a drag to the right turns the user's player to the right", ace.Forward.X > facing.X + 0.5f);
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
            Check($"the animation {money} plays", clips.IsPlaying);
            if (money is TPUI2Group_Topbar.Animationtype.Ruby_Gem_DailyEvent or TPUI2Group_Topbar.Animationtype.Gold_NextPackage)
            {
                Shot($"lobby-money-{money}");
            }
        }

        Until("the money animation ends", () => !clips.IsPlaying);
    }

    private void OpenFreePackage()
    {
        int cards = KOV.PLAYERCARD_MANAGER.ALL_CARD_COUNT;
        Tap(BTC_TYPE2.eBTC_AD_REWARD_FREE_OPEN_PACK);
        Seconds(1);
        Shot("lobby-ad");
        Press(Keys.Escape);
        Until("the spinner disappears with the ad", () => !KOV.UI_GLOBAL.IsLoading);
        Check("an ad that is closed early gives no package", KOV.ITEM_MANAGER.IsFreePackageReady && !UI.IsLocked);

        Tap(BTC_TYPE2.eBTC_AD_REWARD_FREE_OPEN_PACK);
        UntilScreen(TPUI2_GROUP.eT2G_OPEN_PACK2);
        Tap(BTC_TYPE2.eBTC_OPEN_PACK_CLICK);
        Until("the package has been revealed", () => !UI.IsLocked);
        Press(Keys.Escape);
        if (IsCurrent(TPUI2_GROUP.eT2G_OPEN_PACK2))
        {
            Press(Keys.Escape);
        }

        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);
        Seconds(0.5f);
        Check("the package has brought new players", KOV.PLAYERCARD_MANAGER.ALL_CARD_COUNT > cards);
        Check("the top bar shows the new gold", TextAt("GoldGroup/Text") == Account.GOLD.Grouped());

        Tap(BTC_TYPE2.eBTC_AD_REWARD_FREE_OPEN_PACK);
        Check("the next package is not ready at once", !KOV.ITEM_MANAGER.IsFreePackageReady && !KOV.UI_GLOBAL.IsLoading);
    }

    private void RefillTickets()
    {
        uint tickets = Account.PLAY_TICKET;
        uint gems = Account.CASH;
        Tap(BTC_TYPE2.eBTC_TOPBAR_BUY_TICKET);
        Seconds(0.3f);
        Shot("lobby-tickets");
        Tap(BTC_TYPE2.eBTC_STAMINA_ADS_REWARD_OPEN);
        Until("the top bar shows the ad's tickets", () => TextAt("TicketGroup/Count") == $"{tickets + 5}", ServerPatience);
        Check(
            "the ad's button is disabled after the ad",
            !ControlFor(BTC_TYPE2.eBTC_STAMINA_ADS_REWARD_OPEN)!.Get<Button>()!.Interactable);
        Shot("lobby-tickets-after-ad");
        Tap(BTC_TYPE2.eBTC_STAMINA_BUY_OK);
        Until("the top bar shows the bought tickets", () => TextAt("TicketGroup/Count") == $"{tickets + 15}", ServerPatience);
        Check(
            "the tickets cost gems, and the top bar shows it",
            Account.CASH < gems && TextAt("CashGroup/Text") == Account.CASH.Grouped());
    }

    private void LeaveAndReturn()
    {
        static (uint, uint, uint, int) Holdings() =>
            (Account.GOLD, Account.CASH, Account.PLAY_TICKET, KOV.PLAYERCARD_MANAGER.ALL_CARD_COUNT);

        var before = Holdings();
        SignInAgain();
        Check("gold, gems, tickets and cards are unchanged after a new sign-in", before == Holdings());
        Check("the free package is not ready after a new sign-in", !KOV.ITEM_MANAGER.IsFreePackageReady);
    }

    private void WatchTicketReturn()
    {
        Account.PLAY_TICKET = 8;
        Account.PLAY_TICKET_RECHARGE_SEC = 1199.5f;
        Until("the ninth ticket arrives", () => TextAt("TicketGroup/Count") == "9", limit: 2);
        Check("the next ticket takes twenty minutes", TextAt("TicketGroup/Time") is "20 : 00" or "19 : 59");

        UI.ExecuteUICommand(TPUI2_COMMAND.eTU2C_TOPBAR_DEACTIVE);
        Account.PLAY_TICKET_RECHARGE_SEC = 1199.5f;
        Seconds(4);
        UI.ExecuteUICommand(TPUI2_COMMAND.eTU2C_TOPBAR_ACTIVE);
        Check(
            "the hidden top bar goes on counting until the tickets are full",
            Account.PLAY_TICKET == 10 && Shows("TicketGroup/Full"));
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
        Check("the fourth notice waits until there is room", KOV.NOTICE.REMAIN_COUNT == 1);
        Shot("lobby-notice");
        Until("the fourth notice shows", () => KOV.NOTICE.REMAIN_COUNT == 0);
    }

    private void LookAtBoost()
    {
        SISHOP_ITEM offer = KOV.TBL.Get<SI2ShopTBL>().Rows
            .Where(row => row.m_Type == SHOP_PRODUCT_TYPE2.E_NATION_BUFF)
            .First(row => GameUtil.CheckMoney(row.m_MoneyType, row.m_Price));
        KOV.BUFF.REQ_BUFF_NATION_BUY(
            null, (int)offer.m_UID, () => { }, result => Check($"the boost is sold, not refused with {result}", false));
        Until("the lobby shows the boost", () => ControlFor(BTC_TYPE2.eBTC_MAINSLOBBY_BUFF_SHOW) is not null, ServerPatience);
        Seconds(0.3f);
        Check("the top bar shows gold and gems without the price", (TextAt("GoldGroup/Text"), TextAt("CashGroup/Text"))
            == (Account.GOLD.Grouped(), Account.CASH.Grouped()));
        Shot("lobby-boost");
        Tap(BTC_TYPE2.eBTC_MAINSLOBBY_BUFF_SHOW);
        Seconds(0.3f);
        Tap(BTC_TYPE2.eBTC_MAINS_LOBBY_NATION_BUFF_LIKE);
        Until(
            "the boost's heart is lit",
            () => World.FindAll("BtnLike/IsOn").Any(heart => heart.ActiveInHierarchy),
            ServerPatience);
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
        Check("a tap on the boost's heart is sent to its buyer", sent.Contains(new R_SOCIAL_ADD(new(99, 7, 1))));
        NetworkClient.Deliver(new A_SOCIAL_ADD(0, new(99, 7, 1)));
        Check("the heart of the world boost is lit", Shows("WorldBuffGroup/BtnLike/IsOn"));
        Press(Keys.Escape);
        Frames();
        Check("the back key closes the details", ControlFor(BTC_TYPE2.eBTC_MAINS_LOBBY_NATION_BUFF_LIKE) is null);
    }

    private void SetOff()
    {
        Tap(BTC_TYPE2.eBTC_GAME_START_SINGLE);
        Seconds(0.6f);
        Check("the user's player walks off before the next screen opens", UI.IsLocked && UI.CURR_UI is TPUI2Group_Main_Network);
        Shot("lobby-leaving");
        UntilScreen(TPUI2_GROUP.eT2G_LOBBY_SINGLE);
        Press(Keys.Escape);
        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);
        Seconds(1);
        Shot("lobby-again");
    }
}
