using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Game.Match;

// The end of a game: the report to the server, the wait for its answer, and the closing shot.
public sealed partial class TMatchPlayQRZ7HomerunDerbyPlay
{
    private readonly GameReport m_Report;

    private State EndState => Mode switch
    {
        E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_SINGLE => State.eTPS_QRZ7_VEXIL_SINGLE_GAME_END,
        E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_RANK => State.eTPS_QRZ7_HDERBY_GAME_END,
        E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_PRACTICE => State.eTPS_QRZ7_VEXIL_PRACTICE_GAME_END,
        _ => State.eTPS_QRZ7_VEXIL_GAME_END,
    };

    public override bool OnProcessPacket(PACKET_TYPE ePacketType)
    {
        switch (ePacketType)
        {
            case PACKET_TYPE.A_VXROAD_GAME_END or PACKET_TYPE.A_HDERBY_GAME_END or PACKET_TYPE.A_VEXIL_GAME_END
                or PACKET_TYPE.A_VEXIL_PRACTICE_END when NetworkClient.IsRefusedAsNotSaved:
                m_Report.Retry();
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
            case PACKET_TYPE.A_VEXIL_PRACTICE_END:
                DerbyReports.ANS_VEXIL_PRACTICE_END(NetworkClient.Read<A_VEXIL_PRACTICE_END>());
                break;
            default:
                return false;
        }

        m_Report.Stop();
        Advance(State.eTPS_QRZ7_VEXIL_GAME_END_READY, EndState);
        Advance(State.eTPS_QRZ7_VEXIL_GAME_END_SELECT_DEPLOY, EndState);
        return true;
    }

    public override bool OnClick(BTC_TYPE2 eButton)
    {
        switch (eButton)
        {
            case BTC_TYPE2.eBTC_HDERBY_SINGLE_GAMEEND_CONFIRM:
                KOV.UI_MANAGER.PushUIEvent(UI2_EVENT.eUE_HDERBY_SINGLE_GAME_END_COMPLETE);
                return true;
            case BTC_TYPE2.eBTC_HDERBY_BATTLE_GAME_END_CONFIRM:
                KOV.UI_MANAGER.PushUIEvent(UI2_EVENT.eUE_HDERBY_BATTLE_GAME_END_COMPLETE);
                return true;
            default:
                return base.OnClick(eButton);
        }
    }

    private void OnEnterGameEndReady()
    {
        KOV.OBJ_MANAGER.ActiveBatterObject(false);
        DerbyReports.ForgetLastResult();
        Derby.DeploySlot = null;
        m_Report.Start(Texts.ResultUnanswered);
        if (Mode == E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_BATTLE
            && KOV.BATTLE_TEAM.CalcProcessPitcherDeploy(KOV.SINGLE.m_SelectStage?.m_usTeamID ?? 0, Derby.TOTAL_SCORE))
        {
            DerbyReports.KeepBattleReport();
            Match.PushState(State.eTPS_QRZ7_VEXIL_GAME_END_SELECT_DEPLOY);
        }
    }

    /// <summary>The report waits until the user has chosen the pitcher who is to hold the won stage.</summary>
    private void UpdateDeploy()
    {
        if (Derby.DeploySlot is not null)
        {
            m_Report.Update();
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
            case E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_PRACTICE:
                DerbyReports.REQ_VEXIL_PRACTICE_END();
                break;
            default:
                // The user chooses a pitcher to hold the stage only if the score seems to win it. Otherwise the report names the
                // first free pitcher, if any, because the score can still win if the stage has lost its holder during the game.
                DerbyReports.REQ_VEXIL_GAME_END(Derby.DeploySlot ?? DerbyReports.FindFreePitcherSlot());
                break;
        }
    }

    private void OnEnterSingleGameEnd()
    {
        SINGLE_RESULT result = KOV.SINGLE.m_SResult;
        bool good = result.btRecvReward1 + result.btRecvReward2 + result.btRecvReward3 > 0;
        ShowGameEnd(UI2_EVENT.eUE_HDERBY_SINGLE_GAME_END, good ? E_GAME_END_STATUS.eGS_GOOD : E_GAME_END_STATUS.eGS_NORMAL);
        if (result.eRType != SINGLE_RESULT.RESULT_TYPE.eRT_FAIL)
        {
            // The batter laughs after every won stage, even if it brought no new reward.
            Batter.Rejoice();
        }
    }

    private void OnEnterBattleGameEnd()
    {
        STOCCUPY_RESULT result = KOV.BATTLE_TEAM.OCCUPY_RESULT;
        bool good = result.btOccupy != 0 || result.StageScore >= KOV.SINGLE.m_SelectStage?.m_OccupyPoint;
        ShowGameEnd(UI2_EVENT.eUE_VEXIL_GAME_END, good ? E_GAME_END_STATUS.eGS_GOOD : E_GAME_END_STATUS.eGS_NORMAL);
    }

    private void OnEnterHDerbyGameEnd()
    {
        ClearField();
        bool good = Derby.IS_CHANGE_MY_RANK_TYPE > 0;
        ShowGameEnd(UI2_EVENT.eUE_HDERBY_GAME_END, good ? E_GAME_END_STATUS.eGS_GOOD : E_GAME_END_STATUS.eGS_NORMAL);
    }

    private void OnEnterPracticeGameEnd()
    {
        ClearField();
        ShowGameEnd(UI2_EVENT.eUE_HDERBY_PRACTICE_GAME_END, Derby.GetGameEndStatus());
    }

    private static void ClearField()
    {
        Track?.AllClear();
        Balls.MatchClear();
    }
}
