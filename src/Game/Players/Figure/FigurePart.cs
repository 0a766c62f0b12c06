using System.Collections.Immutable;

namespace Longball.Game.Players;

/// <summary>The paints in assets/Shaders/Figure. Each paint's file says how the paint uses a part's colours and style.</summary>
public enum FigurePaint
{
    Plain,
    Face,
    Jersey,
    Pants,
    Shoe,
    Cap,
    Goggles,
    Bat,
    Decal,
}

/// <summary>The model of one thing a figure wears: a built mesh and how it is painted.</summary>
public sealed class FigurePart : Component
{
    /// <summary>The mesh section that is painted in the part's colours. Every other section shows a picture.</summary>
    public const string PaintedSection = "Paint";

    private const float OutlinePixels = 1.5f;

    /// <summary>Metres by which the face's outline is moved back, so that no broken line appears around the nose.</summary>
    private const float NoseHeight = 0.035f;

    /// <summary>A mesh name from assets/Player/Figure/meshes.csv.</summary>
    public string Mesh { get; set; } = "";

    public FigurePaint Paint { get; set; }

    public Color Color { get; set; } = Color.White;

    public Color Trim { get; set; }

    public Color Accent { get; set; }

    public Color Detail { get; set; }

    public Vector4 Style { get; set; }

    /// <summary>The texture that all sections with a picture show at first. If null, the sections are transparent.</summary>
    public Texture? Picture { get; set; }

    /// <summary>One material of each kind that figures use, to prepare them before the first figure is shown.</summary>
    public static IEnumerable<Material> Samples =>
        Enum.GetValues<FigurePaint>().Select(paint => new FigurePart { Paint = paint }.MaterialOf(PaintedSection))
            .Append(new FigurePart().MaterialOf("Picture"));

    private ImmutableArray<Vector4> PaintValues => [Trim.Rgba, Accent.Rgba, Detail.Rgba, Style];

    private static Texture Nothing => field ??= new Texture(1, 1);

    public static string MeshPath(string name, MeshDetail detail) => $"Player/Meshes/{detail}/{name}";

    /// <summary>Attaches the part to a rig. The bone table names the bones that its mesh needs.</summary>
    public bool BindTo(ObjectFinder rig)
    {
        if (!KOV.TBL.Get<SI2BoneTBL>().FindFromTBL(Mesh, out MeshBoneData? row) || Read(MeshDetail.Rough) is not { } file)
        {
            Log.Error($" 메시를 로딩하면서 문제가 발생하였습니다.. 메시네임 = {Mesh}");
            return false;
        }

        Owner.Name = Mesh;
        Owner.Add(new SkinnedMeshRenderer
        {
            Batch = rig.Owner.Get<SkinBatch>() ?? rig.Owner.Add<SkinBatch>(),
            Mesh = file.Mesh,
            ReadDetail = detail => Read(detail)?.Mesh,
            Bones = Array.ConvertAll(row.m_BoneList, name => FindBone(rig, name)),
            SharedMaterials = Array.ConvertAll(file.Sections, MaterialOf),
            CastsShadow = file.Sections[0] == PaintedSection,
        });
        return true;
    }

    /// <summary>Applies changes of colours and style that were made after the part was bound.</summary>
    public void Repaint()
    {
        foreach (Material material in Owner.Get<SkinnedMeshRenderer>()!.Materials)
        {
            if (material.Name == PaintedSection)
            {
                material.Color = Color;
                material.Values = PaintValues;
            }
        }
    }

    private static Transform? FindBone(ObjectFinder rig, string name)
    {
        SceneObject? bone = rig.FindObject(name);
        if (bone is null)
        {
            Log.Error($"Can not Find BoneDta!! Name = {name}");
        }

        return bone?.Transform;
    }

    private MeshFile? Read(MeshDetail detail) => MeshFile.Load(MeshPath(Mesh, detail));

    private Material MaterialOf(string section) => section == PaintedSection
        ? new Material("Shaders/Figure/Paint")
        {
            Name = section,
            Color = Color,
            Outline = OutlinePixels,
            OutlineRecess = Paint == FigurePaint.Face ? NoseHeight : 0,
            Variant = (int)Paint,
            Values = PaintValues,
        }
        : new Material("Shaders/Figure/Decal") { Name = section, MainTexture = Picture ?? Nothing, Blending = Blending.Alpha };
}
