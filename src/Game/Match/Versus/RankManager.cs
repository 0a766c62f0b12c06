namespace Longball.Game.Match;

/// <summary>The versus ranking that the server last sent, the best first.</summary>
public sealed class RankManager
{
    private readonly List<HRDerbyRankData> m_Rank_Top100Data = [];

    public IReadOnlyList<HRDerbyRankData> Top100RankDataList => m_Rank_Top100Data;

    public void AddTop100RankData(HRDerbyRankData row) => m_Rank_Top100Data.Add(row);

    public void Clear100RankData() => m_Rank_Top100Data.Clear();
}
