/*
 * Holds the record of one banner notice and the list of kinds that tells a reader how to interpret
 * it. The record is plain mutable data: nothing here checks that its texts, times and numbers suit
 * its kind, so whoever fills it must keep them consistent.
 */
namespace Longball.Game.Inventory;

/// <summary>What a broadcast is about.</summary>
public enum E_BROAD_CAST_TYPE
{
    /// <summary>
    /// Being 0, this is the kind of a new unit until one is set.
    /// </summary>
    E_BROAD_CAST_TYPE_NONE,
    E_BROAD_CAST_TYPE_LEGEND_ITEM_GET,
    E_BROAD_CAST_TYPE_QUICK_MATCH_RANKING,
    E_BROAD_CAST_TYPE_RANK_MATCH_RANKING,
    E_BROAD_CAST_TYPE_HOMERUN_DERBY_RANKING,
    E_BROAD_CAST_TYPE_WORLD_RANKING,
    E_BROAD_CAST_TYPE_PLAYER_LEVEL_7,
    E_BROAD_CAST_TYPE_NATION_BUFF,
    E_BROAD_CAST_TYPE_WORLD_BUFF,
    E_BROAD_CAST_TYPE_OPEN_RANK_MATCH,
    E_BROAD_CAST_TYPE_OPEN_HOMERUN_DERBY,
    E_BROAD_CAST_TYPE_OPEN_EVENT_MATCH,
    E_BROAD_CAST_TYPE_OPEN_QUICK_MATCH,
    E_BROAD_CAST_TYPE_STREAK_RANK_MATCH,
    E_BROAD_CAST_TYPE_ACHIEVEMENT_HOMERUN,
    E_BROAD_CAST_TYPE_ACHIEVEMENT_WINNER,
    E_BROAD_CAST_TYPE_ACHIEVEMENT_HIT,
    E_BROAD_CAST_TYPE_ACHIEVEMENT_STRIKEOUT,
    E_BROAD_CAST_TYPE_ACHIEVEMENT_STEALING_BASE,
    E_BROAD_CAST_TYPE_ACHIEVEMENT_PICKOFF,
    E_BROAD_CAST_TYPE_ACHIEVEMENT_JUMSU,
    E_BROAD_CAST_TYPE_ACHIEVEMENT_LOSS_POINT,
    E_BROAD_CAST_TYPE_ACHIEVEMENT_GAME_COUNT,
    E_BROAD_CAST_TYPE_ACHIEVEMENT_TURNAROUND,
    E_BROAD_CAST_TYPE_SYSTEM,
    E_BROAD_CAST_TYPE_REPEAT,
    E_BROAD_CAST_TYPE_SHUTDOWN,
    E_BROAD_CAST_TYPE_RANK_MATCH_WAITING_USER,
    E_BROAD_CAST_TYPE_SUPERSTAR_ITEM_GET,
    E_BROAD_CAST_TYPE_OCCUPY_UPDATE,
    /// <summary>
    /// Equals 30, the number of kinds above, since values count up from 0. Inserting a kind earlier
    /// shifts this and all later values.
    /// </summary>
    E_BROAD_CAST_TYPE_MAX,
}

/// <summary>One message of the notice banner. What its ids and values mean depends on its kind.</summary>
public sealed class HBroadCastUnit
{
    public int idx;
    public E_BROAD_CAST_TYPE eType;
    public int nStringID1, nStringID2;
    public int nValue1, nValue2, nValue3, nValue4;
    public string strString = "";
    public int StartTime_Min, EndTime_Min;

    /// <summary>
    /// An unset DateTime is DateTime.MinValue, which compares as long past.
    /// </summary>
    public DateTime m_beginTime;
    public float m_fStartTime;
    public DateTime m_NextViewTime;

    /// <summary>Showings left.</summary>
    public int m_RefeatCount;

    public string strMessage = "";

    /// <summary>The icon's sprite; empty for none.</summary>
    public string strImageName = "";
    /// <summary>
    /// Preset even when there is no icon, so only the sprite name tells whether one exists.
    /// </summary>
    public SPRITE_PACK m_spritePack = SPRITE_PACK.eSP_Q7_FIXED2_A;
    public float m_IconSizeWidth, m_IconSizeHegiht;
}
