namespace Longball.Game.Scene;

/// <summary>Once armed, hides its object after some real time. Arming it again moves the moment.</summary>
public sealed class DelayDeActive : Component
{
    private float? m_fTime;

    public void Set(float fDuringTime) => m_fTime = Clock.RealTime + fDuringTime;

    protected override void Update()
    {
        if (Clock.RealTime >= m_fTime)
        {
            m_fTime = null;
            Owner.SetActive(false);
        }
    }
}

/// <summary>Hides its object again some game time after every showing.</summary>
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

/// <summary>Spins its object about its own y axis.</summary>
public sealed class Rotate3D : Component
{
    /// <summary>Degrees a second.</summary>
    public float speed = 5;

    protected override void Update() =>
        Transform.LocalRotation = Quaternion.Normalize(Transform.LocalRotation * Maths.Euler(0, speed * Clock.Delta, 0));
}
