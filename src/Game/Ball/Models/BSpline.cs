namespace Longball.Game.Ball;

/// <summary>A path of cubic pieces, each of which begins at the last point of the one before.</summary>
public sealed class BSpline
{
    private B4Spline[] m_Pieces = [];

    public int CurveCount => m_Pieces.Length;

    /// <summary>Takes four points for the first piece and three more for each other one. Leftover points are ignored.</summary>
    public void Initialize(ReadOnlySpan<Vector3> v3PointList)
    {
        if (v3PointList.Length < 4)
        {
            throw new ArgumentException("A path needs at least four points.", nameof(v3PointList));
        }

        m_Pieces = new B4Spline[(v3PointList.Length - 1) / 3];
        for (int i = 0; i < m_Pieces.Length; i++)
        {
            var points = v3PointList[(3 * i)..];
            m_Pieces[i] = new B4Spline(points[0], points[1], points[2], points[3]);
        }
    }

    public Vector3 GetPoint(float t) => Piece(ref t).GetPoint(t);

    public Vector3 GetVelocity(float t) => Piece(ref t).GetVelocity(t);

    public Vector3 GetDirection(float t) => Piece(ref t).GetDirection(t);

    // Returns the piece that contains t. Converts t from a share of the whole path to a share of that piece.
    private B4Spline Piece(ref float t)
    {
        t = Maths.Clamp01(t) * m_Pieces.Length;
        int piece = Math.Min((int)t, m_Pieces.Length - 1);
        t -= piece;
        return m_Pieces[piece];
    }
}
