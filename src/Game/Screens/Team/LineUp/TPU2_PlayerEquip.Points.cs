/*
 * Lets the user spend the points of his own player as a draft, held in m_StartRedist, which the
 * details show. Adding and taking back change only the draft; the card changes when the server's
 * answer arrives. Applying first asks in a message, after which ApplyPoints sends the draft or
 * DiscardPoints drops it. A reset goes through m_Question, and its answer also sets the balances.
 */
using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Team;

// Spends the points that the user's own player has gained, and resets them.
public sealed partial class TPU2_PlayerEquip
{
    /// <summary>Sends the spent points to the server, once the user has confirmed them.</summary>
    public void ApplyPoints()
    {
        if (m_Clicked is { IS_ACE_PLAYER: true } ace)
        {
            REQ_ACECARD_STAT_REDISTRIBUTE(ace);
        }
    }

    /// <summary>Takes back the points that were being spent.</summary>
    public void DiscardPoints()
    {
        if (m_Clicked is { } card)
        {
            // Refilling the details clears the draft and loads the reserve from the card again, so
            // no separate undo is needed.
            RefreshEquipPlayerInfo(card);
        }
    }

    private bool SharePoints(Control button, PlayerCard card)
    {
        if (!card.IS_ACE_PLAYER)
        {
            return false;
        }

        NMPLAYER_STAT stat = m_DetailPopup.GetSelectedStatType();
        switch (button)
        {
            case Control.eBTC_EQUIP_PLAYER_REDIST_ADD_STAT:
                // The card is passed without the draft, and AddStat adds the draft itself when it
                // checks for a full stat. With 3 points in reserve, one click leaves 2 and adds 1
                // to the stat.
                Move(m_StartRedist.AddStat(card, stat));
                return true;
            case Control.eBTC_EQUIP_PLAYER_REDIST_SUB_STAT: Move(m_StartRedist.SubStat(stat)); return true;
            case Control.eBTC_EQUIP_PLAYER_REDISTRIBUTE_STAT_APPLY:
                // The price in the message is that of a reset. Applying changes no balance, as
                // ANS_ACECARD_STAT_REDISTRIBUTE shows.
                KOV.TBL.Get<SI2CustomizePriceTBL>().FindData(E_CUSTOMIZE_PRICE_ITEM.eCPI_STAT_RESET, out CUSTOMIZE_PRICE reset);
                KOV.UI_GLOBAL.POPUP.ShowPopup(
                    Texts.UsePoints.Format(reset.nPrice.Grouped()), POPUP_CASE2.ePC2_PLAYER_STAT_APPLY);
                return true;
            case Control.eBTC_EQUIP_PLAYER_REDISTRIBUTE_STAT_REQUST: Open(m_Question).FillStatReset(); return true;
            case Control.eBTC_EQUIP_PLAYER_REDISTRIBUTE_STAT_REQUST_FIN_OK:
                REQ_TEAMCARD_STAT_REDISTRIBUTE_RESET(card);
                return true;
            default: return false;
        }

        void Move(bool moved)
        {
            // A refused move leaves the draft as it was, so there is nothing to redraw.
            if (moved)
            {
                m_DetailPopup.FillStatButtonData();
            }
        }
    }

    private void REQ_ACECARD_STAT_REDISTRIBUTE(PlayerCard ace) => Ask<A_ACECARD_STAT_REDISTRIBUTE>(
        new R_ACECARD_STAT_REDISTRIBUTE((int)ace.m_UniqueID, ace.GetOverAll(), m_StartRedist.m_RedistStat),
        answer => ANS_ACECARD_STAT_REDISTRIBUTE(ace, answer));

    private void ANS_ACECARD_STAT_REDISTRIBUTE(PlayerCard ace, A_ACECARD_STAT_REDISTRIBUTE answer)
    {
        // Copied before SetPoints overwrites the stats, since the goals count the gain: a stat
        // that goes from 12 to 15 counts 3. The values pair up with PointGoals by position, so
        // both reads rely on the same order.
        int[] before = [.. SharedRules.PointGoals.Keys.Select(ace.GetLevelStat)];
        SetPoints(ace, answer.Points);
        foreach ((int had, (NMPLAYER_STAT stat, E_ACHIEVEMENT_CONDITION_TYPE goal)) in before.Zip(SharedRules.PointGoals))
        {
            // A stat that has dropped counts as 0, not as a negative step.
            KOV.NET_CLIENT.CountAchievement(goal, Math.Max(0, ace.GetLevelStat(stat) - had));
        }

        SoundManager.Instance.PlayEffect(AUDIO_CLIP.eff_result_player_up);
        RefreshCard(ace);
    }

    private void REQ_TEAMCARD_STAT_REDISTRIBUTE_RESET(PlayerCard ace) => Ask<A_TEAMCARD_STAT_REDISTRIBUTE_RESET>(
        new R_TEAMCARD_STAT_REDISTRIBUTE_RESET((int)ace.m_UniqueID), answer => ANS_ACECARD_STAT_REDISTRIBUTE_RESET(ace, answer),
        (GrowthResult.NotEnoughGold, Texts.NeedGold));

    private void ANS_ACECARD_STAT_REDISTRIBUTE_RESET(PlayerCard ace, A_TEAMCARD_STAT_REDISTRIBUTE_RESET answer)
    {
        // The points go in before RefreshCard, which loads the draft's reserve from the card.
        SetPoints(ace, answer.Points);
        Account.SetBalances(answer.Gold, answer.Gems);
        RefreshCard(ace);
        m_Question.FillStatReset_OK();
    }

    /// <summary>
    /// The place in the array is the enum value of the stat, so points[2] goes to the stat with
    /// value 2. The values replace the old ones and are not added to them.
    /// </summary>
    private static void SetPoints(PlayerCard ace, ushort[] points)
    {
        foreach ((int stat, ushort value) in points.Index())
        {
            ace.SetLevelStat((NMPLAYER_STAT)stat, value);
        }
    }
}
