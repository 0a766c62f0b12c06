namespace Longball.Game.Tools;

/// <summary>
/// A developer's camera: the right button circles the target, the middle one moves it, the wheel zooms, F restores the target.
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

    /// <summary>Degrees by which the camera looks below the target, for a window whose lower part is covered.</summary>
    public float Tilt;

    private Vector3 m_StartTarget;
    private float m_Yaw;
    private float m_Pitch;

    /// <summary>Direction from the camera to its target.</summary>
    private Vector3 Ahead => Vector3.Transform(Vector3.UnitZ, Maths.Euler(m_Pitch, m_Yaw, 0));

    /// <summary>Reduces an angle to less than a full turn, and clamps it. In degrees.</summary>
    public static float ClampAngle(float angle, float min, float max) => Math.Clamp(angle % 360, min, max);

    public void SetTarget(Vector3 target) => Target = target;

    /// <summary>Starts to orbit a target. The camera keeps its heading.</summary>
    public void TakeOver(Vector3 target, float distance, float pitch)
    {
        Distance = distance;
        SetTarget(target);
        ReadPlace();
        m_Pitch = pitch;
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
        Transform.Rotation = Maths.Euler(m_Pitch + Tilt, m_Yaw, 0);
        Transform.Position = Target - Ahead * Distance;
    }

    private void ReadPlace()
    {
        m_StartTarget = Target;
        Vector3 ahead = Transform.Forward;
        m_Yaw = MathF.Atan2(ahead.X, ahead.Z) * Maths.RadToDeg;
        m_Pitch = MathF.Asin(-ahead.Y) * Maths.RadToDeg;
    }
}
