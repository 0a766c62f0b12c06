using System.Runtime.InteropServices;

namespace Longball.Game.Tables;

/// <summary>
/// Precomputed numbers for cubic splines: four curves of blending weights, and for paths of 4 to 10 points the row-major matrices
/// that turn the points into control points. The asset holds these arrays one after the other, as raw floats.
/// </summary>
public sealed class SI2SplineTBL : TBLObject2
{
    public const int Samples = 257;
    public const int MinPoints = 4;
    public const int MaxPoints = 10;

    private float[][] m_Weights = [.. Enumerable.Range(0, 4).Select(_ => new float[Samples])];
    private float[][] m_Matrices = [.. Enumerable.Range(MinPoints, MaxPoints - MinPoints + 1).Select(n => new float[n * n])];

    private IEnumerable<float[]> Arrays => m_Weights.Concat(m_Matrices);

    /// <summary>Returns the weights of one of a segment's four control points. Counts backwards: 0 is the last point.</summary>
    public float[]? GetPositionData(int pos) => m_Weights.ElementAtOrDefault(pos);

    public float[]? GetRapGTable(int dim) => m_Matrices.ElementAtOrDefault(dim - MinPoints);

    public void Clear()
    {
        m_Weights = [];
        m_Matrices = [];
    }

    public override void SaveDataBin(Stream stream)
    {
        foreach (float[] array in Arrays)
        {
            stream.Write(MemoryMarshal.AsBytes(array.AsSpan()));
        }
    }

    protected override void ReadText(byte[] bytes) => ReadBinary(bytes);

    protected override void ReadBinary(byte[] bytes)
    {
        int needed = Arrays.Sum(Buffer.ByteLength);
        if (bytes.Length < needed)
        {
            AddFault(0, $"{needed} bytes are needed, {bytes.Length} were read");
            return;
        }

        int offset = 0;
        foreach (float[] array in Arrays)
        {
            Buffer.BlockCopy(bytes, offset, array, 0, Buffer.ByteLength(array));
            offset += Buffer.ByteLength(array);
        }
    }
}
