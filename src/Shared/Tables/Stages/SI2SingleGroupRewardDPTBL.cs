namespace Longball.Game.Tables;

/// <summary>One thing in a star gift.</summary>
public struct SINGLE_GROUP_REWARD_SLOT
{
    public E_SIGNLE_GROUP_REWARD_DP_TYPE eDPType;
    public int itemUID;
    public int itemCount;
}

/// <summary>A gift for stars, of up to four things.</summary>
public sealed class SINGLE_GROUP_REWARD_DP : ITableRow
{
    public int m_UID;
    public SINGLE_GROUP_REWARD_SLOT[] m_Slot = new SINGLE_GROUP_REWARD_SLOT[4];

    public void Define(Columns c)
    {
        c.Add("id", ref m_UID);
        for (int i = 0; i < m_Slot.Length; i++)
        {
            c.ByteEnum($"kind{i + 1}", ref m_Slot[i].eDPType);
            c.Link($"item{i + 1}", ref m_Slot[i].itemUID, TBL2.eTBL_SIITEM_TBL);
            c.Add($"count{i + 1}", ref m_Slot[i].itemCount);
        }
    }
}

/// <summary>The contents of the star gifts.</summary>
public sealed class SI2SingleGroupRewardDPTBL() : KeyedTable<SINGLE_GROUP_REWARD_DP>(row => row.m_UID)
{
    public SINGLE_GROUP_REWARD_DP? GetData(int uid) => Find(uid);
}
