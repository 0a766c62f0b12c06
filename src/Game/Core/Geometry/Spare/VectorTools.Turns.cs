namespace Longball.Game.Core;

// Turns towards a direction, and blends between two transforms.
public static partial class VectorTools
{
    /// <summary>Turns about the vertical axis towards a direction, the short way and by at most the given degrees.</summary>
    public static Vector3 TurnToward_XZ(Vector3 v, Vector3 direction, float degrees) =>
        Turn(v.ToVector2XZ(), direction.ToVector2XZ(), degrees, clockwise: null).ToVector3XZ() with { Y = v.Y };

    /// <summary>Turns only clockwise or only anticlockwise, as seen from above, even if that is the longer way.</summary>
    public static Vector3 TurnToward_XZ(Vector3 v, Vector3 direction, float degrees, bool clockwise) =>
        Turn(v.ToVector2XZ(), direction.ToVector2XZ(), degrees, clockwise).ToVector3XZ() with { Y = v.Y };

    public static Vector3 TurnToward_XZ(Vector3 v, Vector2 direction, float degrees, bool clockwise) =>
        TurnToward_XZ(v, direction.ToVector3XZ(), degrees, clockwise);

    /// <summary>Turns about the z axis. Clockwise is as seen when looking along it.</summary>
    public static Vector3 TurnToward_XY(Vector3 v, Vector3 direction, float degrees) =>
        new(Turn(v.AsVector2(), direction.AsVector2(), degrees, clockwise: null), v.Z);

    public static Vector3 TurnToward_XY(Vector3 v, Vector3 direction, float degrees, bool clockwise) =>
        TurnToward_XY(v, direction.AsVector2(), degrees, clockwise);

    public static Vector3 TurnToward_XY(Vector3 v, Vector2 direction, float degrees, bool clockwise) =>
        new(Turn(v.AsVector2(), direction, degrees, clockwise), v.Z);

    /// <summary>
    /// Turns a vector about an axis by the angle between the vector and the direction, but by at most the given degrees. Always
    /// turns in the positive sense. Ignores the direction's component along the axis.
    /// </summary>
    public static Vector3 TurnToward(Vector3 v, Vector3 direction, Vector3 rotationAxis, float degrees)
    {
        Vector3 across = (direction - rotationAxis * Vector3.Dot(direction, rotationAxis)).Normalized();
        return Maths.AngleAxis(MathF.Min(degrees, Maths.Angle(v, across)), rotationAxis).Rotate(v);
    }

    public static float GetAngleBetween(float angle1, float angle2) => MathF.Abs(Maths.DeltaAngle(angle1, angle2));

    public static Vector3 LerpEulerAngles(Vector3 start, Vector3 end, float percent)
    {
        float Blend(float from, float to) => Utilities.MoveToTargetAngle(from, to, GetAngleBetween(from, to) * percent);
        return new(Blend(start.X, end.X), Blend(start.Y, end.Y), Blend(start.Z, end.Z));
    }

    /// <summary>Places and turns an object between two others, without changing its scale.</summary>
    public static void LerpTransform(Transform moved, Transform start, Transform end, float percent)
    {
        float share = Maths.Clamp01(percent);
        moved.Position = Vector3.Lerp(start.Position, end.Position, share);
        moved.Rotation = Quaternion.Slerp(start.Rotation, end.Rotation, share);
    }

    public static void ApplyTransform(Transform target, Transform toApply)
    {
        target.Position = toApply.Position;
        target.Rotation = toApply.Rotation;
        target.LocalScale = toApply.LocalScale;
    }

    private static Vector2 Turn(Vector2 v, Vector2 direction, float degrees, bool? clockwise)
    {
        if (direction.Normalized() == Vector2.Zero)
        {
            return v;
        }

        float way = Maths.DeltaAngle(GetAbsoluteAngle(v), GetAbsoluteAngle(direction));
        way = clockwise switch
        {
            true when way > 0 => way - 360,
            false when way < 0 => way + 360,
            _ => way,
        };
        return Rotate(v, Math.Clamp(way, -degrees, degrees));
    }
}
