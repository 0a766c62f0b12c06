namespace Longball.Simulation;

// How the match directs the batter and the runners.
public sealed partial class NinePlayerMatch
{
    // The next base of each runner in a home-run trot, by runner type.
    private readonly BASE_ROLE[] m_TrotGoals = new BASE_ROLE[(int)RUNNER_TYPE.eRT_MAX];

    private bool m_IsTrotting;

    /// <summary>Lets the batter and the runners react to the batted ball.</summary>
    private void SendRunners(BBHitBall ball)
    {
        m_IsTrotting = false;
        for (var type = RUNNER_TYPE.eRT_1ST_BASE; type < RUNNER_TYPE.eRT_MAX; type++)
        {
            // A runner who set off with the pitch is not put back to his lead.
            if (Runners.GetRunner(type) is { } runner && !runner.RUN_STATE.IsRunning())
            {
                runner.RunnerLeadResetPosition();
            }
        }

        Runners.BuildAction(ball, TPLAY_INFO.DEFENSE_TEAM.BallResult);
        Runners.BuildActionStatus();
        Runners.AllATKPlayerHitballIK();
    }

    /// <summary>Starts the home-run trot: the batter and all runners round the bases from where they are.</summary>
    private void StartTrot()
    {
        m_IsTrotting = true;
        CelebrateHomeRun();
        for (var type = RUNNER_TYPE.eRT_BATTER; type < RUNNER_TYPE.eRT_MAX; type++)
        {
            if (Runners.GetRunner(type) is { } runner)
            {
                runner.ClearAllStatus();
                JogTo(type, runner, m_TrotGoals[(int)type] = runner.RUN_STATE.LastBase() + 1);
            }
        }

        Runners.UpdateRunnersFromHomeRun();
    }

    /// <summary>Advances the home-run trot. True once the last runner is home and has celebrated.</summary>
    private bool Trot()
    {
        bool over = true;
        for (var type = RUNNER_TYPE.eRT_BATTER; type < RUNNER_TYPE.eRT_MAX; type++)
        {
            over &= Runners.GetRunner(type) is not { } runner || !TrotsOn(type, runner);
        }

        return over;
    }

    private bool TrotsOn(RUNNER_TYPE type, TBAEPlayer runner)
    {
        ref BASE_ROLE goal = ref m_TrotGoals[(int)type];
        if (runner.TBA_PLAYER!.CURR_STATUS != TBA_STATUS.eTBA_NONE)
        {
            return true;
        }

        if (goal == BASE_ROLE.eBR_MAX)
        {
            return false;
        }

        goal++;
        if (goal == BASE_ROLE.eBR_MAX)
        {
            ComeHome(type, runner);
        }
        else
        {
            JogTo(type, runner, goal);
        }

        return true;
    }

    private static void JogTo(RUNNER_TYPE type, TBAEPlayer runner, BASE_ROLE goal)
    {
        runner.TBA_PLAYER!.BatterHomeRunAdvance(
            TBA_STATUS.eTBA_BATTER_HOMERUN_RUN, runner.GetPosition(), PlayRules.Of(goal),
            bNewAction: goal == BASE_ROLE.eBR_2BASE);
        if (type == RUNNER_TYPE.eRT_BATTER)
        {
            ShowTrot(runner, goal);
        }
    }

    /// <summary>Ends a runner's trot at home plate. The runner just ahead of the batter waits there for the batter.</summary>
    private void ComeHome(RUNNER_TYPE type, TBAEPlayer runner)
    {
        TBAEPlayer? waiting = Runners.GetBatterNextPlayer();
        if (runner == waiting)
        {
            runner.RunnerHomeRunEndBoth_2();
        }
        else if (type != RUNNER_TYPE.eRT_BATTER)
        {
            runner.TBA_PLAYER!.RunnerBasewWait(0, PLAYER_MOTION_TYPE.ePMT_NONE);
        }
        else if (waiting is null)
        {
            runner.RunnerHomeRunEndSolo();
        }
        else
        {
            runner.RunnerHomeRunEndBoth_1();
            waiting.RunnerHomeRunEndBoth_2();
        }
    }
}
