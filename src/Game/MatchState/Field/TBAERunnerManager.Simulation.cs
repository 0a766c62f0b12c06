namespace Longball.Game.MatchState;

// Batter and runners of a computed turn.
public sealed partial class TBAERunnerManager
{
    /// <summary>Lets everybody begin what he is set to do.</summary>
    public void BuildMessage(int tLine)
    {
        foreach (TBAEPlayer? runner in RUNNER_LIST)
        {
            runner?.TBE_PLAYER?.BuildMessage(tLine);
        }
    }

    /// <summary>A runner has set off for third or home, which may free the way for those behind him.</summary>
    public void RunnerRunStartEvent4Sim(TBAEPlayer runner)
    {
        while (runner.RUN_STATE is RUNNER_STATE.eRRE_TO_3B or RUNNER_STATE.eRRE_TO_HOME
            && GetExistReachRunner(runner.RUN_STATE.Goal() - 2) is { TBE_PLAYER: { } mind } follower
            && mind.CalcRunnerAdvance2(KOV.TBE_RECORDER.TIME_LINE) && follower.ProcessAdvance())
        {
            mind.RunToGoal();
            runner = follower;
        }
    }

    /// <summary>Also for a man who is out: he is still on the field.</summary>
    public void ProcessMessage(TBEMessage tMsg)
    {
        foreach (TBAEPlayer? runner in RUNNER_LIST)
        {
            if (runner?.TBE_PLAYER is { } mind && mind.ROLE_INDEX == tMsg.RoleIndex)
            {
                mind.ProcessMessage(tMsg);
                return;
            }
        }
    }

    public void UpdateAllUserPosition(int timeLine)
    {
        foreach (TBAEPlayer? runner in RUNNER_LIST)
        {
            runner?.TBE_PLAYER?.UpdatePosition(timeLine);
        }
    }
}
