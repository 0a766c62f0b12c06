namespace Longball.Game.Ball;

/// <summary>Where a ray met a tagged collider. The normal faces the side the ray came from.</summary>
public readonly record struct FieldHit(MeshType Mesh, Vector3 Point, Vector3 Normal)
{
    public MESH_TYPE Type => Mesh.m_MeshType;
}

/// <summary>The obstacles in a ball's way. Tests supply their own.</summary>
public abstract class BallField
{
    /// <summary>The usual height of level rays that look for the fence.</summary>
    public const float AnkleHeight = 0.1f;

    public const int FenceLayer = 1 << (int)SCENE_LAYER.eSL_FENCE;
    public const int SolidLayers = FenceLayer | 1 << (int)SCENE_LAYER.eSL_3D;
    public const int ParkLayers = SolidLayers | 1 << (int)SCENE_LAYER.eSL_HOMERUN_WALL;
    public const int TargetLayer = 1 << (int)SCENE_LAYER.eSL_DERBY_OBJECT;

    /// <summary>The colliders of the running scene.</summary>
    public static BallField Scene { get; } = new SceneField();

    /// <summary>The nearest collider on these layers, or null when there is none or the nearest carries no tag.</summary>
    public abstract FieldHit? Cast(Vector3 from, Vector3 to, int layers);

    /// <summary>Casts a level ray just above the ground, against the fence layer.</summary>
    public FieldHit? CastAtFence(Vector3 from, Vector3 to, float height = AnkleHeight) =>
        CastLevel(from, to, height, FenceLayer);

    public FieldHit? CastLevel(Vector3 from, Vector3 to, float height, int layers) =>
        Cast(new(from.X, height, from.Z), new(to.X, height, to.Z), layers);

    private sealed class SceneField : BallField
    {
        public override FieldHit? Cast(Vector3 from, Vector3 to, int layers) =>
            Physics.Raycast(from, Maths.Normalized(to - from), out var hit, Vector3.Distance(from, to), layers)
            && hit.Object.Get<MeshType>() is { } mesh
                ? new FieldHit(mesh, hit.Point, hit.Normal)
                : null;
    }
}
