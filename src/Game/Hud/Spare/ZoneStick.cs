namespace Longball.Game.Hud;

/// <summary>A stick at a fixed position. Its knob follows a drag up to the edge of the stick.</summary>
public sealed class ZoneStick : TouchStick, IPointerHandler, IDragHandler
{
    [TemplateName("event")]
    public ZONESTICK_TYPE m_eStickType;

    /// <summary>Whether the knob springs back when it is let go.</summary>
    [TemplateName("springs")]
    public bool m_bResetPosition = true;

    private Vector2 m_v2JoystickAxis;
    private bool m_bDrag;

    /// <summary>Moves the knob to a position from -1 to 1 on each axis, and reports the position.</summary>
    public void SetAxis(Vector2 axis)
    {
        m_v2JoystickAxis = axis;
        m_JoyStick.AnchoredPosition = axis * Rect.Size / 2;
        Report();
    }

    public void OnPointerDown(PointerEvent pointer) => ReportPress(true);

    public void OnPointerUp(PointerEvent pointer) => ReportPress(false);

    /// <summary>Does not report a cancelled press as a release, which would count as a swing or a throw.</summary>
    public void OnPointerCancel(PointerEvent pointer) { }

    public void OnBeginDrag(PointerEvent pointer) => m_bDrag = true;

    public void OnDrag(PointerEvent pointer) =>
        SetAxis(LocalPoint2Axis(Rect.Size, Rect.CanvasToLocal(pointer.Position)));

    public void OnEndDrag(PointerEvent pointer) => m_bDrag = false;

    protected override void Shown() => SetAxis(Vector2.Zero);

    /// <summary>Reports the position also while the knob is held still.</summary>
    protected override void FixedUpdate()
    {
        if (m_bDrag)
        {
            Report();
        }
    }

    protected override void LateUpdate()
    {
        if (m_bResetPosition && !m_bDrag && m_v2JoystickAxis != Vector2.Zero)
        {
            SetAxis(Vector2.Zero);
        }
    }

    private void ReportPress(bool bDown)
    {
        if (!m_bDontCallEvent)
        {
            Listener.OnStickDownUPChange(m_eStickType, bDown);
        }
    }

    private void Report() => Send(m_eStickType, Mirrored(m_v2JoystickAxis) * m_v2MatchingSize);
}
