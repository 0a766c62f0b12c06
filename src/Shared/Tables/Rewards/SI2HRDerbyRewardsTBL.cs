namespace Longball.Game.Tables;

/// <summary>
/// A ranking reward. Despite their names, the fields hold an <c>E_RANK_REWARD_TYPE</c>, then the amount or the item id of a pack.
/// </summary>
public struct HDRewardData
{
    public int m_ItemID;
    public int m_ItemCount;
}

/// <summary>The rewards of a range of ranks, both ends included.</summary>
public sealed class HRDerbyRewarData : ITableRow
{
    private const int UnreadColumns = 6;

    public int m_Num;
    public uint m_NMStringNum;
    public byte m_StaticRank;
    public int m_RankGroup_Min;
    public int m_RankGroup_Max;
    public HDRewardData[] m_RewardDP1 = new HDRewardData[3];

    public void Define(Columns c)
    {
        c.Add("id", ref m_Num);
        c.StringId("name_text", ref m_NMStringNum);
        c.Add("static_rank", ref m_StaticRank);
        c.Add("best_rank", ref m_RankGroup_Min);
        c.Add("worst_rank", ref m_RankGroup_Max);
        for (int i = 0; i < UnreadColumns; i++)
        {
            c.Skip();
        }

        for (int i = 0; i < m_RewardDP1.Length; i++)
        {
            c.Add($"kind{i + 1}", ref m_RewardDP1[i].m_ItemID, 0, 5);
            c.Add($"value{i + 1}", ref m_RewardDP1[i].m_ItemCount);
        }
    }
}

public sealed class SI2HRDerbyRewardsTBL : RowTable<HRDerbyRewarData>
{
    public enum E_RANK_REWARD_TYPE
    {
        eRRT_NONE,
        eRRT_GEM,
        eRRT_GOLD,
        eRRT_ACE_CARD,
        eRRT_EQUIP_PACK,
        eRRT_PITCHER_PACK,
    }

    public IReadOnlyList<HRDerbyRewarData> m_RewardDataTBL => Rows;

    /// <summary>Finds the rewards for a rank. A rank outside every range gets the last row.</summary>
    public HRDerbyRewarData? FindMyData(int myRank) =>
        FirstWhere(row => row.m_RankGroup_Min <= myRank && myRank <= row.m_RankGroup_Max) ?? At(Rows.Count - 1);
}
