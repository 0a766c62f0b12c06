namespace Longball.Game.Scene;

/// <summary>Hides its object some seconds of game time after it was shown.</summary>
public sealed class AutoDeactive : Component
{
    public float fKeepTime = 1;

    private float m_fShownTime;

    protected override void Shown() => m_fShownTime = 0;

    protected override void Update()
    {
        m_fShownTime += Clock.Delta;
        if (m_fShownTime > fKeepTime)
        {
            Owner.SetActive(false);
        }
    }
}
