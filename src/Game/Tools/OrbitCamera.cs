namespace Longball.Game.Tools;

/// <summary>
/// A developer's camera: the right button circles the target, the middle one moves it, the wheel zooms, Home returns.
/// </summary>
public sealed class OrbitCamera : Component
{
    private const float DegreesPerPixel = 0.4f;
    private const float PanPerPixel = 0.002f;
    private const float ZoomPerNotch = 0.9f;

    public Vector3 Target;
    public float Distance = 10;
    public float LowestPitch = -20;
    public float HighestPitch = 80;

    private Vector3 m_StartTarget;
    private float m_Yaw;
    private float m_Pitch;

    protected override void Started()
    {
        m_StartTarget = Target;
        m_Yaw = Transform.EulerAngles.Y;
        m_Pitch = Maths.DeltaAngle(0, Transform.EulerAngles.X);
    }

    protected override void LateUpdate()
    {
        Vector2 move = Input.PointerDelta;
        if (Input.IsHeld(Keys.Home))
        {
            Target = m_StartTarget;
        }
        else if (Input.IsHeld(Keys.RightButton))
        {
            m_Yaw += move.X * DegreesPerPixel;
            m_Pitch = Math.Clamp(m_Pitch + move.Y * DegreesPerPixel, LowestPitch, HighestPitch);
        }
        else if (Input.IsHeld(Keys.MiddleButton))
        {
            Target += (Transform.Up * move.Y - Transform.Right * move.X) * Distance * PanPerPixel;
        }
        Distance *= MathF.Pow(ZoomPerNotch, Input.Wheel);
        Transform.Rotation = Maths.Euler(m_Pitch, m_Yaw, 0);
        Transform.Position = Target - Transform.Forward * Distance;
    }
}
