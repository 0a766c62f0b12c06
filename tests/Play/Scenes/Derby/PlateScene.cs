using Longball.Server;

namespace Longball.Play;

/// <summary>
/// A scene that goes straight into a derby on the local server; it sends the requests of the menus itself. With the argument
/// <c>left</c> the batter is left-handed.
/// </summary>
internal abstract class PlateScene : TourScene, PacketInterface
{
    private bool _started;

    protected PlateScene() => Batter = new Batter(Point);

    protected static HHomerunDerbyManager Derby => KOV.DERBY_MANAGER;

    protected static TMatch Match => KOV.TMATCH_MANAGER.CURR_MATCH!;

    protected static TMATCHPLAYER_STATE Now => KOV.TMATCH_MANAGER.CURR_MATCH?.MD_STATE ?? TMATCHPLAYER_STATE.eTPS_NONE;

    protected Batter Batter { get; }

    private static NetworkClient Client => KOV.NET_CLIENT;

    protected void StartStage(int level, int stage)
    {
        var server = new LocalServer(App.DataFolder);
        server.Start();
        NetworkClient.MainServer = ("127.0.0.1", server.Port);
        HPlayManager game = HPlayManager.Boot();

        // While the play manager is held, the screens that the client asks for stay closed.
        game.Enabled = false;
        Client.SetPacketInterface(this);
        FoundTeam();
        EnterStage(level, stage);
    }

    protected void EnterStage(int level, int stage)
    {
        HPlayManager game = (HPlayManager)KOV.TPLAY_MANAGER;
        game.Enabled = false;
        Client.SetPacketInterface(this);
        (KOV.SINGLE.m_SelectLevel, KOV.SINGLE.m_iSelectStage) = (level, stage);
        KOV.SINGLE.FindStageData();
        NetworkClient.Send(new R_VXROAD_GAME_START((byte)level, (byte)stage, (int)KOV.SINGLE.m_SelectTeam!.m_TeamID));
        Until("the start", () => _started, ServerPatience);

        Client.SetPacketInterface(game);
        game.Enabled = true;
        UI.ClearUIEvent();
        UI.PushUIEvent(UI2_EVENT.eUE_SINGLE_START);
        UntilScreen(TPUI2_GROUP.eT2G_HDERBY_INGAME);
    }

    /// <summary>Lets the batter play until the condition holds; the limit is in seconds of the stepped clock.</summary>
    protected void BatUntil(string what, Func<bool> condition, float limit = 60)
    {
        for (float end = Clock.RealTime + limit; !condition(); Batter.Frame())
        {
            Check($"{what} within {limit} s", Clock.RealTime < end);
            if (Now == TMATCHPLAYER_STATE.eTPS_QRZ7_VEXIL_GAME_END_READY)
            {
                Until("the server's answer", () => Now != TMATCHPLAYER_STATE.eTPS_QRZ7_VEXIL_GAME_END_READY);
            }
        }
    }

    void PacketInterface.OnConnectionEvent(ORTCPEventType eventType)
    {
    }

    void PacketInterface.OnProcessPacket(PACKET_TYPE type)
    {
        switch (type)
        {
            case PACKET_TYPE.A_CHANNEL_INFO: Client.ANS_CHANNEL_INFO(); break;
            case PACKET_TYPE.A_GAMEACCOUNT_UNIQUEKEY_CREATE: Client.ANS_GAMEACCOUNT_UNIQUEKEY_CREATE(); break;
            case PACKET_TYPE.A_GAMEACCOUNT_CREATE_THIRD_PARTY: Client.ANS_ACCOUNT_CREATE_THIRD_PARTY(); break;
            case PACKET_TYPE.A_TEAM_CREATE: Client.ANS_TEAM_CREATE(); break;
            case PACKET_TYPE.A_VXROAD_GAME_START: _started = true; break;
            default: Log.Error($"Nobody takes {type}."); break;
        }
    }

    private void FoundTeam()
    {
        SD_GAME_ACCOUNT_INFO account = KOV.ACCOUNT.m_AccountInfo;
        KOV.QOR_MANAGER.m_Cur_Login_Type = NCommon.LoginType.GUEST;
        Client.SetConnectIP();
        Client.Connect();
        Until("the main server", () => account.m_bServerLogin, ServerPatience);
        Client.REQ_CHANNEL_INFO();
        Until("a channel", () => Client.m_eServerType == ESERVER_TYPE.eST_GAME_CHANNEL, ServerPatience);
        Client.REQ_GAMEACCOUNT_UNIQUEKEY_CREATE();
        Until("the login", () => account.m_MarketReview != 0, ServerPatience);

        var look = new PlayerCostumeData();
        look.DefaultSetting(NM_PLAYER_CARD_BASE.AceId);
        (look.m_BackName, look.m_PlayerName) = ("LONGBALL", "Moonshots");
        look.m_HandType = Arguments.Contains("left") ? PLAYER_HAND.ePH_LTLH : PLAYER_HAND.ePH_RTRH;
        (account.m_TeamName, account.m_TeamTableUID) = (look.m_PlayerName, 10000001);
        Client._REQ_TEAM_CREATE(840, NM_PLAYER_CARD_BASE.AceId, 12, 1001, [look], 1, 0, 101);
        Until("the team", () => Derby.HRDERBY_REMAIN_TIME > 0, ServerPatience);
    }
}
