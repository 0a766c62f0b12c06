namespace Longball.Game.Scene;

/// <summary>Once armed, hides its object after some time. Arming it again moves the moment.</summary>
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
