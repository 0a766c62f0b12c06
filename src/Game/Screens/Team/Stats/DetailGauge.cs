namespace Longball.Game.Screens.Team;

/// <summary>
/// A gauge of a card's popup. It has a second bar behind the first, for the top level or to mark the one that is chosen, and
/// rolls up to a number that has grown.
/// </summary>
public sealed class DetailGauge : StatGauge
{
    private const float RollSeconds = 0.8f;
    private const float Faint = 0.45f;

    private RectTransform m_GaugeMaxRect = null!;
    private Image m_GaugeMaxColor = null!;
    private Text m_AddStatValue = null!;
    private Color m_Color;
    private int m_Top;
    private int m_From;
    private float m_RollTime = RollSeconds;

    public int Value { get; private set; }

    /// <summary>What stands below the name.</summary>
    public string Bonus { set => m_AddStatValue.Value = value; }

    /// <summary>A user's own stat, with a full-height bar behind it.</summary>
    public void ShowStat(int value)
    {
        m_Top = 0;
        Set(value, GameUtil.GetStatColor(value));
    }

    /// <summary>A pitcher's focus or one of his pitches.</summary>
    /// <param name="value">0 for a pitch that he does not throw.</param>
    /// <param name="top">His number at the top level; 0 leaves it out.</param>
    /// <param name="step">What each level adds. Only numbers that grow are written.</param>
    /// <param name="always">Written in any case.</param>
    public void ShowPitch(int value, int top, int step, bool always)
    {
        m_Top = top;
        Set(value, GameUtil.GetStatColor(value, step) with { A = value > 0 ? 1 : Faint });
        m_StatValue.Owner.SetActive(always || step != 0);
        m_StatName.Color = SI2HexToColorTBL.GetColor(step != 0 || value > 0 ? "545454" : "131313");
        Bonus = step != 0 ? $"+{step}" : "";
        m_GaugeMaxRect.Owner.SetActive(top > 0);
        m_GaugeMaxRect.Height = GetStatGaugeWidth(top);
    }

    /// <summary>Shows a number that does not count yet, without moving the bar.</summary>
    public void Preview(int value) => m_StatValue.Value = $"{value}";

    public void Mark(bool chosen)
    {
        m_GaugeMaxColor.Color = SI2HexToColorTBL.GetColor(chosen ? "FF5E31" : "595959");
        m_StatName.Color = SI2HexToColorTBL.GetColor(chosen ? "545454" : "131313");
    }

    /// <summary>Lets the number and the bar grow to where they are now.</summary>
    public void RollFrom(int value)
    {
        m_From = value;
        m_RollTime = value < Value ? 0 : RollSeconds;
        Draw();
    }

    protected override void OnBind()
    {
        base.OnBind();
        m_GaugeMaxRect = (RectTransform)Find<SceneObject>("MaxGauge").Transform;
        Bind(out m_GaugeMaxColor, "MaxGauge");
        Bind(out m_AddStatValue, "Name/Text_AddStat");
    }

    protected override void OnUpdate()
    {
        if (m_RollTime < RollSeconds)
        {
            m_RollTime += Clock.UnscaledDelta;
            Draw();
        }
    }

    private void Set(int value, Color color)
    {
        Value = value;
        m_Color = color;
        m_RollTime = RollSeconds;
        Draw();
    }

    private void Draw()
    {
        int shown = m_RollTime < RollSeconds ? m_From + (int)((Value - m_From) * m_RollTime / RollSeconds) : Value;
        m_StatValue.Value = m_Top > 0 ? $"({m_Top})\n{shown}" : $"{shown}";
        DrawBar(shown, m_Color);
    }
}
