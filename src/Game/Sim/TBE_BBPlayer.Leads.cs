using static Longball.Game.Players.RUNNER_STATE;
using static Longball.Game.Sim.TBE_MSG;

namespace Longball.Game.Sim;

// A runner off his base: leads, steals, and what a fly ball makes of them.
public sealed partial class TBE_BBPlayer
{
    /// <summary>Leaves his base, or his lead, for the next one.</summary>
    public void BaseRunStart()
    {
        Recorder.RemoveAllMessage(ROLE_INDEX);
        UpdatePosition(Now);
        BaseRunStart(Now, bSteelBase: false);
    }

    public void RetouchStart()
    {
        if (m_tPlayer.R_ADVANCE == RUNNER_ADVANCE_TYPE.eRAT_RETOUCH)
        {
            m_tPlayer.SetPosition(PlayRules.Of(m_tPlayer.RUN_STATE.Goal()));
            BaseRunStart();
        }
    }

    public void LeadReturnStart()
    {
        Recorder.RemoveAllMessage(ROLE_INDEX);
        UpdatePosition(Now);
        LeadBackBaseStart();
    }

    /// <summary>Gives up his base, and runs as soon as he is sure of the pitch.</summary>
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

    /// <summary>The pitcher throws to his base, and he dives back.</summary>
    public void PickOffLeadReturnWait()
    {
        DefenseTeam.BASE_MANAGER.SetLastRunState(m_tPlayer.RUN_STATE.Goal(), m_tPlayer.RUN_STATE);
        Runners.ClearBaseRunner(m_tPlayer);
        m_tPlayer.RUN_STATE = RunnerWays.GoingBackTo(m_tPlayer.RUN_STATE.Goal());
        BaseRun(PlayRules.Of(m_tPlayer.RUN_STATE.Goal()));
    }

    /// <summary>He has set off too early, and turns round.</summary>
    partial void BackBaseTurn()
    {
        UpdatePosition(Now);
        Perform(eTMSG_BACKBASE_TURN_START, Now, PLAYER_MOTION_TYPE.ePMT_R_TURN_BACK);
    }

    partial void LeadBackBaseStart()
    {
        if (m_tPlayer.RUN_STATE.IsForward())
        {
            BackBaseTurn();
        }
        else if (m_tPlayer.RUN_STATE is eRRE_1B or eRRE_2B or eRRE_3B)
        {
            Run(eTMSG_LEAD_BACK, PlayRules.Of(m_tPlayer.RUN_STATE.Goal()));
        }
    }

    /// <summary>Goes some of the way while a fly is in the air.</summary>
    partial void FlyBallLeadStart()
    {
        const float share = 0.3f;
        BASE_ROLE place = m_tPlayer.RUN_STATE.Goal();
        Run(eTMSG_FLYLEAD_RUN, Vector3.Lerp(PlayRules.Of(place), PlayRules.Of(place + 1), share));
    }

    partial void OnEnterLead(TBEMessage tMsg)
    {
        if (tMsg.eTMsg == eTMSG_LEAD_BACK_END)
        {
            m_tPlayer.SetPosition(tMsg.D.moveData.v3End);
        }
    }

    partial void PitcherPickOff(PLAYER_STATUS ePStatus)
    {
        BASE_ROLE place = BASE_ROLE.eBR_1BASE + (ePStatus - PLAYER_STATUS.ePS_PITCHER_PICK_OFF_1B);
        DefenseTeam.DR_RESULT = DTEAM_RESULT.eDR_PICK_OFF_1B + (int)place;
        m_tPlayer.IsBallAttached = true;
        Runners.PickOffLeadReturnWait();
        m_tPlayer.InitThrow(place, 0, PLAYER_MOTION_TYPE.ePMT_P_PICKOFF1B + 2 * (int)place);
    }
}
