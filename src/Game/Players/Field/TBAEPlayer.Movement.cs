namespace Longball.Game.Players;

// How a player moves over the field.
public sealed partial class TBAEPlayer
{
    // Seconds per 100 m, the same for everybody.
    private const float SlowPace = 27;
    private const float MidSlowPace = 15;
    private const float WalkingPace = 66;

    /// <summary>The curve of the player's last curved run. Cleared between plays.</summary>
    public B4Spline? B4SPLINE { get; set; }

    /// <summary>Puts the player at a share of his curve, from 0 (start) to 1 (end), facing ahead. Returns the point.</summary>
    public Vector3 ApplyBezierPos(float rate)
    {
        if (B4SPLINE is not { } way)
        {
            return Vector3.Zero;
        }

        var place = way.GetPoint(rate);
        LookAt(place + way.GetDirection(rate));
        SetPosition(place);
        return place;
    }

    /// <summary>Moves the player to his position after this share of an action's time. False if he was not moved.</summary>
    public bool Follow(TBAStatus status, float share)
    {
        switch (status.m_eStatus)
        {
            case TBA_STATUS.eTBA_DEF_MOTION_MOVE or TBA_STATUS.eTBA_DEF_MOVE or TBA_STATUS.eTBA_DEF_SLOW_MOVE
                or TBA_STATUS.eTBA_DEF_WALK_MOVE or TBA_STATUS.eTBA_DEF_CATCHTRY_MOVE or TBA_STATUS.eTBA_DEF_CATCHTRY_GROUND_MOVE
                or TBA_STATUS.eTBA_DEF_CATCHTRY_SLIDING_MOVE or TBA_STATUS.eTBA_DEF_CATCHTRY_MOTION_MOVE
                or TBA_STATUS.eTBA_DEF_CATCH_MOTION_MOVE or TBA_STATUS.eTBA_DEF_CATCH_MOVE_PIT
                or TBA_STATUS.eTBA_DEF_CATCH_IMT or TBA_STATUS.eTBA_DEF_CATCH
                or TBA_STATUS.eTBA_DEF_FBMAN_POSITION or TBA_STATUS.eTBA_BATTER_HOMERUN_RUN
                or TBA_STATUS.eTBA_BATTER_HOMERUN_RUN2 or TBA_STATUS.eTBA_BATTER_HOMERUN_RUN3 or TBA_STATUS.eTBA_LEAD_RETURN
                or TBA_STATUS.eTBA_LEAD_SLOW_RETURN or TBA_STATUS.eTBA_SLOW_RUN or TBA_STATUS.eTBA_WALK
                or TBA_STATUS.eTBA_BATTER_BASERUN or TBA_STATUS.eTBA_BASE_RUN or TBA_STATUS.eTBA_BASE_RUN_FLY_LEAD:
                MoveStraight(status.D, share);
                return true;
            case TBA_STATUS.eTBA_DEF_CATCHTRY_MOVE_WAIT or TBA_STATUS.eTBA_DEF_BLEND_RUN:
                MoveStraight(status.D, share);
                SlowDown(status.D, share);
                return true;
            case TBA_STATUS.eTBA_DEF_OTF_CATCH_MOTION_MOVE
                or TBA_STATUS.eTBA_BATTER_ROUND_BASERUN or TBA_STATUS.eTBA_BASE_RUN_ROUND:
                ApplyBezierPos(share);
                return true;
            case TBA_STATUS.eTBA_DEF_BLEND_SPLINE_RUN:
                ApplyBezierPos(share);
                SlowDown(status.D, share);
                return true;
            default:
                return false;
        }
    }

    /// <summary>The point this many metres in front of the player.</summary>
    public Vector3 SetAdjustPosition(float distance) => GetPosition() + GetForward() * distance;

    /// <summary>The runner's pace on the bases, in seconds per 100 m.</summary>
    public float GetRunnerSpeed(RUNNER_STATE state, PLAYER_STATUS status) => TBD_PLAYER.AI_STAT.GetRunnerSpeed(state, status);

    /// <summary>Seconds that the player needs to run a distance in metres.</summary>
    public float CalcRunTime(float distance) => distance * 0.01f * GetAIStat(SI_PLAYER_AI_STAT.E_MOVESPEED_TIME);

    public float CalcRunTime(Vector3 place) => CalcRunTime(Vector3.Distance(GetPosition(), place));

    /// <summary>Metres that the player runs in this many seconds.</summary>
    public float CalcRunDistByTime(float seconds) => seconds * 100 / GetAIStat(SI_PLAYER_AI_STAT.E_MOVESPEED_TIME);

    public static float CalcSlowRunTime(float distance) => distance * 0.01f * SlowPace;

    public static float CalcMidSlowRunTime(float distance) => distance * 0.01f * MidSlowPace;

    public static float CalcWalkTime(float distance) => distance * 0.01f * WalkingPace;

    public static float CalcSlowRunDistByTime(float seconds) => seconds * 100 / SlowPace;

    /// <summary>Metres between the target and the point where the player has to start this motion.</summary>
    public float CalcMotionMoveStartDist(PLAYER_MOTION_TYPE motion) => FindReposition(motion)?.GetStartDist() ?? 0;

    public float CalcMotionMoveEndDist(PLAYER_MOTION_TYPE motion) => FindReposition(motion)?.GetEndDist() ?? 0;

    /// <summary>Where the player has to start a motion that then carries him on to the target.</summary>
    public Vector3 CalcMotionMovePosition(Vector3 target, PLAYER_MOTION_TYPE motion, out float startDistance)
    {
        startDistance = CalcMotionMoveStartDist(motion);
        var place = GetPosition();
        return BBMath.CalcTVectorAdjustDistance(place, target, Vector3.Distance(place, target) - startDistance);
    }

    /// <summary>How strongly, and to which side, a run curves. It is straight if the player already faces the target.</summary>
    public (float Bend, bool Left) CalcBend(Vector3 target)
    {
        const float sharpTurn = 45;
        var way = target - GetPosition();
        float angle = BBMath.ContAngle(GetForward(), way);
        float share = MathF.Min(MathF.Min(angle, 360 - angle) / sharpTurn, 1);
        bool left = BBMath.CalcRelativePositionLR(GetForward(), way) == TARGET_POS_TYPE.eTPT_LEFT;
        return (0.3f * share * way.Length(), left);
    }

    /// <summary>Puts the player at this share of an action's straight path.</summary>
    public void MoveStraight(TBE_DATA data, float share)
    {
        var (start, end, _) = data.moveData;
        SetPosition(Vector3.Lerp(start, end, Maths.Clamp01(share)));
    }

    /// <summary>Lowers the weight of the running clip to 0 over the last quarter of a run that ends in a stop.</summary>
    public void SlowDown(TBE_DATA data, float share) =>
        POBJECT?.AnimatorParam("Speed", data.blenMove.FindBlendMoveValue(share));
}
