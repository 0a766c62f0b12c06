namespace Longball.Game.Screens.Lobby;

// Connects to the main server, and asks it for a game channel.
public sealed partial class TPUI2Group_Logo_Network
{
    private const float RetrySeconds = 0.5f;
    private const int MostTries = 2;

    private float m_ReconnectTime;
    private int m_TriesLeft;

    /// <summary>Whether the player waits to enter the game.</summary>
    private bool m_Waiting;

    /// <summary>Whether the connection broke while the player waited, and is being opened a second time.</summary>
    private bool m_Again;

    /// <summary>True while entering the game or signing out, and in start-up steps that show no animation of their own.</summary>
    protected override bool IsWaiting => base.IsWaiting || m_Waiting
        || (!m_Spinner.ActiveSelf
            && StartUp is { IsStartingUp: true, m_eStep: not HLoginProcess.enumStep.eStep_First_Logo_Title });

    private static NetworkClient Net => KOV.NET_CLIENT;

    public override void ReSet_Init()
    {
        m_TriesLeft = 0;
        m_Waiting = m_Again = false;
    }

    public override bool OnProcessPacket(PACKET_TYPE ePacketType)
    {
        if (ePacketType != PACKET_TYPE.A_CHANNEL_INFO)
        {
            return false;
        }

        Net.ANS_CHANNEL_INFO();
        return true;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (m_TriesLeft > 0)
        {
            RetryConnect();
        }
        else if (m_Waiting && Net is { CLIENT.Status: SERVER_STATUS.DISCONNECT, m_bLoginGameServer: false }
            && !KOV.UI_GLOBAL.POPUP.GetActive())
        {
            if (m_Again)
            {
                GiveUp();
            }
            else
            {
                m_Again = true;

                // The first try may have loaded the account, and a loaded account is not loaded again.
                KOV.ACCOUNT.ClearAccountInfo();
                ConnectMainServer();
            }
        }
    }

    private void ConnectMainServer()
    {
        Net.m_eServerType = ESERVER_TYPE.eST_MAIN_SERVER;
        if (Net.m_eConnectServerType is enumConnectServerType.Service or enumConnectServerType.branch
            && StartUp.m_ConnectInfo is { } info)
        {
            BuildConnectIP(info);
        }
        else
        {
            Net.SetConnectIP();
        }

        m_TriesLeft = MostTries;
        PrepareTry();
    }

    private void PrepareTry()
    {
        Net.ForceDisConnect();
        Net.ReSetSendPingTime();
        m_ReconnectTime = 0;
    }

    /// <summary>Picks the server. The colour of the version text tells testers which server and platform are in use.</summary>
    private void BuildConnectIP(ConnectInfoData info)
    {
        int day = KOV.TPLAY_MANAGER.GetVersionDay();
        Net.m_eConnectServerType = info.IsBranch(day) ? enumConnectServerType.branch : enumConnectServerType.Service;
        (Net.m_ServerIP, Net.m_ServerPort, _) = info.ServerFor(day);
        m_VersionText.Color = Color.Parse((info.IsBranch(day), VornPlugin_Type.DEBUG_PLATFORM_USE) switch
        {
            (false, false) => "FFFFFF",
            (false, true) => "FFEB04",
            (true, false) => "00FFFF",
            (true, true) => "FF00FF",
        });
    }

    private void RetryConnect()
    {
        switch (Net.CLIENT.Status)
        {
            case SERVER_STATUS.TRY_CONNECT: break;
            case SERVER_STATUS.CONNECT: m_TriesLeft = 0; break;
            case SERVER_STATUS.DISCONNECT when --m_TriesLeft == 0: GiveUp(); break;
            case SERVER_STATUS.DISCONNECT: PrepareTry(); break;
            default:
                m_ReconnectTime += KOV.UPDATE_TIME;
                if (m_ReconnectTime > RetrySeconds)
                {
                    Net.BeginConnect();
                }

                break;
        }
    }

    private void GiveUp()
    {
        m_Waiting = m_Again = false;
        Net.ForceDisConnect();
        KOV.UI_GLOBAL.POPUP.ShowPopup(
            HostServer.Explain(SystemTexts.CannotConnect, SystemTexts.PortSilent.Format(Net.m_ServerIP, Net.m_ServerPort)),
            POPUP_CASE2.ePC_NOT_CONNECT_SERVER);
    }

    /// <summary>Asks for a game channel if connected. If not, connects; the network client then asks for it.</summary>
    private void EnterGame(HLoginProcess.enumStep endStep)
    {
        StartUp.m_eStep = endStep;
        if (!KOV.ACCOUNT.LoadAccount_Conditions())
        {
            KOV.AUTH.m_eLoginProcessType = AuthManager.enumLoginType.logo_win_first_start_bt;
        }

        m_Waiting = true;
        UI.SetUILock(true);
        if (Net.CheckConnect())
        {
            Net.REQ_CHANNEL_INFO();
        }
        else
        {
            ConnectMainServer();
        }
    }
}
