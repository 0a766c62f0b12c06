namespace Longball.Game.Ui;

/// <summary>How fast a number rolls towards its target.</summary>
internal struct RollPace(int distance, float seconds)
{
    /// <summary>A second.</summary>
    private const float Slowest = 60;

    private readonly float m_Speed = MathF.Max(Slowest, Math.Abs(distance) / seconds);
    private float m_Rest;

    /// <summary>By how much it changes in this frame.</summary>
    public int Next()
    {
        m_Rest += m_Speed * Clock.ClipDelta;
        int step = (int)m_Rest;
        m_Rest -= step;
        return step;
    }
}
