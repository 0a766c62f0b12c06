namespace Longball.Game.Core;

// Vectors from angles, projections and intersections. If two 2D rays or segments do not meet, the result is false, but the
// crossing of their lines is still set.
public static partial class VectorTools
{
    public static Vector2 GetXYVector2(float radians, float magnitude) =>
        new Vector2(MathF.Cos(radians), MathF.Sin(radians)) * magnitude;

    public static Vector3 GetXYVector3(float radians, float magnitude) => new(GetXYVector2(radians, magnitude), 0);

    public static Vector3 GetXZVector3(float radians, float magnitude) => GetXYVector2(radians, magnitude).ToVector3XZ();

    public static float GetAbsoluteAngle_XY(Vector3 v) => GetAbsoluteAngle(v.AsVector2());

    public static float GetAbsoluteAngle_XZ(Vector3 v) => GetAbsoluteAngle(v.ToVector2XZ());

    public static float GetAbsoluteAngle_YZ(Vector3 v) => GetAbsoluteAngle(new Vector2(v.Y, v.Z));

    /// <summary>The point in the coordinates of a plane through the origin.</summary>
    public static Vector2 ProjectPointOnPlane(Vector3 point, Vector3 planeRight, Vector3 planeUp) =>
        new(Vector3.Dot(point, planeRight), Vector3.Dot(point, planeUp));

    /// <summary>Returns the distance between the point and the segment.</summary>
    public static float ClosestVector3OnLineSegmentToVector3(Vector3 point, Vector3 start, Vector3 end, out Vector3 nearest)
    {
        float along = Vector3.Dot(point - start, end - start);
        nearest = along <= 0 ? start : Vector3.Lerp(start, end, MathF.Min(1, along / Vector3.DistanceSquared(start, end)));
        return Vector3.Distance(point, nearest);
    }

    public static Vector2 ClosestPointOnLineSegmentToPoint(Vector2 start, Vector2 end, Vector2 point) => start == end
        ? start
        : Vector2.Lerp(start, end, Maths.Clamp01(Vector2.Dot(point - start, end - start) / Vector2.DistanceSquared(start, end)));

    /// <summary>The crossing is at p1 + ratio1 · d1, which equals p2 + ratio2 · d2.</summary>
    public static bool LinesIntersect(
        Vector2 p1, Vector2 d1, Vector2 p2, Vector2 d2, out Vector2 crossing, out float ratio1, out float ratio2)
    {
        float across = Vector2.Cross(d1, d2);
        (ratio1, ratio2) = across == 0 ? (0, 0) : (Vector2.Cross(p2 - p1, d2) / across, Vector2.Cross(p2 - p1, d1) / across);
        crossing = across == 0 ? Vector2.Zero : p1 + d1 * ratio1;
        return across != 0;
    }

    public static bool LineIntersectionPoint(Vector2 s1, Vector2 e1, Vector2 s2, Vector2 e2, out Vector2 crossing) =>
        LinesIntersect(s1, e1 - s1, s2, e2 - s2, out crossing, out _, out _);

    public static bool RaysIntersect(
        Vector2 p1, Vector2 d1, Vector2 p2, Vector2 d2, out Vector2 crossing, out float ratio1, out float ratio2) =>
        LinesIntersect(p1, d1, p2, d2, out crossing, out ratio1, out ratio2) && ratio1 >= 0 && ratio2 >= 0;

    public static bool LineSegmentsIntersect(Vector2 s1, Vector2 e1, Vector2 s2, Vector2 e2, out Vector2 crossing) =>
        LinesIntersect(s1, e1 - s1, s2, e2 - s2, out crossing, out float ratio1, out float ratio2)
        && ratio1 is >= 0 and <= 1 && ratio2 is >= 0 and <= 1;

    /// <summary>A point on the line counts as being on both sides.</summary>
    public static bool PointsSameSide(Vector2 p0, Vector2 p1, Vector2 start, Vector2 end) =>
        Vector2.Cross(end - start, p0 - start) * Vector2.Cross(end - start, p1 - start) >= 0;

    public static bool PointInTriangle(Vector2 point, Vector2 t0, Vector2 t1, Vector2 t2) =>
        PointsSameSide(point, t0, t1, t2) && PointsSameSide(point, t1, t0, t2) && PointsSameSide(point, t2, t0, t1);

    /// <summary>
    /// Whether the segment meets an edge of the rectangle. If it meets several, sets the crossing with the first of r0–r1, r1–r2,
    /// r2–r3 and r3–r0.
    /// </summary>
    public static bool RectangleLineSegmentIntersect(
        Vector2 p0, Vector2 p1, Vector2 r0, Vector2 r1, Vector2 r2, Vector2 r3, out Vector2 crossing) =>
        LineSegmentsIntersect(p0, p1, r0, r1, out crossing) || LineSegmentsIntersect(p0, p1, r1, r2, out crossing)
        || LineSegmentsIntersect(p0, p1, r2, r3, out crossing) || LineSegmentsIntersect(p0, p1, r3, r0, out crossing);

    /// <summary>A segment that passes through the triangle crosses two of its edges, so checking two is enough.</summary>
    public static bool TriangleLineSegmentIntersect(Vector2 p0, Vector2 p1, Vector2 t0, Vector2 t1, Vector2 t2) =>
        PointInTriangle(p0, t0, t1, t2) || PointInTriangle(p1, t0, t1, t2)
        || LineSegmentsIntersect(p0, p1, t0, t1, out _) || LineSegmentsIntersect(p0, p1, t0, t2, out _);

    /// <summary>Returns the number of intersections. The points are in order from start to end.</summary>
    public static int CircleLineSegmentIntersect(
        Vector2 center, float radius, Vector2 start, Vector2 end, out Vector2 point1, out Vector2 point2)
    {
        Vector2 way = end - start;
        Vector2 from = start - center;
        var distance = new QuadraticEquation(
            way.LengthSquared(), 2 * Vector2.Dot(from, way), from.LengthSquared() - radius * radius);
        int roots = distance.Calc(0, out float first, out float second);
        Vector2[] met = [.. new[] { first, second }.Take(roots).Where(t => t is >= 0 and <= 1).Select(t => start + way * t)];
        (point1, point2) = (met.ElementAtOrDefault(0), met.ElementAtOrDefault(1));
        return met.Length;
    }

    public static bool RayPlaneIntersect(
        Vector3 rayStart, Vector3 rayDirection, Vector3 planePoint, Vector3 planeNormal, out Vector3 crossing)
    {
        float approach = Vector3.Dot(rayDirection, planeNormal);
        float length = approach == 0 ? -1 : Vector3.Dot(planeNormal, planePoint - rayStart) / approach;
        crossing = length < 0 ? Vector3.Zero : rayStart + rayDirection * length;
        return length >= 0;
    }
}
