namespace Longball.Game.Ui;

/// <summary>Shows a spinner over the current screen once the player has waited for the server for about a second.</summary>
/// <param name="blocksInput">Whether the spinner blocks the input.</param>
/// <param name="delay">Seconds until the spinner appears. It then takes a moment to fade in.</param>
public sealed class WaitSign(bool blocksInput = true, double delay = 0.75)
{
    /// <summary>Two waits with a shorter pause in between count as one.</summary>
    private static readonly TimeSpan s_pause = TimeSpan.FromSeconds(0.2);

    private long m_Since;
    private long? m_EndedAt = 0;
    private int? m_Call;

    /// <summary>Call it every frame. Shows no spinner over a loading screen or while a message box is open.</summary>
    public void Update(bool waits)
    {
        if (!waits || KOV.UI_GLOBAL.POPUP.GetActive())
        {
            Hide();
            return;
        }

        long now = Clock.Calendar.GetTimestamp();
        if (m_EndedAt is { } end && Clock.Calendar.GetElapsedTime(end, now) > s_pause)
        {
            m_Since = now;
        }

        m_EndedAt = null;
        bool isLate = KOV.UI_GLOBAL.IsSpinnerLeaving || Clock.Calendar.GetElapsedTime(m_Since, now).TotalSeconds > delay;
        if (isLate && !KOV.UI_GLOBAL.IsLoading)
        {
            KOV.UI_GLOBAL.SetActiveSceneLoadingAlpha(true, blocksInput);
            m_Call = KOV.UI_GLOBAL.LoadingCalls;
        }
    }

    /// <summary>Hides the spinner, but not a loading screen that other code has opened meanwhile.</summary>
    public void Hide()
    {
        m_EndedAt ??= Clock.Calendar.GetTimestamp();
        if (m_Call == KOV.UI_GLOBAL.LoadingCalls)
        {
            KOV.UI_GLOBAL.SetActiveSceneLoadingAlpha(false);
        }

        m_Call = null;
    }
}
