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

    /// <summary>Width of a 1, as a share of other digits' width.</summary>
    private const float NarrowShare = 0.75f;

    private Sprite?[] m_Digits = [];
    private Image[] m_Images = [];
    private float m_Width;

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
        m_Width = m_Width > 0 ? m_Width : m_Images[m_nStartIndex].Rect.Width;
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
                int digit = rest % 10;
                rest /= 10;
                image.Sprite = m_Digits[digit];
                image.Rect.Width = digit == 1 && HasOnlyOnes(rest) ? m_Width * NarrowShare : m_Width;
            }
        }
    }

    /// <summary>
    /// Only the ones at the beginning of a number are narrow. Others are as wide as any digit, so that the number does not
    /// tremble while it counts.
    /// </summary>
    private static bool HasOnlyOnes(int digitsBefore) =>
        digitsBefore == 0 || (digitsBefore % 10 == 1 && HasOnlyOnes(digitsBefore / 10));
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
