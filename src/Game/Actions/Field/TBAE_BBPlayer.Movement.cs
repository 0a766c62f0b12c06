namespace Longball.Game.Actions;

// Where a status takes the player while it runs.
public sealed partial class TBAE_BBPlayer
{
    private void Move(TBAStatus status)
    {
        float share = status.CURR_DELTA / status.DURATION;
        float remaining = status.m_fTargetTime - KOV.FIXED_TIME;
        switch (status.m_eStatus)
        {
            case TBA_STATUS.eTBA_DEF_MOTION_MOVE or TBA_STATUS.eTBA_DEF_MOVE or TBA_STATUS.eTBA_DEF_SLOW_MOVE
                or TBA_STATUS.eTBA_DEF_WALK_MOVE or TBA_STATUS.eTBA_DEF_CATCHTRY_MOVE or TBA_STATUS.eTBA_DEF_CATCHTRY_GROUND_MOVE
                or TBA_STATUS.eTBA_DEF_CATCHTRY_SLIDING_MOVE or TBA_STATUS.eTBA_DEF_CATCHTRY_MOTION_MOVE
                or TBA_STATUS.eTBA_DEF_CATCH_MOTION_MOVE or TBA_STATUS.eTBA_DEF_CATCH_IMT or TBA_STATUS.eTBA_DEF_CATCH
                or TBA_STATUS.eTBA_DEF_FBMAN_POSITION or TBA_STATUS.eTBA_BATTER_HOMERUN_RUN
                or TBA_STATUS.eTBA_BATTER_HOMERUN_RUN2 or TBA_STATUS.eTBA_BATTER_HOMERUN_RUN3 or TBA_STATUS.eTBA_LEAD_RETURN
                or TBA_STATUS.eTBA_LEAD_SLOW_RETURN or TBA_STATUS.eTBA_SLOW_RUN or TBA_STATUS.eTBA_WALK:
                m_tPlayer.MoveRemain = remaining;
                MoveStraight(status, share);
                break;
            case TBA_STATUS.eTBA_DEF_CATCHTRY_MOVE_WAIT or TBA_STATUS.eTBA_DEF_BLEND_RUN:
                m_tPlayer.MoveRemain = remaining;
                MoveStraight(status, share);
                SlowDown(status, share);
                break;
            case TBA_STATUS.eTBA_DEF_OTF_CATCH_MOTION_MOVE:
                m_tPlayer.MoveRemain = remaining;
                m_tPlayer.ApplyBezierPos(share);
                break;
            case TBA_STATUS.eTBA_DEF_BLEND_SPLINE_RUN:
                m_tPlayer.MoveRemain = remaining;
                m_tPlayer.ApplyBezierPos(share);
                SlowDown(status, share);
                break;
            case TBA_STATUS.eTBA_BATTER_BASERUN or TBA_STATUS.eTBA_BASE_RUN:
                m_tPlayer.MoveRemain = remaining;
                CalcRunnerSliding(share, MoveStraight(status, share));
                break;
            case TBA_STATUS.eTBA_BATTER_ROUND_BASERUN or TBA_STATUS.eTBA_BASE_RUN_ROUND:
                m_tPlayer.MoveRemain = remaining;
                CalcRunnerSliding(share, m_tPlayer.ApplyBezierPos(share));
                break;
            case TBA_STATUS.eTBA_BASE_RUN_FLY_LEAD:
                MoveStraight(status, share);
                break;
            case TBA_STATUS.eTBA_BASE_SLIDING:
                m_tPlayer.MoveRemain = remaining;
                break;
            case TBA_STATUS.eTBA_BATTER_4BTHROW_READY or TBA_STATUS.eTBA_HIT_SWING or TBA_STATUS.eTBA_BASE_RUN_CAST
                or TBA_STATUS.eTBA_BACKBASE_TURN or TBA_STATUS.eTBA_LEAD_RETURN_CAST or TBA_STATUS.eTBA_LEAD_RETURN_END:
                break;
            default:
                m_tPlayer.MoveRemain = 0;
                break;
        }
    }

    private Vector3 MoveStraight(TBAStatus status, float share)
    {
        var (start, end, _) = status.D.moveData;
        var place = Vector3.Lerp(start, end, Maths.Clamp01(share));
        m_tPlayer.SetPosition(place);
        return place;
    }

    private void SlowDown(TBAStatus status, float share) =>
        m_tPlayer.POBJECT?.AnimatorParam("Speed", status.D.blenMove.FindBlendMoveValue(share));

    /// <summary>Decides, near the end of a run, whether the runner slides, overruns the base or pulls up.</summary>
    partial void CalcRunnerSliding(float fRate, Vector3 v3Pos);
}
