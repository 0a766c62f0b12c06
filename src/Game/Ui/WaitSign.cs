namespace Longball.Game.Ui;

/// <summary>The spinner for whoever has been waiting for the server for a second, over whatever is showing.</summary>
/// <param name="blocksInput">Nothing below it can be pressed.</param>
/// <param name="delay">In seconds. The spinner takes a moment to come into sight.</param>
public sealed class WaitSign(bool blocksInput = true, double delay = 0.75)
{
    /// <summary>Requests that follow one another more closely are one wait to the player.</summary>
    private static readonly TimeSpan s_pause = TimeSpan.FromSeconds(0.2);

    private long m_Since;
    private long? m_EndedAt = 0;
    private int? m_Call;

    /// <summary>
    /// Call it in every frame. A loading screen is sign enough, and while a message shows, the player is waited for.
    /// </summary>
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

    /// <summary>A loading screen that somebody has opened meanwhile stays.</summary>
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
