namespace Longball.Game.Ball;

/// <summary>
/// Constants, and the geometry of the field: metres, seconds and degrees; y is up, home plate is the origin, +z points to
/// centre field and the foul lines are z = |x|. An LR angle turns +z towards +x; an LH angle is an elevation.
/// </summary>
public static partial class BBMath
{
    /// <summary>Not clamped: a rate outside 0..1 extrapolates.</summary>
    public static float Lerp(float fMin, float fMax, float fRate) => fMin + (fMax - fMin) * fRate;

    public static Vector3 CalcRatePosition(Vector3 v3SPos, Vector3 v3EPos, float fRate) =>
        CalcTVectorAdjustDistance(v3SPos, v3EPos, Vector3.Distance(v3SPos, v3EPos) * fRate);

    public static Vector3 CalcTVectorAdjustDistance(Vector3 v3Start, Vector3 v3End, float fDist) =>
        v3Start + Maths.Normalized(v3End - v3Start) * fDist;

    /// <summary>Converts a force from the unit of the tables to that of thrown balls.</summary>
    public static float ConvertForce(float fForce) => fForce * cfUnitConvertForce / cfUnitForce;

    /// <summary>Width and height are the half axes; the edge counts as inside.</summary>
    public static bool CalcPointInEllipse(Vector2 center, float width, float height, Vector2 test) =>
        ((test - center) / new Vector2(width, height)).LengthSquared() <= 1;

    public static bool CheckMoundPosition(Vector3 v3Pos) => v3Pos is { Z: >= 15 and <= 21, X: >= -3 and <= 3 };

    /// <summary>On the mound, puts a figure's position on the surface. Elsewhere lowers it to y = 0 if it is higher.</summary>
    public static Vector3 OnGround(Vector3 v3Pos)
    {
        const float probeHeight = 100;
        return CheckMoundPosition(v3Pos)
            && Physics.Raycast(
                v3Pos with { Y = probeHeight }, -Vector3.UnitY, out var hit, 2 * probeHeight, MakeLayer(SCENE_LAYER.eSL_MOUND))
                ? hit.Point
                : v3Pos with { Y = MathF.Min(v3Pos.Y, 0) };
    }

    /// <summary>The point on the ground below (or above) a point.</summary>
    public static Vector3 Flat(Vector3 point) => point with { Y = 0 };

    /// <summary>A rotation about the vertical axis. A positive angle turns +z towards +x.</summary>
    public static Quaternion Yaw(float degrees) => Quaternion.CreateFromAxisAngle(Vector3.UnitY, degrees * cfRadian);

    /// <summary>True with this chance in percent. Zero uses up no random number.</summary>
    public static bool CalcRandomPer100(float fValue) => fValue != 0 && Rng.Range(0f, 100f) <= fValue;

    public static Vector2 CalcRandomPosition(Vector2 v2StartPos, float fDist)
    {
        var (sin, cos) = MathF.SinCos(Rng.Range(-180f, 180f) * cfRadian);
        return v2StartPos + new Vector2(sin, cos) * fDist;
    }

    public static int MakeLayer(params ReadOnlySpan<SCENE_LAYER> layers)
    {
        int mask = 0;
        foreach (var layer in layers)
        {
            mask |= 1 << (int)layer;
        }

        return mask;
    }

    public static Vector3 GetStartVelocity(float initialVAngle, float initialHAngle, float initialVelocity)
    {
        var (up, ahead) = MathF.SinCos(initialVAngle * cfRadian);
        var (right, forward) = MathF.SinCos(initialHAngle * cfRadian);
        return new Vector3(ahead * right, up, ahead * forward) * initialVelocity;
    }

    /// <summary>The velocity that reaches the target when the ball leaves at the given elevation.</summary>
    public static Vector3 GetStartVelocity(Vector3 currentPos, Vector3 targetPos, float initialAngle)
    {
        float distance = Flat(targetPos - currentPos).Length();
        float elevation = initialAngle * cfRadian;
        float drop = currentPos.Y - targetPos.Y + distance * MathF.Tan(elevation);
        float speed = MathF.Sqrt(distance * distance * cfGravity / 2 / drop) / MathF.Cos(elevation);
        return GetStartVelocity(initialAngle, XZAngle(currentPos, targetPos), speed);
    }

    /// <summary>Returns roughly the elevation at which a throw reaches a target at the same height, at most the limit.</summary>
    public static float CalcThrowAngle(Vector3 srcPos, Vector3 dstPos, float fForce, float fLimitAngle)
    {
        float speed = fForce / cfBallMass;
        float angle = MathF.Asin(Vector3.Distance(srcPos, dstPos) * cfGravity / (speed * speed) * 0.5f) * cfRad2Angle;
        return angle <= fLimitAngle ? angle : fLimitAngle;
    }

    /// <summary>
    /// The share of speed that a bounce keeps, by launch angle: smooth for upward launches, in steps for downward ones.
    /// </summary>
    public static float CalcReductionValue(float fLHDegree, float fReductionValue) =>
        MathF.Abs(fLHDegree) >= 90
            ? fReductionValue
            : fReductionValue * BounceBand(fLHDegree, cfBoundAtten1, cfBoundAtten2, cfBoundAtten3, cfBoundAtten4);

    /// <summary>The share of the vertical speed that a ball hit at this elevation keeps in a bounce on the ground.</summary>
    public static float CalcGroundBounce(float fLHDegree) =>
        fLHDegree > 0
            ? BounceBand(fLHDegree, cfBoundEAtten1, cfBoundEAtten2, cfBoundEAtten3, cfBoundEAtten4)
            : BounceBand(-fLHDegree, cfBoundN_EAtten1, cfBoundN_EAtten2, cfBoundN_EAtten3, cfBoundN_EAtten4);

    private static float BounceBand(float angle, float at0, float at15, float at30, float at90) => MathF.Abs(angle) switch
    {
        < 15 => Lerp(at0, at15, Math.Clamp(angle / 15, 0, 1)),
        < 30 => Lerp(at15, at30, Math.Clamp((angle - 15) / 15, 0, 1)),
        _ => Lerp(at30, at90, Math.Clamp((angle - 30) / 60, 0, 1)),
    };
}
