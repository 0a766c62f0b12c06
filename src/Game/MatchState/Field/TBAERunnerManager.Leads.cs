namespace Longball.Game.MatchState;

// Leads and steals, before and during a pitch.
public sealed partial class TBAERunnerManager
{
    private ReadOnlySpan<TBAEPlayer?> OnBases => RUNNER_LIST.AsSpan((int)RUNNER_TYPE.eRT_1ST_BASE);

    /// <summary>Starts all runners who were told to steal, as the pitcher throws. True when there are any.</summary>
    public bool ActiveStealBase(TBAEPlayer currPitcher)
    {
        IS_ACTIVE_STEALBASE = false;
        foreach (var runner in OnBases)
        {
            IS_ACTIVE_STEALBASE |= runner?.ActiveStealBase(currPitcher) == true;
        }

        return IS_ACTIVE_STEALBASE;
    }

    public bool GetActiveStealBase(RUNNER_TYPE eRType) => GetRunner(eRType) is { NCommand: NOTIFY_COMMAND.eNC_ACTIVE_STEALBASE };

    /// <summary>Tells a runner to steal, or not to. Returns whether he will; false for an empty base.</summary>
    public bool SetStealBaseOnOff(RUNNER_TYPE eRType, bool bOn)
    {
        if (GetRunner(eRType) is not { } runner)
        {
            return false;
        }

        runner.NCommand = bOn ? NOTIFY_COMMAND.eNC_ACTIVE_STEALBASE : NOTIFY_COMMAND.eNC_NONE;
        runner.PSTATUS = bOn ? PLAYER_STATUS.ePS_RUNNER_BASE_RUN_START : PLAYER_STATUS.ePS_RUNNER_BASE_WAIT;
        return bOn;
    }

    public bool SetActiveStealBaseToggle(RUNNER_TYPE eRType) => SetStealBaseOnOff(eRType, !GetActiveStealBase(eRType));

    /// <summary>Starts all runners with the pitch, as on two outs and a full count.</summary>
    public void FullCountStealbase() => ForRunners(static runner => runner.BaseRunStart());

    /// <summary>The runner to tag at this fielder's base; null while another runner is on his way to a later base.</summary>
    public TBAEPlayer? StealBaseRecvProcessTag(TBAEPlayer basePlayer)
    {
        for (BASE_ROLE further = basePlayer.BaseRole + 1; further < BASE_ROLE.eBR_MAX; further++)
        {
            if (IsExistRunner(RunnerWays.RunningTo(further)))
            {
                return null;
            }
        }

        return GetExistStealBaseRunner(basePlayer.BaseRole);
    }

    /// <summary>The runner who runs to a base or back to it, or stands on it.</summary>
    public TBAEPlayer? GetExistStealBaseRunner(BASE_ROLE eBRole) => GetExistRunner(eBRole) ?? GetExistReachRunner(eBRole);

    /// <summary>The runner's lead. This and the next two methods return eRLD_NONE for an empty base.</summary>
    public RUNNER_LEAD_DIST GetRunnerLeadType(RUNNER_TYPE eRType) =>
        GetRunner(eRType)?.RUNNER_LEAD_TYPE ?? RUNNER_LEAD_DIST.eRLD_NONE;

    public RUNNER_LEAD_DIST AddRunnerLeadDist(RUNNER_TYPE eRType) =>
        GetRunner(eRType)?.RunnerLeadAdjust() ?? RUNNER_LEAD_DIST.eRLD_NONE;

    public RUNNER_LEAD_DIST RunnerLeadAddSub(RUNNER_TYPE eRType, bool bAdd) =>
        GetRunner(eRType)?.RunnerLeadAddSub(bAdd) ?? RUNNER_LEAD_DIST.eRLD_NONE;

    public void SetRunnerLeadDist(RUNNER_TYPE eRType, RUNNER_LEAD_DIST eLead) => GetRunner(eRType)?.SetRunnerLead(eLead);

    public void SetRunnerAllLeadDist(RUNNER_LEAD_DIST eLead)
    {
        foreach (var runner in OnBases)
        {
            runner?.SetRunnerLead(eLead);
        }
    }

    /// <summary>Moves the runners on second and third another step with the pitch. The one on first is held there.</summary>
    public void RunnerLeadSuffle()
    {
        GetRunner(RUNNER_TYPE.eRT_2ST_BASE)?.RunnerLeadSuffle();
        GetRunner(RUNNER_TYPE.eRT_3ST_BASE)?.RunnerLeadSuffle();
    }

    /// <summary>For a cut scene: puts all runners where their leads end, those on second and third a step further.</summary>
    public void DirectorRunnerLeadShuffle()
    {
        GetRunner(RUNNER_TYPE.eRT_1ST_BASE)?.DirectorRunnerLead();
        GetRunner(RUNNER_TYPE.eRT_2ST_BASE)?.DirectorRunnerLeadShuffle();
        GetRunner(RUNNER_TYPE.eRT_3ST_BASE)?.DirectorRunnerLeadShuffle();
    }

    public void RunnerLeadResetPosition() => ForRunners(static runner => runner.RunnerLeadResetPosition());

    /// <summary>Lets runners who do not steal jog back to their bases after a pitch that was not hit.</summary>
    public void RunnerPThrowEndLeadReturn() => ForRunners(static runner => runner.LeadSlowReturnStart());

    public void LeadReturnStart() => ForRunners(static runner => runner.LeadReturnStart());

    /// <summary>Tells runners who lead off to go back, with a dive where the pitcher throws to their base.</summary>
    public void RunnderLeadReturnByThrowEnd()
    {
        for (var type = RUNNER_TYPE.eRT_1ST_BASE; type < RUNNER_TYPE.eRT_MAX; type++)
        {
            if (GetRunner(type)
                is { PSTATUS: PLAYER_STATUS.ePS_RUNNER_LEAD_SURFFLE or PLAYER_STATUS.ePS_RUNNER_BASE_WAIT } runner)
            {
                bool picked = Fielding.PICKOFF_TYPE == E_PICK_OFF_TYPE.ePOT_PICKOFF_1B + (type - RUNNER_TYPE.eRT_1ST_BASE);
                runner.SetAction(ProcessRole(type), picked
                    ? PLAYER_STATUS.ePS_RUNNER_LEAD_RETURN_PICKOFF
                    : PLAYER_STATUS.ePS_RUNNER_LEAD_RETURN);
            }
        }
    }

    /// <summary>Gets runners who lead off ready to dive back on a pick-off. Until a runner is back, he can be put out.</summary>
    public void PickOffLeadReturnWait()
    {
        ChangeRunnerStateByLeadReturn();
        ForRunners(static runner => runner.PickOffLeadReturnWait());
    }

    public void ChangeRunnerStateByLeadReturn() => ForRunners(static runner => runner.ChangeRunnerStateByLeadReturn());

    public void ClearRunnerProcessRole() => ForRunners(static runner => runner.PR_ROLE = PROCESS_ROLE.ePR_NONE);

    private void ForRunners(Action<TBAEPlayer> act)
    {
        foreach (var runner in OnBases)
        {
            if (runner is not null)
            {
                act(runner);
            }
        }
    }

    private static PROCESS_ROLE ProcessRole(RUNNER_TYPE type) => PROCESS_ROLE.ePR_BASE1 + (type - RUNNER_TYPE.eRT_1ST_BASE);
}
