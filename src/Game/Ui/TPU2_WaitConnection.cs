namespace Longball.Game.Ui;

/// <summary>Freezes the game while it shows. Screens do not update then, so only a packet or a timer can hide it.</summary>
public sealed class TPU2_WaitConnection : TPUIObject
{
    private Text m_WaitMessage = null!;
    private float m_ScaleBefore;

    public void SetMainMessage(string msg) => m_WaitMessage.Value = msg;

    /// <summary>Hiding gives back the time scale that showing found, so a paused match stays paused.</summary>
    public override void SetActive(bool bActive)
    {
        if (bActive == GetActive())
        {
            return;
        }
        base.SetActive(bActive);
        Root.SetAsLastSibling();
        float scale = bActive ? 0 : m_ScaleBefore;
        m_ScaleBefore = Clock.TimeScale;
        Clock.TimeScale = scale;
    }

    protected override void OnBind() => Bind(out m_WaitMessage, "WaitMsg");
}
