namespace Longball.Game.Screens.Team;

/// <summary>The things that the team owns and does not wear.</summary>
public sealed class HInvenEquipItemFiller : ListFiller<EquipItem_Data, HEquipItem>, IInvenItemFiller
{
    /// <summary>The thing with the bright frame.</summary>
    public ItemData? Selected
    {
        get;
        set
        {
            field = value;
            foreach (HEquipItem row in RowsInSight)
            {
                Mark(row);
            }
        }
    }

    public void AddPlayerData(EquipItem_Data data) => AddData(data);

    /// <summary>The tile that shows a thing now, if it is in sight.</summary>
    public HEquipItem? FindInvenItem(uint uid) => RowsInSight.FirstOrDefault(row => row.m_ItemData?.m_BaseInfo.m_UID == uid);

    public override void Clear()
    {
        Selected = null;
        base.Clear();
    }

    protected override void Fill(HEquipItem row, int index, EquipItem_Data record)
    {
        row.Initialize(record.m_ItemData);
        Mark(row);
    }

    private void Mark(HEquipItem row) => row.SetActiveSelect(row.m_ItemData is not null && row.m_ItemData == Selected);
}
