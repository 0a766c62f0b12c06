namespace Longball.Engine;

/// <summary>Draws unlit, transparent shapes, which it builds anew in world space for every picture.</summary>
public abstract class ShapeRenderer : Renderer
{
    private static readonly MeshBuilder s_builder = new();

    private readonly Mesh _mesh = new([], []);

    /// <summary>This renderer's own material; setting one takes a copy.</summary>
    public Material Material
    {
        get;
        set => field = value.Copy();
    } = Material.Sprite(null);

    public Texture? Texture
    {
        get => Material.MainTexture;
        set => Material.MainTexture = value;
    }

    public Blending Blending
    {
        get => Material.Blending;
        set => Material.Blending = value;
    }

    /// <summary>Draws the shape over everything else, even things in front of it.</summary>
    public bool OnTop
    {
        get => !Material.DepthTest;
        set => Material.DepthTest = !value;
    }

    /// <summary>Added to the drawing order: higher numbers are drawn later.</summary>
    public int Layering { get; set; }

    public override Bounds Bounds => _mesh.Bounds;

    public override int Order => (OnTop ? DrawOrder.Overlay : Material.Order) + Layering;

    public override void Prepare(View view)
    {
        s_builder.Clear();
        Build(s_builder.With(Color.White), view);
        s_builder.Fill(_mesh);
    }

    public override void Draw(View view)
    {
        Material.TwoSided = true;
        view.Draw(_mesh, Material, Matrix4x4.Identity);
    }

    internal override void WarmUp(View view)
    {
        _mesh.Bind();
        view.WarmUp(Material);
    }

    /// <summary>
    /// Adds one point of a band that faces the camera. <paramref name="along"/> is the point's u in the texture. At 0 a new band
    /// begins; otherwise the point is joined to the previous one. v runs across the band.
    /// </summary>
    protected static void AddBandPoint(MeshBuilder builder, View view, Vector3 point, Vector3 heading, float width, float along)
    {
        Vector3 side = Maths.Normalized(Vector3.Cross(Maths.Normalized(heading), point - view.Position)) * width / 2;
        int left = builder.Add(point - side, default, new Vector2(along, 0));
        int right = builder.Add(point + side, default, new Vector2(along, 1));
        if (along > 0)
        {
            builder.Join(left - 2, right - 2, right, left);
        }
    }

    /// <summary>Allocates the mesh's arrays in advance, with room for this many quads.</summary>
    protected void Reserve(int quads) => _mesh.Reserve(quads * 4, quads * 6);

    protected abstract void Build(MeshBuilder builder, View view);
}
