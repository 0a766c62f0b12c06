namespace Longball.Game.Inventory;

/// <summary>One entry of a scrolling list of items.</summary>
public sealed class EquipItem_Data(ItemData? item)
{
    public LIST_CARD_STATE m_eCardState;

    /// <summary>Null for an empty slot.</summary>
    public ItemData? m_ItemData { get; } = item;
}

/// <summary>A scrolling list that shows items.</summary>
public interface IInvenItemFiller
{
    void AddPlayerData(EquipItem_Data data);
}
