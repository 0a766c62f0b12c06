namespace Longball.Game.Core;

/// <summary>Geometry in a plane; on the ground a point is (x, z). Angles are degrees, anticlockwise from +x.</summary>
public static partial class VectorTools
{
    public static float ClampAngle_0_360(float angle) => Maths.Repeat(angle, 360);

    public static float GetAngleBetween(float angle1, float angle2) => MathF.Abs(Maths.DeltaAngle(angle1, angle2));

    public static float GetAbsoluteAngle(Vector2 v) => ClampAngle_0_360(MathF.Atan2(v.Y, v.X) * Maths.RadToDeg);

    public static Vector2 Rotate(Vector2 v, float angle) =>
        Vector2.Transform(v, Matrix3x2.CreateRotation(angle * Maths.DegToRad));

    public static Vector2 ClosestPointOnLineSegmentToPoint(Vector2 start, Vector2 end, Vector2 point) => start == end
        ? start
        : Vector2.Lerp(start, end, Maths.Clamp01(Vector2.Dot(point - start, end - start) / Vector2.DistanceSquared(start, end)));

    /// <summary>The ratios say how many lengths of each direction lie between its point and the crossing.</summary>
    public static bool LinesIntersect(
        Vector2 p1, Vector2 d1, Vector2 p2, Vector2 d2, out Vector2 crossing, out float ratio1, out float ratio2)
    {
        float across = Vector2.Cross(d1, d2);
        (ratio1, ratio2) = across == 0 ? (0, 0) : (Vector2.Cross(p2 - p1, d2) / across, Vector2.Cross(p2 - p1, d1) / across);
        crossing = across == 0 ? Vector2.Zero : p1 + d1 * ratio1;
        return across != 0;
    }

    public static bool LineSegmentsIntersect(Vector2 s1, Vector2 e1, Vector2 s2, Vector2 e2, out Vector2 crossing) =>
        LinesIntersect(s1, e1 - s1, s2, e2 - s2, out crossing, out float ratio1, out float ratio2)
        && ratio1 is >= 0 and <= 1 && ratio2 is >= 0 and <= 1;

    /// <summary>A point on the line counts as the same side.</summary>
    public static bool PointsSameSide(Vector2 p0, Vector2 p1, Vector2 start, Vector2 end) =>
        Vector2.Cross(end - start, p0 - start) * Vector2.Cross(end - start, p1 - start) >= 0;

    public static bool PointInTriangle(Vector2 point, Vector2 t0, Vector2 t1, Vector2 t2) =>
        PointsSameSide(point, t0, t1, t2) && PointsSameSide(point, t1, t0, t2) && PointsSameSide(point, t2, t0, t1);
}
