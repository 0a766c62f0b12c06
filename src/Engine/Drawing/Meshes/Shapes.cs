namespace Longball.Engine;

/// <summary>Shared meshes one metre across, centred on the origin. Templates name them: <c>Mesh="Sphere"</c>.</summary>
public static class Shapes
{
    private static readonly Vector3 s_right = Vector3.UnitX / 2;
    private static readonly Vector3 s_up = Vector3.UnitY / 2;
    private static readonly Vector3 s_forward = Vector3.UnitZ / 2;

    /// <summary>Upright, facing -z.</summary>
    public static Mesh Quad { get; } = Make(builder => builder.Card(Vector3.Zero, s_right, s_up));

    /// <summary>A horizontal square, facing up.</summary>
    public static Mesh Plane { get; } = Make(builder => builder.Card(Vector3.Zero, s_right, s_forward));

    /// <summary>Upright, facing -z.</summary>
    public static Mesh Disc { get; } = Make(builder => builder.Disc(Vector3.Zero, s_right, s_up));

    public static Mesh Cube { get; } = Make(builder => builder.Box(Vector3.Zero, new Vector3(0.5f)));

    public static Mesh Sphere { get; } = Make(builder => builder.Sphere(Vector3.Zero, 0.5f, 24));

    /// <summary>Its axis is y.</summary>
    public static Mesh Cylinder { get; } = Make(builder => builder.Cylinder(-s_up, s_up, 0.5f, 24));

    internal static Mesh Named(string name) => name switch
    {
        nameof(Quad) => Quad,
        nameof(Plane) => Plane,
        nameof(Disc) => Disc,
        nameof(Cube) => Cube,
        nameof(Sphere) => Sphere,
        nameof(Cylinder) => Cylinder,
        _ => throw new FormatException($"there is no shape \"{name}\""),
    };

    private static Mesh Make(Action<MeshBuilder> add)
    {
        var builder = new MeshBuilder();
        add(builder);
        return builder.Build();
    }
}
