namespace Longball.Game.Scene;

/// <summary>A stopwatch on <see cref="Clock.ClipTime"/>, which slow motion does not affect.</summary>
public struct RealTimer
{
    private bool m_bActive;
    private double m_fStartTime;

    /// <summary>Whether the timer is in use, for its owner to check. Setting this, even to false, resets the time to 0.</summary>
    public bool ACTIVE
    {
        readonly get => m_bActive;
        set
        {
            m_bActive = value;
            ResetTimer();
        }
    }

    public float TIME
    {
        readonly get => (float)(Clock.ClipTime - m_fStartTime);
        set => m_fStartTime = Clock.ClipTime - value;
    }

    public void ResetTimer() => m_fStartTime = Clock.ClipTime;
}
