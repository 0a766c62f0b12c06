namespace Longball.Game.Ui;

/// <summary>
/// Shows a number with one sprite per digit. The images below its object are named by number, from the last digit to the first.
/// Separators keep their sprite. Digits without an image are not shown.
/// </summary>
public abstract class DigitCounter : Component
{
    /// <summary>Index of the image for the units digit. Images before it, such as a unit sign, are left alone.</summary>
    [TemplateName("start")]
    public int m_nStartIndex;

    /// <summary>Index after the last image used; 0 to use all.</summary>
    [TemplateName("end")]
    public int m_nEndIndex;

    private Sprite?[] m_Digits = [];
    private Image[] m_Images = [];

    /// <summary>Whether separators follow the third and the sixth digit.</summary>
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

/// <summary>A digit counter that shows a new number at once.</summary>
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
