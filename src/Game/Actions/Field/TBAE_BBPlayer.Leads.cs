namespace Longball.Game.Actions;

// A runner's lead: how far he stands off his base before the pitch, and how he returns or steals.
public sealed partial class TBAE_BBPlayer
{
    private const int FarthestLead = 3;

    private bool Steals => m_tPlayer.NCommand is NOTIFY_COMMAND.eNC_ACTIVE_STEALBASE or NOTIFY_COMMAND.eNC_ACTTION_STEALBASE;

    public static RUNNER_LEAD_DIST AdjustNextLead(RUNNER_LEAD_DIST eLead) =>
        eLead is >= RUNNER_LEAD_DIST.eRLD_B_NONE and < RUNNER_LEAD_DIST.eRLD_B_1ST ? eLead + 1 : RUNNER_LEAD_DIST.eRLD_B_NONE;

    public static RUNNER_LEAD_DIST AdjustNextLeadAdd(RUNNER_LEAD_DIST eLead) =>
        (RUNNER_LEAD_DIST)Math.Min(eLead.Steps() + 1, FarthestLead);

    public static RUNNER_LEAD_DIST AdjustNextLeadSub(RUNNER_LEAD_DIST eLead) => eLead.Steps() switch
    {
        3 => RUNNER_LEAD_DIST.eRLD_B_2ST,
        2 => RUNNER_LEAD_DIST.eRLD_B_1ST,
        _ => RUNNER_LEAD_DIST.eRLD_B_NONE,
    };

    public static PLAYER_MOTION_TYPE AdjustNextLeadMotion(RUNNER_LEAD_DIST eLead) =>
        StepsOut(eLead) ? PLAYER_MOTION_TYPE.ePMT_R_LEAD_ADD : PLAYER_MOTION_TYPE.ePMT_R_LEAD_BACK;

    public void RunnerLeadResetPosition()
    {
        m_tPlayer.RunnerLeadResetPosition_NoMotion();
        m_tPlayer.FaceLastWay();
        m_tPlayer.PlayAnimationForce(PLAYER_MOTION_TYPE.ePMT_R_LEAD_WAIT);
        PushStatus(TBA_STATUS.eTBA_LEAD_RESET).Carry(
            new TBE_TARGET { ePMotion = PLAYER_MOTION_TYPE.ePMT_R_LEAD_WAIT, v3Target = Place });
    }

    /// <summary>At the next update, puts the runner at the lead that has been set for him.</summary>
    public void SetRunnerLead() => StepLead(TBA_STATUS.eTBA_LEAD_ADD, PLAYER_MOTION_TYPE.ePMT_R_LEAD_WAIT, 0);

    public RUNNER_LEAD_DIST RunnerLeadAddSub(bool bAdd) =>
        ChangeLead(bAdd ? AdjustNextLeadAdd(m_tPlayer.RUNNER_LEAD_TYPE) : AdjustNextLeadSub(m_tPlayer.RUNNER_LEAD_TYPE));

    public RUNNER_LEAD_DIST RunnerLeadAdjust() => ChangeLead(AdjustNextLead(m_tPlayer.RUNNER_LEAD_TYPE));

    /// <summary>Moves the runner another step towards the next base as the pitch is thrown.</summary>
    public void RunnerLeadShuffle() =>
        PerformAtOnce(TBA_STATUS.eTBA_LEAD_SHUFFLE, PLAYER_MOTION_TYPE.ePMT_R_LEAD_SHUFFLE).Carry(m_tPlayer.CalcShuffle());

    /// <summary>For a cut scene: moves a runner on second or third one step beyond his lead and marks him as running.</summary>
    public void DirectorRunnerLeadShuffle()
    {
        if (m_tPlayer.RUN_STATE is RUNNER_STATE.eRRE_2B or RUNNER_STATE.eRRE_3B)
        {
            m_tPlayer.SetPosition(m_tPlayer.CalcShuffle().v3End);
            m_tPlayer.FaceLastWay();
            m_tPlayer.POBJECT?.LastSample(PLAYER_MOTION_TYPE.ePMT_R_LEAD_WAIT);
            m_tPlayer.ProcessAdvance();
        }
    }

    public void LeadReturnStart()
    {
        if (m_tPlayer.PSTATUS != PLAYER_STATUS.ePS_RUNNER_BASE_RUN)
        {
            BaseLeadReturnStart();
        }
    }

    public void LeadSlowReturnStart()
    {
        if (m_tPlayer.PSTATUS != PLAYER_STATUS.ePS_RUNNER_BASE_RUN && !Steals)
        {
            GoBack(TBA_STATUS.eTBA_LEAD_SLOW_RETURN);
        }
    }

    /// <summary>Makes the runner run back to his base.</summary>
    public void BaseLeadReturnStart() => GoBack(TBA_STATUS.eTBA_LEAD_RETURN);

    /// <summary>Puts the runner at his lead. On a pick-off, he then dives back.</summary>
    public void PickOffLeadReturnWait()
    {
        m_tPlayer.RunnerLeadResetPosition_NoMotion();
        PushStatus(TBA_STATUS.eTBA_POFF_LEAD_RETURN_WAIT);
    }

    public void PickOffLeadReturnStart()
    {
        const PLAYER_MOTION_TYPE motion = PLAYER_MOTION_TYPE.ePMT_R_LEAD_SLIDING;
        if (m_tPlayer.PSTATUS == PLAYER_STATUS.ePS_RUNNER_BASE_RUN)
        {
            return;
        }

        TurnBack();
        var home = PlayRules.Of(m_tPlayer.RUN_STATE.Goal());
        m_tPlayer.LookAt(home);
        m_tPlayer.SetPosition(home);
        float start = m_tPlayer.DiveStart;
        m_tPlayer.PlayAnimationForce(motion, start);
        PushStatus(TBA_STATUS.eTBA_POFF_LEAD_RETURN, (1 - start - TBAEPlayer.DiveRest) * TimeOf(motion));
    }

    /// <summary>Starts the steal that the runner was ordered to try. False if he has no such order.</summary>
    public bool ActiveStealBase(TBAEPlayer tCurrPitcher)
    {
        bool told = m_tPlayer.NCommand == NOTIFY_COMMAND.eNC_ACTIVE_STEALBASE;
        if (told)
        {
            StealBaseStart(tCurrPitcher);
        }

        return told;
    }

    /// <summary>Starts a steal. The runner watches the pitcher for a moment, and then runs.</summary>
    public void StealBaseStart(TBAEPlayer tCurrPitcher)
    {
        RunnerLeadResetPosition();
        m_tPlayer.NCommand = NOTIFY_COMMAND.eNC_ACTIVE_STEALBASE;
        m_tPlayer.ProcessAdvance();
        PushStatus(TBA_STATUS.eTBA_STEALBASE_WAIT, m_tPlayer.CalcStealWait(tCurrPitcher));
    }

    private static bool StepsOut(RUNNER_LEAD_DIST lead) =>
        lead is >= RUNNER_LEAD_DIST.eRLD_F_1ST and <= RUNNER_LEAD_DIST.eRLD_F_3ST;

    private RUNNER_LEAD_DIST ChangeLead(RUNNER_LEAD_DIST lead)
    {
        m_tPlayer.RUNNER_LEAD_TYPE = lead;
        var motion = AdjustNextLeadMotion(lead);
        StepLead(StepsOut(lead) ? TBA_STATUS.eTBA_LEAD_ADD : TBA_STATUS.eTBA_LEAD_SUB, motion, TimeOf(motion));
        return lead;
    }

    // A stepping motion carries the figure from the start of the step to its end. The exit handler then moves the runner there.
    private void StepLead(TBA_STATUS action, PLAYER_MOTION_TYPE motion, float seconds)
    {
        float lead = m_tPlayer.CalcRunnerLeadPosition();
        float step = m_tPlayer.CalcMotionMoveEndDist(PLAYER_MOTION_TYPE.ePMT_R_LEAD_ADD);
        var start = m_tPlayer.OffBase(StepsOut(m_tPlayer.RUNNER_LEAD_TYPE) ? lead - step : lead + step);
        PushStatus(action, seconds).Carry(new TBE_MOVE(start, m_tPlayer.OffBase(lead), m_tPlayer.PR_ROLE));
        m_tPlayer.SetPosition(start);
        m_tPlayer.FaceLastWay();
        m_tPlayer.PlayAnimationForce(motion);
        UpdateStatusList();
    }

    private void TurnBack()
    {
        if (m_tPlayer.PLAYER_ROLE is >= SIPLAYER_ROLE.eSR_1ST_RUNNER and <= SIPLAYER_ROLE.eSR_3ST_RUNNER)
        {
            m_tPlayer.RUN_STATE =
                RunnerWays.GoingBackTo(BASE_ROLE.eBR_1BASE + (m_tPlayer.PLAYER_ROLE - SIPLAYER_ROLE.eSR_1ST_RUNNER));
        }
    }

    private void GoBack(TBA_STATUS how)
    {
        TurnBack();
        Start(TBA_STATUS.eTBA_LEAD_RETURN_CAST, PLAYER_MOTION_TYPE.ePMT_R_RUN_CAST_L).D.targetData.iTarget = (int)how;
    }
}
