namespace Longball.Game.Tables;

/// <summary>
/// A point on two curves. Reduce: the strength that a player with a focus stat of Index + 40 loses. The pitcher loses it with
/// each pitch, the batter with each batted ball outside fever. AbilityPercent: the percentage of a player's abilities that
/// remains at a strength of Index × 10.
/// </summary>
public struct StrengthStep : ITableRow
{
    public int Index;
    public float Reduce;
    public float AbilityPercent;

    public void Define(Columns c)
    {
        if (c.IsText)
        {
            c.Add("index", ref Index);
        }
        else
        {
            Index = c.RowNumber;
        }

        c.Add("reduce", ref Reduce);
        c.Add("ability_percent", ref AbilityPercent, 0, 100);
    }
}

/// <summary>How a player tires during a derby.</summary>
public sealed class SI2StrengthReduceTBL() : SlotTable<StrengthStep>(m_ciDataCount, row => row.Index)
{
    public const int m_ciDataCount = 101;

    protected override IEnumerable<StrengthStep> StoredRows => Slots;

    protected override void Finish()
    {
        if (ReadsBinary && GetCount() < m_ciDataCount)
        {
            throw new InvalidDataException($"{m_ciDataCount} pairs are needed, {GetCount()} were read");
        }
    }

    public float GetStrengthReduce(int iStatIndex) => Slot(iStatIndex).Reduce;

    public float GetApplyAbilityRate(int guagePos) => Slot(guagePos).AbilityPercent;
}
