using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Team;

/// <summary>A card's rating above its bars: a pitcher's focus and pitches, or the three stats of a user's own player.</summary>
public class TPU2_DetailViewPopupStat : TPUIObject
{
    private static readonly Stat s_focus =
        new(NMPLAYER_STAT.E_MENTAL, PLAYER_ICON_STAT.ePIS_STRENGTH, Texts.Focus, Texts.AboutFocus);

    /// <summary>The stats of the user's own player, in the order of their bars.</summary>
    private protected static readonly Stat[] s_batterStats =
    [
        new(NMPLAYER_STAT.E_POWER, PLAYER_ICON_STAT.ePIS_POWER, Texts.Power, Texts.AboutPower),
        new(NMPLAYER_STAT.E_CONTACT, PLAYER_ICON_STAT.ePIS_CONTACT, Texts.Contact, Texts.AboutContact),
        s_focus,
    ];

    [At("BatterStatGroup/Stat{0..2}")] protected readonly UISTATGAUGE_BATTER[] m_BatterStatGauge = [];

    [At("PitcherStatGroup/Stat{0..8}")] private readonly DetailGauge[] m_PitcherStatGauge = [];

    [At("DetailInfo")] private readonly StatTooltip m_DetailTooltip = new();
    [At("Text_Position")] private readonly Text m_Position = null!;
    [At("PitcherStatGroup")] private readonly SceneObject m_PitcherStatGroup = null!;
    [At("BatterStatGroup")] private readonly SceneObject m_BatterStatGroup = null!;
    [At("BtnMaxLevel")] private readonly SceneObject m_MaxLevel = null!;
    private PlayerCard m_pCurPlayerCard = null!;
    private NumberRoll m_Overall;

    /// <summary>Whether a pitcher's bars also show his stats at his card's top level.</summary>
    public bool SHOW_MAX { get; set; }

    public virtual void FillDataStat(PlayerCard pCard)
    {
        m_pCurPlayerCard = pCard;
        m_Overall.Set(pCard.GetOverAll());
        ShowOverall();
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

    /// <summary>Counts all numbers up to their new values, after the card was upgraded.</summary>
    public virtual void RollDataStat(PlayerCard pCard)
    {
        int overall = m_Overall.Value;
        DetailGauge[] gauges = pCard.IS_ACE_PLAYER ? m_BatterStatGauge : m_PitcherStatGauge;
        int[] before = Array.ConvertAll(gauges, gauge => gauge.Value);
        FillDataStat(pCard);
        m_Overall.RollFrom(overall);
        ShowOverall();
        foreach ((DetailGauge gauge, int value) in gauges.Zip(before))
        {
            gauge.RollFrom(value);
        }
    }

    /// <summary>Explains the stat of a clicked bar.</summary>
    public override bool OnClick(Control iButton, int iValue)
    {
        switch (iButton)
        {
            case Control.eBTC_DETAIL_POPUP_SELECT_PITCHER_STAT when iValue > 0:
                ExplainPitch(m_PitcherStatGauge[iValue], (PLAYER_PITCH)(iValue - 1));
                return true;
            case Control.eBTC_DETAIL_POPUP_SELECT_PITCHER_STAT: ExplainStat(m_PitcherStatGauge[0], s_focus); return true;
            case Control.eBTC_DETAIL_POPUP_SELECT_BATTER_STAT:
                ExplainStat(m_BatterStatGauge[iValue - 1], s_batterStats[iValue - 1]);
                return true;
            default: return false;
        }
    }

    protected override void OnUpdate()
    {
        if (m_Overall.Advance())
        {
            ShowOverall();
        }
    }

    private void ShowOverall() => m_Position.Value = $"{m_Overall.Shown}";

    private void ExplainPitch(DetailGauge gauge, PLAYER_PITCH pitch) =>
        Open(m_DetailTooltip).FillDataTooltip(
            gauge.m_GaugeRect, GameUtil.GetPitchSprName(pitch, m_pCurPlayerCard.IS_LEFT_PITCHER), GameUtil.GetPitchName(pitch),
            Texts.AboutPitches[(int)pitch]);

    private void ExplainStat(DetailGauge gauge, Stat stat) =>
        Open(m_DetailTooltip).FillDataTooltip(
            gauge.m_GaugeRect, GameUtil.GetPlayerSkillIconName(stat.Icon), stat.Name, stat.About);

    private void FillBatter(PlayerCard pCard)
    {
        foreach ((UISTATGAUGE_BATTER gauge, Stat stat) in m_BatterStatGauge.Zip(s_batterStats))
        {
            gauge.ShowStat(pCard.GetStat(stat.Type));
            gauge.Mark(false);
        }
    }

    private void FillPitcher(PlayerCard pCard)
    {
        if (!KOV.TBL.Get<SI2PlayerEnchantTBL>().FindFromTBL(pCard.m_BaseInfo.m_EnchantType, out NM_PLAYER_ENCHANT_DATA? growth))
        {
            return;
        }

        // The growth table and the gauges have the same order: the focus stat, then the pitches.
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

    private protected sealed record Stat(NMPLAYER_STAT Type, PLAYER_ICON_STAT Icon, TextId Name, TextId About);
}

/// <summary>The rating and bars of one of the user's own cards. His own player's bars can be selected, to spend points.</summary>
public sealed class TPU2_DetailPopupStat : TPU2_DetailViewPopupStat
{
    private const int Nothing = -1;

    [At("BatterStatGroup/StatRemain/Text")] private readonly Text m_RemainStat = null!;
    private NumberRoll m_Reserve;
    private int m_SelectedStat = Nothing;

    /// <summary>Whether a bar is selected. Setting it to true selects the first, power.</summary>
    public bool IS_STAT_SELECT
    {
        get => m_SelectedStat != Nothing;
        set => SelectStat(value ? 0 : Nothing);
    }

    /// <summary>The stat of the selected bar. If no bar is selected, the focus stat.</summary>
    public NMPLAYER_STAT GetSelectedStatType() => IS_STAT_SELECT ? s_batterStats[m_SelectedStat].Type : NMPLAYER_STAT.E_MENTAL;

    public void SelectStat(int bar)
    {
        m_SelectedStat = bar;
        foreach ((int index, UISTATGAUGE_BATTER gauge) in m_BatterStatGauge.Index())
        {
            gauge.Mark(index == bar);
        }
    }

    public override void FillDataStat(PlayerCard pCard)
    {
        base.FillDataStat(pCard);
        IS_STAT_SELECT = false;
        m_Reserve.Set(pCard.GetStat(NMPLAYER_STAT.E_RESERVE));
        ShowReserve();
    }

    public override void RollDataStat(PlayerCard pCard)
    {
        int reserve = m_Reserve.Value;
        base.RollDataStat(pCard);
        m_Reserve.RollFrom(reserve);
        ShowReserve();
    }

    /// <summary>Explains a clicked bar, but not while points are being spent: a click then selects the bar.</summary>
    public override bool OnClick(Control iButton, int iValue) => !IS_STAT_SELECT && base.OnClick(iButton, iValue);

    /// <summary>Shows the stats with the points that are being spent on them.</summary>
    public void FillBatterRedistStat(STAT_REDIST points)
    {
        foreach ((UISTATGAUGE_BATTER gauge, Stat stat) in m_BatterStatGauge.Zip(s_batterStats))
        {
            gauge.Preview(points[stat.Type]);
        }

        m_RemainStat.Value = $"{points[NMPLAYER_STAT.E_RESERVE]}";
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (m_Reserve.Advance())
        {
            ShowReserve();
        }
    }

    private void ShowReserve() => m_RemainStat.Value = $"{m_Reserve.Shown}";
}
