namespace Longball.Game.Cards;

/// <summary>One player in a game that is calculated instead of played.</summary>
public sealed class SD_SEASON_CALC_PLAYER(SD_CALC_PLAYER_BASE baseInfo, int battingOrder, DEF_POSITION defPosition)
{
    // Percent chance that a pitcher is taken out, by runs allowed and by outs made. The first row whose From is reached applies.
    private static readonly (int From, int Chance)[] s_byRuns = [(6, 100), (5, 90), (4, 70), (3, 60)];
    private static readonly (int From, int Chance)[] s_starterByOuts = [(22, 90), (19, 70), (16, 60)];
    private static readonly (int From, int Chance)[] s_relieverByOuts = [(10, 90), (7, 80), (4, 60), (2, 30)];

    public uint m_CardID => baseInfo.m_TblCardID;

    public int m_BattingOrder => battingOrder;

    public PlayerRecordData m_TodayRecord { get; } = new(baseInfo);

    /// <summary>Decides at random whether the manager takes this pitcher out now.</summary>
    public bool IsChangePitcher()
    {
        bool starter = defPosition == DEF_POSITION.ePDP_PITCHER;
        return baseInfo.m_IsPitcher
            && (Draw(s_byRuns, PLAYER_RECORD_TYPE.ePRT_P_RUNS)
                || Draw(starter ? s_starterByOuts : s_relieverByOuts, PLAYER_RECORD_TYPE.ePRT_P_OUTS));
    }

    private bool Draw((int From, int Chance)[] rows, PLAYER_RECORD_TYPE type)
    {
        int count = m_TodayRecord.GetRecord(type);
        return BBMath.CalcRandomPer100(Array.Find(rows, row => count >= row.From).Chance);
    }
}

/// <summary>One team in a game that is calculated instead of played.</summary>
public sealed class SD_SEASON_CALC_TEAM(uint teamID)
{
    public uint m_TeamID => teamID;

    public SD_SEASON_CALC_PLAYER?[] m_StartingBatter { get; } = new SD_SEASON_CALC_PLAYER?[9];

    public SD_SEASON_CALC_PLAYER?[] m_StartingPitcher { get; } = new SD_SEASON_CALC_PLAYER?[3];

    /// <summary>The cards of all who have pitched in this game, the starter first.</summary>
    public List<uint> m_PlayedPitcherList { get; } = [];

    /// <summary>-1 before anybody has pitched.</summary>
    public int GetChangePitcherCount() => m_PlayedPitcherList.Count - 1;
}
