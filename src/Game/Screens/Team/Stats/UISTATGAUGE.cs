namespace Longball.Game.Screens.Team;

/// <summary>A vertical bar for one of a player's stats, with its name at the foot.</summary>
public class UISTATGAUGE : TPUIObject
{
    private const int ShortestBar = 160;
    private const int BarRange = 212;

    [At("Gauge/Fill")] private readonly Image m_GaugeColor = null!;
    [field: At("Gauge")] public RectTransform m_GaugeRect { get; } = null!;

    [field: At("Name")] protected Image m_StatName { get; } = null!;

    [field: At("Gauge/Text_Stat")] protected Text m_StatValue { get; } = null!;

    public static int GetFontSizeByStat(int stat) => stat switch
    {
        <= 70 => 28,
        <= 80 => 32,
        <= 90 => 36,
        _ => 38,
    };

    /// <summary>Returns the height of the bar, in spite of the name.</summary>
    public static int GetStatGaugeWidth(int stat) => (int)(ShortestBar + Maths.Clamp01(PlayerCard.GetStat2Rate(stat)) * BarRange);

    public void Show(int value, Color color)
    {
        m_StatValue.Owner.SetActive(value >= PlayerCard.MinStat);
        m_StatValue.Value = $"{value}";
        m_StatName.Sprite =
            KOV.SPR_MANAGER.GetSprite(SPRITE_PACK.eSP_Q7_DEFAULT_A, value > 0 ? "btn_detail_select" : "btn_detail_default");
        DrawBar(value, color);
    }

    protected void DrawBar(int value, Color color)
    {
        m_StatValue.FontSize = GetFontSizeByStat(value);
        m_GaugeColor.Color = color;
        m_GaugeRect.Height = GetStatGaugeWidth(value);
    }
}
