namespace Longball.Game.Actions;

// A fielder's runs to the ball and to his post.
public sealed partial class TBAE_BBPlayer
{
    private const float Noticeable = 0.1f;

    private Vector3 Place => m_tPlayer.GetPosition();

    /// <summary>The motion of a fielder who stands and waits.</summary>
    private PLAYER_MOTION_TYPE WaitMotion =>
        m_tPlayer.IsBasePlayer ? PLAYER_MOTION_TYPE.ePMT_DC_WAIT_00 : PLAYER_MOTION_TYPE.ePMT_DC_WAIT_00_C;

    /// <summary>Makes the fielder begin his assigned job in the play.</summary>
    public void DefenderMoveStart()
    {
        switch (m_tPlayer.PR_ROLE)
        {
            case >= PROCESS_ROLE.ePR_IF_CATCHTRY_BASE_1B and <= PROCESS_ROLE.ePR_IF_CATCHTRY_COVER_3B:
                CalcCatchTry();
                return;
            case PROCESS_ROLE.ePR_DEF_WAIT:
                DEFWait();
                return;
            case PROCESS_ROLE.ePR_CATCH_PLAYER:
                DefMoveStartCatchPlayer();
                return;
        }

        if (m_tPlayer.PLAYER_ROLE == SIPLAYER_ROLE.eSR_CATCHER)
        {
            CatcherStand();
        }
        else if (!PLAYER_AI.DefenceMoveStartPos(m_tPlayer, m_PlayerTeam, out var target))
        {
            if (m_tPlayer.PLAYER_ROLE == SIPLAYER_ROLE.eSR_PITCHER)
            {
                DefenderSlowMove(TBAETeam.GetDefencePosition(SIPLAYER_ROLE.eSR_PITCHER));
            }
        }
        else if (m_tPlayer.NCommand == NOTIFY_COMMAND.eNC_SLOW_MOVE)
        {
            DefenderSlowMove(target);
        }
        else if (!m_tPlayer.IS_INFIELDER)
        {
            DefenderBlendSplineMove(target);
        }
        else if (Vector3.Distance(Place, target) > 0.3f)
        {
            DefenderBlendMove(target);
        }
        else
        {
            DefenderMoveEnd(target);
        }
    }

    public void DefenderMove(Vector3 target) => RunTo(target, TBA_STATUS.eTBA_DEF_MOVE, m_tPlayer.CalcRunTime(target));

    public void DefenderSlowMove(Vector3 target)
    {
        RunTo(
            target, TBA_STATUS.eTBA_DEF_SLOW_MOVE, TBAEPlayer.CalcSlowRunTime(Vector3.Distance(Place, target)),
            PLAYER_MOTION_TYPE.ePMT_DC_RUN_SLOW);
        m_tPlayer.NCommand = NOTIFY_COMMAND.eNC_NONE;
    }

    /// <summary>Ends a move without running, for a fielder who is at his target already.</summary>
    public void DefenderMoveEnd(Vector3 target) => EndMove(target, target);

    /// <summary>Runs to a point. The running motion fades out over the last quarter of the way.</summary>
    public void DefenderBlendMove(Vector3 target) => Ease(TBA_STATUS.eTBA_DEF_BLEND_RUN, target, m_tPlayer.CalcRunTime(target));

    /// <summary>As <see cref="DefenderBlendMove"/>, but on a curve.</summary>
    public void DefenderBlendSplineMove(Vector3 target)
    {
        var (bend, left) = m_tPlayer.CalcBend(target);
        float length = B4Spline.Bowed(Place, target, 0, bend, left).GetLength();
        PushStatus(TBA_STATUS.eTBA_BUILD_MOVE_SPLINE).Carry(new TBE_ROUND_MOVE(Place, target, 0, bend, left));
        Ease(TBA_STATUS.eTBA_DEF_BLEND_SPLINE_RUN, target, m_tPlayer.CalcRunTime(length));
    }

    /// <summary>Sends the catcher, who has got up, to his post.</summary>
    private void GoToPost()
    {
        PLAYER_AI.DefenceMoveStartPos(m_tPlayer, m_PlayerTeam, out var target);
        if (m_PlayerTeam.DR_RESULT == DTEAM_RESULT.eDR_FOUL_BALL && m_PlayerTeam.CatchPlayer == m_tPlayer)
        {
            DefenderSlowMove(target);
        }
        else
        {
            DefenderMove(target);
        }
    }

    public void BaseManMoveMyPos(BASE_ROLE eBRole) => DefenderBlendMove(PLAYER_AI.BesideBase(eBRole, m_PlayerTeam));

    /// <summary>Makes the fielder stand and watch the play.</summary>
    public void DEFWait()
    {
        var motion = m_tPlayer.IS_INFIELDER ? PLAYER_MOTION_TYPE.ePMT_DI_DEFENSE_END : PLAYER_MOTION_TYPE.ePMT_DO_DEFENSE_END;
        if (m_tPlayer.LAST_MOTION
            is PLAYER_MOTION_TYPE.ePMT_P_DODGE_HIGHBALL_END or PLAYER_MOTION_TYPE.ePMT_P_DODGE_LOWBALL_END)
        {
            motion = PLAYER_MOTION_TYPE.ePMT_DC_WAIT_00_C;
            m_tPlayer.CrossFade(motion, Settling);
        }
        else
        {
            m_tPlayer.PlayAnimationForce(motion);
        }

        PushStatus(TBA_STATUS.eTBA_DEF_WAIT, TimeOf(motion)).Carry(new TBE_REPOSITION { ePMotion = motion });
    }

    /// <summary>Sends the first baseman, who has held the runner, off his base after half a second.</summary>
    public void DEFFBManDefencePosition_Wait() => PushStatus(TBA_STATUS.eTBA_DEF_FBMAN_POSITION_WAIT, 0.5f);

    /// <summary>Makes the first baseman leave his base while the pitcher delivers.</summary>
    public void DEFFBManDefencePosition()
    {
        var target = m_tPlayer.CalcFBManDefencePosition(out float seconds);
        RunTo(target, TBA_STATUS.eTBA_DEF_FBMAN_POSITION, seconds, PLAYER_MOTION_TYPE.ePMT_DC_RUN_SLOW);
    }

    /// <summary>Stops a fielder who runs or jogs. Any other goes on with what he does.</summary>
    public void DEFMoveStop()
    {
        switch (m_tPlayer.LAST_MOTION)
        {
            case PLAYER_MOTION_TYPE.ePMT_DC_RUN or PLAYER_MOTION_TYPE.ePMT_DC_RUN_BLEND:
                PushStatus(
                    TBA_STATUS.eTBA_DEF_MOVE_STOP, TimeOf(PLAYER_MOTION_TYPE.ePMT_DC_RUNSTOP),
                    TBA_STATUS_APPLY_TYPE.eTSAT_REPLACE)
                    .Carry(new TBE_MOVE(Place, Place, PROCESS_ROLE.ePR_NONE));
                break;
            case PLAYER_MOTION_TYPE.ePMT_DC_RUN_SLOW:
                PushStatus(TBA_STATUS.eTBA_DEF_SLOWRUN_STOP);
                break;
            default:
                return;
        }

        m_tPlayer.NCommand = NOTIFY_COMMAND.eNC_DEF_MOVE_STOP;
    }

    /// <summary>Starts the next job of a fielder who has stopped running, if his role has one.</summary>
    public void DefCalcNextAI()
    {
        var role = m_tPlayer.PR_ROLE;
        switch (role)
        {
            case >= PROCESS_ROLE.ePR_BASE1 and <= PROCESS_ROLE.ePR_BASE3 or PROCESS_ROLE.ePR_IF_CATCH_BACKUP
                or PROCESS_ROLE.ePR_CATCH_PLAYER or >= PROCESS_ROLE.ePR_DEF_COVER_1B and <= PROCESS_ROLE.ePR_DEF_COVER_HOME
                when m_PlayerTeam.DR_RESULT is DTEAM_RESULT.eDR_HOME_RUN or DTEAM_RESULT.eDR_FOUL_BALL
                    && m_tPlayer.LAST_MOTION == PLAYER_MOTION_TYPE.ePMT_DC_RUNSTOP:
                PlayerMotionStatus(PLAYER_MOTION_TYPE.ePMT_DC_TURNBACK, bForce: true);
                break;
            case PROCESS_ROLE.ePR_INFIELDER_BACKUP
                when m_PlayerTeam.BASE_MANAGER.GetEmptyBase() is var open and not BASE_ROLE.eBR_NONE:
                DefenderSlowMove(PLAYER_AI.BesideBase(open, m_PlayerTeam));
                m_PlayerTeam.BASE_MANAGER.RegistBasePlayer(open, m_tPlayer);
                break;
            case >= PROCESS_ROLE.ePR_IF_CATCHTRY_BASE_1B and <= PROCESS_ROLE.ePR_IF_CATCHTRY_BASE_3B:
                ReturnToBase(BASE_ROLE.eBR_1BASE + (role - PROCESS_ROLE.ePR_IF_CATCHTRY_BASE_1B));
                break;
            case >= PROCESS_ROLE.ePR_IF_CATCHTRY_RELAY_1B and <= PROCESS_ROLE.ePR_IF_CATCHTRY_RELAY_HOME:
                DefenderSlowMove(PLAYER_AI.CalcRelayPlace(role, m_PlayerTeam));
                break;
            case PROCESS_ROLE.ePR_BACKUP_L or PROCESS_ROLE.ePR_BACKUP_R or PROCESS_ROLE.ePR_BACKUP:
                OutfielderReturnWait();
                break;
        }
    }

    /// <summary>Makes the outfielder face the plate for a moment, and then jog back to his position.</summary>
    public void OutfielderReturnWait()
    {
        m_tPlayer.LookAt(Vector3.Zero, bSmooth: true);
        PushStatus(TBA_STATUS.eTBA_OUTFILDER_RETURN_WAIT, 0.5f);
        m_tPlayer.NCommand = NOTIFY_COMMAND.eNC_NONE;
    }

    /// <summary>The point half-way between the catch and the base to which the ball will probably be relayed.</summary>
    public Vector3 CalcRelayPosition()
    {
        bool runners = Runners.IsExistRunner();
        var goal = (m_PlayerTeam.CatchPosition.Length() < 90, runners) switch
        {
            (true, false) => BASE_ROLE.eBR_2BASE,
            (false, true) => BASE_ROLE.eBR_HOME_BASE,
            _ => BASE_ROLE.eBR_3BASE,
        };
        return Vector3.Lerp(PlayRules.Of(goal), m_PlayerTeam.CatchPosition, 0.5f);
    }

    /// <summary>Seconds that the fielder needs for a distance, including what is left of his reaction time.</summary>
    public float CalcTimeToMove(float fDist) => m_tPlayer.CalcRunTime(fDist)
        + (m_TBAStaus is { m_eStatus: TBA_STATUS.eTBA_DEF_MOVE_WAIT } wait ? wait.m_fTargetTime - KOV.FIXED_TIME : 0);

    /// <summary>Runs straight to a point, looking at it.</summary>
    private void RunTo(
        Vector3 target, TBA_STATUS action, float seconds, PLAYER_MOTION_TYPE motion = PLAYER_MOTION_TYPE.ePMT_DC_RUN)
    {
        PushStatus(action, seconds).Carry(new TBE_MOVE(Place, target, m_tPlayer.PR_ROLE));
        m_tPlayer.LookAt(target, bSmooth: true);
        if (seconds > Noticeable)
        {
            m_tPlayer.PlayAnimation(motion);
        }
    }

    private void Ease(TBA_STATUS action, Vector3 target, float seconds, float rest = 0)
    {
        var way = new TBE_BLEND_MOVE { fParam = rest };
        way.BuildMinMaxData(Place, target, PROCESS_ROLE.ePR_NONE);
        PushStatus(action, seconds).Carry(way);
        m_tPlayer.LookAt(target, bSmooth: true);
        m_tPlayer.PlayAnimation(PLAYER_MOTION_TYPE.ePMT_DC_RUN_BLEND);
    }

    private void EndMove(Vector3 start, Vector3 end) => PushStatus(TBA_STATUS.eTBA_DEF_MOVE_END).Carry(
        new TBE_MOTION_MOVE { v3Start = start, v3End = end, v3Target = end, ePMotion = WaitMotion });

    private void ReturnToBase(BASE_ROLE place)
    {
        if (m_tPlayer.IsBasePlayer)
        {
            m_tPlayer.PR_ROLE = PROCESS_ROLE.ePR_BASE1 + (int)place;
            BaseManMoveMyPos(place);
        }
        else
        {
            m_tPlayer.CheckAndChangeBasemanForTag(place);
        }
    }
}
