using System.Collections;

namespace Longball.Game.Ui;

/// <summary>Covers the screen while a match is built or a connection is made.</summary>
public sealed class TPU2_SceneLoading : TPUIObject
{
    private SceneObject m_BG = null!;

    public void ShowPicture(bool shown) => m_BG.SetActive(shown);

    protected override void OnBind() => Bind(out m_BG, "Bg");
}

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

/// <summary>The toast: one line that goes away by itself.</summary>
public sealed class TPU2_Notice : TPUIObject
{
    private Text m_Text = null!;

    public void Show(string text, float seconds)
    {
        SetActive(false);
        SetActive(true);
        Root.SetAsLastSibling();
        m_Text.Value = text;
        m_Text.StartRoutine(HideAfter(seconds));
    }

    protected override void OnBind() => Bind(out m_Text, "Image/Text");

    private IEnumerator HideAfter(float seconds)
    {
        yield return Wait.RealSeconds(seconds);
        SetActive(false);
    }
}
