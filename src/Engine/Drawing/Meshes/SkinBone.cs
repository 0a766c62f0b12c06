namespace Longball.Engine;

/// <summary>
/// A bone's movement from its rest position, as a matrix and as a dual quaternion, which keeps elbows and wrists from collapsing.
/// </summary>
internal readonly struct SkinBone
{
    public readonly Matrix4x4 Matrix;
    private readonly Vector4 _real;
    private readonly Vector4 _dual;

    public SkinBone(in Matrix4x4 matrix)
    {
        Matrix = matrix;
        Matrix4x4.Decompose(matrix, out _, out Quaternion rotation, out Vector3 translation);
        _real = rotation.AsVector4();
        _dual = (new Quaternion(translation, 0) * rotation).AsVector4() / 2;
    }

    /// <summary>Moves the vertices in place. Scaled bones are only supported for vertices with a single bone.</summary>
    public static void Skin(Span<Vertex> vertices, ReadOnlySpan<BoneWeight> weights, ReadOnlySpan<SkinBone> bones)
    {
        for (int i = 0; i < weights.Length; i++)
        {
            ref Vertex vertex = ref vertices[i];
            ref readonly BoneWeight weight = ref weights[i];
            ref readonly SkinBone main = ref bones[weight.Bone0];
            if (weight.Weights.X >= 1)
            {
                vertex.Position = Vector3.Transform(vertex.Position, main.Matrix);
                vertex.Normal = Vector3.TransformNormal(vertex.Normal, main.Matrix);
                continue;
            }

            Vector4 real = main._real * weight.Weights.X;
            Vector4 dual = main._dual * weight.Weights.X;
            bones[weight.Bone1].AddTo(ref real, ref dual, main._real, weight.Weights.Y);
            bones[weight.Bone2].AddTo(ref real, ref dual, main._real, weight.Weights.Z);
            bones[weight.Bone3].AddTo(ref real, ref dual, main._real, weight.Weights.W);
            float scale = 1 / real.Length();
            real *= scale;
            dual *= scale;
            Vector3 axis = real.AsVector3();
            Vector3 shift = 2 * ((real.W * dual.AsVector3()) - (dual.W * axis) + Vector3.Cross(axis, dual.AsVector3()));
            vertex.Position = Turn(vertex.Position, axis, real.W) + shift;
            vertex.Normal = Turn(vertex.Normal, axis, real.W);
        }
    }

    private static Vector3 Turn(Vector3 v, Vector3 axis, float w) =>
        v + (2 * Vector3.Cross(axis, Vector3.Cross(axis, v) + (w * v)));

    private void AddTo(ref Vector4 sumReal, ref Vector4 sumDual, Vector4 main, float weight)
    {
        // q and -q are the same rotation, but only the one on the main bone's side blends the short way round.
        weight = MathF.CopySign(weight, Vector4.Dot(_real, main));
        sumReal += _real * weight;
        sumDual += _dual * weight;
    }
}
