namespace Longball.Game.Core;

/// <summary>
/// Geometry, mostly in a plane; on the ground a point is (x, z). Angles run anticlockwise from the plane's first axis, in degrees
/// unless named radians.
/// </summary>
public static partial class VectorTools
{
    public static float ClampAngle_0_360(float angle) => Maths.Repeat(angle, 360);

    public static float GetAbsoluteAngle(Vector2 v) => ClampAngle_0_360(MathF.Atan2(v.Y, v.X) * Maths.RadToDeg);

    public static Vector2 Rotate(Vector2 v, float angle) =>
        Vector2.Transform(v, Matrix3x2.CreateRotation(angle * Maths.DegToRad));
}
