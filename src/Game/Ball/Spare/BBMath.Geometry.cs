namespace Longball.Game.Ball;

public static partial class BBMath
{
    public static float CalcRateFloat(float fStart, float fEnd, float fRate) =>
        MathF.Abs(fEnd - fStart) <= 0.00001f ? fStart : Lerp(fStart, fEnd, fRate);

    /// <summary>The inverse of <see cref="ConvertForce"/>.</summary>
    public static float RevertedForce(float fForce) => fForce * cfUnitForce / cfUnitConvertForce;

    public static bool CalcCircleInside(Vector2 v2Center, float fRadius, Vector2 v2CalcPos) =>
        fRadius >= Vector2.Distance(v2Center, v2CalcPos);

    /// <summary>The direction of a point as an object sees it, in degrees: 0 straight ahead, positive to its right.</summary>
    public static float CalcRelativeAngle(Transform transform, Vector3 v3Pos) =>
        XZAngle(Vector3.Zero, transform.InverseTransformPoint(v3Pos));

    /// <summary>The direction from one point of a plane to another, 0 to 360 from +x towards +y.</summary>
    public static float Vector2Angle(Vector2 pos1, Vector2 pos2)
    {
        var way = pos2 - pos1;
        return Maths.Repeat(MathF.Atan2(way.Y, way.X) * cfRad2Angle, 360);
    }

    /// <summary>A ball's offset from its launch point, ahead (z) and up (y), under gravity alone.</summary>
    public static Vector3 CalcPositionNoWind(float fTime, float fVelocity, float fLHRadian) =>
        GetStartVelocity(fLHRadian / cfRadian, 0, fVelocity) * fTime - cfGravity / 2 * fTime * fTime * Vector3.UnitY;

    /// <summary>Where a ball hit in a direction crosses the line from home plate over first base, seen from above.</summary>
    public static Vector2 CalcCrossPosition(Vector3 v3HitPos, float fLRDegree)
    {
        VectorTools.LinesIntersect(
            v3HitPos.ToVector2XZ(), GetStartVelocity(0, fLRDegree, 1).ToVector2XZ(), Vector2.Zero, Vector2.One,
            out var crossing, out _, out _);
        return crossing;
    }

    /// <summary>Whether a point lies in the strike zone after the zone has been scaled about its middle.</summary>
    public static bool CalcInSideStrikeZoneByScale(float fScale, Vector2 v2Pos)
    {
        var zone = PlateArea.StrikeZone;
        return new PlateArea(zone.Center - zone.Size * fScale / 2, zone.Center + zone.Size * fScale / 2).Contains(v2Pos);
    }

    /// <summary>Seconds until a ball launched upwards comes down to a height; NaN if it never gets there.</summary>
    public static float CalcImpactTime(float fStartY, float fTargetY, float fVelocity, float fLHRadian)
    {
        float rise = MathF.Sin(fLHRadian) * fVelocity;
        return (rise + MathF.Sqrt(rise * rise - 2 * cfGravity * (fTargetY - fStartY))) / cfGravity;
    }

    public static Vector2 CropStrikeZone(Vector2 v2Pos)
    {
        var zone = PlateArea.StrikeZone;
        return Vector2.Clamp(v2Pos, zone.Min, zone.Max);
    }

    /// <summary>As <see cref="BuildRealSpline"/>, but does not move the curve to the pitcher's hand.</summary>
    public static BBSpline BuildPreSpline(SI2SplineTBL weights, SIBallData ballData, float fRatio) =>
        new(weights, Blend(ballData, fRatio));
}
