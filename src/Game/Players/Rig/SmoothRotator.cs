namespace Longball.Game.Players;

/// <summary>Which way round an object turns; normally the shorter one.</summary>
public enum ROT_TYPE
{
    eRT_NORMAL,

    /// <summary>Turns to the side that the caller chose, even if that is the longer way.</summary>
    eRT_KEY,
}

/// <summary>Turns its object smoothly towards a point. For turns of over 120 degrees, the caller chooses the way round.</summary>
public sealed class SmoothRotator : Component
{
    public const float cfDefDuration = 0.2f;

    public float m_fDuration = cfDefDuration;

    private CustomTimer m_Timer;
    private Quaternion m_QuatStart = Quaternion.Identity;
    private Quaternion m_QuatTarget = Quaternion.Identity;
    private Quaternion m_QuatKey = Quaternion.Identity;
    private ROT_TYPE m_eRotType;

    public void SetDuration(float fDur) => m_fDuration = fDur;

    /// <summary>Changes how the current turn goes: the shorter way, or to the side that the caller chose.</summary>
    public void SetRotType(ROT_TYPE eRType) => m_eRotType = eRType;

    public bool GetActive() => m_Timer.ACTIVE;

    public void SetActive(bool bActive) => m_Timer.ACTIVE = bActive;

    public void LookAt(Vector3 v3TargetPos, bool bLeft)
    {
        m_Timer.ACTIVE = true;
        BuildRotMode(Transform.Forward, (v3TargetPos - Transform.Position).Normalized(), bLeft);
    }

    /// <summary>Prepares a turn from one direction to another.</summary>
    public void BuildRotMode(Vector3 v3Forward, Vector3 v3Dir, bool bLeft)
    {
        m_QuatStart = Maths.LookRotation(v3Forward);
        m_QuatTarget = v3Dir == Vector3.Zero ? m_QuatStart : Maths.LookRotation(v3Dir);
        float angle = Maths.Repeat(m_QuatTarget.ToEuler().Y - m_QuatStart.ToEuler().Y, 360);
        m_QuatKey = m_QuatStart * Maths.Euler(0, (bLeft ? angle : angle - 360) / 2, 0);
        m_eRotType = angle is > 120 and < 240 ? ROT_TYPE.eRT_KEY : ROT_TYPE.eRT_NORMAL;
    }

    protected override void Update()
    {
        if (!m_Timer.ACTIVE)
        {
            return;
        }

        m_Timer.TIME += Clock.SmoothDelta;
        if (m_Timer.TIME >= m_fDuration)
        {
            m_Timer.ACTIVE = false;
            m_fDuration = cfDefDuration;
            Transform.Rotation = m_QuatTarget;
            return;
        }

        float done = m_Timer.TIME / m_fDuration;
        Transform.Rotation = m_eRotType == ROT_TYPE.eRT_NORMAL ? Quaternion.Lerp(m_QuatStart, m_QuatTarget, done)
            : done < 0.5f ? Quaternion.Lerp(m_QuatStart, m_QuatKey, 2 * done)
            : Quaternion.Lerp(m_QuatKey, m_QuatTarget, (2 * done) - 1);
    }
}
