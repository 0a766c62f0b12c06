namespace Longball.Game.Ui;

/// <summary>Measures clip time, for a display that is updated only at intervals.</summary>
public sealed class Interval(float seconds)
{
    private float m_Gathered;

    public void Restart() => m_Gathered = 0;

    /// <summary>
    /// Call once a frame. Returns true when the interval is over, with the seconds that have really passed, and restarts it.
    /// </summary>
    public bool Tick(out float passed)
    {
        passed = m_Gathered += Clock.ClipDelta;
        if (passed <= seconds)
        {
            return false;
        }
        Restart();
        return true;
    }
}
