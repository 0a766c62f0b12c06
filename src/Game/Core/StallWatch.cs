namespace Longball.Game.Core;

/// <summary>
/// Offers to start again from the title screen if the player cannot do anything for a long time after an exception. The exception
/// may have stopped the code that would have unlocked the screen.
/// </summary>
public sealed class StallWatch : Component
{
    /// <summary>Seconds that the game may stay blocked after an exception.</summary>
    public const float Patience = 8;

    private volatile bool m_bThrown;
    private bool m_bFrameDone;
    private float m_BlockedTime;

    private static bool IsBlocked =>
        KOV.UI_GLOBAL.IsLoading || KOV.UI_MANAGER.IsLocked || KOV.UI_MANAGER.CURR_UI is null || KOV.LOGIN_PROCESS.IsStartingUp;

    /// <summary>Called when screens and match have been updated without an exception.</summary>
    public void FrameDone() => m_bFrameDone = true;

    protected override void Created() => Log.Written += Listen;

    protected override void Destroyed() => Log.Written -= Listen;

    protected override void LateUpdate()
    {
        m_bThrown = m_bThrown && (IsBlocked || !m_bFrameDone);
        m_bFrameDone = false;
        m_BlockedTime = m_bThrown ? m_BlockedTime + Clock.ClipDelta : 0;
        if (m_BlockedTime > Patience && !KOV.UI_GLOBAL.POPUP.GetActive())
        {
            m_bThrown = false;
            m_BlockedTime = 0;
            KOV.UI_GLOBAL.POPUP.ShowPopup(
                Texts.Stalled,
                KOV.LOGIN_PROCESS.IsStartingUp ? POPUP_CASE2.ePC_VERSION_CHECK_FAILED : POPUP_CASE2.ePC_RECONNECT_FAIL);
        }
    }

    private void Listen(LogEntry entry)
    {
        if (entry.Exception is not null)
        {
            m_bThrown = true;
        }
    }
}
