/*
 * Combines a card, its training controls and one of two stat groups. FillData fills only the card
 * and the training, so the caller also calls FillBatterStat or FillPitcherStat, which fills its
 * group and hides the other.
 */
namespace Longball.Game.Screens.Team;

/// <summary>A short view of a card: its stats and its training.</summary>
[Layout("_NR/UI/Prefabs/Unit/EquipPlayerInfoPopup")]
public sealed class TPU2_EquipPlayer_Info_Popup() : Popup(BTC_TYPE2.eBTC_EQUIP_PLAYER_INFO_POPUP_CANCEL)
{
    /// <summary>
    /// The order sets the rows: entry 0 fills Stat0 in both columns, and entry 3, the reserve,
    /// fills Stat3.
    /// </summary>
    private static readonly NMPLAYER_STAT[] s_stats =
        [NMPLAYER_STAT.E_POWER, NMPLAYER_STAT.E_CONTACT, NMPLAYER_STAT.E_MENTAL, NMPLAYER_STAT.E_RESERVE];

    [At("Panel/Training")] private readonly TPU2_EquipPlayer_Trainning m_Training = new();
    [At("Panel/EquipPlayer")] private readonly HEquipPlayer m_EquipPlayer = null!;
    [At("Panel/BatterStatInfoGroup")] private readonly SceneObject m_BatterInfo = null!;
    [At("Panel/BatterStatInfoGroup/EPStatGroup/Stat{0..3}")] private readonly Text[] m_EquipCardStatList = [];
    [At("Panel/BatterStatInfoGroup/IPStatGroup/Stat{0..3}")] private readonly Text[] m_RedistStatList = [];
    [At("Panel/PitcherStatInfoGroup")] private readonly PitcherStatInfo m_PitcherInfo = null!;

    public void FillData(PlayerCard equipCard)
    {
        m_EquipPlayer.Initialize(equipCard, bHaveEvent: false);
        m_Training.FillData(equipCard);
    }

    /// <param name="equipCard">The user's own player.</param>
    /// <param name="points">The points being spent, which are shown beside each stat.</param>
    public void FillBatterStat(PlayerCard equipCard, STAT_REDIST? points = null)
    {
        foreach ((int row, NMPLAYER_STAT stat) in s_stats.Index())
        {
            // The reserve matters only while points are being spent, so without points its row is
            // blank. With points, a power of 50 and 2 points on it show as 50 and 2 in separate
            // columns, not as 52.
            bool isShown = points is not null || stat != NMPLAYER_STAT.E_RESERVE;
            m_EquipCardStatList[row].Value = isShown ? $"{equipCard.GetStat(stat)}" : "";
            m_RedistStatList[row].Value = points is null ? "" : $"{points[stat]}";
        }

        ShowStats(ofBatter: true);
    }

    public void FillPitcherStat(PlayerCard equipCard)
    {
        m_PitcherInfo.FillData(equipCard);
        ShowStats(ofBatter: false);
    }

    /// <summary>
    /// Exactly one group is visible afterwards, so a popup used before for the other kind of player
    /// shows no leftover stats.
    /// </summary>
    private void ShowStats(bool ofBatter)
    {
        m_BatterInfo.SetActive(ofBatter);
        m_PitcherInfo.Owner.SetActive(!ofBatter);
    }
}
