namespace Longball.Game.Core;

public static partial class Vector2Ext
{
    /// <summary>The point on the ground with this x and z.</summary>
    public static Vector3 ToVector3XZ(this Vector2 v) => new(v.X, 0, v.Y);
}

public static partial class Vector3Ext
{
    /// <summary>The x and z of a point, without its height.</summary>
    public static Vector2 ToVector2XZ(this Vector3 v) => new(v.X, v.Z);

    public static bool AreEqual(Vector3 v1, Vector3 v2, float epsilon) =>
        Vector3.LessThanOrEqualAll(Vector3.Abs(v1 - v2), new Vector3(epsilon));
}
