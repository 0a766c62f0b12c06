namespace Longball.Game.Players;

/// <summary>Turns an object while it is dragged; only about its own up axis unless <see cref="m_IsFree"/> is set.</summary>
public class SpinWithMouse : PointerDrag
{
    // Degrees of a smooth turn for each pixel of the reference canvas, at a speed and friction of 1.
    private const float AxisPerPixel = 0.07f;

    public float m_Speed = 1;

    /// <summary>Whether dragging turns the object up and down as well as sideways. The turn is then smooth.</summary>
    public bool m_IsFree;
    public bool m_IsXRotate = true;
    public bool m_IsYRotate = true;

    /// <summary>Multiplies the angle of each drag if <see cref="m_IsFree"/> is set.</summary>
    public float m_Friction = 1;

    /// <summary>Rate per second at which the smooth turn closes the remaining angle.</summary>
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

/// <summary>As <see cref="SpinWithMouse"/>, but with the speed for menu figures.</summary>
public sealed class SpinWithMouse2 : SpinWithMouse
{
    public SpinWithMouse2() => m_Speed = 540;
}
