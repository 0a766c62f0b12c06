namespace Longball.Game.Scene;

/// <summary>Moves its object in a circle. The centre has a fixed offset from another object.</summary>
public sealed class Rotate2D : Component
{
    public Transform m_AxisTarget = null!;

    /// <summary>The radius, in the units of the scene or canvas.</summary>
    [TemplateName("radius")]
    public float m_flen = 150;

    /// <summary>Degrees a second, clockwise.</summary>
    [TemplateName("speed")]
    public float m_fRoateRate = 150;

    [TemplateName("offset")]
    public Vector2 m_vPos = new(70, -150);

    private float m_fRoate = 360;

    protected override void Update()
    {
        m_fRoate -= m_fRoateRate * Clock.Delta;
        m_fRoate = m_fRoate < 0 ? 360 : m_fRoate;
        Vector3 arm = Maths.Euler(0, 0, m_fRoate).Rotate(Vector3.UnitX * m_flen);
        Transform.Position = m_AxisTarget.Position + arm + new Vector3(m_vPos, 0);
    }
}

/// <summary>Turns its object by one quarter turn after another while it is active.</summary>
public sealed class CRotater : GameStepComponent
{
    /// <summary>Seconds per quarter turn.</summary>
    [TemplateName("seconds")]
    public float m_fTargetTime = 3;

    private CustomTimer m_Timer;
    private float m_fDirection;
    private Quaternion m_qtStart;
    private Quaternion m_qtEnd;

    /// <param name="bActive">False stops the turning.</param>
    /// <param name="direction">1 for clockwise as seen from above, -1 for the other way.</param>
    public void SetActive(bool bActive, float direction)
    {
        m_Timer.ACTIVE = bActive;
        m_fDirection = direction;
        m_qtStart = Transform.Rotation;
        m_qtEnd = Maths.Euler(0, 90 * direction, 0) * m_qtStart;
    }

    protected override void GameStep()
    {
        if (!m_Timer.ACTIVE)
        {
            return;
        }

        m_Timer.TIME += KOV.UPDATE_TIME;
        Transform.Rotation = Quaternion.Slerp(m_qtStart, m_qtEnd, Math.Min(m_Timer.TIME / m_fTargetTime, 1));
        if (m_Timer.TIME >= m_fTargetTime)
        {
            SetActive(true, m_fDirection);
        }
    }
}
