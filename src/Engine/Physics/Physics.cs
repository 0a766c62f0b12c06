namespace Longball.Engine;

/// <summary>Where a ray met a collider. The normal faces the side the ray came from.</summary>
public readonly record struct RayHit(Vector3 Point, Vector3 Normal, float Distance, SceneObject Object);

/// <summary>Casts rays against all active colliders. There are no forces or collisions.</summary>
public static class Physics
{
    public const int AllLayers = -1;

    internal static List<Collider> Colliders { get; } = [];

    /// <summary>Finds the nearest hit on the layers of <paramref name="layerMask"/>.</summary>
    public static bool Raycast(Vector3 origin, Vector3 direction, out RayHit hit, float maxDistance, int layerMask = AllLayers)
    {
        hit = default;
        direction = direction.Normalized();
        if (direction == Vector3.Zero)
        {
            return false;
        }

        foreach (Collider collider in Colliders)
        {
            if ((layerMask & 1 << collider.Owner.Layer) != 0
                && collider.Raycast(origin, direction, maxDistance, out RayHit nearer))
            {
                hit = nearer;
                maxDistance = nearer.Distance;
            }
        }

        return hit.Object is not null;
    }
}
