namespace Longball.Game.Scene;

/// <summary>Jitters the camera for a moment after a hit, then puts it back where it stood.</summary>
public sealed class CameraShake : Component
{
    private Vector3 m_Offset;
    private float m_Amount;
    private float m_SecondsLeft;

    public override int UpdateOrder => -10;

    /// <param name="amount">The jitter's radius in metres.</param>
    public void PlayShake(float seconds, float amount)
    {
        m_SecondsLeft = seconds;
        m_Amount = amount;
    }

    public void DisableShake() => m_SecondsLeft = 0;

    /// <summary>Call this after setting the camera's absolute position, so that a running shake continues around it.</summary>
    public void Recentre() => m_Offset = Vector3.Zero;

    protected override void LateUpdate()
    {
        Vector3 offset = m_SecondsLeft > 0 ? Rng.InsideUnitSphere * m_Amount : Vector3.Zero;
        if (offset != m_Offset && (Clock.Delta > 0 || m_SecondsLeft <= 0))
        {
            Transform.LocalPosition += offset - m_Offset;
            m_Offset = offset;
        }

        m_SecondsLeft -= Clock.Delta;
    }
}
