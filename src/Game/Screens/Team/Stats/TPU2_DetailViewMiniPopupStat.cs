namespace Longball.Game.Screens.Team;

/// <summary>The scouting report on a pitcher, in a stage's popup: overall rating, hand, focus, pitches and talents.</summary>
public sealed class TPU2_DetailViewMiniPopupStat() : Popup(BTC_TYPE2.eBTC_STAGE_PLAYER_DETAIL_POPUP_CLOSE)
{
    /// <summary>Index of the focus stat. In the tables and in the gauges, one stat for each kind of pitch follows it.</summary>
    private const int FirstStat = (int)NMPLAYER_STAT.E_MENTAL;

    [At("StatGroup/PitcherStatGroup/Stat{0..8}")] private readonly UISTATGAUGE[] m_PitcherStatGauge = [];

    [At("PotentialGroup/PotentialSlot{0..2}")] private readonly TalentSlot[] m_TalentSlots = [];
    [At("TPU_PotentialGroupMiniView_Popup")] private readonly TPU2_PotentialGroupMiniView_Popup m_PotentialDetail = new();
    [At("StatGroup/Text_Overall")] private readonly Text m_Overall = null!;
    [At("StatGroup/ThrowPosition/Ico")] private readonly Image m_PitcherHand = null!;
    [At("StatGroup/ThrowPosition/Text")] private readonly Text m_Delivery = null!;

    /// <summary>
    /// Shows the pitcher with his stats for this stage team; if that team does not list him, with his usual ones.
    /// </summary>
    public void FillSingleStagePitcher(ushort usTeamID, PlayerCard pCard)
    {
        if (KOV.TBL.Get<SI2SinglePlayerTBL>().GetTeamPlayer(usTeamID)?.GetPlayer(pCard.TBL_CARD_ID) is not { } listed)
        {
            FillPitcher(pCard);
            return;
        }

        ShowCard(pCard, listed.m_PitcherOverall);
        foreach ((int index, UISTATGAUGE gauge) in m_PitcherStatGauge.Index())
        {
            int value = listed.m_PlayerStat[FirstStat + index];
            gauge.Show(value, GameUtil.GetStatColor(value));
        }
    }

    public void FillPitcher(PlayerCard pCard)
    {
        if (!KOV.TBL.Get<SI2PlayerEnchantTBL>().FindFromTBL(pCard.m_BaseInfo.m_EnchantType, out NM_PLAYER_ENCHANT_DATA? growth))
        {
            return;
        }

        ShowCard(pCard, pCard.GetOverAll());
        foreach ((int index, UISTATGAUGE gauge) in m_PitcherStatGauge.Index())
        {
            int value = index == 0
                ? pCard.GetStat(NMPLAYER_STAT.E_MENTAL)
                : pCard.GetPitchingBasicStat((PLAYER_PITCH)(index - 1));
            gauge.Show(value, GameUtil.GetStatColor(value, growth.m_EnchantData[FirstStat + index]));
        }
    }

    public override bool OnClick(BTC_TYPE2 iButton, int iValue)
    {
        if (iButton != BTC_TYPE2.eBTC_POTENTIAL_MINI_OPEN)
        {
            return false;
        }

        Toggle(m_PotentialDetail);
        return true;
    }

    private void ShowCard(PlayerCard card, int overall)
    {
        m_Overall.Value = $"{overall}";
        m_PitcherHand.Sprite = GameUtil.GetPitcherHandSprite(card);
        m_Delivery.Value = GameUtil.GetPitcherhandTypeName(card.GetPitcherHand());
        m_PotentialDetail.FillData(card);
        m_PotentialDetail.Close();
        foreach ((int slot, TalentSlot view) in m_TalentSlots.Index())
        {
            view.FillData(card, slot);
        }
    }
}
