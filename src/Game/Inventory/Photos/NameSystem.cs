namespace Longball.Game.Inventory;

/// <summary>Draws a line of text on a transparent background, by default in white, for the uniform to colour.</summary>
public class NameSystem : Component
{
    private const int ShortText = 4;
    private const int LongText = 8;
    private const float RisingAngle = 8;
    private const float ArchAngle = 70;

    /// <summary>
    /// A script font that is not in the game yet, for a capital and then small letters. Its character ")" draws a swash that
    /// underlines the word.
    /// </summary>
    private const int ScriptFont = 2;

    private CustomizingFontInfo? m_CurrentFontfInfo;
    private string m_OriginalText = "";

    [TemplateName("canvas")]
    public Canvas m_Canvas = null!;

    [TemplateName("text")]
    public Text m_Text = null!;

    /// <summary>The picture of the text last set.</summary>
    public RenderTexture RTEXTURE =>
        field ??= new((int)m_Canvas.Rect.Width, (int)m_Canvas.Rect.Height) { Antialiased = false };

    public void SelectFont(FONT_TARGET_TYPE target, int index)
    {
        m_CurrentFontfInfo = KOV.TBL.Get<SI2CustomizingFontTBL>().GetFontInfo(target, index);
        if (m_CurrentFontfInfo is not { } font)
        {
            Log.Error($"Font is null {target} , {index}");
            return;
        }

        m_Text.Face = Enum.TryParse(font.m_Name, out Face face) ? face : m_Text.Face;
        m_Text.LetterSpacing = font.m_Space;
        m_Text.Rect.AnchoredPosition = m_Text.Rect.AnchoredPosition with { Y = font.m_YPos };
        SetText(m_OriginalText);
    }

    /// <summary>Sets the text. The font size goes from <c>m_SizeMin</c>, for short texts, to <c>m_SizeMax</c>.</summary>
    public void SetText(string strText)
    {
        if (m_CurrentFontfInfo is not { } font)
        {
            Log.Error($"m_CurrentFontfInfo is null {strText}");
            return;
        }

        float length = Maths.Clamp01((float)(strText.Length - ShortText) / (LongText - ShortText));
        m_Text.FontSize = (int)float.Lerp(font.m_SizeMin, font.m_SizeMax, length);
        m_OriginalText = strText;
        m_Text.Value = ToFontCharacters(font.m_Font, strText);
        ForceRender();
    }

    /// <summary>Converts a text to the characters that draw it in this font.</summary>
    public static string ToFontCharacters(int font, string text) => font == ScriptFont && text.Length > 0
        ? $"{text[0]}{text[1..].ToLowerInvariant()})"
        : text;

    public void SetTextColor(Color color) => m_Text.Color = color;

    /// <summary>0 sets the text straight, 1 makes it rise, 2 bends it to an arch; other values change nothing.</summary>
    public void SelectCurve(int index)
    {
        if (index is >= 0 and <= 2)
        {
            m_Text.Arc = index == 2 ? ArchAngle : 0;
            m_Text.Transform.LocalRotation = Maths.Euler(0, 0, index == 1 ? RisingAngle : 0);
        }
    }

    /// <summary>Sets the degrees of the arch, if the text is bent to one.</summary>
    public void ApplyRoundValue(float degrees) => m_Text.Arc = m_Text.Arc == 0 ? 0 : degrees;

    /// <summary>A transparent colour removes the outline.</summary>
    public void ApplyOutLineColor(Color color) => m_Text.OutlineColor = color;

    /// <summary>Redraws the text after a change of style.</summary>
    public void ForceRender() => m_Canvas.DrawInto(RTEXTURE);

    /// <summary>Applies the font and curve that a team has chosen for its jersey.</summary>
    public void ApplyUniformEmblemMaker(CompactTeamCustomizingData team)
    {
        SelectCurve(team.GetTCData(TEAM_CUSTOMIZING_VALUE.E_UNIFORM_CURVE));
        SelectFont(FONT_TARGET_TYPE.E_BODY, team.GetTCData(TEAM_CUSTOMIZING_VALUE.E_UNIFORM_FONT));
    }

    public void ApplyCapEmblemMaker(CompactTeamCustomizingData team) =>
        SelectFont(FONT_TARGET_TYPE.E_CAP, team.GetTCData(TEAM_CUSTOMIZING_VALUE.E_CAP_FONT));

    public void ApplySmallEmblemMaker(uint colorID)
    {
        SetTextColor(KOV.TBL.Get<SI2TeamColorTBL>().GetColor(colorID));
        SelectFont(FONT_TARGET_TYPE.E_SMALL_LOGO, 0);
    }

    /// <summary>Writes a new picture file; an existing one is an error.</summary>
    public void SaveToFile(string name)
    {
        using var file = new FileStream(name, FileMode.CreateNew);
        file.Write(RTEXTURE.EncodePng());
    }

    /// <summary>Draws a text, and returns it as a texture of its own.</summary>
    public Texture Shoot(string text)
    {
        SetText(text);

        // Transparent pixels are white too, or filtering would draw a dark edge round the letters.
        Color32[] pixels = [.. RTEXTURE.ReadPixels().Select(pixel => new Color32(255, 255, 255, pixel.A))];
        return new Texture(RTEXTURE.Width, RTEXTURE.Height, pixels) { Mipmaps = true };
    }

    protected override void Destroyed() => RTEXTURE.Release();
}

/// <summary>Draws a text over a picture.</summary>
public sealed class EmblemSystem : NameSystem
{
    [TemplateName("image")]
    public RawImage m_Image = null!;

    public void SetImage(Texture? texture)
    {
        m_Image.Texture = texture;
        m_Image.SetActive(texture is not null);
        ForceRender();
    }
}
