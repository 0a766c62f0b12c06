namespace Longball.Engine;

public sealed partial class MeshBuilder
{
    public MeshBuilder Box(Vector3 center, Vector3 half) =>
        Box(center, Vector3.UnitX * half.X, Vector3.UnitY * half.Y, Vector3.UnitZ * half.Z);

    /// <summary>A box. The three vectors are half its edges.</summary>
    public MeshBuilder Box(Vector3 center, Vector3 x, Vector3 y, Vector3 z)
    {
        for (int side = -1; side <= 1; side += 2)
        {
            BoxFace(center, x * side, z, y);
            BoxFace(center, y * side, x, z);
            BoxFace(center, z * side, x, y);
        }

        return this;
    }

    public MeshBuilder Bar(Vector3 from, Vector3 to, float halfWidth)
    {
        (Vector3 x, Vector3 z) = Across(to - from);
        return Box((from + to) / 2, x * halfWidth, (to - from) / 2, z * halfWidth);
    }

    /// <summary>A disc as wide as its texture. The two radii point right and up when seen from its front.</summary>
    public MeshBuilder Disc(Vector3 center, Vector3 right, Vector3 up, int sides = 32)
    {
        Vector3 normal = Vector3.Normalize(Vector3.Cross(up, right));
        int middle = Add(center, normal, new Vector2(0.5f));
        for (int i = 0; i < sides; i++)
        {
            (float sin, float cos) = MathF.SinCos(MathF.Tau * i / sides);
            Add(center + (right * sin) + (up * cos), normal, new Vector2(1 + sin, 1 - cos) / 2);
            Join(middle, middle + 1 + i, middle + 1 + ((i + 1) % sides));
        }

        return this;
    }

    /// <summary>
    /// A smooth solid of revolution about <paramref name="axis"/>. The outline is pairs of radius and height, and faces outwards
    /// where the heights rise. u runs around the body, v from 1 at the first pair to 0 at the last.
    /// </summary>
    public MeshBuilder Lathe(Vector3 foot, Vector3 axis, int sides, params ReadOnlySpan<Vector2> outline)
    {
        axis = Vector3.Normalize(axis);
        (Vector3 x, Vector3 z) = Across(axis);
        for (int ring = 0; ring < outline.Length; ring++)
        {
            Vector2 slope = outline[Math.Min(ring + 1, outline.Length - 1)] - outline[Math.Max(ring - 1, 0)];
            for (int i = 0; i <= sides; i++)
            {
                (float sin, float cos) = MathF.SinCos(MathF.Tau * i / sides);
                Vector3 outward = (x * cos) + (z * sin);
                int corner = Add(
                    foot + (outward * outline[ring].X) + (axis * outline[ring].Y),
                    Vector3.Normalize((outward * slope.Y) - (axis * slope.X)),
                    new Vector2((float)i / sides, 1 - (ring / (outline.Length - 1f))));
                if (ring > 0 && i > 0)
                {
                    Join(corner - sides - 2, corner - 1, corner, corner - sides - 1);
                }
            }
        }

        return this;
    }

    public MeshBuilder Sphere(Vector3 center, float radius, int sides = 16)
    {
        Span<Vector2> outline = stackalloc Vector2[(sides / 2) + 1];
        for (int i = 0; i < outline.Length; i++)
        {
            (float sin, float cos) = MathF.SinCos(MathF.PI * i / (outline.Length - 1));
            outline[i] = new Vector2(sin, -cos) * radius;
        }

        return Lathe(center, Vector3.UnitY, sides, outline);
    }

    /// <summary>A closed cylinder with sharp rims.</summary>
    public MeshBuilder Cylinder(Vector3 from, Vector3 to, float radius, int sides = 16)
    {
        float height = Vector3.Distance(from, to);
        Lathe(from, to - from, sides, Vector2.Zero, new Vector2(radius, 0));
        Lathe(from, to - from, sides, new Vector2(radius, 0), new Vector2(radius, height));
        return Lathe(from, to - from, sides, new Vector2(radius, height), new Vector2(0, height));
    }

    /// <summary>Returns the x and z axes of a coordinate system whose y axis is <paramref name="axis"/>.</summary>
    private static (Vector3 X, Vector3 Z) Across(Vector3 axis)
    {
        axis = Vector3.Normalize(axis);
        Vector3 x = Vector3.Normalize(Vector3.Cross(axis, MathF.Abs(axis.Z) < 0.9f ? Vector3.UnitZ : Vector3.UnitY));
        return (x, Vector3.Cross(x, axis));
    }

    private void BoxFace(Vector3 center, Vector3 outward, Vector3 right, Vector3 up)
    {
        Vector3 middle = center + outward;
        Quad(outward, middle - right - up, middle + right - up, middle + right + up, middle - right + up);
    }
}
