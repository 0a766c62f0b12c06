using static Longball.Game.Players.NOTIFY_COMMAND;
using static Longball.Game.Players.PLAYER_MOTION_TYPE;
using static Longball.Game.Sim.TBE_MSG;

namespace Longball.Game.Sim;

// Batter and runners in the playback, and what they are told.
public sealed partial class TBE_BOPlayer
{
    private TBAETeam Fielding => m_PlayInfo.DEFENSE_TEAM;

    private void ShowRunning(TBEMessage tMsg)
    {
        switch (tMsg.eTMsg)
        {
            case eTMSG_BAT_BUNT_START:
                Play(ePMT_B_BUNT_START);
                break;
            case eTMSG_BAT_HIT_START:
                Play(ePMT_B_HIT_BLEND, force: true);
                break;
            case eTMSG_BAT_BUNT_HIT_START:
                Play(ePMT_B_BUNT_HIT);
                break;
            case eTMSG_BUNT_SWING:
                PLAYER.RUN_STATE = RUNNER_STATE.eRRE_TO_1B;
                Play(ePMT_B_BUNT_SWING);
                break;
            case eTMSG_HIT_SWING:
                PLAYER.RUN_STATE = RUNNER_STATE.eRRE_TO_1B;
                Play(ePMT_B_SWING_BLEND, force: true);
                break;
            case eTMSG_HIT_SWING_END:
                PLAYER.SetPosition(Data.moveData.v3End);
                break;

            case eTMSG_BASE_RUN_CAST or eTMSG_FLYLEAD_CAST:
                PLAYER.SetPosition(Data.moveData.v3Start);
                Play(ePMT_R_RUN_CAST_R);
                if (Data.moveData.ePRole is >= PROCESS_ROLE.ePR_STEELBASE_1 and <= PROCESS_ROLE.ePR_STEELBASE_3)
                {
                    Raise(PLAY_EVENT.ePE_TBO_STEALBASE_START, PLAYER);
                }

                break;
            case eTMSG_BASE_RUN or eTMSG_BASE_ROUND_RUN or eTMSG_FLYLEAD_RUN:
                StartRun(ePMT_R_RUN);
                break;
            case eTMSG_BASE_SLOW_RUN:
                StartRun(ePMT_R_RUN_SLOW);
                break;
            case eTMSG_BATTER_ROUND_RUN:
                StartRun(ePMT_R_RUN);
                BuildCurve(new(PLAYER.GetPosition(), Data.moveData.v3End, -0.5f, 5, bLeft: false));
                break;
            case eTMSG_BUILD_MOVE_SPLINE:
                BuildCurve(Data.roundMove);
                break;
            case eTMSG_BASE_RUN_END:
                EndRun();
                break;
            case eTMSG_BASE_RUN_STOP:
                Play(ePMT_R_FINISH_OUT);
                break;
            case eTMSG_RUNNER_SLOW_RUN or eTMSG_RUNNER_OUT_MOTION_PLAY_END or eTMSG_SLOW_RUN:
                Run(ePMT_R_RUN_SLOW);
                break;
            case eTMSG_PICKOFF_LEAD_BACK:
                PLAYER.SetPosition(PlayRules.Of(PLAYER.RUN_STATE.Goal()));
                PLAYER.PlayAnimationForce(tMsg.MOTION, Data.tbSetInfo.v3Pos.X);
                break;
            case eTMSG_PICKOFF_LEAD_BACK_END when PLAYER.LAST_MOTION == ePMT_R_LEAD_SLIDING:
                Play(ePMT_R_LEAD_SLIDING_END);
                break;
            case eTMSG_LEAD_BACK_START:
                Play(ePMT_R_RUN_CAST_L);
                break;
            case eTMSG_LEAD_BACK:
                Run(ePMT_R_LEAD_RETURN);
                TurnBack();
                break;
            case eTMSG_LEAD_BACK_END:
                Arrive();
                break;
            case eTMSG_LEAD_SHUFFLE:
                PLAYER.SetPosition(Data.moveData.v3Start);
                Play(ePMT_R_LEAD_SHUFFLE);
                break;
            case eTMSG_LEAD_SHUFFLE_END:
                PLAYER.SetPosition(Data.moveData.v3End);
                Play(ePMT_R_LEAD_WAIT, force: true);
                break;
            case eTMSG_FLYLEAD_STOP:
                PLAYER.SetPosition(Data.moveData.v3End);
                Play(PLAYER.RUN_STATE == RUNNER_STATE.eRRE_TO_HOME ? ePMT_R_FLYBALL_RUNSTOP_L : ePMT_R_FLYBALL_RUNSTOP_R);
                break;
            case eTMSG_BACKBASE_TURN_START or eTMSG_FLYLEAD_TURN_START:
                PLAYER.RUN_STATE = Data.rState.eRState;
                Play(ePMT_R_TURN_BACK);
                break;
            case eTMSG_BACKBASE_TURN_END or eTMSG_FLYLEAD_TURN_END:
                PLAYER.RUN_STATE = Data.rState.eRState;
                PLAYER.SetPosition(Data.rState.v3Start);
                Play(ePMT_R_RUN);
                break;
            case eTMSG_BUNT_CANCEL_START or eTMSG_SUDDEN_BUNT_START or eTMSG_MOTION_PLAY or eTMSG_RUNNER_OUT_MOTION_PLAY:
                Play(tMsg.MOTION);
                break;
        }
    }

    private void OnNotifyMessage(TBEMessage tMsg)
    {
        switch (tMsg.eTMsg)
        {
            case eTMSG_NOTIFY_RUNNER_OUT:
                PutOut();
                Raise(PLAY_EVENT.ePE_TBO_BASE_OUT, PLAYER);
                if ((PLAYER_OUT_TYPE)tMsg.D.targetData.v3Target.X == PLAYER_OUT_TYPE.ePOT_FLY_BALL)
                {
                    Raise(PLAY_EVENT.ePE_TBO_FLYBALL_CATCH_OUT, Fielding.GetDefenceLineup((DEFENSE_ROLE)tMsg.D.targetData.iTarget));
                }

                OnJudgeMotionStatus();
                break;
            case eTMSG_NOTIFY_RUNNER_SAFE:
                Raise(PLAY_EVENT.ePE_TBO_BASE_SAFE, PLAYER);
                OnJudgeMotionStatus();
                break;
            case eTMSG_NOTIFY_BATTER_ACTION:
                Play((PLAYER_MOTION_TYPE)tMsg.D.targetData.iTarget);
                break;
            case eTMSG_NOTIFY_BATTER_OUT:
                PutOut();
                Raise(PLAY_EVENT.ePE_TBO_STRIKE_OUT, PLAYER);
                break;
            case eTMSG_NOTIFY_BRUN_MOTIOMN_END:
                m_eNCommand = ChooseArrival(slidesHeadFirst: tMsg.MOTION == ePMT_R_SLIDING_1);
                break;
            case eTMSG_NOTIFY_BRUN_MOTIOMN_ADVANCE:
                m_eNCommand = eNC_MOTION_OVERRUN;
                break;
            case eTMSG_NOTIFY_BATTER_READY:
                PLAYER.PlayAnimationRate(ePMT_B_READY, MOTION_CONVERT.GetMotionTime(PLAYER, ePMT_B_READY) / KOV.TB_PARAM.ZTIME);
                break;
            case eTMSG_NOTIFY_THROW_FIN:
                EndPitch((SI_RESULT)tMsg.D.targetData.iTarget);
                break;
            case eTMSG_NOTIFY_4BALL_ADVANCE or eTMSG_NOTIFY_HOMERUN_ADVANCE or eTMSG_NOTIFY_2BASERUN_ADVANCE:
                PLAYER.RUN_STATE = (RUNNER_STATE)tMsg.D.targetData.iTarget;
                break;
            case eTMSG_NOTIFY_FOUL_BALL:
                m_PlayInfo.ATTACK_TEAM.ATTACK_RUNNER.RunnerFoulReset(bBatterOut: false);
                Raise(PLAY_EVENT.ePE_TBO_FOUL_BALL, PLAYER);
                break;
            case eTMSG_NOTIFY_CALL_STRIKE:
                Raise(PLAY_EVENT.ePE_TBO_STRIKE, PLAYER);
                break;
            case eTMSG_NOTIFY_CALL_BALL:
                Raise(PLAY_EVENT.ePE_TBO_BALL, PLAYER);
                break;
            case eTMSG_NOTIFY_CALL_HIT_BY_PITCH:
                Raise(PLAY_EVENT.ePE_TBO_HIT_BY_PITCH, PLAYER);
                break;
            case eTMSG_NOTIFY_RUNNER_HOME_IN:
                OnJudgeMotionStatus();
                Raise(PLAY_EVENT.ePE_TBO_HOME_IN, PLAYER);
                break;
            default:
                OnNotifyFielder(tMsg);
                break;
        }
    }

    /// <summary>The catcher has the pitch, and it is called.</summary>
    private void EndPitch(SI_RESULT result)
    {
        TBAEPlayer? batter = m_Group.GetPlayer(SIPLAYER_ROLE.eSR_BATTER)?.PLAYER;
        switch (result)
        {
            case SI_RESULT.eSI_LOOKING_OUT:
                batter?.CrossFade(ePMT_B_LOOKINGOUT, 0.3f, 0.25f);
                break;
            case SI_RESULT.eSI_BASE_ON_BALLS:
                batter?.PlayAnimation(ePMT_B_BASEONBALLS);
                Raise(PLAY_EVENT.ePE_TBO_BASE_ON_BALLS, batter);
                m_PlayInfo.ATTACK_TEAM.ATTACK_RUNNER.UpdateRunnersFrom4Ball();
                break;
            case SI_RESULT.eSI_DEAD_BALL:
                batter?.PlayAnimation(ePMT_B_HITBYPITCH);
                Raise(PLAY_EVENT.ePE_TBO_HIT_BY_PITCH, batter);
                m_PlayInfo.ATTACK_TEAM.ATTACK_RUNNER.UpdateRunnersFrom4Ball();
                break;
            default:
                return;
        }

        m_Group.DefenseEnd();
        m_Group.GetPlayer(SIPLAYER_ROLE.eSR_PITCHER)?.Play(ePMT_P_RETURN_1);
    }

    private void StartRun(PLAYER_MOTION_TYPE motion)
    {
        PLAYER.POBJECT?.ActiveEquip(ATTACH_EQUIP.eAE_BAT, false);
        m_eNCommand = eNC_NONE;
        Run(motion);
        BASE_ROLE from = PLAYER.RUN_STATE.LastBase();
        if (PLAYER.RUN_STATE.IsRunning() || from == BASE_ROLE.eBR_NONE)
        {
            return;
        }

        bool returns = Vector3.Distance(Data.moveData.v3End, PlayRules.Of(from)) < 1;
        PLAYER.RUN_STATE = returns ? RunnerWays.GoingBackTo(from) : RunnerWays.RunningTo(from + 1);
    }

    private void EndRun()
    {
        if (m_eNCommand != eNC_MOTION_OVERRUN_COMPLETE)
        {
            PLAYER.SetPosition(Data.moveData.v3End);
            Play(ePMT_R_BASE_STOP_R, force: true);
        }

        OnJudgeMotionStatus();
        Arrive();
    }

    private void Arrive()
    {
        if (PLAYER.RUN_STATE.IsRunning())
        {
            PLAYER.RUN_STATE = RunnerWays.StandingOn(PLAYER.RUN_STATE.Goal());
        }
    }

    private void TurnBack()
    {
        if (PLAYER.RUN_STATE.IsForward())
        {
            PLAYER.RUN_STATE = RunnerWays.GoingBackTo(PLAYER.RUN_STATE.LastBase());
        }
    }

    private void PutOut()
    {
        PLAYER.PLAYER_ROLE = SIPLAYER_ROLE.eSR_OUTER;
        PLAYER.RUN_STATE = PLAYER.RUN_STATE.PutOut();
    }

    /// <summary>He slides when the ball is on its way to his base, and runs through or stops otherwise.</summary>
    private NOTIFY_COMMAND ChooseArrival(bool slidesHeadFirst)
    {
        BASE_ROLE goal = PLAYER.RUN_STATE.Goal();
        if (goal == BASE_ROLE.eBR_HOME_BASE)
        {
            Raise(PLAY_EVENT.ePE_TBO_HOME_IN_START, PLAYER);
        }

        bool atFirst = PLAYER.RUN_STATE is RUNNER_STATE.eRRE_TO_1B or RUNNER_STATE.eRRE_OUT_T_1B;
        bool close = Fielding.LAST_RECVPLAYER is { } receiver
            && Vector3.Distance(receiver.GetPosition(), PlayRules.Of(goal)) < SlideLength;
        return atFirst || goal == BASE_ROLE.eBR_NONE || !close ? eNC_MOTION_OVERRUN_END
            : slidesHeadFirst ? eNC_MOTION_HSLIDING_END
            : eNC_MOTION_RSLIDING_END;
    }

    /// <summary>Ends a slide: he gets up, or stays down when he is out.</summary>
    private void OnJudgeMotionStatus()
    {
        bool isOut = PLAYER.PLAYER_ROLE == SIPLAYER_ROLE.eSR_OUTER;
        switch (PLAYER.LAST_MOTION)
        {
            case ePMT_R_SLIDING_1:
                Play(isOut ? ePMT_R_SLIDING_1_OUT : ePMT_R_SLIDING_1_END);
                break;
            case ePMT_R_SLIDING_2:
                Play(isOut ? ePMT_R_SLIDING_2_OUT : ePMT_R_SLIDING_2_END);
                break;
        }
    }
}
