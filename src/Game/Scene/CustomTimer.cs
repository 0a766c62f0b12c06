namespace Longball.Game.Scene;

/// <summary>A stopwatch that its owner advances by hand, and that notices each whole second.</summary>
public struct CustomTimer
{
    private bool m_bActive;
    private float m_fTime;
    private int m_iTime;
    private bool m_bChangeSec;

    /// <summary>Whether the timer is in use, for its owner to check. Setting this, even to false, resets the time to 0.</summary>
    public bool ACTIVE
    {
        readonly get => m_bActive;
        set => this = new CustomTimer { m_bActive = value };
    }

    public float TIME
    {
        readonly get => m_fTime;
        set
        {
            m_fTime = value;
            m_bChangeSec |= (int)value != m_iTime;
            m_iTime = (int)value;
        }
    }

    public bool CheckAndClearChangeSec()
    {
        bool changed = m_bChangeSec;
        m_bChangeSec = false;
        return changed;
    }

    public void ResetTimer()
    {
        m_fTime = 0;
        m_iTime = 0;
    }
}
