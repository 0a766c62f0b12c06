namespace Longball.Engine;

/// <summary>A shape that rays can hit, given in its object's own space.</summary>
public abstract class Collider : Component
{
    internal bool Raycast(Vector3 origin, Vector3 direction, float maxDistance, out RayHit hit)
    {
        hit = default;
        float distance = maxDistance;
        if (!Matrix4x4.Invert(Transform.LocalToWorld, out Matrix4x4 toLocal))
        {
            return false;
        }

        Vector3 heading = Vector3.TransformNormal(direction, toLocal);
        if (!Intersect(Vector3.Transform(origin, toLocal), heading, ref distance, out Vector3 normal))
        {
            return false;
        }

        normal = Vector3.Normalize(Vector3.TransformNormal(normal, Matrix4x4.Transpose(toLocal)));
        hit = new(origin + direction * distance, Vector3.Dot(normal, direction) > 0 ? -normal : normal, distance, Owner);
        return true;
    }

    /// <summary>Shortens <paramref name="distance"/> to the nearest hit. Its unit is the length of the direction.</summary>
    protected abstract bool Intersect(Vector3 origin, Vector3 direction, ref float distance, out Vector3 normal);

    protected override void Shown() => Physics.Colliders.Add(this);

    protected override void Hidden() => Physics.Colliders.Remove(this);

    /// <summary>
    /// Whether the ray touches the box within <paramref name="distance"/>. The ray enters the box at <paramref name="entry"/>,
    /// which is negative if the ray starts inside.
    /// </summary>
    protected static bool CrossesBox(
        Vector3 origin, Vector3 direction, float distance, Vector3 min, Vector3 max, out float entry, out int axis)
    {
        entry = float.NegativeInfinity;
        axis = 0;
        for (int i = 0; i < 3; i++)
        {
            if (direction[i] == 0)
            {
                if (origin[i] < min[i] || origin[i] > max[i])
                {
                    return false;
                }

                continue;
            }

            float a = (min[i] - origin[i]) / direction[i];
            float b = (max[i] - origin[i]) / direction[i];
            distance = MathF.Min(distance, MathF.Max(a, b));
            if (MathF.Min(a, b) > entry)
            {
                entry = MathF.Min(a, b);
                axis = i;
            }
        }

        return distance >= MathF.Max(entry, 0);
    }
}

/// <summary>A solid box. A ray that starts inside it does not hit it.</summary>
public sealed class BoxCollider : Collider
{
    public Vector3 Center;
    public Vector3 Size = Vector3.One;

    protected override bool Intersect(Vector3 origin, Vector3 direction, ref float distance, out Vector3 normal)
    {
        normal = default;
        if (!CrossesBox(origin, direction, distance, Center - Size / 2, Center + Size / 2, out float entry, out int axis)
            || entry < 0)
        {
            return false;
        }

        distance = entry;
        normal[axis] = 1;
        return true;
    }
}

/// <summary>Triangles that can be hit from either side.</summary>
public sealed class MeshCollider : Collider
{
    /// <summary>Lets neighbouring triangles overlap a little, so that no ray slips through the seam.</summary>
    private const float Seam = 1e-5f;

    private Vector3 _min;
    private Vector3 _max;

    /// <summary>The corners, three for each triangle.</summary>
    public Vector3[] Triangles
    {
        get;
        set
        {
            field = value;
            _min = value.Aggregate(new Vector3(float.MaxValue), Vector3.Min) - new Vector3(0.01f);
            _max = value.Aggregate(new Vector3(float.MinValue), Vector3.Max) + new Vector3(0.01f);
        }
    } = [];

    protected override bool Intersect(Vector3 origin, Vector3 direction, ref float distance, out Vector3 normal)
    {
        normal = default;
        if (!CrossesBox(origin, direction, distance, _min, _max, out _, out _))
        {
            return false;
        }

        Vector3[] corners = Triangles;
        for (int i = 0; i + 2 < corners.Length; i += 3)
        {
            Vector3 edge1 = corners[i + 1] - corners[i];
            Vector3 edge2 = corners[i + 2] - corners[i];
            Vector3 across = Vector3.Cross(direction, edge2);
            float determinant = Vector3.Dot(edge1, across);
            if (MathF.Abs(determinant) < 1e-12f)
            {
                continue;
            }

            Vector3 offset = origin - corners[i];
            Vector3 along = Vector3.Cross(offset, edge1);
            float u = Vector3.Dot(offset, across) / determinant;
            float v = Vector3.Dot(direction, along) / determinant;
            float t = Vector3.Dot(edge2, along) / determinant;
            if (u >= -Seam && v >= -Seam && u + v <= 1 + Seam && t >= 0 && t <= distance)
            {
                distance = t;
                normal = Vector3.Cross(edge1, edge2);
            }
        }

        return normal != default;
    }
}
