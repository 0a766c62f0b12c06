namespace Longball.Game.MatchState;

// Leads and steals, before a pitch and with it.
public sealed partial class TBAERunnerManager
{
    // Everybody but the batter.
    private ReadOnlySpan<TBAEPlayer?> OnBases => RUNNER_LIST.AsSpan((int)RUNNER_TYPE.eRT_1ST_BASE);

    /// <summary>With the pitch everybody sets off who was told to steal. True when anybody does.</summary>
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

    /// <summary>Tells a runner to steal, or not to. Answers whether he will; false for an empty base.</summary>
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

    /// <summary>With two out and a full count everybody runs with the pitch.</summary>
    public void FullCountStealbase() => ForRunners(static runner => runner.BaseRunStart());

    /// <summary>Whom a fielder tags who takes the throw at his base; nobody while the play is further on.</summary>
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

    /// <summary>Who runs to a base, back to it, or stands on it.</summary>
    public TBAEPlayer? GetExistStealBaseRunner(BASE_ROLE eBRole) => GetExistRunner(eBRole) ?? GetExistReachRunner(eBRole);

    /// <summary>The kind of his lead; −1 for an empty base, as in the next two.</summary>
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

    /// <summary>With the pitch they shuffle on; not the man on first, whom the first baseman holds.</summary>
    public void RunnerLeadSuffle()
    {
        GetRunner(RUNNER_TYPE.eRT_2ST_BASE)?.RunnerLeadSuffle();
        GetRunner(RUNNER_TYPE.eRT_3ST_BASE)?.RunnerLeadSuffle();
    }

    /// <summary>The same for a cut scene.</summary>
    public void DirectorRunnerLeadShuffle()
    {
        GetRunner(RUNNER_TYPE.eRT_1ST_BASE)?.DirectorRunnerLead();
        GetRunner(RUNNER_TYPE.eRT_2ST_BASE)?.DirectorRunnerLeadShuffle();
        GetRunner(RUNNER_TYPE.eRT_3ST_BASE)?.DirectorRunnerLeadShuffle();
    }

    public void RunnerLeadResetPosition() => ForRunners(static runner => runner.RunnerLeadResetPosition());

    /// <summary>The pitch was not hit: back to the bases at ease.</summary>
    public void RunnerPThrowEndLeadReturn() => ForRunners(static runner => runner.LeadSlowReturnStart());

    public void LeadReturnStart() => ForRunners(static runner => runner.LeadReturnStart());

    /// <summary>Tells those who lead off to go back next, with a dive where the pitcher throws to their base.</summary>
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

    /// <summary>The pitcher throws to a base instead of home: nobody is safe until he has dived back.</summary>
    public void PickOffLeadReturnWait()
    {
        ChangeRunnerStateByLeadReturn();
        ForRunners(static runner => runner.PickOffLeadReturnWait());
    }

    /// <summary>Who stands on his base gives it up, and is on his way back to it.</summary>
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
