namespace Longball.Game.Ui;

/// <summary>Makes a locked control respond to a tap: it shakes, and a message says why it is locked.</summary>
public sealed class LockedControl : Component
{
    private const float Seconds = 0.35f;
    private const float Swings = 3;
    private const float Reach = 9;

    private float m_Left;
    private float m_Shift;

    public string WhyNot { get; set; } = "";

    protected override void Created()
    {
        Button button = Owner.GetOrAdd<Button>();
        button.PressScale = 1;
        button.Clicked += () =>
        {
            m_Left = 1;
            SoundManager.Instance.PlayEffect(AUDIO_CLIP.eff_btn_cancel);
            KOV.UI_GLOBAL.POPUP.ShowPopup(WhyNot);
        };
    }

    protected override void Update()
    {
        if (m_Left > 0)
        {
            m_Left = MathF.Max(0, m_Left - Clock.ClipDelta / Seconds);
            float shift = Reach * m_Left * MathF.Sin(m_Left * Swings * MathF.Tau);
            ((RectTransform)Transform).AnchoredPosition += new Vector2(shift - m_Shift, 0);
            m_Shift = shift;
        }
    }
}
