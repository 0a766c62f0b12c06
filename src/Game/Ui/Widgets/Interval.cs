namespace Longball.Game.Ui;

/// <summary>Gathers clip time frame by frame, for a display that is redrawn only now and then.</summary>
public sealed class Interval(float seconds)
{
    private float m_Gathered;

    public void Restart() => m_Gathered = 0;

    /// <summary>Call once a frame. When the interval is over it starts again and tells how long it really was.</summary>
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
