namespace Longball.Game.Ui;

/// <summary>Fades an image in, holds it, fades it out and hides its object, in game time.</summary>
public sealed class DelayActiveFade_VGUI : Component
{
    /// <summary>The image to fade; if null, the one on this object.</summary>
    public Image? m_Image;

    private (float In, float Keep, float Out)? m_Phases;
    private float m_Elapsed;

    /// <summary>Starts the fade. An object that is already visible does not fade in again.</summary>
    public void SetFadeInOut(float fIn, float fKeep, float fOut)
    {
        m_Phases = (fIn, fKeep, fOut);
        m_Elapsed = Owner.ActiveSelf ? fIn : 0;
        ApplyColor(true, Owner.ActiveSelf ? 1 : 0);
        Owner.SetActive(true);
    }

    public void ApplyColor(bool bFadeIn, float fValue) => (m_Image ??= Owner.Get<Image>())?.Alpha = bFadeIn ? fValue : 1 - fValue;

    protected override void Update()
    {
        if (m_Phases is not var (fadeIn, keep, fadeOut))
        {
            return;
        }

        m_Elapsed += KOV.UPDATE_TIME;
        float left = fadeIn + keep + fadeOut - m_Elapsed;
        ApplyColor(true, m_Elapsed < fadeIn ? m_Elapsed / fadeIn : left <= 0 ? 0 : MathF.Min(1, left / fadeOut));
        if (left < 0)
        {
            m_Phases = null;
            Owner.SetActive(false);
        }
    }
}
