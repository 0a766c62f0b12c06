namespace Longball.Play;

/// <summary>A scene that goes straight from the sign-in into a derby.</summary>
internal abstract class PlateScene : GameScene, PacketInterface
{
    protected PlateScene() => Batter = new Batter(Point);

    protected static HHomerunDerbyManager Derby => KOV.DERBY_MANAGER;

    protected static TMatch Match => KOV.TMATCH_MANAGER.CURR_MATCH!;

    protected static TMATCHPLAYER_STATE Now => KOV.TMATCH_MANAGER.CURR_MATCH?.MD_STATE ?? TMATCHPLAYER_STATE.eTPS_NONE;

    protected Batter Batter { get; }

    protected void StartStage(int level, int stage)
    {
        FoundTeam();
        (KOV.SINGLE.m_SelectLevel, KOV.SINGLE.m_iSelectStage) = (level, stage);
        KOV.SINGLE.FindStageData();
        m_Started = false;
        NetworkClient.Send(new R_VXROAD_GAME_START((byte)level, (byte)stage, (int)KOV.SINGLE.m_SelectTeam!.m_TeamID));
        Until("start", () => m_Started);
        KOV.NET_CLIENT.SetPacketInterface((HPlayManager)KOV.TPLAY_MANAGER);
        UI.ClearUIEvent();
        KOV.TPLAY_MANAGER.Enabled = true;
        UI.PushUIEvent(UI2_EVENT.eUE_SINGLE_START);
        UntilScreen(TPUI2_GROUP.eT2G_HDERBY_INGAME);
    }

    /// <summary>Lets the batter play until the condition holds; <paramref name="limit"/> is in seconds of the stepped clock.</summary>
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

    private bool m_Started;
    void PacketInterface.OnConnectionEvent(ORTCPEventType eventType) { }
    void PacketInterface.OnProcessPacket(PACKET_TYPE type) => (type switch
    {
        PACKET_TYPE.A_CHANNEL_INFO => KOV.NET_CLIENT.ANS_CHANNEL_INFO,
        PACKET_TYPE.A_GAMEACCOUNT_UNIQUEKEY_CREATE => KOV.NET_CLIENT.ANS_GAMEACCOUNT_UNIQUEKEY_CREATE,
        PACKET_TYPE.A_GAMEACCOUNT_CREATE_THIRD_PARTY => KOV.NET_CLIENT.ANS_ACCOUNT_CREATE_THIRD_PARTY,
        PACKET_TYPE.A_TEAM_CREATE => KOV.NET_CLIENT.ANS_TEAM_CREATE,
        PACKET_TYPE.A_VXROAD_GAME_START => () => m_Started = true,
        _ => (Action)(() => Log.Error($"Nobody takes {type}.")),
    })();

    private void FoundTeam()
    {
        var server = new Longball.Server.LocalServer(App.DataFolder);
        server.Start();
        HPlayManager.Boot();
        KOV.QOR_MANAGER ??= new();
        KOV.AUTH ??= new();
        KOV.ADS ??= new();
        KOV.LOGIN_PROCESS ??= new();
        var c = KOV.NET_CLIENT ??= new SceneObject("NetworkManager").Add<NetworkClient>();
        var Info = KOV.ACCOUNT.m_AccountInfo;
        c.SetPacketInterface(this);
        (c.m_ServerIP, c.m_ServerPort) = ("127.0.0.1", server.Port);
        KOV.TPLAY_MANAGER.Enabled = false;
        c.Connect();
        Until("a", () => Info.m_bServerLogin);
        c.REQ_CHANNEL_INFO();
        Until("b", () => c.m_eServerType == ESERVER_TYPE.eST_GAME_CHANNEL);
        c.REQ_GAMEACCOUNT_UNIQUEKEY_CREATE();
        Until("c", () => Info.m_MarketReview != 0);
        var look = new PlayerCostumeData();
        look.DefaultSetting(NM_PLAYER_CARD_BASE.AceId);
        look.m_BackName = "LONGBALL";
        (Info.m_TeamName, Info.m_TeamTableUID) = ("Sluggers", 10000001);
        c._REQ_TEAM_CREATE(840, NM_PLAYER_CARD_BASE.AceId, 12, 1001, [look], 1, 0, 101);
        Until("d", () => KOV.DERBY_MANAGER.HRDERBY_REMAIN_TIME > 0);
    }
}
