namespace Longball.Engine;

/// <summary>
/// Draws a mesh that bones and blend shapes deform. Skinning runs on the processor, and only when bones or shapes have changed,
/// so that outline and colour share the work, and no graphics card limits the number of bones.
/// </summary>
public sealed class SkinnedMeshRenderer : MeshRenderer
{
    private readonly Dictionary<int, float> _shapeWeights = [];
    private readonly Mesh?[] _details = new Mesh?[(int)MeshDetail.Rough + 1];
    private readonly Skin?[] _skins = new Skin?[(int)MeshDetail.Rough + 1];
    private Mesh? _posed;

    public SkinnedMeshRenderer()
    {
        CastsShadow = true;
    }

    /// <summary>One bone for each of the mesh's bind poses. The vertices of a null bone stay in their rest position.</summary>
    public Transform?[] Bones { get; set; } = [];

    /// <summary>Draws the mesh, which must have sections, together with the other parts of its figure.</summary>
    public SkinBatch? Batch { get; init; }

    /// <summary>
    /// Loads the mesh for a level of detail when it is first needed; the batch chooses the level. All levels have the same bones,
    /// shapes and sections. <see cref="MeshRenderer.Mesh"/> is the mesh of one of these levels.
    /// </summary>
    public Func<MeshDetail, Mesh?>? ReadDetail { get; init; }

    public int BlendShapeCount => Mesh?.BlendShapes.Count ?? 0;

    protected override Mesh? Drawn => _posed;

    public float GetBlendShapeWeight(int index) => _shapeWeights.GetValueOrDefault(index);

    /// <summary>A weight of 100 is the full shape. An index that the mesh does not have deforms nothing.</summary>
    public void SetBlendShapeWeight(int index, float weight)
    {
        if (GetBlendShapeWeight(index) != weight)
        {
            _shapeWeights[index] = weight;
            Array.ForEach(_skins, static skin => skin?.ForgetShapes());
        }
    }

    public override void Prepare(View view) => _posed = Pose(Batch?.ChooseDetail(view) ?? MeshDetail.Fine);

    /// <summary>Returns the mesh as bones and shapes deform it now, in the renderer's own space.</summary>
    public Mesh? Pose(MeshDetail detail = MeshDetail.Fine)
    {
        if (MeshAt(detail) is not { } mesh)
        {
            return null;
        }

        ref Skin? skin = ref _skins[(int)detail];
        if (skin?.Source != mesh)
        {
            skin?.Posed.Release();
            skin = new Skin(mesh);
        }

        skin.Pose(Transform, Bones, _shapeWeights);
        return skin.Posed;
    }

    public override void Draw(View view)
    {
        if (Batch is null)
        {
            base.Draw(view);
        }
        else
        {
            Batch.Draw(view);
        }
    }

    internal Mesh? MeshAt(MeshDetail detail) => ReadDetail is null ? Mesh : _details[(int)detail] ??= ReadDetail(detail);

    internal override void Enlist() => Batch?.Enlist(this);

    internal override void WarmUp(View view)
    {
        if (Batch is null)
        {
            base.WarmUp(view);
        }
        else if (Mesh is not null)
        {
            Batch.WarmUp(view, this);
        }
    }
}
