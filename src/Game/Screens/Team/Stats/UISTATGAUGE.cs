namespace Longball.Game.Screens.Team;

/// <summary>An upright bar for one of a player's numbers, standing on its name plate.</summary>
public class UISTATGAUGE : TPUIObject
{
    private const int ShortestBar = 160;
    private const int BarRange = 212;

    private Image m_GaugeColor = null!;
    /// <summary>The bar itself.</summary>
    public RectTransform m_GaugeRect { get; private set; } = null!;

    protected Image m_StatName { get; private set; } = null!;

    protected Text m_StatValue { get; private set; } = null!;

    public static int GetFontSizeByStat(int stat) => stat switch
    {
        <= 70 => 28,
        <= 80 => 32,
        <= 90 => 36,
        _ => 38,
    };

    /// <summary>The bar's height.</summary>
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

    protected override void OnBind()
    {
        m_GaugeRect = (RectTransform)Find<SceneObject>("Gauge").Transform;
        Bind(out m_GaugeColor, "Gauge/Fill");
        m_StatValue = Find<Text>("Gauge/Text_Stat");
        m_StatName = Find<Image>("Name");
    }
}
