/*
 * Takes a batter or runner from the swing through the run to his arrival. ShowRunning handles the
 * runs, and hands leads to ShowLead and the rest to ShowBatting. StartRun clears m_eNCommand, a
 * notice then fills it through ChooseArrival, and Update moves the figure and calls
 * CalcRunnerSliding, which starts the arrival near the base and sets eNC_MOTION_OVERRUN_COMPLETE.
 * From then on Update no longer moves him along his path, and EndRun settles what is left.
 */
using static Longball.Game.Players.NOTIFY_COMMAND;
using static Longball.Game.Players.PLAYER_MOTION_TYPE;
using static Longball.Game.Sim.TBE_MSG;

namespace Longball.Game.Sim;

// Batter and runners in the playback of a computed turn.
public sealed partial class TBE_BOPlayer
{
    private void ShowRunning(TBEMessage tMsg)
    {
        switch (tMsg.eTMsg)
        {
            case eTMSG_BASE_RUN_CAST or eTMSG_FLYLEAD_CAST:
                PLAYER.PR_ROLE = Data.moveData.ePRole;
                PLAYER.SetPosition(Data.moveData.v3Start);
                PLAYER.ProcessAdvance();
                Play(ePMT_R_RUN_CAST_R);
                if (Steals)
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
                // Update moves this run along the curve, not along a straight line, so the curve
                // must exist before the next frame. eTMSG_BASE_ROUND_RUN follows a curve too, but
                // builds none here; eTMSG_BUILD_MOVE_SPLINE does that.
                BuildCurve(new(PLAYER.GetPosition(), Data.moveData.v3End, -0.5f, 5, bLeft: false));
                break;
            case eTMSG_BASE_RUN_END:
                EndRun();
                break;
            case eTMSG_BASE_RUN_STOP:
                Play(ePMT_R_FINISH_OUT);
                break;
            case eTMSG_RUNNER_SLOW_RUN:
                FollowFigure();
                RunFromHere(ePMT_R_RUN_SLOW);
                break;
            case eTMSG_RUNNER_OUT_MOTION_PLAY_END:
                RunnerSlowRun(PLAYER.PLAYER_TEAM.Dugout);
                break;
            case eTMSG_MOTION_PLAY or eTMSG_RUNNER_OUT_MOTION_PLAY:
                Play(tMsg.MOTION);
                break;
            // The range follows the order of TBE_MSG: a value added between these two ends up in
            // ShowLead, which ignores messages it has no case for.
            case >= eTMSG_PICKOFF_LEAD_BACK and <= eTMSG_FLYLEAD_TURN_END:
                ShowLead(tMsg);
                break;
            default:
                ShowBatting(tMsg);
                break;
        }
    }

    private void ShowBatting(TBEMessage tMsg)
    {
        switch (tMsg.eTMsg)
        {
            case eTMSG_BAT_BUNT_START:
                Bunt(ePMT_B_BUNT_START);
                break;
            case eTMSG_BAT_BUNT_HIT_START:
                Bunt(ePMT_B_BUNT_HIT);
                break;
            case eTMSG_SUDDEN_BUNT_START:
                Bunt(tMsg.MOTION);
                break;
            case eTMSG_BAT_HIT_START:
                m_PlayInfo.BSWING_TYPE = BATTER_SWING_TYPE.eBST_SWING;
                PLAYER.AimSwing(KOV.TB_PARAM.FIN_POS.AsVector2());
                Play(ePMT_B_HIT_BLEND, force: true);
                break;
            case eTMSG_BUNT_SWING:
                PLAYER.RUN_STATE = RUNNER_STATE.eRRE_TO_1B;
                Play(ePMT_B_BUNT_SWING);
                break;
            case eTMSG_HIT_SWING:
                PLAYER.RUN_STATE = RUNNER_STATE.eRRE_TO_1B;
                PLAYER.AimSwing((KOV.BALL_MANAGER.HIT_BALL?.BBall.BHitPos ?? KOV.TB_PARAM.FIN_POS).AsVector2());
                Play(ePMT_B_SWING_BLEND, force: true);
                break;
            case eTMSG_HIT_SWING_END:
                PLAYER.SetPosition(Data.moveData.v3End);
                break;
            case eTMSG_BUNT_CANCEL_START:
                Play(tMsg.MOTION);
                break;
        }
    }

    private void Bunt(PLAYER_MOTION_TYPE motion)
    {
        m_PlayInfo.BSWING_TYPE = BATTER_SWING_TYPE.eBST_BUNT_SWING;
        Play(motion);
    }

    private void StartRun(PLAYER_MOTION_TYPE motion)
    {
        PLAYER.POBJECT?.ActiveEquip(ATTACH_EQUIP.eAE_BAT, false);
        PLAYER.PR_ROLE = Data.moveData.ePRole;
        // A leftover eNC_MOTION_OVERRUN_COMPLETE from the last run would keep Update from moving
        // the runner.
        m_eNCommand = eNC_NONE;
        RunFromHere(motion);
        SetOff();
    }

    /// <summary>Sets where the runner goes: to the next base, or back to his own.</summary>
    private void SetOff()
    {
        BASE_ROLE left = PLAYER.RUN_STATE.LastBase();
        // The end of the run tells the direction: a runner between first and second whose run ends
        // within 1 of first goes back, and one whose run ends at second advances. Without a last
        // base there is nothing to return to.
        bool returns = left != BASE_ROLE.eBR_NONE && Vector3.Distance(Data.moveData.v3End, PlayRules.Of(left)) < 1;
        if (returns)
        {
            PLAYER.RUN_STATE = RunnerWays.GoingBackTo(left);
        }
        else
        {
            PLAYER.ProcessAdvance();
        }
    }

    private void EndRun()
    {
        // A slide still needs its ending. After eNC_MOTION_OVERRUN_COMPLETE the arrival motion has
        // already been started and must not be replaced; only a runner who never started one is
        // put on the end point and stopped.
        if (PLAYER.LAST_MOTION is ePMT_R_SLIDING_1 or ePMT_R_SLIDING_2)
        {
            OnJudgeMotionStatus();
        }
        else if (m_eNCommand != eNC_MOTION_OVERRUN_COMPLETE)
        {
            PLAYER.SetPosition(Data.moveData.v3End);
            Play(ePMT_R_BASE_STOP_R, force: true);
        }

        PLAYER.ProcessReachForce4SimPlayer();
        if (PLAYER.PLAYER_ROLE == SIPLAYER_ROLE.eSR_OUTER)
        {
            LeaveField();
        }
    }

    /// <summary>Chooses how the runner arrives: he slides, runs through the base, or stops on it.</summary>
    private NOTIFY_COMMAND ChooseArrival(bool feetFirst)
    {
        NOTIFY_COMMAND slide = feetFirst ? eNC_MOTION_HSLIDING_END : eNC_MOTION_RSLIDING_END;
        BASE_ROLE goal = PLAYER.RUN_STATE.Goal();
        TBAEPlayer? cover = Fielding.BASE_MANAGER.GetBasePlayer(goal);
        if (goal == BASE_ROLE.eBR_HOME_BASE)
        {
            Raise(PLAY_EVENT.ePE_TBO_HOME_IN_START, PLAYER);
            bool steals = Fielding.DR_RESULT == DTEAM_RESULT.eDR_STEAL_BASE;
            // At home he slides only if a fielder covers the plate and the play is either a steal
            // or not an outfield play.
            return cover is null || (!steals && IsOutfieldPlay) ? eNC_MOTION_OVERRUN_END : slide;
        }

        // A runner going to first runs through it. Elsewhere he slides only if the fielder on the
        // base is the last receiver; the null test keeps an uncovered base from matching a missing
        // receiver.
        bool close = PLAYER.RUN_STATE != RUNNER_STATE.eRRE_TO_1B && cover is not null && cover == Fielding.LAST_RECVPLAYER;
        return close ? slide : eNC_MOTION_OVERRUN_END;
    }

    /// <summary>
    /// A missing player counts as an outfield play, since the pattern fails on null.
    /// </summary>
    private bool IsOutfieldPlay =>
        (KOV.BALL_MANAGER.HIT_BALL is null ? Fielding.LAST_THROWPLAYER : Fielding.CatchPlayer) is not { IS_INFIELDER: true };

    /// <summary>Near the base, starts the motion with which the runner arrives, and places him on the base.</summary>
    private void CalcRunnerSliding()
    {
        Vector3 end = Data.moveData.v3End;
        float left = Vector3.Distance(BBMath.Flat(PLAYER.GetPosition()), BBMath.Flat(end));
        // Each arrival has its own starting distance: at 2 from the end, a runner going through
        // home already starts (2.2), while one stopping at second does not yet (1.7). With no
        // arrival chosen the distance is 0, so the test below fails and he just runs on.
        var (motion, from) = (m_eNCommand, PLAYER.RUN_STATE) switch
        {
            (eNC_MOTION_OVERRUN_END, RUNNER_STATE.eRRE_TO_1B or RUNNER_STATE.eRRE_OUT_T_1B) => (ePMT_R_FINISH, 3),
            (eNC_MOTION_OVERRUN_END, RUNNER_STATE.eRRE_TO_HOME) =>
                (PLAYER.PLAYER_TEAM.IS_AWAY_TEAM ? ePMT_R_HOMEIN_3D : ePMT_R_HOMEIN_1D, 2.2f),
            (eNC_MOTION_OVERRUN_END, var state) =>
                (state == RUNNER_STATE.eRRE_BACK_TO_3B ? ePMT_R_BASE_STOP_L : ePMT_R_BASE_STOP_R, 1.7f),
            (eNC_MOTION_HSLIDING_END, _) => (ePMT_R_SLIDING_1, SlideLength),
            (eNC_MOTION_RSLIDING_END, _) => (ePMT_R_SLIDING_2, SlideLength),
            _ => (ePMT_NONE, 0),
        };
        if (left < from)
        {
            PLAYER.LookAt(end);
            PLAYER.SetPosition(end);
            Play(motion, force: true);
            m_eNCommand = eNC_MOTION_OVERRUN_COMPLETE;
        }
    }

    /// <summary>Ends a slide with the motion for a runner who is out, or for one who is not.</summary>
    private void OnJudgeMotionStatus()
    {
        // Once the ending plays, LAST_MOTION is no longer a slide, so whichever of the notice and
        // EndRun comes first ends it, and the later call does nothing. For the out motion, the
        // role must be eSR_OUTER by then.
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
