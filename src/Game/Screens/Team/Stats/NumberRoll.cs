namespace Longball.Game.Screens.Team;

/// <summary>A number that counts up from an earlier value.</summary>
internal struct NumberRoll
{
    private const float Seconds = 0.8f;

    /// <summary>Seconds before counting starts, to match the thump in the upgrade sound.</summary>
    private const float Delay = 0.72f;

    private int m_From;
    private float m_Rest;

    public int Value { get; private set; }

    public readonly int Shown => Value - (int)((Value - m_From) * Math.Min(m_Rest / Seconds, 1));

    public void Set(int value)
    {
        Value = value;
        m_Rest = 0;
    }

    public void RollFrom(int value)
    {
        m_From = value;
        m_Rest = value < Value ? Seconds + Delay : 0;
    }

    /// <summary>To be called once a frame. Returns whether the shown number may have changed.</summary>
    public bool Advance()
    {
        bool moving = m_Rest > 0;
        m_Rest = Math.Max(0, m_Rest - Clock.ClipDelta);
        return moving;
    }
}
