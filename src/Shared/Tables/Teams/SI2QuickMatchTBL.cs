/*
 * Describes the versus leagues and picks one by level or by the user's trophies. Both lookups scan
 * the rows in table order and return the first match, or null if there is none. Once a match is
 * over, RewardFor turns its result into gold and a trophy change, and treats every result but a
 * win or a loss as a draw.
 */
namespace Longball.Game.Tables;

/// <summary>A versus league: stakes, trophies and park.</summary>
public sealed class SIQuickMatchData : ITableRow
{
    public int m_Level;
    public int m_CostGold;
    public byte m_btCostTicket;
    public int m_RewardGold_Win;
    public int m_RewardGold_Lose;
    public int m_RewardGold_Draw;
    public int m_OpenTrophy_Start;

    /// <summary>Exclusive upper limit of the league's trophy range.</summary>
    public int m_OpenTrophy_End;
    public short m_sWinTrophy;
    /// <summary>
    /// RewardFor returns this as stored, without changing its sign, so a loss that costs trophies
    /// needs a negative number in the table.
    /// </summary>
    public short m_sLoseTrophy;
    public short m_sDrawTrophy;
    public int m_LoMatchingRate;
    public int m_MidMatchingRate;
    public int m_HiMatchingRate;
    public short m_GroundNo;
    public short m_GroundObjectID;
    public string m_EmblemName = "";
    public int m_ChanelNameID;
    public string m_ChanelGroundImageName = "";
    public float m_fWRate;
    public float m_fDRate;
    public float m_fLRate;

    /// <summary>The gold for a match's result, and the change in trophies.</summary>
    public (int Gold, int Trophies) RewardFor(GAME_RESULT_TYPE result) => result switch
    {
        GAME_RESULT_TYPE.eGRT_WIN => (m_RewardGold_Win, m_sWinTrophy),
        GAME_RESULT_TYPE.eGRT_LOSE => (m_RewardGold_Lose, m_sLoseTrophy),
        _ => (m_RewardGold_Draw, m_sDrawTrophy),
    };

    public void Define(Columns c)
    {
        c.Add("level", ref m_Level);
        c.Add("cost_gold", ref m_CostGold);
        c.Add("tickets", ref m_btCostTicket);
        c.Add("win_gold", ref m_RewardGold_Win);
        c.Add("lose_gold", ref m_RewardGold_Lose);
        c.Add("draw_gold", ref m_RewardGold_Draw);
        c.Add("from_trophies", ref m_OpenTrophy_Start);
        c.Add("below_trophies", ref m_OpenTrophy_End);
        c.Add("win_trophies", ref m_sWinTrophy);
        c.Add("lose_trophies", ref m_sLoseTrophy);
        c.Add("draw_trophies", ref m_sDrawTrophy);
        c.Add("match_low", ref m_LoMatchingRate);
        c.Add("match_middle", ref m_MidMatchingRate);
        c.Add("match_high", ref m_HiMatchingRate);
        c.Link("stadium", ref m_GroundNo, TBL2.eTBL_SIGROUND_TBL);
        c.Link("targets", ref m_GroundObjectID, TBL2.eTBL_SISINGLE_STAGE_OBJECT_TBL);
        c.Add("emblem", ref m_EmblemName);
        c.Link("name_text", ref m_ChanelNameID, TBL2.eTBL_SISTRING_TBL);
        c.Add("picture", ref m_ChanelGroundImageName);
        // The weights come as win, draw, lose, while the gold and trophy columns above come as
        // win, lose, draw. Keep the two orders apart when editing.
        c.Add("win_weight", ref m_fWRate);
        c.Add("draw_weight", ref m_fDRate);
        c.Add("lose_weight", ref m_fLRate);
    }
}

/// <summary>The versus leagues.</summary>
public sealed class SI2QuickMatchTBL : RowTable<SIQuickMatchData>
{
    public SIQuickMatchData? GetData(int nLevel) => FirstWhere(row => row.m_Level == nLevel);

    /// <summary>
    /// The start is included and the end is not, so with leagues 0 to 100 and 100 to 200, a count
    /// of 100 finds only the second. A count in a gap between leagues, or beyond the last one,
    /// gives null.
    /// </summary>
    public SIQuickMatchData? GetDataWithTrophyCount(int nTrophyCount) =>
        FirstWhere(row => row.m_OpenTrophy_Start <= nTrophyCount && nTrophyCount < row.m_OpenTrophy_End);

    public IReadOnlyList<SIQuickMatchData> GetDataList() => Rows;
}
