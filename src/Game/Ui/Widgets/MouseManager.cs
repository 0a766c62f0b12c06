namespace Longball.Game.Ui;

/// <summary>Shows a short spark where the screen is tapped, except in a match, where a press is the start of aiming.</summary>
public sealed class MouseManager : Component
{
    private const float SparkSeconds = 0.6f;

    /// <summary>The spark. Its position is measured from the screen's centre, and its clip starts when it is shown.</summary>
    [TemplateName("effect")]
    public RectTransform m_touch_eff = null!;

    private double m_fTouchLastTime;

    private Canvas Upper => Canvas.Of(Owner)!;

    /// <summary>Converts a canvas point to fractions of the window's size, from its lower left.</summary>
    public Vector2 GetViewportPoint(Vector2 point) => (point - Upper.ViewportToCanvas(Vector2.Zero)) / Upper.Rect.Size;

    /// <summary>Converts fractions of the window's size (from its lower left) to pixels (from its top left).</summary>
    public Vector2 GetViewportToScreenPoint(Vector2 share) => Upper.CanvasToScreen(Upper.ViewportToCanvas(share));

    /// <summary>Restarts the spark at the pointer.</summary>
    public void UpdateTouchEffect()
    {
        DisableTouchEffect();
        Vector2 share = GetViewportPoint(Upper.ScreenToCanvas(Input.Pointer));
        m_touch_eff.AnchoredPosition = (share - new Vector2(0.5f)) * Upper.Rect.Size;
        m_touch_eff.Owner.SetActive(true);
        m_fTouchLastTime = Clock.ClipTime + SparkSeconds;
    }

    public void DisableTouchEffect() => m_touch_eff.Owner.SetActive(false);

    protected override void Update()
    {
        if (Input.PointerPressed && KOV.TMATCH_MANAGER?.CURR_MATCH is null)
        {
            UpdateTouchEffect();
        }
        else if (Clock.ClipTime > m_fTouchLastTime)
        {
            DisableTouchEffect();
        }
    }
}
