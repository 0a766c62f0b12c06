using static Longball.Game.Cards.TEAM_RECORD_TYPE;

namespace Longball.Game.Cards;

/// <summary>One team's rank in the standings, and the results behind it.</summary>
public sealed class TeamRecordData(uint teamID, string teamName)
{
    private readonly int[] m_RecordList = new int[(int)eTRT_MAX];

    public uint TEAM_ID => teamID;

    public string TEAM_NAME => teamName;

    /// <summary>Counted from 1; 0 before the first ranking.</summary>
    public int CUR_RANK { get; set; }

    /// <summary>The result of one game; the lead is in runs, negative for a loss.</summary>
    public static TeamRecordData OfGame(uint teamID, string teamName, int lead)
    {
        int outcome = Math.Sign(lead);
        var result = new TeamRecordData(teamID, teamName);
        result.AddRecord(eTRT_GAMES, 1);
        result.AddRecord(eTRT_DRAW - outcome, 1);
        result.AddRecord(eTRT_STREAK, outcome);
        return result;
    }

    public int GetRecord(TEAM_RECORD_TYPE type) => m_RecordList[(int)type];

    public void AddRecord(TEAM_RECORD_TYPE type, int value) => m_RecordList[(int)type] += value;

    public void ClearRecord() => Array.Clear(m_RecordList);

    /// <summary>Adds the results of one or more games. A win after losses, or a loss after wins, starts a new streak.</summary>
    public void Add(TeamRecordData result)
    {
        for (TEAM_RECORD_TYPE type = 0; type < eTRT_MAX; type++)
        {
            int value = result.GetRecord(type);
            AddRecord(type, type == eTRT_STREAK ? GetStreak(GetRecord(eTRT_STREAK), value) : value);
        }
    }

    /// <summary>Draws do not count.</summary>
    public float GetWinningRate() => PlayerRecord.Ratio(GetRecord(eTRT_WIN), GetRecord(eTRT_WIN) + GetRecord(eTRT_LOSE));

    /// <summary>In thousandths.</summary>
    public int GetWinningRate_INT()
    {
        int decided = GetRecord(eTRT_WIN) + GetRecord(eTRT_LOSE);
        return decided > 0 ? GetRecord(eTRT_WIN) * 1000 / decided : 0;
    }

    /// <summary>Games ahead of another team; negative if this team is behind.</summary>
    public float GetGameBehind(int topTeamWin, int topTeamLose) =>
        (topTeamLose + GetRecord(eTRT_WIN) - topTeamWin - GetRecord(eTRT_LOSE)) * 0.5f;

    /// <summary>
    /// Returns the value to add to a streak for a new result. Wins are positive and losses negative. After three wins, a loss
    /// gives −4, so that the streak becomes −1.
    /// </summary>
    public static int GetStreak(int PrevStreak, int addStreak) =>
        addStreak != 0 && Math.Sign(PrevStreak) == -Math.Sign(addStreak) ? addStreak - PrevStreak : addStreak;
}
