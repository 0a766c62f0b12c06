namespace Longball.Engine;

/// <summary>
/// Draws a mesh bent by bones and changed by blend shapes. Skinning runs on the processor, once a picture and only
/// when the pose has changed, so that shadow, outline and colour share the work and the number of bones is free.
/// </summary>
public sealed class SkinnedMeshRenderer : MeshRenderer
{
    private readonly Dictionary<int, float> _shapeWeights = [];
    private Mesh? _source;
    private Mesh? _posed;
    private Vertex[] _shaped = [];
    private SkinBone[] _palette = [];
    private int[] _usedBones = [];
    private bool _shapesChanged;

    public SkinnedMeshRenderer()
    {
        CastsShadow = true;
    }

    /// <summary>One for each of the mesh's bind poses. Vertices on an empty entry stay where they rest.</summary>
    public Transform?[] Bones { get; set; } = [];

    /// <summary>Draws it together with the other parts of its figure. Its mesh must have sections.</summary>
    public SkinBatch? Batch { get; init; }

    public int BlendShapeCount => Mesh?.BlendShapes.Count ?? 0;

    internal Mesh? Posed => _posed;

    protected override Mesh? Drawn => _posed;

    public float GetBlendShapeWeight(int index) => _shapeWeights.GetValueOrDefault(index);

    /// <summary>100 is the full shape. An index that the mesh does not have changes nothing.</summary>
    public void SetBlendShapeWeight(int index, float weight)
    {
        _shapesChanged |= GetBlendShapeWeight(index) != weight;
        _shapeWeights[index] = weight;
    }

    public override void Prepare(View view) => Pose();

    /// <summary>The mesh as bones and shapes have it now, in the renderer's own space.</summary>
    public Mesh? Pose()
    {
        if (Mesh != _source)
        {
            Adopt(Mesh);
        }

        if (_source == null || _posed == null)
        {
            return null;
        }

        bool changed = ReadBones(_source) | _shapesChanged;
        if (_shapesChanged)
        {
            ApplyShapes(_source);
        }

        if (changed)
        {
            _shaped.CopyTo(_posed.Vertices, 0);
            SkinBone.Skin(_posed.Vertices, _source.Weights, _palette);
            _posed.Apply(indicesToo: false);
        }

        return _posed;
    }

    public override void Draw(View view)
    {
        if (Batch is null)
        {
            base.Draw(view);
        }
        else
        {
            Batch.Draw(view, Batch.Transform.LocalToWorld);
        }
    }

    internal override void Enlist() => Batch?.Enlist(this);

    internal override void WarmUp(View view)
    {
        if (Batch is null)
        {
            base.WarmUp(view);
        }
        else if (Pose() is not null)
        {
            Enlist();
            Batch.Draw(view, Matrix4x4.CreateScale(0));
        }
    }

    private void Adopt(Mesh? mesh)
    {
        _source = mesh;
        _posed?.Release();
        _posed = mesh == null ? null : new Mesh(new Vertex[mesh.Vertices.Length], mesh.Indices) { Sections = mesh.Sections };
        _palette = new SkinBone[mesh?.BindPoses.Length ?? 0];
        _usedBones = mesh?.UsedBones ?? [];
        _shapesChanged = true;
    }

    private bool ReadBones(Mesh mesh)
    {
        Matrix4x4.Invert(Transform.LocalToWorld, out Matrix4x4 worldToLocal);
        bool changed = false;
        foreach (int i in _usedBones)
        {
            Matrix4x4 matrix = i < Bones.Length && Bones[i] is { } bone
                ? mesh.BindPoses[i] * bone.LocalToWorld * worldToLocal
                : Matrix4x4.Identity;
            if (matrix != _palette[i].Matrix)
            {
                _palette[i] = new SkinBone(matrix);
                changed = true;
            }
        }

        return changed;
    }

    private void ApplyShapes(Mesh mesh)
    {
        _shapesChanged = false;
        _shaped = mesh.Vertices;
        foreach ((int index, float weight) in _shapeWeights)
        {
            if (weight != 0 && index >= 0 && index < mesh.BlendShapes.Count)
            {
                _shaped = _shaped == mesh.Vertices ? [.. _shaped] : _shaped;
                mesh.BlendShapes[index].AddTo(_shaped, weight / 100);
            }
        }
    }
}
