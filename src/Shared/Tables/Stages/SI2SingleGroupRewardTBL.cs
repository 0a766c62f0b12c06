namespace Longball.Game.Tables;

/// <summary>The gifts for 10, 20 and 30 stars in one area.</summary>
public struct SINGLE_GROUP_REWARD_DATA : ITableRow
{
    public int iUID;
    public int iReward10;
    public int iReward20;
    public int iReward30;

    public void Define(Columns c)
    {
        c.Add("level", ref iUID);
        c.Link("stars10", ref iReward10, TBL2.eTBL_SISINGLE_GROUPREWARD_DP_TBL);
        c.Link("stars20", ref iReward20, TBL2.eTBL_SISINGLE_GROUPREWARD_DP_TBL);
        c.Link("stars30", ref iReward30, TBL2.eTBL_SISINGLE_GROUPREWARD_DP_TBL);
    }
}

/// <summary>Star gifts by area; all ids are 0 for an area without a row.</summary>
public sealed class SI2SingleGroupRewardTBL() : KeyedTable<SINGLE_GROUP_REWARD_DATA>(row => row.iUID)
{
    public SINGLE_GROUP_REWARD_DATA GetData(int iLevel) => Find(iLevel);
}
