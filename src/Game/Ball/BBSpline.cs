namespace Longball.Game.Ball;

/// <summary>A pitch's curve through 4 to 10 points, which divide the parameter range 0..1 evenly.</summary>
public sealed class BBSpline
{
    private const int VertexCount = 101;

    private readonly SI2SplineTBL m_Weights;
    private readonly Vector3[] m_ControlPoints;
    private Vector3[]? m_Vertices;

    public BBSpline(SI2SplineTBL weights, ReadOnlySpan<Vector3> points)
    {
        int count = points.Length;
        var matrix = weights.GetRapGTable(count) ?? throw new ArgumentException($"No curve has {count} points.", nameof(points));
        m_Weights = weights;
        m_ControlPoints = new Vector3[count + 2];
        for (int i = 0; i < count; i++)
        {
            for (int j = 0; j < count; j++)
            {
                m_ControlPoints[i + 1] += matrix[i * count + j] * points[j];
            }
        }

        m_ControlPoints[0] = m_ControlPoints[2];
        m_ControlPoints[^1] = m_ControlPoints[^3];
    }

    /// <summary>The rotation from the curve's own coordinates to the field's. <see cref="StartPos"/> is added after it.</summary>
    public Quaternion Rotate { get; set; } = Quaternion.Identity;

    public Vector3 StartPos { get; set; }

    /// <summary>A point in the field.</summary>
    public Vector3 FindPosition(float fDelta) => FindPosition(Rotate, StartPos, fDelta);

    /// <summary>A point in the field, for another rotation and start.</summary>
    public Vector3 FindPosition(Quaternion rot, Vector3 v3StartPos, float fDelta) =>
        Vector3.Transform(FindSplinePoint(fDelta), rot) + v3StartPos;

    /// <summary>A point in the curve's own frame. Parameters outside 0..1 give the ends.</summary>
    public Vector3 FindSplinePoint(float fDelta)
    {
        int segments = m_ControlPoints.Length - 3;
        float along = segments * Math.Clamp(fDelta, 0, 1);
        int segment = Math.Min((int)along, segments - 1);
        float samples = (along - segment) * BBMath.ciSplineWeight;
        int sample = Math.Min((int)samples, BBMath.ciSplineWeight - 1);

        var point = Vector3.Zero;
        for (int i = 0; i < 4; i++)
        {
            float[] weight = m_Weights.GetPositionData(3 - i)!;
            point += BBMath.Lerp(weight[sample], weight[sample + 1], samples - sample) * m_ControlPoints[segment + i];
        }

        return point;
    }

    /// <summary>The curve as a line in the field. Every call fills the same array.</summary>
    public Vector3[] BuildVertexList()
    {
        m_Vertices ??= new Vector3[VertexCount];
        for (int i = 0; i < VertexCount; i++)
        {
            m_Vertices[i] = FindPosition(i / (VertexCount - 1f));
        }

        return m_Vertices;
    }
}
