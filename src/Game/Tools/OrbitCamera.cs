namespace Longball.Game.Tools;

/// <summary>
/// A developer's camera: the right button circles the target, the middle one moves it, the wheel zooms, F returns.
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

    /// <summary>An angle in degrees, taken once round and kept between two limits.</summary>
    public static float ClampAngle(float angle, float min, float max) => Math.Clamp(angle % 360, min, max);

    public void SetTarget(Vector3 target) => Target = target;

    /// <summary>Goes on from where the camera stands now, round what lies so far ahead of it.</summary>
    public void TakeOver(float distance)
    {
        Distance = distance;
        SetTarget(Transform.Position + Transform.Forward * distance);
        ReadPlace();
        Enabled = true;
    }

    protected override void Started() => ReadPlace();

    protected override void LateUpdate()
    {
        Vector2 move = Input.PointerDelta;
        if (Input.IsHeld(Keys.F))
        {
            Target = m_StartTarget;
        }
        else if (Input.IsHeld(Keys.RightButton))
        {
            m_Yaw += move.X * DegreesPerPixel;
            m_Pitch = ClampAngle(m_Pitch + move.Y * DegreesPerPixel, LowestPitch, HighestPitch);
        }
        else if (Input.IsHeld(Keys.MiddleButton))
        {
            Target += (Transform.Up * move.Y - Transform.Right * move.X) * Distance * PanPerPixel;
        }
        Distance *= MathF.Pow(ZoomPerNotch, Input.Wheel);
        Transform.Rotation = Maths.Euler(m_Pitch, m_Yaw, 0);
        Transform.Position = Target - Transform.Forward * Distance;
    }

    private void ReadPlace()
    {
        m_StartTarget = Target;
        m_Yaw = Transform.EulerAngles.Y;
        m_Pitch = Maths.DeltaAngle(0, Transform.EulerAngles.X);
    }
}
