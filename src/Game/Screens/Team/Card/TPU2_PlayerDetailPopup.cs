using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Team;

/// <summary>
/// Shows all details of one of the user's cards, and buys talents for the card. The line-up page below the popup carries out
/// training, upgrades, release and the spending of points.
/// </summary>
/// <param name="points">The points that are being spent. They belong to the line-up page.</param>
[Layout("Jq_Sample/New/Team/CardDetail")]
public sealed partial class TPU2_PlayerDetailPopup(STAT_REDIST points) : CardPopup
{
    [At("Panel/BaseInfoGroup")] private readonly TPU2_DetailPopupBaseInfo m_BaseInfo = new();
    [At("Panel/Upgrade")] private readonly ClipPlayer m_UpgradeAni = null!;

    [field: At("Panel/StatGroup")] protected override TPU2_DetailPopupStat StatInfo { get; } = new();

    protected override bool ShowsOpenSlots => true;

    /// <summary>The stat that the plus and minus buttons change.</summary>
    public NMPLAYER_STAT GetSelectedStatType() => StatInfo.GetSelectedStatType();

    private bool IsStatFull => points.IsFull(m_CurPlayerCard, GetSelectedStatType());

    /// <summary>Shows a card, and leaves the mode in which points are spent.</summary>
    public override void FillData(PlayerCard card)
    {
        base.FillData(card);
        m_BaseInfo.FillData(card);
        FillData_Btn();
    }

    /// <summary>Updates stats and buttons after the points have changed.</summary>
    public void FillStatButtonData()
    {
        if (StatInfo.IS_STAT_SELECT)
        {
            StatInfo.FillBatterRedistStat(points);
            m_StatAdd.Interactable = points[NMPLAYER_STAT.E_RESERVE] > 0 && !IsStatFull;
            m_StatRemove.Interactable = points[GetSelectedStatType()] > 0;
            m_StatApply.Interactable = points.IsShared;
        }
    }

    /// <summary>
    /// Plays the upgrade animation, and counts the numbers up. The animation's end sends
    /// <see cref="Control.eBTC_DETAIL_POPUP_PLAYER_UPGRADE_ANI_END"/>, and the page then refills the popup.
    /// </summary>
    public void OnPlayUpgradeAniStart()
    {
        SoundManager.Instance.PlayEffect(AUDIO_CLIP.eff_card_upgrade);
        m_UpgradeAni.Play("Card_Upgrade");
        m_BaseInfo.CardUpgradeAni();
        StatInfo.RollDataStat(m_CurPlayerCard);
    }

    public override bool OnClick(Control iButton)
    {
        if (iButton != Control.eBTC_EQUIP_PLAYER_STAT_REDIST_START)
        {
            return base.OnClick(iButton);
        }

        m_BtnGroup_Basic.SetActive(false);
        m_BtnGroup_Stat.SetActive(true);
        StatInfo.IS_STAT_SELECT = true;
        FillStatButtonData();
        return true;
    }

    public override bool OnClick(Control iButton, int iValue)
    {
        switch (iButton)
        {
            case Control.eBTC_DETAIL_POPUP_SELECT_BATTER_STAT: SelectStat(iValue - 1); return true;
            case Control.eBTC_DETAIL_POPUP_SKILL_SLOT_ACTIVE or Control.eBTC_DETAIL_POPUP_SKILL_SLOT_CHANGE:
                OpenOffer(iValue - 1);
                return true;
            case Control.eBTC_DETAIL_BUY_POPUP_SKILL_BUY or Control.eBTC_DETAIL_BUY_POPUP_CHANGE_BUY_SKILL:
                OnClick_Skill_Slot_Buy(iValue);
                return true;
            default: return base.OnClick(iButton, iValue);
        }
    }

    private void SelectStat(int bar)
    {
        StatInfo.SelectStat(bar);
        FillStatButtonData();
    }
}
