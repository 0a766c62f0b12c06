namespace Longball.Game.Players;

/// <summary>The model of one thing a figure wears: a built mesh and how it is painted. Makes its own skinned renderer.</summary>
public sealed class FigurePart : Component
{
    /// <summary>The section of a mesh that its shader paints; every other section shows a picture.</summary>
    public const string PaintedSection = "Paint";

    private const float OutlinePixels = 1.5f;

    /// <summary>A name of assets/Player/Figure/meshes.csv.</summary>
    public string Mesh { get; set; } = "";

    /// <summary>A shader of assets/Shaders/Figure; each says what it makes of the colours and the style.</summary>
    public string Paint { get; set; } = "Plain";

    public Color Color { get; set; } = Color.White;

    public Color Trim { get; set; }

    public Color Accent { get; set; }

    public Color Detail { get; set; }

    public Vector4 Style { get; set; }

    /// <summary>What the picture sections show until they are given something else; without one they are clear.</summary>
    public Texture? Picture { get; set; }

    private static Texture Nothing => field ??= new Texture(1, 1);

    public static string MeshPath(string name, bool far) => far ? $"Player/Meshes/Far/{name}" : $"Player/Meshes/{name}";

    protected override void Created()
    {
        if (MeshFile.Load(MeshPath(Mesh, far: false)) is { } file)
        {
            Owner.Add(new SkinnedMeshRenderer
            {
                Mesh = file.Mesh,
                Bones = new Transform[file.Bones.Length],
                SharedMaterials = Array.ConvertAll(file.Sections, MaterialOf),
                CastsShadow = file.Sections[0] == PaintedSection,
            });
        }
    }

    private Material MaterialOf(string section) => section == PaintedSection
        ? new Material($"Shaders/Figure/{Paint}") { Name = section, Color = Color, Outline = OutlinePixels }
            .Set("uTrim", Trim).Set("uAccent", Accent).Set("uDetail", Detail).Set("uStyle", Style)
        : new Material("Shaders/Figure/Decal") { Name = section, MainTexture = Picture ?? Nothing, Blending = Blending.Alpha };
}
