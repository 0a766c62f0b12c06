namespace Longball.Game.Tables;

/// <summary>How many talents a card of a grade can hold.</summary>
public struct TalentSlots : ITableRow
{
    public byte Grade;
    public byte Count;

    public void Define(Columns c)
    {
        c.Add("grade", ref Grade);
        c.Add("slots", ref Count, max: 3);
    }
}

/// <summary>Talent slots by card grade.</summary>
public sealed class SI2LatentSlotTBL() : KeyedTable<TalentSlots>(row => row.Grade)
{
    public byte GetData(int ID) => Find(ID).Count;
}
