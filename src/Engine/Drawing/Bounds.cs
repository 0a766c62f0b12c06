using System.Runtime.CompilerServices;

namespace Longball.Engine;

/// <summary>An axis-aligned box.</summary>
public readonly record struct Bounds(Vector3 Min, Vector3 Max)
{
    public static Bounds Empty { get; } = new(new Vector3(float.MaxValue), new Vector3(float.MinValue));

    /// <summary>For things that are never culled.</summary>
    public static Bounds Everywhere { get; } = new(new Vector3(-1e6f), new Vector3(1e6f));

    public Vector3 Center => (Min + Max) / 2;

    public Vector3 Size => Max - Min;

    public bool IsEmpty => Min.X > Max.X;

    public Bounds Including(Vector3 point) => new(Vector3.MinNative(Min, point), Vector3.MaxNative(Max, point));

    public Bounds Including(Bounds other) => new(Vector3.MinNative(Min, other.Min), Vector3.MaxNative(Max, other.Max));

    public Bounds Grown(float margin) => new(Min - new Vector3(margin), Max + new Vector3(margin));

    public Bounds Transformed(in Matrix4x4 matrix)
    {
        if (IsEmpty)
        {
            return this;
        }

        Vector3 half = Size / 2;
        Vector3 center = Vector3.Transform(Center, matrix);
        Vector3 reach =
            (Vector4.Abs(matrix.X * half.X) + Vector4.Abs(matrix.Y * half.Y) + Vector4.Abs(matrix.Z * half.Z)).AsVector3();
        return new Bounds(center - reach, center + reach);
    }
}

/// <summary>The six planes around what a camera sees, facing inwards: left, right, bottom, top, near, far.</summary>
[InlineArray(6)]
public struct Frustum
{
    private Plane _first;

    /// <summary>For a world-to-clip matrix whose depth runs from -w to w.</summary>
    public static Frustum Of(in Matrix4x4 worldToClip)
    {
        Matrix4x4 rows = Matrix4x4.Transpose(worldToClip);
        Frustum frustum = default;
        for (int axis = 0; axis < 3; axis++)
        {
            frustum[axis * 2] = Plane.Normalize(new Plane(rows.W + rows[axis]));
            frustum[(axis * 2) + 1] = Plane.Normalize(new Plane(rows.W - rows[axis]));
        }

        return frustum;
    }

    public readonly bool Meets(Bounds box)
    {
        if (box.IsEmpty)
        {
            return false;
        }

        foreach (Plane plane in this)
        {
            if (Plane.DotCoordinate(plane, box.Center) < -Vector3.Dot(Vector3.Abs(plane.Normal), box.Size / 2))
            {
                return false;
            }
        }

        return true;
    }
}
