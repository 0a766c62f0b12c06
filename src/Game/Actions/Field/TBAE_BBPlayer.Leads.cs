namespace Longball.Game.Actions;

// A runner's lead: how far he stands off his base before the pitch, and how he gets back to it or away from it.
public sealed partial class TBAE_BBPlayer
{
    private const int FarthestLead = 3;

    // The last share of a dive back to the base, in which he lies there.
    private const float DiveRest = 0.33f;

    // Where in the dive he starts, by the steps of his lead.
    private static readonly float[] s_diveStarts = [0.3f, 0.25f, 0.15f, 0.05f];

    private float LeadStep => m_tPlayer.CalcMotionMoveEndDist(PLAYER_MOTION_TYPE.ePMT_R_LEAD_ADD);

    private bool Steals => m_tPlayer.NCommand is NOTIFY_COMMAND.eNC_ACTIVE_STEALBASE or NOTIFY_COMMAND.eNC_ACTTION_STEALBASE;

    public static RUNNER_LEAD_DIST AdjustNextLead(RUNNER_LEAD_DIST eLead) =>
        eLead is >= RUNNER_LEAD_DIST.eRLD_B_NONE and < RUNNER_LEAD_DIST.eRLD_B_1ST ? eLead + 1 : RUNNER_LEAD_DIST.eRLD_B_NONE;

    public static RUNNER_LEAD_DIST AdjustNextLeadAdd(RUNNER_LEAD_DIST eLead) =>
        (RUNNER_LEAD_DIST)Math.Min(StepsOf(eLead) + 1, FarthestLead);

    public static RUNNER_LEAD_DIST AdjustNextLeadSub(RUNNER_LEAD_DIST eLead) => StepsOf(eLead) switch
    {
        3 => RUNNER_LEAD_DIST.eRLD_B_2ST,
        2 => RUNNER_LEAD_DIST.eRLD_B_1ST,
        _ => RUNNER_LEAD_DIST.eRLD_B_NONE,
    };

    public static PLAYER_MOTION_TYPE AdjustNextLeadMotion(RUNNER_LEAD_DIST eLead) =>
        StepsOut(eLead) ? PLAYER_MOTION_TYPE.ePMT_R_LEAD_ADD : PLAYER_MOTION_TYPE.ePMT_R_LEAD_BACK;

    /// <summary>How many metres off his base he leads; 0 without a lead.</summary>
    public float CalcRunnerLeadPosition()
    {
        int steps = StepsOf(m_tPlayer.RUNNER_LEAD_TYPE);
        return steps < 0 ? 0 : m_tPlayer.CalcMotionMoveEndDist(PLAYER_MOTION_TYPE.ePMT_R_LEAD) + steps * LeadStep;
    }

    /// <summary>Stands him at the end of his lead, without a motion.</summary>
    public void DirectorCalcRunnerLeadPos() => m_tPlayer.SetPosition(OffBase(CalcRunnerLeadPosition()));

    public void RunnerLeadResetPosition()
    {
        DirectorCalcRunnerLeadPos();
        FaceLastWay();
        m_tPlayer.PlayAnimationForce(PLAYER_MOTION_TYPE.ePMT_R_LEAD_WAIT);
        PushStatus(TBA_STATUS.eTBA_LEAD_RESET).Carry(
            new TBE_TARGET { ePMotion = PLAYER_MOTION_TYPE.ePMT_R_LEAD_WAIT, v3Target = Place });
    }

    /// <summary>Puts him at once on the lead that he has been given.</summary>
    public void SetRunnerLead() => StepLead(TBA_STATUS.eTBA_LEAD_ADD, PLAYER_MOTION_TYPE.ePMT_R_LEAD_WAIT, 0);

    public RUNNER_LEAD_DIST RunnerLeadAddSub(bool bAdd) =>
        ChangeLead(bAdd ? AdjustNextLeadAdd(m_tPlayer.RUNNER_LEAD_TYPE) : AdjustNextLeadSub(m_tPlayer.RUNNER_LEAD_TYPE));

    public RUNNER_LEAD_DIST RunnerLeadAdjust() => ChangeLead(AdjustNextLead(m_tPlayer.RUNNER_LEAD_TYPE));

    /// <summary>As the pitch leaves the hand he shuffles another step towards the next base.</summary>
    public void RunnerLeadShuffle()
    {
        const PLAYER_MOTION_TYPE motion = PLAYER_MOTION_TYPE.ePMT_R_LEAD_SHUFFLE;
        float lead = CalcRunnerLeadPosition();
        PerformAtOnce(TBA_STATUS.eTBA_LEAD_SHUFFLE, motion)
            .Carry(new TBE_MOVE(OffBase(lead), OffBase(lead + m_tPlayer.CalcMotionMoveEndDist(motion)), m_tPlayer.PR_ROLE));
    }

    /// <summary>For a cut that begins after the shuffle, with the runner about to leave.</summary>
    public void DirectorRunnerLeadShuffle()
    {
        if (m_tPlayer.RUN_STATE is RUNNER_STATE.eRRE_2B or RUNNER_STATE.eRRE_3B)
        {
            float shuffled = m_tPlayer.CalcMotionMoveEndDist(PLAYER_MOTION_TYPE.ePMT_R_LEAD_SHUFFLE);
            m_tPlayer.SetPosition(OffBase(CalcRunnerLeadPosition() + shuffled));
            FaceLastWay();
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

    /// <summary>Runs back to his base.</summary>
    public void BaseLeadReturnStart() => GoBack(TBA_STATUS.eTBA_LEAD_RETURN);

    /// <summary>The pitcher turns to his base: he will dive back.</summary>
    public void PickOffLeadReturnWait()
    {
        DirectorCalcRunnerLeadPos();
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
        float start = s_diveStarts[Math.Max(StepsOf(m_tPlayer.RUNNER_LEAD_TYPE), 0)];
        m_tPlayer.PlayAnimationForce(motion, start);
        PushStatus(TBA_STATUS.eTBA_POFF_LEAD_RETURN, (1 - start - DiveRest) * TimeOf(motion));
    }

    /// <summary>Starts the steal he was told to try. False when he was told nothing.</summary>
    public bool ActiveStealBase(TBAEPlayer tCurrPitcher)
    {
        bool told = m_tPlayer.NCommand == NOTIFY_COMMAND.eNC_ACTIVE_STEALBASE;
        if (told)
        {
            StealBaseStart(tCurrPitcher);
        }

        return told;
    }

    /// <summary>Gives up his base, and runs as soon as he is sure of the pitch.</summary>
    public void StealBaseStart(TBAEPlayer tCurrPitcher)
    {
        RunnerLeadResetPosition();
        m_tPlayer.NCommand = NOTIFY_COMMAND.eNC_ACTIVE_STEALBASE;
        m_tPlayer.ProcessAdvance();
        PushStatus(TBA_STATUS.eTBA_STEALBASE_WAIT, m_tPlayer.CalcStealWait(tCurrPitcher));
    }

    // Out for the first three, then back again.
    private static int StepsOf(RUNNER_LEAD_DIST lead) => lead switch
    {
        >= RUNNER_LEAD_DIST.eRLD_B_NONE and <= RUNNER_LEAD_DIST.eRLD_F_3ST => (int)lead,
        RUNNER_LEAD_DIST.eRLD_B_2ST => 2,
        RUNNER_LEAD_DIST.eRLD_B_1ST => 1,
        _ => -1,
    };

    private static bool StepsOut(RUNNER_LEAD_DIST lead) =>
        lead is >= RUNNER_LEAD_DIST.eRLD_F_1ST and <= RUNNER_LEAD_DIST.eRLD_F_3ST;

    private RUNNER_LEAD_DIST ChangeLead(RUNNER_LEAD_DIST lead)
    {
        m_tPlayer.RUNNER_LEAD_TYPE = lead;
        var motion = AdjustNextLeadMotion(lead);
        StepLead(StepsOut(lead) ? TBA_STATUS.eTBA_LEAD_ADD : TBA_STATUS.eTBA_LEAD_SUB, motion, TimeOf(motion));
        return lead;
    }

    // The motion carries him from the step's start, and its end puts him where he then is.
    private void StepLead(TBA_STATUS action, PLAYER_MOTION_TYPE motion, float seconds)
    {
        float lead = CalcRunnerLeadPosition();
        var start = OffBase(StepsOut(m_tPlayer.RUNNER_LEAD_TYPE) ? lead - LeadStep : lead + LeadStep);
        PushStatus(action, seconds).Carry(new TBE_MOVE(start, OffBase(lead), m_tPlayer.PR_ROLE));
        m_tPlayer.SetPosition(start);
        FaceLastWay();
        m_tPlayer.PlayAnimationForce(motion);
        UpdateStatusList();
    }

    /// <summary>A point so many metres from his base, on the way to the next one.</summary>
    private Vector3 OffBase(float metres)
    {
        var held = m_tPlayer.RUN_STATE.LastBase();
        return BBMath.CalcTVectorAdjustDistance(PlayRules.Of(held), PlayRules.Of(held + 1), metres);
    }

    /// <summary>On his lead he faces the base before his own, so that he leaves it to his right.</summary>
    private void FaceLastWay() => m_tPlayer.LookAt(PlayRules.Of(m_tPlayer.RUN_STATE.LastBase() - 1));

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
