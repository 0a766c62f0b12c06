namespace Longball.Game.Ball;

// Points along one arc, and launch velocities. Times are flight times, except in CheckOverRange.
public abstract partial class BallArc
{
    /// <summary>Distance along the ground from the arc's start.</summary>
    public float GetDistance(float t) => Vector2.Distance(GetPosition2D(t), BStartPos.ToVector2XZ());

    public Vector2 GetPosition2D(float t) => CalcBallPosition(t).ToVector2XZ();

    /// <summary>Whether the arc has ended by this time, which counts from the start of the whole path.</summary>
    public bool CheckOverRange(float fTime) => fTime >= BImpactTime;

    /// <summary>The last flight time at which an unhindered ball is this far along x; negative if it never gets there.</summary>
    public float GetTimeForReachingDistanceX(float distance) => SolveReachTime(distance, Velocity.X, Drift.X);

    public bool GetZPositionForAGivenX(float x, out float z)
    {
        float time = GetTimeForReachingDistanceX(x - BStartPos.X);
        z = time < 0 ? 0 : CalcBallPosition(time).Z;
        return time >= 0;
    }

    public bool GetXPositionForAGivenZ(float z, out float x)
    {
        float time = GetTimeForReachingDistanceZ(z - BStartPos.Z);
        x = time < 0 ? 0 : CalcBallPosition(time).X;
        return time >= 0;
    }

    /// <summary>Limits a launch velocity so that the ball rises by no more than this height.</summary>
    public static Vector3 LimitToMaximumHeight(Vector3 v3Velocity, float fMaxHeight) =>
        v3Velocity with { Y = MathF.Min(v3Velocity.Y, MathF.Sqrt(2 * Gravity * fMaxHeight)) };

    /// <summary>
    /// The launch velocity that hits a target. The caller gives its horizontal part, which must point at the target. The target
    /// must not be directly above or below the start.
    /// </summary>
    public static Vector3 GetLaunchVelocity(Vector3 v3StartPos, Vector3 v3TargetPos, Vector2 v2XZVelocity)
    {
        var way = v3TargetPos - v3StartPos;
        float time = way.ToVector2XZ().Length() / v2XZVelocity.Length();
        return v2XZVelocity.ToVector3XZ() with { Y = way.Y / time + Gravity / 2 * time };
    }

    /// <summary>The velocity that hits a target after this time, or later if the horizontal speed limit requires it.</summary>
    public static Vector3 GetLaunchVelocity(Vector3 v3StartPos, Vector3 v3TargetPos, float fMinTime, float fMaxSpeed)
    {
        var way = (v3TargetPos - v3StartPos).ToVector2XZ();
        float speed = fMinTime > 0 ? MathF.Min(way.Length() / fMinTime, fMaxSpeed) : fMaxSpeed;
        return GetLaunchVelocity(v3StartPos, v3TargetPos, way.Normalized() * speed);
    }
}
