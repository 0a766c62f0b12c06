namespace Longball.Game.Core;

/// <summary>A cubic Bézier curve over 0 to 1. Parameters outside that range are clamped.</summary>
public readonly record struct B4Spline(Vector3 P0, Vector3 P1, Vector3 P2, Vector3 P3)
{
    /// <summary>
    /// A running player's path, bowed to one side. Its two control points divide the way into thirds, and are moved aside by
    /// fRate1 and fRate2 metres. The path stops fAdjustDist metres before the end point, on the player's line of arrival.
    /// </summary>
    public static B4Spline Bowed(
        Vector3 start, Vector3 end, float fRate1, float fRate2, bool bLeft, float fAdjustDist = 0)
    {
        int side = bLeft ? -1 : 1;
        float arrival = MathF.Atan2(fRate2, Vector3.Distance(start, end) / 3) * Maths.RadToDeg;
        Vector3 stop = BBMath.CalcInversePosition(end, start, -side * arrival, fAdjustDist);
        float third = Vector3.Distance(start, stop) / 3;
        return new(start, Aside(third, fRate1), Aside(2 * third, fRate2), stop);

        Vector3 Aside(float along, float rate) =>
            BBMath.CalcInversePosition(BBMath.CalcTVectorAdjustDistance(start, end, along), stop, side * 90, rate);
    }

    /// <summary>A path whose height starts halfway between the two points, overshoots the end and then settles.</summary>
    public static B4Spline Lifted(Vector3 start, Vector3 end)
    {
        return new(At(0, 0.5f), At(1, 1.3f), At(2, 1.1f), end);

        Vector3 At(int thirds, float height) =>
            Vector3.Lerp(start, end, thirds / 3f) with { Y = float.Lerp(start.Y, end.Y, height) };
    }

    /// <summary>Converts a quadratic curve, which has one control point between its ends.</summary>
    public static B4Spline Quadratic(Vector3 start, Vector3 middle, Vector3 end) =>
        new(start, Vector3.Lerp(start, middle, 2 / 3f), Vector3.Lerp(end, middle, 2 / 3f), end);

    /// <summary>The length, accurate to a few centimetres on a run of a hundred metres.</summary>
    public float GetLength()
    {
        const int chords = 16;
        float length = 0;
        for (int i = 1; i <= chords; i++)
        {
            length += Vector3.Distance(GetPoint((i - 1f) / chords), GetPoint((float)i / chords));
        }

        return length;
    }

    public Vector3 GetPoint(float t) => Maths.Bezier(P0, P1, P2, P3, Maths.Clamp01(t));

    public Vector3 GetVelocity(float t)
    {
        t = Maths.Clamp01(t);
        return 3 * Vector3.Lerp(Vector3.Lerp(P1 - P0, P2 - P1, t), Vector3.Lerp(P2 - P1, P3 - P2, t), t);
    }

    public Vector3 GetDirection(float t) => GetVelocity(t).Normalized();
}
