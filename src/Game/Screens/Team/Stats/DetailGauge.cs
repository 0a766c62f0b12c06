namespace Longball.Game.Screens.Team;

/// <summary>A gauge of a card's popup, with a second bar behind the first. It rolls up to a number that has grown.</summary>
public class DetailGauge : UISTATGAUGE
{
    private const float Faint = 0.45f;

    [At("MaxGauge")] private readonly RectTransform m_GaugeMaxRect = null!;
    [At("Name/Text_AddStat")] private readonly Text m_AddStatValue = null!;
    private Color m_Color;
    private int m_Top;
    private NumberRoll m_Number;

    public int Value => m_Number.Value;

    [field: At("MaxGauge")] protected Image m_GaugeMaxColor { get; } = null!;

    /// <summary>What stands below the name.</summary>
    protected string Bonus { set => m_AddStatValue.Value = value; }

    /// <summary>A pitcher's focus or one of his pitches.</summary>
    /// <param name="value">0 for a pitch that he does not throw.</param>
    /// <param name="top">His number at the top level, for the second bar; 0 leaves it out.</param>
    /// <param name="step">What each level adds. Only numbers that grow are written.</param>
    /// <param name="always">Written in any case.</param>
    public void ShowPitch(int value, int top, int step, bool always)
    {
        m_Top = top;
        ShowValue(value, GameUtil.GetStatColor(value, step) with { A = value > 0 ? 1 : Faint });
        m_StatValue.Owner.SetActive(always || step != 0);
        m_StatName.Color = SI2HexToColorTBL.GetColor(step != 0 || value > 0 ? "545454" : "131313");
        Bonus = step != 0 ? $"+{step}" : "";
        m_GaugeMaxRect.Owner.SetActive(top > 0);
        m_GaugeMaxRect.Height = GetStatGaugeWidth(top);
    }

    /// <summary>Lets the number and the bar grow to where they are now.</summary>
    public void RollFrom(int value)
    {
        m_Number.RollFrom(value);
        Draw();
    }

    protected void ShowValue(int value, Color color)
    {
        m_Number.Set(value);
        m_Color = color;
        Draw();
    }

    protected override void OnUpdate()
    {
        if (m_Number.Advance())
        {
            Draw();
        }
    }

    private void Draw()
    {
        int shown = m_Number.Shown;
        m_StatValue.Value = m_Top > 0 ? $"({m_Top})\n{shown}" : $"{shown}";
        DrawBar(shown, m_Color);
    }
}

/// <summary>A stat of the user's own player. The second bar is as high as can be, and marks the stat that is chosen.</summary>
public sealed class UISTATGAUGE_BATTER : DetailGauge
{
    public void ShowStat(int value)
    {
        ShowValue(value, GameUtil.GetStatColor(value));
        Bonus = "";
    }

    /// <summary>Writes the stat as it would be with more points, which do not count yet. The bar stays.</summary>
    public void Preview(int points)
    {
        m_StatValue.Value = $"{Value + points}";
        Bonus = points > 0 ? $"+{points}" : "0";
    }

    public void Mark(bool chosen)
    {
        m_GaugeMaxColor.Color = SI2HexToColorTBL.GetColor(chosen ? "FF5E31" : "595959");
        m_StatName.Color = SI2HexToColorTBL.GetColor(chosen ? "545454" : "131313");
    }
}
