namespace Longball.Game.Account;

/// <summary>
/// What a phone would show over the game: a page to read, or an ad. Its button and Escape close it, and Enter a page.
/// </summary>
public sealed class DesktopPanel : Component
{
    [TemplateName("close")]
    public Button m_Close = null!;

    /// <summary>With a gauge, the panel ends by itself when that has filled.</summary>
    [TemplateName("gauge")]
    public Slider? m_Gauge;

    [TemplateName("seconds")]
    public float m_Seconds;

    /// <summary>True when the panel ran to its end.</summary>
    public event Action<bool>? Closed;

    public static DesktopPanel? Open(string layout)
    {
        if (HDATA.IF.LoadObject(layout, KOV.UI_MANAGER.HIGH_UI_ROOT)?.Get<DesktopPanel>() is not { } panel)
        {
            return null;
        }

        // The lock keeps Escape from the screen below.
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
