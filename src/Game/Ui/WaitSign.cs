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
    private bool m_bShown;

    /// <summary>Call it in every frame. A loading screen is sign enough.</summary>
    public void Update(bool waits)
    {
        if (!waits)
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
        if (!m_bShown && !KOV.UI_GLOBAL.IsLoading && Clock.Calendar.GetElapsedTime(m_Since, now).TotalSeconds > delay)
        {
            m_bShown = true;
            KOV.UI_GLOBAL.SetActiveSceneLoadingAlpha(true, blocksInput);
        }
    }

    /// <summary>Call it before whatever follows the wait: that may open a loading screen.</summary>
    public void Hide()
    {
        m_EndedAt ??= Clock.Calendar.GetTimestamp();
        if (m_bShown)
        {
            m_bShown = false;

            // A loading screen that has come meanwhile stays.
            if (!KOV.UI_GLOBAL.HasLoadingPicture)
            {
                KOV.UI_GLOBAL.SetActiveSceneLoadingAlpha(false);
            }
        }
    }
}
