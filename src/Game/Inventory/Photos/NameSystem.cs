namespace Longball.Game.Inventory;

/// <summary>Letters one line in white on a clear ground. The uniform that wears it gives it its colour.</summary>
public sealed class NameSystem : Component
{
    private const int ShortText = 4;
    private const int LongText = 8;

    private CustomizingFontInfo? m_CurrentFontfInfo;

    [TemplateName("canvas")]
    public Canvas m_Canvas = null!;

    [TemplateName("text")]
    public Text m_Text = null!;

    /// <summary>Shows the text last set.</summary>
    public RenderTexture RTEXTURE { get; } = new(256, 64) { Antialiased = false };

    public void SelectFont(FONT_TARGET_TYPE target, int index)
    {
        m_CurrentFontfInfo = KOV.TBL.Get<SI2CustomizingFontTBL>().GetFontInfo(target, index);
        if (m_CurrentFontfInfo is not { } font)
        {
            Log.Error($"Font is null {target} , {index}");
            return;
        }

        m_Text.LetterSpacing = font.m_Space;
        m_Text.Rect.AnchoredPosition = m_Text.Rect.AnchoredPosition with { Y = font.m_YPos };
    }

    /// <summary>The size runs from the font's first, for a short text, to its second, for a long one.</summary>
    public void SetText(string strText)
    {
        if (m_CurrentFontfInfo is not { } font)
        {
            Log.Error($"m_CurrentFontfInfo is null {strText}");
            return;
        }

        float length = Maths.Clamp01((float)(strText.Length - ShortText) / (LongText - ShortText));
        m_Text.FontSize = (int)float.Lerp(font.m_SizeMin, font.m_SizeMax, length);
        m_Text.Value = strText;
        m_Canvas.DrawInto(RTEXTURE);
    }

    /// <summary>A picture of the text to keep.</summary>
    public Texture Shoot(string text)
    {
        SetText(text);

        // White in the clear pixels too, or filtering would draw a dark edge round the letters.
        Color32[] pixels = [.. RTEXTURE.ReadPixels().Select(pixel => new Color32(255, 255, 255, pixel.A))];
        return new Texture(RTEXTURE.Width, RTEXTURE.Height, pixels) { Mipmaps = true };
    }

    protected override void Destroyed() => RTEXTURE.Release();
}
