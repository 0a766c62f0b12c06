using static Longball.Game.Players.PLAYER_MOTION_TYPE;
using static Longball.Game.Sim.TBE_MSG;

namespace Longball.Game.Sim;

// Leads, steals and returns of a runner, and the pitcher's pickoff throws.
public sealed partial class TBE_BBPlayer
{
    /// <summary>Starts the run to the next base, from the base or the lead.</summary>
    public void BaseRunStart()
    {
        UpdatePosition(Now);
        Recorder.RemoveAllMessage(ROLE_INDEX);
        BaseRunStart(Now, bSteelBase: false);
    }

    public void RetouchStart()
    {
        if (m_tPlayer.R_ADVANCE == RUNNER_ADVANCE_TYPE.eRAT_RETOUCH)
        {
            m_tPlayer.SetPosition(PlayRules.Of(m_tPlayer.RUN_STATE.Goal()));
            m_tPlayer.NCommand = NOTIFY_COMMAND.eNC_RUNNER_REOUTCH;
            BaseRunStart();
        }
    }

    /// <summary>Turns the runner round, because the fly ball has been caught.</summary>
    public void LeadReturnStart()
    {
        UpdatePosition(Now);
        Send(eTMSG_FLYLEAD_TURN_START, Now, TimeOf(ePMT_R_RUN_CAST_R)).Carry(new TBE_RSTATE(Place, m_tPlayer.RUN_STATE));
    }

    /// <summary>Starts a steal that has been ordered. The runner first watches the pitcher for a moment.</summary>
    public bool ActiveStealBase(TBAEPlayer tCurrPitcher)
    {
        if (m_tPlayer.NCommand != NOTIFY_COMMAND.eNC_ACTIVE_STEALBASE)
        {
            return false;
        }

        m_tPlayer.ProcessAdvance();
        m_tPlayer.PSTATUS = PLAYER_STATUS.ePS_RUNNER_BASE_RUN;
        Send(eTMSG_RUN_STEALBASE_WAIT, Now, m_tPlayer.CalcStealWait(tCurrPitcher));
        return true;
    }

    public void RunnerLeadShuffle()
    {
        const float share = 0.9f;
        var (start, end, role) = m_tPlayer.CalcShuffle();
        Send(eTMSG_LEAD_SHUFFLE, Now, share * TimeOf(ePMT_R_LEAD_SHUFFLE)).Carry(new TBE_MOTION_MOVE
        {
            v3Start = start,
            v3End = end,
            v3Target = PlayRules.Of(m_tPlayer.RUN_STATE.LastBase() - 1),
            ePRole = role,
            ePMotion = ePMT_R_LEAD_SHUFFLE,
        });
    }

    /// <summary>Places a waiting runner as far off his base as his lead is.</summary>
    private void SetRunnerPosition()
    {
        if (!m_tPlayer.RUN_STATE.IsRunning())
        {
            m_tPlayer.RunnerLeadResetPosition_NoMotion();
            m_tPlayer.FaceLastWay();
        }
    }

    /// <summary>Has the runner dive back, because the pitcher throws to his base.</summary>
    private void PickOff_LeadBackWait()
    {
        m_tPlayer.ChangeRunnerStateByLeadReturn();
        Send(eTMSG_PICKOFF_LEAD_BACK_WAIT, Now);
    }

    /// <summary>Turns back a runner who has set off too early, or whose next base is taken.</summary>
    private void BackBaseTurn()
    {
        UpdatePosition(Now);
        Perform(eTMSG_BACKBASE_TURN_START, Now, ePMT_R_TURN_BACK).Carry(new TBE_RSTATE(Place, m_tPlayer.RUN_STATE));
    }

    private void LeadBackBaseStart()
    {
        if (m_tPlayer.RUN_STATE.IsForward())
        {
            BackBaseTurn();
            return;
        }

        UpdatePosition(Now);
        Recorder.RemoveAllMessage(ROLE_INDEX);
        Perform(eTMSG_LEAD_BACK_START, Now, ePMT_R_RUN_CAST_L)
            .Carry(new TBE_MOVE(Place, PlayRules.Of(m_tPlayer.RUN_STATE.Goal()), m_tPlayer.PR_ROLE));
    }

    /// <summary>Moves the runner some steps further off his base while a fly ball is in the air.</summary>
    private void FlyBallLeadStart()
    {
        UpdatePosition(Now);
        Recorder.RemoveAllMessage(ROLE_INDEX);
        StepOut(eTMSG_FLYLEAD_CAST, Now);
    }

    /// <summary>Handles the messages of a runner who leads off or goes back.</summary>
    private void OnEnterLead(TBEMessage tMsg)
    {
        switch (tMsg.eTMsg)
        {
            case eTMSG_PICKOFF_LEAD_BACK_WAIT:
                float skipped = m_tPlayer.DiveStart;
                float rest = TBAEPlayer.DiveRest * TimeOf(ePMT_R_LEAD_SLIDING);
                Send(eTMSG_PICKOFF_LEAD_BACK, tMsg.End, (1 - skipped) * TimeOf(ePMT_R_LEAD_SLIDING) - rest)
                    .Carry(new TBE_SETINFO { ePMotion = ePMT_R_LEAD_SLIDING, v3Pos = new(skipped, rest, 0) });
                break;
            case eTMSG_PICKOFF_LEAD_BACK_END:
                m_tPlayer.SetPosition(PlayRules.Of(m_tPlayer.RUN_STATE.Goal()));
                Reach();
                break;
            case eTMSG_LEAD_BACK_START:
                var (start, end, _) = tMsg.D.moveData;
                const float share = 0.3f;
                float seconds = MathF.Max(share * TimeOf(ePMT_R_LEAD_RETURN), PLAYER_AI.CalcRunTime(m_tPlayer, start, end));
                Send(eTMSG_LEAD_BACK, tMsg.End, seconds).Carry(tMsg.eDType, tMsg.D);
                break;
            case eTMSG_LEAD_BACK_END:
                m_tPlayer.SetPosition(tMsg.D.moveData.v3End);
                Reach();
                m_tPlayer.FaceLastWay();
                break;
            case eTMSG_LEAD_SHUFFLE_END:
                m_tPlayer.SetPosition(tMsg.D.motionMoveData.v3End);
                break;
        }
    }

    /// <summary>Starts the pitcher's throw to a base.</summary>
    private void PitcherPickOff(PLAYER_STATUS ePStatus)
    {
        BASE_ROLE place = BASE_ROLE.eBR_1BASE + (ePStatus - PLAYER_STATUS.ePS_PITCHER_PICK_OFF_1B);
        DefenseTeam.DR_RESULT = DTEAM_RESULT.eDR_PICK_OFF_1B + (int)place;
        m_tPlayer.IsBallAttached = true;
        m_tPlayer.InitThrow(place, 0, ePMT_P_PICKOFF1B + 2 * (int)place);
    }

    private void OnFlyLead(TBEMessage tMsg)
    {
        switch (tMsg.eTMsg)
        {
            case eTMSG_FLYLEAD_CASTEND:
                m_tPlayer.SetPosition(tMsg.D.moveData.v3End);
                m_tPlayer.NCommand = NOTIFY_COMMAND.eNC_NONE;
                Vector3 goal = PlayRules.Of(m_tPlayer.RUN_STATE.Goal());
                m_tPlayer.LookAt(goal);
                Run(eTMSG_FLYLEAD_RUN, Place + (goal - Place).Normalized());
                break;
            case eTMSG_FLYLEAD_STOP:
                m_tPlayer.SetPosition(tMsg.D.moveData.v3End);
                m_tPlayer.ApplyAnimationReposition(ePMT_R_FLYBALL_RUNSTOP_R);
                Send(eTMSG_FLYLEAD_WAIT, tMsg.After(TimeOf(ePMT_R_FLYBALL_RUNSTOP_R))).Carry(tMsg.eDType, tMsg.D);
                break;
            case eTMSG_FLYLEAD_TURN_START:
                m_tPlayer.TurnFromInfield();
                m_tPlayer.ApplyAnimationReposition(ePMT_R_RUN_CAST_R);
                TurnBack(tMsg);
                break;
        }
    }

    /// <summary>Sends the runner back to his last base and drops his pending messages.</summary>
    private void TurnBack(TBEMessage tMsg)
    {
        if (m_tPlayer.RUN_STATE is RUNNER_STATE.eRRE_TO_2B or RUNNER_STATE.eRRE_TO_3B or RUNNER_STATE.eRRE_TO_HOME)
        {
            m_tPlayer.RUN_STATE = RunnerWays.GoingBackTo(m_tPlayer.RUN_STATE.Goal() - 1);
        }

        Recorder.RemoveAllMessage(ROLE_INDEX);
        Send(tMsg.eTMsg + 1, tMsg.End).Carry(new TBE_RSTATE(Place, m_tPlayer.RUN_STATE));
    }

    /// <summary>Starts a run from the base or the lead, with a step to the right.</summary>
    private void StepOut(TBE_MSG kind, int tLine)
    {
        const PLAYER_MOTION_TYPE step = ePMT_R_RUN_CAST_R;
        m_tPlayer.LeaveBase();
        m_tPlayer.ApplyAnimationReposition(step);
        Send(kind, tLine, TimeOf(step)).Carry(new TBE_MOVE(Place, Place, m_tPlayer.PR_ROLE));
    }
}
