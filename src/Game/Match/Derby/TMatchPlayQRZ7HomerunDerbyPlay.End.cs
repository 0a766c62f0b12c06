using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Game.Match;

// The end of a game: the report to the server, the wait for its answer, and the closing shot.
public sealed partial class TMatchPlayQRZ7HomerunDerbyPlay
{
    /// <summary>Real seconds that the game waits for the server before it asks the player whether to wait on.</summary>
    public const float ReportPatience = 15;

    private const float SpinnerDelay = 1;

    private RealTimer m_ReportTimer;
    private bool m_bReportSent;

    private static TPU2_Popup MessageBox => KOV.UI_GLOBAL.POPUP;

    private State EndState => Mode switch
    {
        E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_SINGLE => State.eTPS_QRZ7_VEXIL_SINGLE_GAME_END,
        E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_RANK => State.eTPS_QRZ7_HDERBY_GAME_END,
        _ => State.eTPS_QRZ7_VEXIL_GAME_END,
    };

    public bool OnProcessPacket(PACKET_TYPE ePacketType)
    {
        switch (ePacketType)
        {
            case PACKET_TYPE.A_VXROAD_GAME_END or PACKET_TYPE.A_HDERBY_GAME_END or PACKET_TYPE.A_VEXIL_GAME_END
                when NetworkClient.IsRefusedAsNotSaved:
                m_bReportSent = false;
                MessageBox.ShowPopup(Texts.ResultUnanswered, POPUP_CASE2.ePC_REPORT_NOT_SAVED);
                return true;
            case PACKET_TYPE.A_VXROAD_GAME_END:
                DerbyReports.ANS_VXROAD_GAME_END(NetworkClient.Read<A_VXROAD_GAME_END>());
                break;
            case PACKET_TYPE.A_HDERBY_GAME_END:
                DerbyReports.ANS_HDERBY_GAME_END(NetworkClient.Read<A_HDERBY_GAME_END>());
                break;
            case PACKET_TYPE.A_VEXIL_GAME_END:
                DerbyReports.ANS_VEXIL_GAMED_END(NetworkClient.Read<A_VEXIL_GAME_END>());
                break;
            case PACKET_TYPE.A_VEXIL_GAME_END_NORANK:
                DerbyReports.ANS_VEXIL_GAMED_END_NORANK(NetworkClient.Read<A_VEXIL_GAME_END_NORANK>());
                break;
            default:
                return false;
        }

        StopWaitingForReport();
        Advance(State.eTPS_QRZ7_VEXIL_GAME_END_READY, EndState);
        Advance(State.eTPS_QRZ7_VEXIL_GAME_END_SELECT_DEPLOY, EndState);
        return true;
    }

    private void EndGame()
    {
        SettleHomerun();
        Balls.DestroyAllBall();
        KOV.GROUND_MANAGER.SetActiveBatterFeverEffect(false, Vector3.Zero);
        m_Match.PushState(State.eTPS_QRZ7_VEXIL_GAME_END_READY);
    }

    private void OnEnterGameEndReady()
    {
        KOV.OBJ_MANAGER.ActiveBatterObject(false);
        DerbyReports.ForgetLastResult();
        Derby.DeploySlot = null;
        m_bReportSent = false;
        m_ReportTimer.ACTIVE = true;
        if (Mode == E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_BATTLE
            && KOV.BATTLE_TEAM.CalcProcessPitcherDeploy(KOV.SINGLE.m_SelectStage?.m_usTeamID ?? 0, Derby.TOTAL_SCORE))
        {
            m_Match.PushState(State.eTPS_QRZ7_VEXIL_GAME_END_SELECT_DEPLOY);
        }
    }

    /// <summary>The user may take his time to choose a pitcher; the wait for the server starts when he has.</summary>
    private void UpdateDeploy()
    {
        if (Derby.DeploySlot is null)
        {
            m_ReportTimer.ResetTimer();
        }
        else
        {
            UpdateReport();
        }
    }

    /// <summary>Sends the report, and again whenever the line comes back. Only the player gives a finished game up.</summary>
    private void UpdateReport()
    {
        if (m_Match.IsLeavingState)
        {
            return;
        }

        if (MessageBox.GetActive())
        {
            m_ReportTimer.ResetTimer();
        }

        bool possible = KOV.NET_CLIENT.CheckConnect() && !MessageBox.IsPopupCase(POPUP_CASE2.ePC_REPORT_NOT_SAVED);
        if (possible && !m_bReportSent)
        {
            m_ReportTimer.ResetTimer();
            SendReport();
        }

        m_bReportSent = possible;
        bool slow = m_ReportTimer.TIME > SpinnerDelay;
        if (m_ReportTimer.TIME > ReportPatience)
        {
            MessageBox.ShowPopup(Texts.ResultUnanswered, POPUP_CASE2.ePC_REPORT_UNANSWERED);
        }
        else if (slow != KOV.UI_GLOBAL.IsLoading)
        {
            KOV.UI_GLOBAL.SetActiveSceneLoadingAlpha(slow);
        }
    }

    private static void StopWaitingForReport()
    {
        KOV.UI_GLOBAL.SetActiveSceneLoadingAlpha(false);
        if (MessageBox.IsPopupCase(POPUP_CASE2.ePC_REPORT_UNANSWERED))
        {
            MessageBox.ClosePopupCase();
        }
    }

    private void SendReport()
    {
        switch (Mode)
        {
            case E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_SINGLE:
                DerbyReports.REQ_VXROAD_GAME_END();
                break;
            case E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_RANK:
                DerbyReports.REQ_HDERBY_GAME_END();
                break;
            default:
                DerbyReports.REQ_VEXIL_GAME_END(Derby.DeploySlot ?? 0);
                break;
        }
    }

    private void OnEnterSingleGameEnd()
    {
        SINGLE_RESULT result = KOV.SINGLE.m_SResult;
        ShowGameEnd(UI2_EVENT.eUE_HDERBY_SINGLE_GAME_END, result.btRecvReward1 + result.btRecvReward2 + result.btRecvReward3 > 0);
    }

    private void OnEnterBattleGameEnd()
    {
        STOCCUPY_RESULT result = KOV.BATTLE_TEAM.m_Result;
        bool good = result.btOccupy != 0 || result.StageScore >= KOV.SINGLE.m_SelectStage?.m_OccupyPoint;
        ShowGameEnd(UI2_EVENT.eUE_VEXIL_GAME_END, good);
    }

    private void OnEnterHDerbyGameEnd()
    {
        Track?.AllClear();
        Balls.MatchClear();
        ShowGameEnd(UI2_EVENT.eUE_HDERBY_GAME_END, Derby.IS_CHANGE_MY_RANK_TYPE > 0);
    }
}
