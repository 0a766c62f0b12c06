namespace Longball.Game.Ui;

/// <summary>Hides its object some seconds of real time after each showing.</summary>
public sealed class UITimeHideAuto : Component
{
    public float m_ShowTime = 10;

    private float m_EndTime;

    public void Reset() => m_EndTime = Clock.RealTime + m_ShowTime;

    protected override void Shown() => Reset();

    protected override void Update() => Owner.SetActive(Clock.RealTime <= m_EndTime);
}
