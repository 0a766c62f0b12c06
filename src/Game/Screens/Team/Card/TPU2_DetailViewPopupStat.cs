namespace Longball.Game.Screens.Team;

/// <summary>A card's overall over its bars: a pitcher's focus and pitches, or the three stats of a user's own player.</summary>
public class TPU2_DetailViewPopupStat : TPUIObject
{
    private const float RollSeconds = 0.8f;

    /// <summary>In the order of the bars.</summary>
    protected static readonly NMPLAYER_STAT[] s_batterStats =
        [NMPLAYER_STAT.E_POWER, NMPLAYER_STAT.E_CONTACT, NMPLAYER_STAT.E_MENTAL];

    protected readonly DetailGauge[] m_BatterStatGauge = [new(), new(), new()];
    private readonly DetailGauge[] m_PitcherStatGauge = [.. Enumerable.Range(0, 9).Select(_ => new DetailGauge())];
    private CountRollingText m_Position = null!;
    private SceneObject m_PitcherStatGroup = null!;
    private SceneObject m_BatterStatGroup = null!;
    private SceneObject m_MaxLevel = null!;
    private int m_Overall;

    /// <summary>Shows a pitcher's numbers at the top level beside those of today.</summary>
    public bool SHOW_MAX { get; set; }

    public virtual void FillDataStat(PlayerCard pCard)
    {
        m_Overall = pCard.GetOverAll();
        m_Position.SetValue(m_Overall);
        m_BatterStatGroup.SetActive(pCard.IS_ACE_PLAYER);
        m_PitcherStatGroup.SetActive(!pCard.IS_ACE_PLAYER);
        m_MaxLevel.SetActive(!pCard.IS_ACE_PLAYER);
        if (pCard.IS_ACE_PLAYER)
        {
            FillBatter(pCard);
        }
        else
        {
            FillPitcher(pCard);
        }
    }

    /// <summary>The card that shows has grown: all its numbers roll up to where they are now.</summary>
    public virtual void RollDataStat(PlayerCard pCard)
    {
        int overall = m_Overall;
        DetailGauge[] gauges = pCard.IS_ACE_PLAYER ? m_BatterStatGauge : m_PitcherStatGauge;
        int[] before = Array.ConvertAll(gauges, gauge => gauge.Value);
        FillDataStat(pCard);
        Roll(m_Position, overall, m_Overall);
        foreach ((DetailGauge gauge, int value) in gauges.Zip(before))
        {
            gauge.RollFrom(value);
        }
    }

    protected static void Roll(CountRollingText label, int from, int to)
    {
        label.SetValue(from);
        label.Set(from, to, RollSeconds, CountRollingText.E_DIRECTION.eD_UP);
    }

    protected override void OnBind()
    {
        Bind(out m_Position, "Text_Position");
        Bind(out m_PitcherStatGroup, "PitcherStatGroup");
        Bind(out m_BatterStatGroup, "BatterStatGroup");
        Bind(out m_MaxLevel, "BtnMaxLevel");
        foreach ((int index, DetailGauge gauge) in m_PitcherStatGauge.Index())
        {
            Attach(gauge, $"PitcherStatGroup/Stat{index}");
        }

        foreach ((int index, DetailGauge gauge) in m_BatterStatGauge.Index())
        {
            Attach(gauge, $"BatterStatGroup/Stat{index}");
        }
    }

    private void FillBatter(PlayerCard pCard)
    {
        foreach ((DetailGauge gauge, NMPLAYER_STAT stat) in m_BatterStatGauge.Zip(s_batterStats))
        {
            gauge.ShowStat(pCard.GetStat(stat));
            gauge.Bonus = "";
            gauge.Mark(false);
        }
    }

    private void FillPitcher(PlayerCard pCard)
    {
        if (!KOV.TBL.Get<SI2PlayerEnchantTBL>().FindFromTBL(pCard.m_BaseInfo.m_EnchantType, out NM_PLAYER_ENCHANT_DATA? growth))
        {
            return;
        }

        // The growth table lists the pitches right after the focus, as the gauges do.
        ReadOnlySpan<byte> steps = growth.m_EnchantData.AsSpan((int)NMPLAYER_STAT.E_MENTAL);
        int top = pCard.GetStat_PureDP_MaxLevel(NMPLAYER_STAT.E_MENTAL, growth);
        m_PitcherStatGauge[0].ShowPitch(pCard.GetStat(NMPLAYER_STAT.E_MENTAL), SHOW_MAX ? top : 0, steps[0], always: true);
        for (int index = 1; index < m_PitcherStatGauge.Length; index++)
        {
            var pitch = (PLAYER_PITCH)(index - 1);
            top = pCard.GetPitchingStatMaxLevel(pitch, growth);
            m_PitcherStatGauge[index].ShowPitch(
                pCard.GetPitchingBasicStat(pitch), SHOW_MAX ? top : 0, steps[index], always: false);
        }
    }
}

/// <summary>The same of one of the user's own cards. His own player's bars can be chosen, to share out points.</summary>
public sealed class TPU2_DetailPopupStat : TPU2_DetailViewPopupStat
{
    private const int Nothing = -1;

    private CountRollingText m_RemainStat = null!;
    private int m_Reserve;
    private int m_SelectedStat = Nothing;

    /// <summary>Whether a bar is chosen. The power is the first.</summary>
    public bool IS_STAT_SELECT
    {
        get => m_SelectedStat != Nothing;
        set => SelectStat(value ? 0 : Nothing);
    }

    /// <summary>The stat of the chosen bar.</summary>
    public NMPLAYER_STAT GetSelectedStatType() => IS_STAT_SELECT ? s_batterStats[m_SelectedStat] : NMPLAYER_STAT.E_MENTAL;

    public void SelectStat(int bar)
    {
        m_SelectedStat = bar;
        foreach ((int index, DetailGauge gauge) in m_BatterStatGauge.Index())
        {
            gauge.Mark(index == bar);
        }
    }

    public override void FillDataStat(PlayerCard pCard)
    {
        base.FillDataStat(pCard);
        IS_STAT_SELECT = false;
        m_Reserve = pCard.GetStat(NMPLAYER_STAT.E_RESERVE);
        m_RemainStat.SetValue(m_Reserve);
    }

    public override void RollDataStat(PlayerCard pCard)
    {
        int reserve = m_Reserve;
        base.RollDataStat(pCard);
        Roll(m_RemainStat, reserve, m_Reserve);
    }

    /// <summary>Shows the stats as they would be with the points that are being shared out.</summary>
    public void FillBatterRedistStat(PlayerCard equipCard, STAT_REDIST points)
    {
        foreach ((DetailGauge gauge, NMPLAYER_STAT stat) in m_BatterStatGauge.Zip(s_batterStats))
        {
            gauge.Preview(equipCard.GetStat(stat) + points[stat]);
            gauge.Bonus = points[stat] > 0 ? $"+{points[stat]}" : "0";
        }

        m_RemainStat.SetValue(points[NMPLAYER_STAT.E_RESERVE]);
    }

    protected override void OnBind()
    {
        base.OnBind();
        Bind(out m_RemainStat, "BatterStatGroup/StatRemain/Text");
    }
}
