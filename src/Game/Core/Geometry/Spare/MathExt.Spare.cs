namespace Longball.Game.Core;

/// <summary>Comparisons with a tolerance, and a root.</summary>
public static class FloatExt
{
    public static bool AreEqual(float v1, float v2, float epsilon) => MathF.Abs(v1 - v2) <= epsilon;

    public static bool AreGreaterThanOrEqual(float v1, float v2, float epsilon) => v1 > v2 || AreEqual(v1, v2, epsilon);

    public static bool AreLessThanOrEqual(float v1, float v2, float epsilon) => v1 < v2 || AreEqual(v1, v2, epsilon);

    /// <summary>An odd root keeps the sign.</summary>
    public static float SignedRoot(float val, int root) => float.RootN(val, root);
}

public static partial class Vector2Ext
{
    /// <summary>The projection of the first vector onto the second.</summary>
    public static Vector2 Project(this Vector2 v1, Vector2 v2) => v2 * (Vector2.Dot(v1, v2) / v2.LengthSquared());

    public static Vector2 Right(this Vector2 v) => new(v.Y, -v.X);

    public static Vector2 Left(this Vector2 v) => new(-v.Y, v.X);
}

public static partial class Vector3Ext
{
    public static bool IsZero(this Vector3 v) => AreEqual(v, Vector3.Zero, Maths.Epsilon);

    /// <summary>Maps u and v, each from 0 to 1, to the unit sphere. Uniform values give uniformly spread points.</summary>
    public static Vector3 PointOnSphere(float u, float v)
    {
        float height = 2 * v - 1;
        Vector2 around = VectorTools.GetXYVector2(MathF.Tau * u, MathF.Sqrt(1 - height * height));
        return new(around.X, height, around.Y);
    }
}
