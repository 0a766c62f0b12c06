using System.Collections;

namespace Longball.Game.Ui;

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
