namespace Longball.Game.Tables;

/// <summary>The two columns of a reward: its kind, and an amount or the item id of a pack.</summary>
public static class RewardColumns
{
    public static void Reward(this Columns c, string name, ref REWARD_TYPE kind, ref uint value)
    {
        c.ByteEnum(name, ref kind);
        if (kind == REWARD_TYPE.E_PACKAGE)
        {
            c.ItemId(name + "_value", ref value);
        }
        else
        {
            c.Add(name + "_value", ref value);
        }
    }
}
