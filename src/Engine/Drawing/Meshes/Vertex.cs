namespace Longball.Engine;

/// <summary>A corner of a mesh. What <see cref="Extra"/> means depends on the material's shader.</summary>
public struct Vertex(Vector3 position, Vector3 normal, Vector2 uv, Color color, Vector4 extra = default)
{
    public Vector3 Position = position;
    public Vector3 Normal = normal;
    public Vector2 Uv = uv;
    public Color Color = color;
    public Vector4 Extra = extra;
}

/// <summary>Up to four bones that move a vertex, the strongest first; the weights add up to 1.</summary>
public readonly record struct BoneWeight(byte Bone0, byte Bone1, byte Bone2, byte Bone3, Vector4 Weights);

/// <summary>How the listed vertices move, and how their normals change, at full weight.</summary>
public sealed record BlendShape(string Name, int[] Indices, Vector3[] Offsets, Vector3[]? NormalOffsets = null)
{
    public void AddTo(Vertex[] vertices, float weight)
    {
        for (int i = 0; i < Indices.Length; i++)
        {
            ref Vertex vertex = ref vertices[Indices[i]];
            vertex.Position += Offsets[i] * weight;
            vertex.Normal += (NormalOffsets?[i] ?? Vector3.Zero) * weight;
        }
    }
}
