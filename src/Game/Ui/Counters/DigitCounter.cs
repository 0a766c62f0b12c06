namespace Longball.Game.Ui;

/// <summary>
/// Shows a number with one sprite a digit. The images below it are named by their place, "0" for the units; those after the
/// third and the sixth digit are separators and keep their sprite. Digits that find no image are lost.
/// </summary>
public abstract class DigitCounter : Component
{
    /// <summary>The place of the units digit; images before it (a unit sign) are left alone.</summary>
    [TemplateName("start")]
    public int m_nStartIndex;

    /// <summary>One past the last image used; 0 means all.</summary>
    [TemplateName("end")]
    public int m_nEndIndex;

    private Sprite?[] m_Digits = [];
    private Image[] m_Images = [];

    /// <summary>Whether the images after the third and the sixth digit separate.</summary>
    protected virtual bool HasSeparators => true;

    protected abstract string SpriteOf(int digit);

    protected void Collect()
    {
        m_Digits = [.. Enumerable.Range(0, 10)
            .Select(digit => KOV.SPR_MANAGER.GetSprite(SPRITE_PACK.eSP_Q7_FIXED_A, SpriteOf(digit)))];
        m_Images =
        [
            .. Owner.GetAllInChildren<Image>()
                .Where(image => int.TryParse(image.Owner.Name, out _))
                .OrderBy(image => Fmt.Int(image.Owner.Name)),
        ];
    }

    protected void Draw(int number)
    {
        int end = m_nEndIndex > 0 ? Math.Min(m_nEndIndex, m_Images.Length) : m_Images.Length;
        int rest = Math.Max(0, number);
        for (int place = 0; m_nStartIndex + place < end; place++)
        {
            Image image = m_Images[m_nStartIndex + place];
            image.SetActive(place == 0 || rest > 0);
            if (!HasSeparators || place is not (3 or 7))
            {
                image.Sprite = m_Digits[rest % 10];
                rest /= 10;
            }
        }
    }
}

/// <summary>A digit counter that shows its number at once.</summary>
public class CountFontImg : DigitCounter
{
    [TemplateName("stem")]
    public string m_strName = "num";

    public void Setup(int value)
    {
        Collect();
        Draw(value);
    }

    public void SetText(int num) => Draw(num);

    protected override string SpriteOf(int digit) => $"{m_strName}_{digit}";
}
