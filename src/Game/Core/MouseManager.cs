namespace Longball.Game.Core;

/// <summary>Shows a short spark where the screen is tapped, except in a match, where a press is the start of aiming.</summary>
public sealed class MouseManager : Component
{
    private const float SparkSeconds = 0.6f;

    /// <summary>A centred rectangle whose clip plays when it is shown.</summary>
    [TemplateName("effect")]
    public RectTransform m_touch_eff = null!;

    private float m_fTouchLastTime;

    /// <summary>Begins the spark anew, where the pointer is.</summary>
    public void UpdateTouchEffect()
    {
        if (Canvas.Of(Owner) is { } canvas)
        {
            DisableTouchEffect();
            m_touch_eff.AnchoredPosition = canvas.ScreenToCanvas(Input.Pointer) - canvas.ViewportToCanvas(new(0.5f));
            m_touch_eff.Owner.SetActive(true);
            m_fTouchLastTime = Clock.RealTime + SparkSeconds;
        }
    }

    public void DisableTouchEffect() => m_touch_eff.Owner.SetActive(false);

    protected override void Update()
    {
        if (Input.PointerPressed && KOV.TMATCH_MANAGER?.CURR_MATCH is null)
        {
            UpdateTouchEffect();
        }
        else if (Clock.RealTime > m_fTouchLastTime)
        {
            DisableTouchEffect();
        }
    }
}
