namespace Longball.Game.Ui;

/// <summary>Hides its object some seconds after it was shown.</summary>
public sealed class UITimeHideAuto : Component
{
    public float m_ShowTime = 10;

    private double m_EndTime;

    public void Reset() => m_EndTime = Clock.ClipTime + m_ShowTime;

    protected override void Shown() => Reset();

    protected override void Update() => Owner.SetActive(Clock.ClipTime <= m_EndTime);
}
