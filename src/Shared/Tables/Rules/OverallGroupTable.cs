namespace Longball.Game.Tables;

/// <summary>The range of overall ratings of one group, both ends included.</summary>
public struct OVERALL_DEFINE : ITableRow
{
    public byte btGroup;
    public ushort usMin;
    public ushort usMax;

    public readonly bool CheckInRange(int usOverall) => usMin <= usOverall && usOverall <= usMax;

    public void Define(Columns c)
    {
        c.Add("group", ref btGroup);
        c.Add("min", ref usMin);
        c.Add("max", ref usMax);
    }
}

/// <summary>Sorts the overall ratings of cards or teams into groups, counted from 1.</summary>
public abstract class OverallGroupTable(int size) : SlotTable<OVERALL_DEFINE>(size, row => row.btGroup)
{
    /// <summary>The lowest group whose range includes the rating, or -1.</summary>
    public int FindIndex(int usOverall) => Array.FindIndex(Slots, 1, group => group.CheckInRange(usOverall));
}

/// <summary>The ten groups of teams, by overall rating. Each group has its own AI settings.</summary>
public sealed class SI2AIOverallGroupTBL() : OverallGroupTable(ciMaxLevel)
{
    public const int ciMaxLevel = 11;
}

/// <summary>The sixteen groups of cards, by overall rating.</summary>
public sealed class SI2OverallGroupTBL() : OverallGroupTable(ciMaxLevel)
{
    public const int ciMaxLevel = 17;
}
