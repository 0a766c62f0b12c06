namespace Longball.Game.Account;

/// <summary>
/// A panel over the game, with a page to read or an ad. Its button and Escape close it; Enter and the space bar close a page.
/// </summary>
public sealed class DesktopPanel : Component
{
    [TemplateName("close")]
    public Button m_Close = null!;

    /// <summary>If there is a gauge, the panel closes by itself once it is full.</summary>
    [TemplateName("gauge")]
    public Slider? m_Gauge;

    [TemplateName("seconds")]
    public float m_Seconds;

    /// <summary>Raised when the panel closes. The argument is true if the panel closed because its gauge was full.</summary>
    public event Action<bool>? Closed;

    public static DesktopPanel? Open(string layout)
    {
        if (HDATA.IF.LoadObject(layout, KOV.UI_MANAGER.HIGH_UI_ROOT)?.Get<DesktopPanel>() is not { } panel)
        {
            return null;
        }

        // Keeps the screen below from reacting to Escape.
        KOV.UI_MANAGER.SetUILock(true, panel);
        panel.Owner.SetAsLastSibling();
        panel.m_Close.Clicked += () => panel.Close(completed: false);
        return panel;
    }

    protected override void Update()
    {
        m_Gauge?.Value += Clock.ClipDelta / m_Seconds;
        bool completed = m_Gauge?.Value >= 1;
        bool read = m_Gauge is null && Input.WasPressed(Keys.Enter | Keys.Space);
        if (completed || read || Input.WasReleased(Keys.Escape))
        {
            Close(completed);
        }
    }

    public void Close(bool completed)
    {
        Owner.SetActive(false);
        Owner.Destroy();
        KOV.UI_MANAGER.SetUILock(false, this);
        Closed?.Invoke(completed);
    }
}
