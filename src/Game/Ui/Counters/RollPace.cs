namespace Longball.Game.Ui;

/// <summary>The speed at which a number counts to its target.</summary>
internal struct RollPace(int distance, float seconds)
{
    /// <summary>The lowest speed per second.</summary>
    private const float Slowest = 60;

    private readonly float m_Speed = MathF.Max(Slowest, Math.Abs(distance) / seconds);
    private float m_Rest;

    /// <summary>Returns by how much the number changes in this frame.</summary>
    public int Next()
    {
        m_Rest += m_Speed * Clock.ClipDelta;
        int step = (int)m_Rest;
        m_Rest -= step;
        return step;
    }
}
