namespace Longball.Game.Players;

// A runner's lead: how far he stands off his base before the pitch, and how he returns or runs on.
public sealed partial class TBAEPlayer
{
    /// <summary>How much of the diving motion is left once the runner lies still, as a share of its length.</summary>
    public const float DiveRest = 0.33f;

    // DiveStart for each length of the lead, from the shortest to the longest.
    private static readonly float[] s_diveStarts = [0.3f, 0.25f, 0.15f, 0.05f];

    /// <summary>The share of the diving motion that is skipped: the shorter the lead, the more.</summary>
    public float DiveStart => s_diveStarts[Math.Max(RUNNER_LEAD_TYPE.Steps(), 0)];

    /// <summary>Length of the runner's lead in metres; 0 without a lead.</summary>
    public float CalcRunnerLeadPosition()
    {
        int steps = RUNNER_LEAD_TYPE.Steps();
        return steps < 0 ? 0 : CalcMotionMoveEndDist(PLAYER_MOTION_TYPE.ePMT_R_LEAD)
            + steps * CalcMotionMoveEndDist(PLAYER_MOTION_TYPE.ePMT_R_LEAD_ADD);
    }

    /// <summary>The point this many metres from the runner's base, on the way to the next one.</summary>
    public Vector3 OffBase(float metres)
    {
        BASE_ROLE held = RUN_STATE.LastBase();
        return BBMath.CalcTVectorAdjustDistance(PlayRules.Of(held), PlayRules.Of(held + 1), metres);
    }

    /// <summary>Puts the runner at the end of his lead, without a motion.</summary>
    public void RunnerLeadResetPosition_NoMotion() => SetPosition(OffBase(CalcRunnerLeadPosition()));

    /// <summary>The move that takes the runner one step beyond his lead.</summary>
    public TBE_MOVE CalcShuffle()
    {
        float lead = CalcRunnerLeadPosition();
        return new(OffBase(lead), OffBase(lead + CalcMotionMoveEndDist(PLAYER_MOTION_TYPE.ePMT_R_LEAD_SHUFFLE)), PR_ROLE);
    }

    /// <summary>Turns the runner towards the infield, so that the next base is on his right.</summary>
    public void FaceLastWay() => LookAt(PlayRules.Of(RUN_STATE.LastBase() - 1));

    /// <summary>Turns the runner away from the infield, so that his base is on his right.</summary>
    public void TurnFromInfield() => LookAtBack(PlayRules.Of(RUN_STATE.LastBase() - 1));

    /// <summary>Makes the runner leave for the next base, even if he was on his way back.</summary>
    public void LeaveBase()
    {
        if (RUN_STATE.IsGoingBack())
        {
            RUN_STATE = RunnerWays.StandingOn(RUN_STATE.Goal());
        }

        ProcessAdvance();
        FaceLastWay();
    }

    /// <summary>Marks a runner who has a lead as going back to his base, which he no longer holds.</summary>
    public void ChangeRunnerStateByLeadReturn()
    {
        if (RUN_STATE is RUNNER_STATE.eRRE_1B or RUNNER_STATE.eRRE_2B or RUNNER_STATE.eRRE_3B)
        {
            BASE_ROLE held = RUN_STATE.Goal();
            Runners.ClearBaseRunner(this);
            RUN_STATE = RunnerWays.GoingBackTo(held);
            PlayInfo.DEFENSE_TEAM.BASE_MANAGER.SetLastRunState(held, RUN_STATE);
        }
    }

    public void SetRunnerLead(RUNNER_LEAD_DIST eLead)
    {
        RUNNER_LEAD_TYPE = eLead;
        TBA_PLAYER?.SetRunnerLead();
    }

    /// <summary>Changes the lead by one step: out to the longest, then back to the shortest. Returns the new lead.</summary>
    public RUNNER_LEAD_DIST RunnerLeadAdjust() => TBA_PLAYER?.RunnerLeadAdjust() ?? default;

    public RUNNER_LEAD_DIST RunnerLeadAddSub(bool bAdd) => TBA_PLAYER?.RunnerLeadAddSub(bAdd) ?? default;

    public void RunnerLeadSuffle() => ACTIONS?.RunnerLeadShuffle();

    public void RunnerLeadResetPosition() => TBA_PLAYER?.RunnerLeadResetPosition();

    public void DirectorRunnerLead() => RunnerLeadResetPosition_NoMotion();

    public void DirectorRunnerLeadShuffle() => TBA_PLAYER?.DirectorRunnerLeadShuffle();

    /// <summary>Sends the runner back to his base if he leads off.</summary>
    public void LeadReturnStart()
    {
        if (PSTATUS is PLAYER_STATUS.ePS_RUNNER_FLYBALL_LEAD or PLAYER_STATUS.ePS_RUNNER_BASE_WAIT)
        {
            ACTIONS?.LeadReturnStart();
        }
    }

    public void LeadSlowReturnStart() => TBA_PLAYER?.LeadSlowReturnStart();

    /// <summary>Makes a runner who leads off get ready to dive back on a pick-off throw.</summary>
    public void PickOffLeadReturnWait()
    {
        if (PSTATUS == PLAYER_STATUS.ePS_RUNNER_BASE_WAIT)
        {
            TBA_PLAYER?.PickOffLeadReturnWait();
        }
    }

    /// <summary>Starts the steal that the runner was ordered to try. False if he has no such order.</summary>
    public bool ActiveStealBase(TBAEPlayer tCurrPitcher) => ACTIONS?.ActiveStealBase(tCurrPitcher) == true;

    /// <summary>Seconds that the runner watches the pitcher before he steals: fewer if he is fast.</summary>
    public float CalcStealWait(TBAEPlayer pitcher) => pitcher.PLAYER_CARD.m_BaseInfo.m_PitcherStealbaseDelay + BBMath.Lerp(
        PlayRules.Of(BATTER_RULE.eBR_STEALBASE_WAIT_MIN), PlayRules.Of(BATTER_RULE.eBR_STEALBASE_WAIT_MAX),
        Maths.Clamp01(PLAYER_CARD.GetPhysicsStatRate_StealBase(NMPLAYER_STAT.E_SPEED)));
}
