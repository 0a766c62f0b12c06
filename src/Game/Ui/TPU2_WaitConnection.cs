namespace Longball.Game.Ui;

/// <summary>
/// An overlay that freezes the game. It also stops the updates of the screens, so only a packet or a timer can hide it.
/// </summary>
[Layout("Pieces/WaitConnection")]
public sealed class TPU2_WaitConnection : TPUIObject
{
    [At("WaitMsg")] private readonly Text m_WaitMessage = null!;
    private float? m_ScaleBefore;

    public void SetMainMessage(string msg) => m_WaitMessage.Value = msg;

    public override void SetActive(bool bActive) => SetActive(bActive, bUseTimeScale: true);

    /// <summary>Stops the game clock while shown. Hiding restores the time scale, so a paused match stays paused.</summary>
    /// <param name="bUseTimeScale">False lets the game clock run on.</param>
    public void SetActive(bool bActive, bool bUseTimeScale)
    {
        if (bActive == GetActive())
        {
            return;
        }

        base.SetActive(bActive);
        Root.SetAsLastSibling();
        if (!bActive)
        {
            Clock.TimeScale = m_ScaleBefore ?? Clock.TimeScale;
            m_ScaleBefore = null;
        }
        else if (bUseTimeScale)
        {
            m_ScaleBefore = Clock.TimeScale;
            Clock.TimeScale = 0;
        }
    }
}
