namespace Longball.Game.Players;

/// <summary>Turns an object about its own up axis while it is dragged.</summary>
public class SpinWithMouse : PointerDrag
{
    // How far the pointer's axis moves for one pixel of the reference canvas.
    private const float AxisPerPixel = 0.07f;

    public float m_Speed = 1;

    /// <summary>Turns smoothly after the pointer instead, sideways as well as up and down.</summary>
    public bool m_IsFree;
    public bool m_IsXRotate = true;
    public bool m_IsYRotate = true;

    /// <summary>Degrees for each step of the pointer's axis, at a speed of 1.</summary>
    public float m_Friction = 1;

    /// <summary>Speed of the smooth turn: the share of the remaining angle that is turned in a second.</summary>
    public float m_LerpSpeed = 10;

    private float m_xDeg;
    private float m_yDeg;

    protected override void OnPress()
    {
        m_xDeg = Transform.EulerAngles.Y;
        m_yDeg = Maths.DeltaAngle(0, Transform.EulerAngles.X);
    }

    protected override void OnDrag()
    {
        Vector2 axis = Input.PointerDelta * AxisPerPixel * Window.ReferenceHeight / Window.Size.Y * m_Speed;
        if (m_IsFree)
        {
            m_xDeg -= m_IsXRotate ? axis.X * m_Friction : 0;
            m_yDeg -= m_IsYRotate ? axis.Y * m_Friction : 0;
            Transform.Rotation = Quaternion.Slerp(
                Transform.Rotation, Maths.Euler(m_yDeg, m_xDeg, 0), Maths.Clamp01(Clock.ClipDelta * m_LerpSpeed));
        }
        else
        {
            Transform.Rotation *= Maths.Euler(0, -axis.X * Maths.DegToRad, 0);
        }
    }
}

/// <summary>As above, but at the speed for a menu's figure.</summary>
public sealed class SpinWithMouse2 : SpinWithMouse
{
    public SpinWithMouse2() => m_Speed = 540;
}
