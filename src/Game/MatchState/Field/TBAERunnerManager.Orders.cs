namespace Longball.Game.MatchState;

// Carries out a user's orders to his runners while the ball is in play.
public sealed partial class TBAERunnerManager
{
    /// <summary>Orders all runners to run on to their next base.</summary>
    public void AllAdvance()
    {
        ActionAdvancePlayer(ATTACK_RUNNER_EVENT.eARE_RUN_TO_HOME);
        ActionAdvancePlayer(ATTACK_RUNNER_EVENT.eARE_RUN_TO_3B);
        ActionAdvancePlayer(ATTACK_RUNNER_EVENT.eARE_RUN_TO_2B);
    }

    /// <summary>Orders all runners back to the base they have left.</summary>
    public void AllBackBase()
    {
        ActionReturnPlayer(ATTACK_RUNNER_EVENT.eARE_BACK_TO_1B);
        ActionReturnPlayer(ATTACK_RUNNER_EVENT.eARE_BACK_TO_2B);
        ActionReturnPlayer(ATTACK_RUNNER_EVENT.eARE_BACK_TO_3B);
    }

    /// <summary>Sends a runner on to the base that the order names. Returns false if he cannot start now.</summary>
    public bool ActionAdvancePlayer(ATTACK_RUNNER_EVENT eEvent)
    {
        if (eEvent is not (>= ATTACK_RUNNER_EVENT.eARE_RUN_TO_2B and <= ATTACK_RUNNER_EVENT.eARE_RUN_TO_HOME))
        {
            return false;
        }

        BASE_ROLE goal = BASE_ROLE.eBR_2BASE + (eEvent - ATTACK_RUNNER_EVENT.eARE_RUN_TO_2B);
        TBAEPlayer? standing = GetExistReachRunner(goal - 1);
        if ((standing ?? GetExistRunner(RunnerWays.RunningTo(goal - 1))) is not { } runner
            || runner.IS_RETURNED_PLAYER
            || (runner.RUN_STATE == RUNNER_STATE.eRRE_1B && runner.LAST_MOTION == PLAYER_MOTION_TYPE.ePMT_R_FINISH)
            || Fielding.CatchPlayer is { IsBasePlayer: true })
        {
            return false;
        }

        if (Fielding.BallResult == BALL_RESULT.eBR_FLY_RESULT && runner.RUN_STATE is RUNNER_STATE.eRRE_2B or RUNNER_STATE.eRRE_3B)
        {
            runner.R_ADVANCE = RUNNER_ADVANCE_TYPE.eRAT_RETOUCH;
            return false;
        }

        if (!IsFree(goal))
        {
            return false;
        }

        if (standing is not null)
        {
            runner.BaseRunStart();
        }
        else if (runner.R_ADVANCE != RUNNER_ADVANCE_TYPE.eRAT_ADVANCE)
        {
            runner.TBA_PLAYER?.ActiveActionAdvance();
        }

        return true;
    }

    /// <summary>Calls a runner back to the base that the order names. If he is already near the next base, he runs on.</summary>
    public bool ActionReturnPlayer(ATTACK_RUNNER_EVENT eEvent)
    {
        if (eEvent is not (>= ATTACK_RUNNER_EVENT.eARE_BACK_TO_1B and <= ATTACK_RUNNER_EVENT.eARE_BACK_TO_3B))
        {
            return false;
        }

        BASE_ROLE back = BASE_ROLE.eBR_1BASE + (eEvent - ATTACK_RUNNER_EVENT.eARE_BACK_TO_1B);
        BASE_ROLE ahead = back + 1;
        if (GetExistRunner(RunnerWays.RunningTo(ahead)) is not { IS_RETURNED_PLAYER: false } runner
            || Fielding.BASE_MANAGER.GetBasePlayer(ahead) is { IsBallAttached: true }
            || IsExistRunner(RunnerWays.RunningTo(back), RunnerWays.StandingOn(back)))
        {
            return false;
        }

        if (runner.PSTATUS == PLAYER_STATUS.ePS_RUNNER_FLYBALL_LEAD)
        {
            runner.LeadReturnStart();
            runner.PSTATUS = PLAYER_STATUS.ePS_RUNNER_BASE_STAY;
        }
        else if (runner.CalcRunnerReachDist(ahead) > (ahead == BASE_ROLE.eBR_HOME_BASE ? 10 : 7))
        {
            TurnBack(runner);
            CheckPrevRunnerStatus(runner);
        }

        return true;
    }

    /// <summary>Whether a runner may run on.</summary>
    public bool CalcPossibleAdvanceContinue(TBAEPlayer runner) => runner.RUN_STATE switch
    {
        RUNNER_STATE.eRRE_3B => true,
        RUNNER_STATE.eRRE_HOME => false,
        RUNNER_STATE.eRRE_1B or RUNNER_STATE.eRRE_2B when IsExistRunner(
            RunnerWays.StandingOn(runner.RUN_STATE.NextBase()), RunnerWays.RunningTo(runner.RUN_STATE.NextBase())) => false,
        _ => !IsExistRunner(RUNNER_STATE.eRRE_NONE) && Fielding.CatchPlayer is not { IsBasePlayer: true },
    };

    private static void TurnBack(TBAEPlayer runner)
    {
        runner.TBA_PLAYER?.BackBaseStart();
        runner.IS_RETURNED_PLAYER = true;
    }

    /// <summary>Makes room for a runner who turns back: the men behind him turn back too, or do not run on.</summary>
    private void CheckPrevRunnerStatus(TBAEPlayer turned)
    {
        while (turned.RUN_STATE is RUNNER_STATE.eRRE_BACK_TO_3B or RUNNER_STATE.eRRE_BACK_TO_2B)
        {
            BASE_ROLE back = turned.RUN_STATE.Goal();
            if (GetExistRunner(RunnerWays.RunningTo(back)) is not { } behind)
            {
                TBAEPlayer? last = GetExistReachRunner(back - 1) ?? GetExistRunner(RunnerWays.RunningTo(back - 1));
                last?.TBA_PLAYER?.StopActionAdvance();
                return;
            }

            TurnBack(behind);
            turned = behind;
        }
    }

    private bool IsFree(BASE_ROLE goal) => goal switch
    {
        BASE_ROLE.eBR_HOME_BASE => !IsExistRunner(RUNNER_STATE.eRRE_BACK_TO_3B),
        BASE_ROLE.eBR_3BASE => !IsExistRunner(RUNNER_STATE.eRRE_3B, RUNNER_STATE.eRRE_BACK_TO_3B),
        _ => GetExistRunner(RUNNER_STATE.eRRE_2B, RUNNER_STATE.eRRE_TO_2B, RUNNER_STATE.eRRE_BACK_TO_2B)
            is null or { R_ADVANCE: RUNNER_ADVANCE_TYPE.eRAT_ADVANCE },
    };
}
