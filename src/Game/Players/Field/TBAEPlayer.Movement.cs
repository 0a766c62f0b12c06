namespace Longball.Game.Players;

// How he moves over the field.
public sealed partial class TBAEPlayer
{
    // In seconds per 100 m. Everybody jogs and walks alike.
    private const float SlowPace = 27;
    private const float MidSlowPace = 15;
    private const float WalkingPace = 66;

    /// <summary>The bent way he runs; null while he runs straight.</summary>
    public B4Spline? B4SPLINE { get; set; }

    /// <summary>Puts him on his way after a share of it, facing ahead, and answers the point.</summary>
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

    /// <summary>A point so many metres in front of him.</summary>
    public Vector3 SetAdjustPosition(float distance) => GetPosition() + GetForward() * distance;

    /// <summary>His pace on the bases, in seconds per 100 m.</summary>
    public float GetRunnerSpeed(RUNNER_STATE state, PLAYER_STATUS status) => TBD_PLAYER.AI_STAT.GetRunnerSpeed(state, status);

    /// <summary>How long he runs for a distance, in seconds.</summary>
    public float CalcRunTime(float distance) => distance * 0.01f * GetAIStat(SI_PLAYER_AI_STAT.E_MOVESPEED_TIME);

    public float CalcRunTime(Vector3 place) => CalcRunTime(Vector3.Distance(GetPosition(), place));

    /// <summary>How far he runs in so many seconds.</summary>
    public float CalcRunDistByTime(float seconds) => seconds * 100 / GetAIStat(SI_PLAYER_AI_STAT.E_MOVESPEED_TIME);

    public static float CalcSlowRunTime(float distance) => distance * 0.01f * SlowPace;

    public static float CalcMidSlowRunTime(float distance) => distance * 0.01f * MidSlowPace;

    public static float CalcWalkTime(float distance) => distance * 0.01f * WalkingPace;

    public static float CalcSlowRunDistByTime(float seconds) => seconds * 100 / SlowPace;

    /// <summary>How far before its end a motion that carries him starts.</summary>
    public float CalcMotionMoveStartDist(PLAYER_MOTION_TYPE motion) => FindReposition(motion)?.GetStartDist() ?? 0;

    public float CalcMotionMoveEndDist(PLAYER_MOTION_TYPE motion) => FindReposition(motion)?.GetEndDist() ?? 0;

    /// <summary>Where he has to run so that the motion carries him on to the target.</summary>
    public Vector3 CalcMotionMovePosition(Vector3 target, PLAYER_MOTION_TYPE motion, out float startDistance)
    {
        startDistance = CalcMotionMoveStartDist(motion);
        var place = GetPosition();
        return BBMath.CalcTVectorAdjustDistance(place, target, Vector3.Distance(place, target) - startDistance);
    }

    /// <summary>How far a run bows sideways, in metres, because he does not face his goal.</summary>
    public (float Bend, bool Left) CalcBend(Vector3 target)
    {
        const float sharpTurn = 45;
        var way = target - GetPosition();
        float angle = BBMath.ContAngle(GetForward(), way);
        float share = MathF.Min(MathF.Min(angle, 360 - angle) / sharpTurn, 1);
        bool left = BBMath.CalcRelativePositionLR(GetForward(), way) == TARGET_POS_TYPE.eTPT_LEFT;
        return (0.3f * share * way.Length(), left);
    }
}
