namespace Longball.Game.MatchState;

// Safe and out calls at the bases, and how much time runners still need, which decides where fielders throw.
public sealed partial class TBAERunnerManager
{
    private bool m_IsLastOutForced;

    /// <summary>Whether this play had a force-out, a caught fly, or a batter put out before first base.</summary>
    public bool HasForceOut { get; private set; }

    /// <summary>Calls the runner safe or out where a fielder stands on base with the ball. True if the runner is out.</summary>
    public bool OnBaseJudge(TBAEPlayer basePlayer)
    {
        if (GetExistRunner(basePlayer.BaseRole) is { } runner)
        {
            CalcDoublePlay(runner);
            runner.ProcessOut(PLAYER_OUT_TYPE.ePOT_BASE);
            return true;
        }

        GetExistReachRunner(basePlayer.BaseRole)?.ProcessSafe();
        return false;
    }

    /// <summary>Records the base where this runner is put out, or a double play if a base is recorded already.</summary>
    public void CalcDoublePlay(TBAEPlayer runner)
    {
        if (runner.RUN_STATE.IsRunning())
        {
            m_eDPLAY_Type = m_eDPLAY_Type == DBPLAY_TYPE.eDPT_NONE
                ? DBPLAY_TYPE.eDPT_1B + (int)runner.RUN_STATE.Goal()
                : DBPLAY_TYPE.eDPT_DOUBLE_PLAY;
        }
    }

    /// <summary>
    /// Records whether an out was a force-out. The batter's out before first base counts as one. Call this as the out is made.
    /// </summary>
    public void NoteOut(TBAEPlayer player, PLAYER_OUT_TYPE eOutType)
    {
        m_IsLastOutForced = eOutType != PLAYER_OUT_TYPE.ePOT_BASE || IsForcedOut(player);
        HasForceOut |= m_IsLastOutForced;
    }

    /// <summary>Finds the seconds until a runner in this state reaches his base. False if there is no such runner.</summary>
    public bool CalacReachRemainTime(RUNNER_STATE eRState, out float fTime) => RemainTimeOf(GetExistRunner(eRState), out fTime);

    /// <summary>
    /// Finds the seconds until the runner who runs to this base, or back to it, reaches it. False if there is none.
    /// </summary>
    public bool CalacReachRemainTime(BASE_ROLE eBRole, out float fTime) => RemainTimeOf(GetExistRunner(eBRole), out fTime);

    public static float CalacReachRemainTime(TBAEPlayer runner)
    {
        const float there = 0.3f;
        float distance = runner.RUN_STATE.IsRunning() ? runner.CalcRunnerReachDist(runner.RUN_STATE.Goal()) : 0;
        return distance > there ? runner.CalcRunTime(distance) : 0;
    }

    /// <summary>Seconds until the last runner is at his base; 0 when nobody runs.</summary>
    public float CalacReachRemainTimeBig()
    {
        float longest = 0;
        foreach (var player in RUNNER_LIST)
        {
            longest = MathF.Max(longest, player is null ? 0 : CalacReachRemainTime(player));
        }

        return longest;
    }

    /// <summary>Finds which share of the way a runner in this state still has to run. False if there is no such runner.</summary>
    public bool CalcRunnerTargetReachRate(RUNNER_STATE eRState, out float fRate)
    {
        const float way = 27;
        TBAEPlayer? runner = eRState.IsRunning() ? GetExistRunner(eRState) : null;
        fRate = runner?.CalcRunnerReachDist(eRState.Goal()) / way ?? 0;
        return runner is not null;
    }

    /// <summary>Takes all runners out of the play after the third out.</summary>
    public void MarkAllDead() => ForRunners(static runner =>
    {
        runner.RUN_STATE = runner.RUN_STATE.IsForward() ? runner.RUN_STATE.PutOut() : runner.RUN_STATE;
        runner.PLAYER_ROLE = SIPLAYER_ROLE.eSR_OUTER;
    });

    /// <summary>
    /// As <see cref="MarkAllDead"/>, but advancing runners jog to their next base, and all others to home plate.
    /// </summary>
    public void MarkAllDeadAction()
    {
        ForRunners(static runner => runner.TBA_PLAYER?.RunnerSlowRun(
            PlayRules.Of(runner.RUN_STATE.IsForward() ? runner.RUN_STATE.Goal() : BASE_ROLE.eBR_HOME_BASE)));
        MarkAllDead();
    }

    /// <summary>Whether a player was put out at the next base while he was forced to run there.</summary>
    private bool IsForcedOut(TBAEPlayer player)
    {
        RUNNER_TYPE type = GetPlayerRunerType(player);
        bool forced = player.RUN_STATE == RunnerWays.RunningTo(BaseOf(type) + 1).PutOut();
        for (var behind = RUNNER_TYPE.eRT_BATTER; behind < type; behind++)
        {
            forced &= GetRunner(behind) is { RUN_STATE: not RUNNER_STATE.eRRE_BATTER, PLAYER_ROLE: not SIPLAYER_ROLE.eSR_OUTER };
        }

        return forced;
    }

    private static bool RemainTimeOf(TBAEPlayer? runner, out float seconds)
    {
        seconds = runner is null ? 0 : CalacReachRemainTime(runner);
        return runner is not null;
    }
}
