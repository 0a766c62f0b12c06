namespace Longball.Game.Ui;

/// <summary>The spinner for whoever has been waiting for the server for longer than a second, over whatever is showing.</summary>
/// <param name="blocksInput">Nothing below it can be pressed.</param>
public sealed class WaitSign(bool blocksInput = true)
{
    private static readonly TimeSpan s_delay = TimeSpan.FromSeconds(1);

    private long? m_Since;
    private bool m_bShown;

    /// <summary>Call it in every frame. A loading screen is sign enough.</summary>
    public void Update(bool waits)
    {
        if (!waits)
        {
            Hide();
            return;
        }

        m_Since ??= Clock.Calendar.GetTimestamp();
        if (!m_bShown && !KOV.UI_GLOBAL.IsLoading && Clock.Calendar.GetElapsedTime(m_Since.Value) > s_delay)
        {
            m_bShown = true;
            KOV.UI_GLOBAL.SetActiveSceneLoadingAlpha(true, blocksInput);
        }
    }

    /// <summary>Call it before whatever follows the wait: that may open a loading screen.</summary>
    public void Hide()
    {
        m_Since = null;
        if (m_bShown)
        {
            m_bShown = false;
            KOV.UI_GLOBAL.SetActiveSceneLoadingAlpha(false);
        }
    }
}
