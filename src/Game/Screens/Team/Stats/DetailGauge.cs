namespace Longball.Game.Screens.Team;

/// <summary>A stat's bar on a card's popup, with a second bar behind. The first bar rises when the stat has grown.</summary>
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

    /// <summary>The text below the name.</summary>
    protected string Bonus { set => m_AddStatValue.Value = value; }

    /// <summary>Shows a pitcher's focus or one of his pitches.</summary>
    /// <param name="value">0 for a pitch that he does not throw.</param>
    /// <param name="top">The stat at the top level, which the second bar shows; 0 hides that bar.</param>
    /// <param name="step">The points that each level adds. With 0 the number is hidden.</param>
    /// <param name="always">Shows the number even if the step is 0.</param>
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

    /// <summary>Animates number and bar from this value to the current one.</summary>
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

/// <summary>A stat of a user's own player. The second bar has full height, and its colour marks the selected stat.</summary>
public sealed class UISTATGAUGE_BATTER : DetailGauge
{
    public void ShowStat(int value)
    {
        ShowValue(value, GameUtil.GetStatColor(value));
        Bonus = "";
    }

    /// <summary>Shows the stat with the points that are being spent on it. The bar does not change.</summary>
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
