namespace Longball.Game.Tables;

/// <summary>A fixed array of rows. Each line names its slot; the last line for a slot counts. Other slots stay zero.</summary>
public abstract class SlotTable<TRow>(int size, Func<TRow, int> slotOf) : RowTable<TRow>
    where TRow : struct, ITableRow
{
    protected TRow[] Slots { get; } = new TRow[size];

    /// <summary>A copy of the slot's row; all zero outside the array.</summary>
    protected TRow Slot(int slot) => slot >= 0 && slot < Slots.Length ? Slots[slot] : default;

    protected override void Add(TRow row)
    {
        int slot = slotOf(row);
        if (slot < 0 || slot >= Slots.Length)
        {
            throw new InvalidDataException($"column 0: {slot} is outside 0..{Slots.Length - 1}");
        }

        Slots[slot] = row;
        base.Add(row);
    }
}
