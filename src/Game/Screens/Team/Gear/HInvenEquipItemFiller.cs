namespace Longball.Game.Screens.Team;

/// <summary>The list of gear that the team owns but does not wear.</summary>
public sealed class HInvenEquipItemFiller : ListFiller<EquipItem_Data, HEquipItem>, IInvenItemFiller
{
    /// <summary>The selected item, which has a bright frame.</summary>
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

    /// <summary>Returns the tile of an item; null if it is scrolled out of sight.</summary>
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
