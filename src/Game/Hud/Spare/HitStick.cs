namespace Longball.Game.Hud;

/// <summary>A touch area that sends the touched position, from 0 to 1 each way, and turns a bat towards it.</summary>
public sealed class HitStick : TouchStick, IPointerHandler
{
    private const float LeftHandedRoll = 135;
    private const float RightHandedRoll = -45;

    [TemplateName("event")]
    public ZONESTICK_TYPE m_eStickType;

    /// <summary>Size of the active centre, as a fraction of the touch area. Touches outside the centre are clamped.</summary>
    [TemplateName("reach")]
    public float m_fRate = 0.5f;

    [TemplateName("left")]
    public bool m_bLeft;

    /// <summary>Shows the last touched position, for adjusting the touch area.</summary>
    [TemplateName("debug")]
    public Text? m_Debug;

    /// <summary>Degrees that the bat turns for a touch at the left (X) and for a touch at the right (Y).</summary>
    public Vector2 m_v2YRotMMAX = new(-20, 70);

    /// <summary>Degrees that the bat tilts for a touch at the bottom (X) and for a touch at the top (Y).</summary>
    public Vector2 m_v2XRotMMAX = new(-30, 30);

    public void OnPointerDown(PointerEvent pointer)
    {
        Vector2 point = Rect.CanvasToLocal(pointer.Position);
        Vector2 share = (LocalPoint2Axis(Rect.Size * m_fRate, point) + Vector2.One) / 2;
        m_JoyStick.AnchoredPosition = point;
        m_JoyStick.LocalRotation = Maths.Euler(
            float.Lerp(m_v2XRotMMAX.X, m_v2XRotMMAX.Y, share.Y),
            float.Lerp(m_v2YRotMMAX.X, m_v2YRotMMAX.Y, share.X),
            m_bLeft ? LeftHandedRoll : RightHandedRoll);
        m_Debug?.Value = $"{share.X:F3}, {share.Y:F3}";
        Send(m_eStickType, share);
    }
}
