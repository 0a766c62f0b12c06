namespace Longball.Game.Scene;

/// <summary>A stopwatch on clip time, which the time scale does not touch.</summary>
public struct RealTimer
{
    private bool m_bActive;
    private double m_fStartTime;

    /// <summary>The owner's running flag. Writing either value restarts the timer.</summary>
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
