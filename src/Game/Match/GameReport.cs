namespace Longball.Game.Match;

/// <summary>Sends the report of a finished game, and waits for the answer until <see cref="Stop"/>.</summary>
/// <remarks>Never gives up by itself: when no answer comes, asks the player whether to keep waiting.</remarks>
public sealed class GameReport(Action send)
{
    /// <summary>Seconds without an answer after which the player is asked whether to keep waiting.</summary>
    public const float Patience = 15;

    private readonly WaitSign m_WaitSign = new();
    private RealTimer m_Timer;
    private TextId m_Unanswered;
    private bool m_bSent;

    private static TPU2_Popup MessageBox => KOV.UI_GLOBAL.POPUP;

    /// <param name="unanswered">Tells the player what becomes of the game if he leaves before the answer.</param>
    public void Start(TextId unanswered)
    {
        m_Unanswered = unanswered;
        m_bSent = false;
        m_Timer.ACTIVE = true;
    }

    /// <summary>Call it in every frame of the wait.</summary>
    public void Update()
    {
        if (KOV.TMATCH_MANAGER.CURR_MATCH is { IsLeavingState: true })
        {
            return;
        }

        if (MessageBox.GetActive())
        {
            m_Timer.ResetTimer();
        }

        if (!m_bSent && !MessageBox.IsPopupCase(POPUP_CASE2.ePC_REPORT_NOT_SAVED))
        {
            m_bSent = true;
            m_Timer.ResetTimer();
            send();
        }

        if (m_Timer.TIME > Patience)
        {
            MessageBox.ShowPopup(m_Unanswered, POPUP_CASE2.ePC_REPORT_UNANSWERED);
        }

        m_WaitSign.Update(true);
    }

    /// <summary>
    /// Called when the server could not save the result. Tells the player, and sends the report again if he chooses to.
    /// </summary>
    public void Retry()
    {
        m_bSent = false;
        MessageBox.ShowPopup(m_Unanswered, POPUP_CASE2.ePC_REPORT_NOT_SAVED);
    }

    /// <summary>Ends the wait and deletes the kept report. Call it when the answer has arrived.</summary>
    public void Stop()
    {
        KeptReport.Forget();
        m_WaitSign.Hide();
        if (MessageBox.IsPopupCase(POPUP_CASE2.ePC_REPORT_UNANSWERED))
        {
            MessageBox.ClosePopupCase();
        }
    }
}
