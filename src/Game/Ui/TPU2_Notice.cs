namespace Longball.Game.Ui;

/// <summary>The toast: a short text that disappears by itself, with an optional picture.</summary>
[Layout("_NR/UI/Prefabs/Unit/TPU_Notice")]
public sealed class TPU2_Notice : TPUIObject
{
    private const float UsualSeconds = 3;

    // Distance from the start of the text to the middle of the picture.
    private const float IconGap = 50;

    [At("Image/Text")] private readonly Text m_Text = null!;
    [At("Image/Picture")] private readonly Image m_Icon = null!;
    private UITimeHide m_UITimeHide = null!;

    public void SetText(string text, float nShowSecond = UsualSeconds) => SetText(text, icon: null, nShowSecond);

    /// <param name="strImageName">The name of a sprite in pack FIXED2_A.</param>
    public void SetText(string text, string strImageName) =>
        SetText(text, KOV.SPR_MANAGER.GetSprite(SPRITE_PACK.eSP_Q7_FIXED2_A, strImageName), UsualSeconds);

    protected override void OnBind() => m_UITimeHide = Root.GetOrAdd<UITimeHide>();

    private void SetText(string text, Sprite? icon, float seconds)
    {
        m_Text.Value = text;
        m_Icon.Sprite = icon;
        m_Icon.Rect.X = -(MathF.Min(m_Text.PreferredWidth, m_Text.Rect.Width) / 2) - IconGap;
        m_UITimeHide.SetShow(seconds);
    }
}
