/*
 * Applies notices at once, to this figure or through m_Group to the batter, the catcher, the
 * pitcher or the runners. ShowMessage does not copy a notice into m_NowMessage, so Data still
 * belongs to the current action and payloads must be read from tMsg.D, where iTarget may stand for
 * a motion, a role, a runner state or a pitch result. Outs go through PutOut and finished pitches
 * through EndPitch. An arrival stored here in m_eNCommand takes effect only later, when Update
 * calls CalcRunnerSliding.
 */
using static Longball.Game.Players.NOTIFY_COMMAND;
using static Longball.Game.Players.PLAYER_MOTION_TYPE;
using static Longball.Game.Sim.TBE_MSG;

namespace Longball.Game.Sim;

// Plays back the eTMSG_NOTIFY messages, among them the umpires' calls.
public sealed partial class TBE_BOPlayer
{
    /// <summary>
    /// The range test depends on the order of PROCESS_ROLE, with the steal roles next to each
    /// other.
    /// </summary>
    private bool Steals => PLAYER.PR_ROLE is >= PROCESS_ROLE.ePR_STEELBASE_1 and <= PROCESS_ROLE.ePR_STEELBASE_3;

    private void OnNotifyMessage(TBEMessage tMsg)
    {
        switch (tMsg.eTMsg)
        {
            case eTMSG_NOTIFY_RUNNER_OUT:
                PutOut(tMsg);
                break;
            case eTMSG_NOTIFY_RUNNER_SAFE:
                UpmpireJudge(UMPIRE_JUDGE_TYPE.eUPJT_S_BASE_SAFE);
                Raise(PLAY_EVENT.ePE_TBO_BASE_SAFE, PLAYER);
                OnJudgeMotionStatus();
                // A runner who stands on the base where he began, such as one back on first, is
                // safe without having stolen anything.
                if (Steals && PLAYER.RUN_STATE != OwnBase)
                {
                    Raise(PLAY_EVENT.ePE_TBO_STEALBASE_SUCCESS, PLAYER);
                }

                break;
            case eTMSG_NOTIFY_BATTER_ACTION:
                Play((PLAYER_MOTION_TYPE)tMsg.D.targetData.iTarget);
                break;
            // Without a steal the guard fails and the notice does nothing;
            // eTMSG_NOTIFY_ACTIVE_STEALBASE sets the result that it tests.
            case eTMSG_NOTIFY_BATTER_ACTION_END when Fielding.DR_RESULT == DTEAM_RESULT.eDR_STEAL_BASE:
                m_Group.GetPlayer(SIPLAYER_ROLE.eSR_BATTER)?.Play(ePMT_B_STEPBACK);
                break;
            case eTMSG_NOTIFY_BATTER_OUT:
                PLAYER.NCommand = tMsg.eNotify;
                PLAYER.ProcessOut_TBO();
                Raise(PLAY_EVENT.ePE_TBO_STRIKE_OUT, PLAYER);
                LeaveField();
                break;
            case eTMSG_NOTIFY_BRUN_MOTIOMN_END:
                // StartRun resets m_eNCommand, so this notice has to come after the run has begun,
                // or the choice is lost.
                m_eNCommand = ChooseArrival(feetFirst: tMsg.MOTION == ePMT_R_SLIDING_1);
                break;
            case eTMSG_NOTIFY_BRUN_MOTIOMN_ADVANCE:
                // CalcRunnerSliding has no arrival for this command: its starting distance is then
                // 0, which no distance is below, so the runner moves on without an arrival motion.
                m_eNCommand = eNC_MOTION_OVERRUN;
                break;
            case eTMSG_NOTIFY_DEF_RECV:
                ExpectThrow(tMsg.D.recvData);
                break;
            case eTMSG_NOTIFY_DEF_RECV_MOTION:
                Play(tMsg.MOTION);
                break;
            case eTMSG_NOTIFY_BATTER_READY when PLAYER.LAST_MOTION != ePMT_B_BUNT_START:
                PLAYER.DerbyBatterResetPosition();
                PLAYER.LookAt(BBMath.Mound);
                // Dividing the length of the motion by ZTIME gives the rate that fits it into
                // ZTIME: a length of 1.5 and a ZTIME of 0.5 give 3.
                PLAYER.PlayAnimationRate(ePMT_B_READY, MOTION_CONVERT.GetMotionTime(PLAYER, ePMT_B_READY) / KOV.TB_PARAM.ZTIME);
                break;
            case eTMSG_NOTIFY_PITCH_OUT_THROW:
                m_Group.GetPlayer(SIPLAYER_ROLE.eSR_CATCHER)?.Play(
                    m_PlayInfo.ATTACK_TEAM.CURR_BATTER is { PLAYER_CARD.IS_LEFTHITTER: true }
                        ? ePMT_C_PITCHOUT_L_READY
                        : ePMT_C_PITCHOUT_R_READY);
                break;
            case eTMSG_NOTIFY_THROW_FIN:
                EndPitch((SI_RESULT)tMsg.D.targetData.iTarget);
                break;
            case eTMSG_NOTIFY_4BALL_ADVANCE or eTMSG_NOTIFY_HOMERUN_ADVANCE or eTMSG_NOTIFY_2BASERUN_ADVANCE:
                JogTo((RUNNER_STATE)tMsg.D.targetData.iTarget);
                break;
            case eTMSG_NOTIFY_FOUL_BALL:
                m_PlayInfo.ATTACK_TEAM.ATTACK_RUNNER.RunnerFoulReset(bBatterOut: false);
                m_Group.ForRunners(static runner => runner.JogBack());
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
            case eTMSG_NOTIFY_DEF_RECV_FIN_ACTION_COMPLETE:
                Relax(playIsOver: true);
                break;
            case eTMSG_NOTIFY_ACTIVE_STEALBASE:
                Fielding.DR_RESULT = DTEAM_RESULT.eDR_STEAL_BASE;
                // Only a batter still in his ready motion steps back now, so a swing or bunt is
                // not cut short; eTMSG_NOTIFY_BATTER_ACTION_END makes him step back later.
                if (m_Group.GetPlayer(SIPLAYER_ROLE.eSR_BATTER)
                    is { PLAYER: { IsBatting: true, LAST_MOTION: ePMT_B_READY } } batter)
                {
                    batter.Play(ePMT_B_STEPBACK);
                }

                break;
        }
    }

    /// <summary>The base where the runner stood when the turn began.</summary>
    private RUNNER_STATE OwnBase => RunnerWays.StandingOn((BASE_ROLE)(PLAYER.PLAYER_ROLE - SIPLAYER_ROLE.eSR_1ST_RUNNER));

    /// <summary>Has the umpire make the call at the base to which the player runs, or on which he stands.</summary>
    private void UpmpireJudge(UMPIRE_JUDGE_TYPE eJudgeType) =>
        P12_GLOBAL.UMPIRE?.UmpireJudge(PLAYER.RUN_STATE.Goal(), eJudgeType);

    private void PutOut(TBEMessage tMsg)
    {
        PLAYER.NCommand = tMsg.eNotify;
        UpmpireJudge(UMPIRE_JUDGE_TYPE.eUPJT_S_BASE_OUT);
        PLAYER.ProcessOut_TBO();
        Raise(PLAY_EVENT.ePE_TBO_BASE_OUT, PLAYER);
        // The payload carries numbers in borrowed fields: v3Target.X is the kind of out, and for a
        // fly ball iTarget is the role of the player passed with the event. A fly out of a
        // stealing runner thus raises no failed steal.
        if ((PLAYER_OUT_TYPE)tMsg.D.targetData.v3Target.X == PLAYER_OUT_TYPE.ePOT_FLY_BALL)
        {
            Raise(PLAY_EVENT.ePE_TBO_FLYBALL_CATCH_OUT, m_Group.GetPlayer((SIPLAYER_ROLE)tMsg.D.targetData.iTarget)?.PLAYER);
        }
        else if (Steals)
        {
            Raise(PLAY_EVENT.ePE_TBO_STEALBASE_FAIL, PLAYER);
        }

        if (tMsg.MOTION == ePMT_R_FINISH_OUT)
        {
            Play(ePMT_R_FINISH_OUT, force: true);
        }
        else
        {
            OnJudgeMotionStatus();
        }

        // The notice has not replaced m_NowMessage, so this tells whether the run is already over.
        // If it is, EndRun has passed and cannot send the runner off any more; if not, EndRun does
        // so once his role is eSR_OUTER.
        if (m_NowMessage.eTMsg == eTMSG_BASE_RUN_END)
        {
            LeaveField();
        }
    }

    /// <summary>Has players and umpires react to a pitch that was not hit.</summary>
    private void EndPitch(SI_RESULT result)
    {
        TBE_BOPlayer? batter = m_Group.GetPlayer(SIPLAYER_ROLE.eSR_BATTER);
        TBE_BOPlayer? pitcher = m_Group.GetPlayer(SIPLAYER_ROLE.eSR_PITCHER);
        switch (result)
        {
            case SI_RESULT.eSI_HUTSWING_OUT:
                Raise(PLAY_EVENT.ePE_TBO_STRIKE_OUT);
                break;
            case SI_RESULT.eSI_LOOKING_OUT:
                batter?.PLAYER.CrossFade(ePMT_B_LOOKINGOUT, 0.3f, 0.25f);
                Raise(PLAY_EVENT.ePE_TBO_STRIKE_OUT);
                break;
            case SI_RESULT.eSI_BASE_ON_BALLS:
                batter?.TakeFirstBase(ePMT_B_BASEONBALLS);
                Raise(PLAY_EVENT.ePE_TBO_BASE_ON_BALLS, batter?.PLAYER);
                break;
            case SI_RESULT.eSI_DEAD_BALL:
                batter?.TakeFirstBase(ePMT_B_HITBYPITCH);
                Raise(PLAY_EVENT.ePE_TBO_HIT_BY_PITCH, batter?.PLAYER);
                break;
            default:
                pitcher?.PLAYER.CrossFade(ePMT_P_DEFENSE_WAIT, 0.1f);
                // Other results leave the method here, so the defense is not ended and the pitcher
                // does not play his return.
                return;
        }

        if (result is SI_RESULT.eSI_BASE_ON_BALLS or SI_RESULT.eSI_DEAD_BALL)
        {
            m_Group.ForRunners(static runner => runner.JogBack());
        }

        m_Group.DefenseEnd();
        pitcher?.Play(ePMT_P_RETURN_1);
    }

    private void TakeFirstBase(PLAYER_MOTION_TYPE motion)
    {
        // Only the motion and a wait of its length start here; the advance notices send a player
        // to a base, through JogTo.
        Play(motion);
        Wait(MOTION_CONVERT.GetMotionTime(PLAYER, motion));
    }
}
