namespace Longball.Game.Cards;

/// <summary>The 25 players of a club by their slots: starting pitchers, relief pitchers, batters, bench.</summary>
public sealed class TPlayerList
{
    public const int m_ciSubPitcherIndex = 5;
    public const int m_ciBatterIndex = 11;
    public const int m_ciSubBatterIndex = 20;
    public const int m_ciPlayerMaxIndex = 25;

    private List<PlayerCard> m_PlayerList = [];

    public List<PlayerCard> GetPlayerList() => m_PlayerList;

    public void SetPlayerList(List<PlayerCard> list) => m_PlayerList = list;

    public PlayerCard GetPitcher(int index) => m_PlayerList[index];

    public PlayerCard GetSubPitcher(int index) => m_PlayerList[m_ciSubPitcherIndex + index];

    public PlayerCard GetBatter(int index) => m_PlayerList[m_ciBatterIndex + index];

    public PlayerCard GetSubBatter(int index) => m_PlayerList[m_ciSubBatterIndex + index];

    /// <summary>The batter or substitute with this table id, or null.</summary>
    public PlayerCard? GetBatter(uint tblCardID) =>
        m_PlayerList.Skip(m_ciBatterIndex).FirstOrDefault(card => card.TBL_CARD_ID == tblCardID);

    /// <summary>Sets the names of the nine batters. If there are fewer names, they are used again.</summary>
    public void SetBatterData(IReadOnlyList<string> nameList)
    {
        for (int i = m_ciBatterIndex; i < m_ciSubBatterIndex && nameList.Count > 0; i++)
        {
            m_PlayerList[i].m_CostumeInfo.m_PlayerName = nameList[(i - m_ciBatterIndex) % nameList.Count];
        }
    }

    /// <summary>Sets the names of as many batters as there are names.</summary>
    public void SetDerbyBatterData(IReadOnlyList<string> nameList)
    {
        for (int i = 0; i < nameList.Count; i++)
        {
            GetBatter(i).m_CostumeInfo.m_PlayerName = nameList[i];
        }
    }
}
