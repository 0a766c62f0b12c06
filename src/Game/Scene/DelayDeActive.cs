namespace Longball.Game.Scene;

/// <summary>Hides its object a given time after <see cref="Set"/>. Another call starts the time again.</summary>
public sealed class DelayDeActive : Component
{
    private double? m_fTime;

    public void Set(float fDuringTime) => m_fTime = Clock.ClipTime + fDuringTime;

    protected override void Update()
    {
        if (Clock.ClipTime >= m_fTime)
        {
            m_fTime = null;
            Owner.SetActive(false);
        }
    }
}
