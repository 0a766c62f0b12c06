namespace Longball.Game.Ui;

/// <summary>A repeating timer. It runs on while the game is paused.</summary>
public sealed class Interval(float seconds)
{
    private float m_Gathered;

    public void Restart() => m_Gathered = 0;

    /// <summary>Call once a frame. At the end of the interval, returns true with the time passed, and restarts.</summary>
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
