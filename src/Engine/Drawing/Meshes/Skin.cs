namespace Longball.Engine;

/// <summary>A copy of a skinned mesh, deformed by bones and blend shapes.</summary>
internal sealed class Skin(Mesh source)
{
    private readonly SkinBone[] _palette = new SkinBone[source.BindPoses.Length];
    private Vertex[]? _shaped;

    public Mesh Source => source;

    public Mesh Posed { get; } = new(new Vertex[source.Vertices.Length], source.Indices) { Sections = source.Sections };

    public void ForgetShapes() => _shaped = null;

    public void Pose(Transform space, Transform?[] bones, Dictionary<int, float> shapeWeights)
    {
        if (ReadBones(space, bones) || _shaped is null)
        {
            _shaped ??= Shape(shapeWeights);
            _shaped.CopyTo(Posed.Vertices, 0);
            SkinBone.Skin(Posed.Vertices, source.Weights, _palette);
            Posed.Apply(indicesToo: false);
        }
    }

    private bool ReadBones(Transform space, Transform?[] bones)
    {
        Matrix4x4.Invert(space.LocalToWorld, out Matrix4x4 worldToLocal);
        bool changed = false;
        foreach (int i in source.UsedBones)
        {
            Matrix4x4 matrix = i < bones.Length && bones[i] is { } bone
                ? source.BindPoses[i] * bone.LocalToWorld * worldToLocal
                : Matrix4x4.Identity;
            if (matrix != _palette[i].Matrix)
            {
                _palette[i] = new SkinBone(matrix);
                changed = true;
            }
        }

        return changed;
    }

    private Vertex[] Shape(Dictionary<int, float> weights)
    {
        Vertex[]? shaped = null;
        foreach ((int index, float weight) in weights)
        {
            if (weight != 0 && index >= 0 && index < source.BlendShapes.Count)
            {
                shaped ??= [.. source.Vertices];
                source.BlendShapes[index].AddTo(shaped, weight / 100);
            }
        }

        return shaped ?? source.Vertices;
    }
}
