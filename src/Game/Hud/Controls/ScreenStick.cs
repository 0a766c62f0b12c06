namespace Longball.Game.Hud;

/// <summary>Whether a stick sends positions, or whole numbers from 0 to 100.</summary>
public enum ZONESTICK_CALLBACK_TYPE
{
    eZSCT_POS_VALUE,
    eZSCT_INDEX_VALUE,
}

/// <summary>A floating stick: its base jumps to where the pointer is pressed, and it reports the drag from there.</summary>
public sealed class ScreenStick : TouchStick, IPointerHandler, IDragHandler
{
    private const float SmallestBase = 100;

    /// <summary>Pixels that the mouse must move to show its arrow again. Releasing the button may move it a little.</summary>
    private const float Slip = 8;

    [TemplateName("base")]
    public RectTransform m_BackGround = null!;

    [TemplateName("pressEffect")]
    public SceneObject? m_PressEffect;

    [TemplateName("down")]
    public ZONESTICK_TYPE m_eDownStickType;

    [TemplateName("drag")]
    public ZONESTICK_TYPE m_eDragStickType = ZONESTICK_TYPE.eZST_ACTION_BAT_POS;

    [TemplateName("up")]
    public ZONESTICK_TYPE m_eUpStickType = ZONESTICK_TYPE.eZST_ACTION_HIT_POS;

    /// <summary>A locked stick ignores releases.</summary>
    public bool m_bLock;

    private Vector2 m_v2LastDragPos;
    private Vector2 m_v2HeldPixel;
    private bool m_bHidesArrow;
    private bool m_bDragging;

    public ZONESTICK_CALLBACK_TYPE CALLBACK_TYPE { get; set; }

    /// <summary>The higher the sensitivity, 0 to 100, the smaller the base and the shorter the drag.</summary>
    public static Vector2 BaseSize(Vector2 span, float sensitivity) =>
        span * (100 - sensitivity) / 100 + new Vector2(SmallestBase);

    public void AdjustSize()
    {
        Vector2 span = m_eDragStickType == ZONESTICK_TYPE.eZST_ACTION_THROW_POS
            ? new(PlayRules.Of(ADJUST_RULE.eAR_STICK_THROW_SIZE_X), PlayRules.Of(ADJUST_RULE.eAR_STICK_THROW_SIZE_Y))
            : new(PlayRules.Of(ADJUST_RULE.eAR_STICK_HIT_SIZE_X), PlayRules.Of(ADJUST_RULE.eAR_STICK_HIT_SIZE_Y));
        m_BackGround.Size = BaseSize(span, GAME_OPTION_MANAGER.STICK_OPTION);
    }

    public void ResetPicker() => Rest(Vector2.Zero);

    public void OnPointerDown(PointerEvent pointer)
    {
        Rest(Rect.CanvasToLocal(pointer.Position));
        m_bHidesArrow = true;
        m_PressEffect?.SetActive(true);
        CallEvent(m_eDownStickType, Vector2.Zero);
    }

    public void OnDrag(PointerEvent pointer)
    {
        m_JoyStick.AnchoredPosition = Rect.CanvasToLocal(pointer.Position);
        m_v2LastDragPos = LocalPoint2Axis(m_BackGround.Size, m_JoyStick.AnchoredPosition - m_BackGround.AnchoredPosition);
        m_bDragging = true;
        CallEvent(m_eDragStickType, m_v2LastDragPos);
    }

    public void OnPointerUp(PointerEvent pointer)
    {
        if (!m_bLock)
        {
            OnPointerCancel(pointer);
            CallEvent(m_eUpStickType, m_v2LastDragPos);
        }
    }

    /// <summary>Resets the stick without a swing.</summary>
    public void OnPointerCancel(PointerEvent pointer) => Rest(Rect.CanvasToLocal(pointer.Position));

    /// <summary>Shows the mouse arrow again unless the button is held: the player may want to press something else.</summary>
    public void OnPointerExit() => m_bHidesArrow &= Input.PointerHeld;

    protected override void Shown() => m_PressEffect?.SetActive(false);

    // Repeats the last drag while the stick is held, since the match centres the bat before each pitch.
    protected override void Update()
    {
        HideArrow();
        if (m_bDragging && Input.PointerHeld)
        {
            CallEvent(m_eDragStickType, m_v2LastDragPos);
        }
    }

    private static float Index(float axis, float matchingSize) => matchingSize == 0 ? 0 : (int)((1 + axis) * 50);

    /// <summary>Hides the mouse arrow after a press until the released mouse moves away.</summary>
    private void HideArrow()
    {
        if (Input.PointerHeld)
        {
            m_v2HeldPixel = Input.Pointer;
        }

        m_bHidesArrow &= !Input.IsAway && Vector2.Distance(Input.Pointer, m_v2HeldPixel) < Slip;
        Input.HidesArrow |= m_bHidesArrow;
    }

    private void Rest(Vector2 place)
    {
        m_BackGround.AnchoredPosition = place;
        m_JoyStick.AnchoredPosition = place;
        m_bDragging = false;
        m_PressEffect?.SetActive(false);
    }

    private void CallEvent(ZONESTICK_TYPE type, Vector2 axis)
    {
        axis = Mirrored(axis);
        Send(type, CALLBACK_TYPE == ZONESTICK_CALLBACK_TYPE.eZSCT_POS_VALUE
            ? axis * m_v2MatchingSize
            : new Vector2(Index(axis.X, m_v2MatchingSize.X), Index(axis.Y, m_v2MatchingSize.Y)));
    }
}
