namespace Longball.Game.Scene;

/// <summary>
/// Shows or hides its object after a delay. A hidden object gets no updates, so its owner calls <see cref="ForceUpdate"/>.
/// </summary>
public sealed class DelayActive : Component
{
    private CustomTimer m_Timer;
    private float m_fDelay;
    private bool m_bActive;

    public void SetActive(bool bActive, float fDelay)
    {
        m_bActive = bActive;
        m_fDelay = fDelay;
        m_Timer.ACTIVE = fDelay > 0;
        if (fDelay <= 0)
        {
            Owner.SetActive(bActive);
        }
    }

    public void ForceUpdate()
    {
        if (!m_Timer.ACTIVE)
        {
            return;
        }

        m_Timer.TIME += KOV.UPDATE_TIME;
        if (m_Timer.TIME > m_fDelay)
        {
            SetActive(m_bActive, 0);
        }
    }
}
