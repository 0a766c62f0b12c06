namespace Longball.Game.Scene;

/// <summary>The moment that the crowd has just seen.</summary>
public enum CrowdMoment
{
    BetweenPitches,
    Pitch,
    Hit,
    HomeRun,
    Miss,
}

/// <summary>The share of fans who are standing. It changes gradually, so that they get up one by one.</summary>
public sealed class CrowdExcitement
{
    public const float Idle = 0.12f;

    private const float Fever = 0.55f;

    private float m_Goal = Idle;
    private float m_Pace;
    private float m_Held;
    private bool m_InFever;
    private CrowdMoment m_Next;

    public float Level { get; private set; } = Idle;

    /// <summary>
    /// Reacts to what the crowd has just seen. A cheer or groan ends first, unless a home run interrupts it. If several moments
    /// have to wait, the crowd reacts only to the last.
    /// </summary>
    public void React(CrowdMoment moment, bool inFever)
    {
        m_InFever = inFever;
        if (m_Held > 0 && moment != CrowdMoment.HomeRun)
        {
            m_Next = moment;
            return;
        }

        (float level, float seconds, m_Held) = moment switch
        {
            CrowdMoment.HomeRun => (inFever ? 0.9f : 0.75f, 0.5f, 3f),
            _ when inFever => (Fever, 1, 0),
            CrowdMoment.Pitch => (0.06f, 0.3f, 0),
            CrowdMoment.Hit => (0.3f, 0.4f, 0),
            CrowdMoment.Miss => (0.03f, 0.6f, 1),
            _ => (Idle, 1.5f, 0),
        };
        m_Goal = level;
        m_Pace = MathF.Abs(level - Level) / seconds;
        m_Next = CrowdMoment.BetweenPitches;
    }

    /// <summary>Moves the share of standing fans to this level, and keeps it there until the next reaction.</summary>
    public void Hold(float level)
    {
        m_Held = 0;
        m_Goal = level;
        m_Pace = 1;
    }

    public void Advance(float seconds)
    {
        Level = Maths.MoveTowards(Level, m_Goal, m_Pace * seconds);
        if (m_Held > 0 && (m_Held -= seconds) <= 0)
        {
            React(m_Next, m_InFever);
        }
    }
}
