/*
 * Decides what a runner does when a run, slide or lead action ends. OnExitRunning gets the ended
 * status, its data and the status that comes next, and most cases push a further status, so that a
 * play is a chain: swing, run to first, arrival, and perhaps another run. A return to base goes
 * from the cast through ReturnToBase and StepOnBase to ProcessReach. The steps share the player's
 * RUN_STATE, NCommand and R_ADVANCE, so the order in which these are read and cleared matters.
 */
namespace Longball.Game.Actions;

// A runner's actions after a run, a slide or a lead.
public sealed partial class TBAE_BBPlayer
{
    /// <summary>Starts the next action after a run, a slide or a lead, or after the batter's hit.</summary>
    private void OnExitRunning(TBA_STATUS ending, TBE_DATA data, TBA_STATUS next)
    {
        switch (ending)
        {
            case TBA_STATUS.eTBA_HIT_SWING:
                m_tPlayer.POBJECT?.ActiveEquip(ATTACH_EQUIP.eAE_BAT, false);
                // ProcessOutMotion interrupts the swing with this status and queues the out action
                // itself. A run to first would get in its way.
                if (next != TBA_STATUS.eTBA_RUNNER_OUT_MOTION)
                {
                    RunToFirstBase(data.moveData.v3End);
                }

                break;
            // Arrival is handled here only if nothing follows. Otherwise the next action, such as
            // a slide, takes over.
            case TBA_STATUS.eTBA_BATTER_BASERUN or TBA_STATUS.eTBA_BATTER_ROUND_BASERUN
                or TBA_STATUS.eTBA_BASE_RUN or TBA_STATUS.eTBA_BASE_RUN_ROUND:
                if (next == TBA_STATUS.eTBA_NONE)
                {
                    AIPlayerBaseReach(data.moveData.v3End);
                }

                break;
            case TBA_STATUS.eTBA_STEALBASE_WAIT:
                Start(TBA_STATUS.eTBA_BASE_RUN_CAST, PLAYER_MOTION_TYPE.ePMT_R_RUN_CAST_R);
                break;
            case TBA_STATUS.eTBA_BASE_RUN_CAST:
                RunOn();
                break;
            case TBA_STATUS.eTBA_BASE_RUN_FLY_LEAD:
                m_tPlayer.PlayAnimation(PLAYER_MOTION_TYPE.ePMT_R_FLYBALL_RUNSTOP_R);
                break;
            case TBA_STATUS.eTBA_BASE_SLIDING:
                EndSlide();
                break;
            // Without a pick-off result no case matches, and the runner stays at his lead.
            case TBA_STATUS.eTBA_POFF_LEAD_RETURN_WAIT
                when DefenseTeam.DR_RESULT is >= DTEAM_RESULT.eDR_PICK_OFF_1B and <= DTEAM_RESULT.eDR_PICK_OFF_3B:
                PickOffLeadReturnStart();
                break;
            case TBA_STATUS.eTBA_POFF_LEAD_RETURN:
                // The dive was timed to end here, at the touch, and the rest of the motion follows
                // as its own status. If DiveStart were 0.2 and DiveRest 0.3, half of the motion
                // would come before the touch and 0.3 after it.
                m_tPlayer.ProcessReach();
                PushStatus(
                    TBA_STATUS.eTBA_POFF_LEAD_RETURN_END, TBAEPlayer.DiveRest * TimeOf(PLAYER_MOTION_TYPE.ePMT_R_LEAD_SLIDING));
                break;
            // If another motion has been played since the dive, it is left alone.
            case TBA_STATUS.eTBA_POFF_LEAD_RETURN_END when m_tPlayer.LAST_MOTION == PLAYER_MOTION_TYPE.ePMT_R_LEAD_SLIDING:
                PlayerMotionStatus(
                    IsOut ? PLAYER_MOTION_TYPE.ePMT_R_SLIDING_2_OUT : PLAYER_MOTION_TYPE.ePMT_R_SLIDING_2_END, bForce: true);
                break;
            case TBA_STATUS.eTBA_LEAD_RETURN_CAST:
                // GoBack stored the kind of return in iTarget, so one cast serves both the quick
                // and the slow way.
                ReturnToBase((TBA_STATUS)data.targetData.iTarget);
                break;
            case TBA_STATUS.eTBA_LEAD_RETURN or TBA_STATUS.eTBA_LEAD_SLOW_RETURN:
                StepOnBase(ending);
                break;
            case TBA_STATUS.eTBA_LEAD_RETURN_END or TBA_STATUS.eTBA_LEAD_SLOW_RETURN_END:
                m_tPlayer.ProcessReach();
                break;
            // The condition belongs to this label only. A waiting runner whom a cut scene is about
            // to place must not set off, but one who is out goes in any case.
            case TBA_STATUS.eTBA_RUNNER_WAIT when next != TBA_STATUS.eTBA_DIRECTOR_SET_POSITION:
            case TBA_STATUS.eTBA_RUNNER_OUT:
                RunToDugout();
                break;
            case TBA_STATUS.eTBA_LEAD_ADD or TBA_STATUS.eTBA_LEAD_SUB or TBA_STATUS.eTBA_LEAD_SHUFFLE:
                m_tPlayer.SetPosition(data.moveData.v3End);
                m_tPlayer.PlayAnimationForce(PLAYER_MOTION_TYPE.ePMT_R_LEAD_WAIT);
                break;
            case TBA_STATUS.eTBA_RUNNER_OUT_BASE_SLIDING when data.repos.ePMotion == PLAYER_MOTION_TYPE.ePMT_R_SLIDING_2:
                m_tPlayer.PlayAnimationForce(PLAYER_MOTION_TYPE.ePMT_R_SLIDING_2_OUT);
                break;
            // Must stand before the other jogging case, which would take fielders as well. The
            // test below also holds when there is no current match.
            case TBA_STATUS.eTBA_SLOW_RUN when m_PlayerTeam.IS_DEFENSE_TEAM:
                // No match enters this state now, so a fielder always changes from jogging to waiting.
                if (KOV.TMATCH_MANAGER.CURR_MATCH is not { MD_STATE: TMATCHPLAYER_STATE.eTPS_QRZ7_RTPLAY_START })
                {
                    m_tPlayer.PlayAnimation(PLAYER_MOTION_TYPE.ePMT_DC_WAIT_00_C);
                }

                break;
            case TBA_STATUS.eTBA_SLOW_RUN when m_tPlayer.LAST_MOTION != PLAYER_MOTION_TYPE.ePMT_R_HR_HOMEIN_2P_2:
                m_tPlayer.PlayAnimation(PLAYER_MOTION_TYPE.ePMT_R_WAIT);
                break;
        }
    }

    /// <summary>Stops the runner at a base, or lets him run on if he has decided to and the man ahead makes room.</summary>
    public void AIPlayerBaseReach(Vector3 v3End)
    {
        TBAERunnerManager runners = m_PlayerTeam.ATTACK_RUNNER;
        m_tPlayer.SetPosition(v3End);
        // A runner who is out never tries to take the base. The end of this action sends him to
        // the dugout.
        if (IsOut)
        {
            Perform(TBA_STATUS.eTBA_RUNNER_OUT, PLAYER_MOTION_TYPE.ePMT_R_FINISH_OUT);
            return;
        }

        if (!ReachBase())
        {
            return;
        }

        // A runner who is held up stops here without ClearAdvance being called.
        if (m_tPlayer.R_ADVANCE != RUNNER_ADVANCE_TYPE.eRAT_ADVANCE || runners.IsHeldUp(m_tPlayer))
        {
            m_tPlayer.PlayAnimation(PLAYER_MOTION_TYPE.ePMT_R_FLYBALL_RUNSTOP_R);
            return;
        }

        if (m_tPlayer.ProcessAdvance())
        {
            BaseRunAdvance();
            runners.RunnerRunStartEvent(m_tPlayer);
        }

        // Cleared even if ProcessAdvance fails, so one decision is good for one base. Otherwise he
        // would run on again at the next.
        ClearAdvance();
    }

    /// <summary>Clears the runner's decision to advance to the next base.</summary>
    public void ClearAdvance()
    {
        m_tPlayer.NCommand = NOTIFY_COMMAND.eNC_NONE;
        m_tPlayer.R_ADVANCE = RUNNER_ADVANCE_TYPE.eRAT_NONE;
        Raise(PLAY_EVENT.ePE_TBA_RUNNER_CLEAR_ADVANCE, m_tPlayer);
    }

    /// <summary>Sends the player to a seat in the dugout.</summary>
    private void RunToDugout()
    {
        const int seats = 9;
        const float seatWidth = 0.7f;
        // The remainder 0 to 8 becomes a seat from -4 to 4, which keeps the row centred on the
        // dugout. Card 16 gives 7, then seat 3, and so an offset of 2.1 along Z.
        float seat = (int)(m_tPlayer.PLAYER_CARD.TBL_CARD_ID % seats) - (seats / 2);
        RunnerSlowRun(m_PlayerTeam.Dugout + (seat * seatWidth * Vector3.UnitZ));
    }

    private void RunToFirstBase(Vector3 from)
    {
        var first = PlayRules.Of(BASE_ROLE.eBR_1BASE);
        switch (DefenseTeam.DR_RESULT)
        {
            case DTEAM_RESULT.eDR_CALL_FOUL_BALL:
                RunnerSlowRun(first);
                break;
            case DTEAM_RESULT.eDR_HOME_RUN:
                BatterHomeRunAdvance(TBA_STATUS.eTBA_BATTER_HOMERUN_RUN, from, first, bNewAction: false);
                break;
            default:
                // The batter rounds first unless an infielder has the ball to field. No
                // CatchPlayer at all also means a curve, unlike in BaseRunAdvance, where it means
                // a straight run.
                BatterBaseRun(from, first, bRound: DefenseTeam.CatchPlayer is not { IS_INFIELDER: true });
                break;
        }
    }

    private void RunOn()
    {
        TBAETeam fielding = DefenseTeam;
        if (fielding.DR_RESULT == DTEAM_RESULT.eDR_CALL_FOUL_BALL)
        {
            RunnerSlowRun(PlayRules.Of(m_tPlayer.RUN_STATE.Goal()));
            return;
        }

        // After a retouch the fly has been caught, so he runs all the way. This must come before
        // the fly check below, which could stop him part of the way.
        if (m_tPlayer.NCommand == NOTIFY_COMMAND.eNC_RUNNER_REOUTCH)
        {
            BaseRunAdvance();
            return;
        }

        // An ordered steal becomes one under way. Steals is true for both, but ActiveStealBase
        // accepts only the first, so it does not start the steal again. Any other command is
        // dropped.
        m_tPlayer.NCommand = Steals ? NOTIFY_COMMAND.eNC_ACTTION_STEALBASE : NOTIFY_COMMAND.eNC_NONE;
        // With this status set, the methods that start a return to the lead base do nothing.
        m_tPlayer.PSTATUS = PLAYER_STATUS.ePS_RUNNER_BASE_RUN;
        // With two outs a catch ends the inning, so the runner has no reason to hold back. He
        // waits on a fly only at 0 or 1 out.
        bool mayBeCaught = fielding.BallResult == BALL_RESULT.eBR_FLY_RESULT
            && KOV.TMATCH_MANAGER.GetCurrMatchPlayInfo()!.OUT_COUNT < 2;
        if (mayBeCaught)
        {
            BaseRunFlyLead();
        }
        else
        {
            BaseRunAdvance();
        }
    }

    private void EndSlide()
    {
        // Read before ReachBase, which can change NCommand when it turns the runner back.
        NOTIFY_COMMAND command = m_tPlayer.NCommand;
        if (IsOut)
        {
            switch (command)
            {
                case NOTIFY_COMMAND.eNC_RUNNER_SLIDING1:
                    m_tPlayer.PlayAnimationForce(PLAYER_MOTION_TYPE.ePMT_R_SLIDING_1_OUT);
                    break;
                case NOTIFY_COMMAND.eNC_RUNNER_SLIDING2:
                    m_tPlayer.PlayAnimationForce(PLAYER_MOTION_TYPE.ePMT_R_SLIDING_2_OUT);
                    break;
                case NOTIFY_COMMAND.eNC_RUNNER_BASE_STOP:
                    // The player is out. He leaves the base, as another runner may hold it.
                    RunToDugout();
                    break;
            }

            return;
        }

        // ReachBase has already chosen what he does instead.
        if (!ReachBase())
        {
            return;
        }

        switch (command)
        {
            case NOTIFY_COMMAND.eNC_ACTIVE_ADVANCE:
                BaseRunStart();
                break;
            case NOTIFY_COMMAND.eNC_RUNNER_SLIDING1:
                GetUp(PLAYER_MOTION_TYPE.ePMT_R_SLIDING_1_END, 2.2f);
                break;
            case NOTIFY_COMMAND.eNC_RUNNER_SLIDING2:
                GetUp(PLAYER_MOTION_TYPE.ePMT_R_SLIDING_2_END, 1.1f);
                break;
            case NOTIFY_COMMAND.eNC_RUNNER_BASE_STOP:
                m_tPlayer.NCommand = NOTIFY_COMMAND.eNC_NONE;
                m_tPlayer.R_ADVANCE = RUNNER_ADVANCE_TYPE.eRAT_NONE;
                GetUp(PLAYER_MOTION_TYPE.ePMT_NONE, 0.5f);
                break;
        }
    }

    /// <summary>Plays the end of a slide. A runner who has scored leaves the plate after a moment.</summary>
    private void GetUp(PLAYER_MOTION_TYPE motion, float secondsAtHome)
    {
        m_tPlayer.PlayAnimationForce(motion);
        // Only at home does a wait follow, and its end sends him to the dugout. At other bases he
        // stays where he is.
        if (m_tPlayer.RUN_STATE == RUNNER_STATE.eRRE_HOME)
        {
            RunnerBasewWait(secondsAtHome, motion);
        }
    }

    /// <summary>Puts the runner on the base unless a fielder blocks it. If the base is taken, turns the runner back.</summary>
    private bool ReachBase()
    {
        // Callers must stop on false, as the runner has by then been turned back or given another
        // motion.
        bool reached = m_tPlayer.ProcessReach();
        if (!reached && m_tPlayer.IsGoalTaken)
        {
            BackBaseStart();
        }
        else if (!reached)
        {
            m_tPlayer.PlayAnimation(m_tPlayer.CalcNextMotion());
        }

        return reached;
    }

    private void ReturnToBase(TBA_STATUS how)
    {
        bool quick = how == TBA_STATUS.eTBA_LEAD_RETURN;
        // The run ends at the point where the closing motion has to begin, not on the base itself.
        var place = m_tPlayer.CalcMotionMovePosition(
            PlayRules.Of(m_tPlayer.RUN_STATE.Goal()), ReturnMotion(how), out float startDistance);
        // If he is already nearer than the motion needs, there is no run. With a start distance of
        // 1.5, a runner 1 away steps at once, while one 3 away first runs or jogs to that point.
        if (m_tPlayer.CalcRunnerReachDist(m_tPlayer.RUN_STATE.Goal()) < startDistance)
        {
            StepOnBase(how);
        }
        else if (quick)
        {
            Run(how, place);
        }
        else
        {
            Jog(how, place, PLAYER_MOTION_TYPE.ePMT_R_RUN_SLOW);
        }
    }

    /// <summary>Plays the last steps back to the base. The runner touches it after a fifth of the motion.</summary>
    private void StepOnBase(TBA_STATUS how)
    {
        const float touches = 0.2f;
        var home = PlayRules.Of(m_tPlayer.RUN_STATE.Goal());
        m_tPlayer.LookAt(home);
        // Adding 1 turns a return status into its matching end status, so each pair must stay
        // adjacent in the enum. OnExitRunning waits for those end statuses to call ProcessReach.
        Arrive(how + 1, ReturnMotion(how), touches, home);
    }

    private static PLAYER_MOTION_TYPE ReturnMotion(TBA_STATUS how) => how == TBA_STATUS.eTBA_LEAD_RETURN
        ? PLAYER_MOTION_TYPE.ePMT_R_LEAD_RETURN
        : PLAYER_MOTION_TYPE.ePMT_R_LEAD_RETURN_SLOW;
}
