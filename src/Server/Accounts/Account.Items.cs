using System.Text.Json.Serialization;

namespace Longball.Server;

internal sealed partial class Account
{
    public List<Item> Items { get; set; } = [];
    public Dictionary<int, int> Boosters { get; set; } = [];

    [JsonIgnore]
    public int EmblemItemId => Items.Find(item => item.Container == EQUIP_ITEM_CONTAINER_TYPE.E_EMBLEM_EQUIP)?.TableId ?? 0;

    public Item AddItem(int tableId)
    {
        var item = new Item { Uid = NextUid(), TableId = tableId };
        Items.Add(item);
        return item;
    }

    public void TakeBooster(int id)
    {
        Refusal.Unless(Boosters.GetValueOrDefault(id) > 0);
        Boosters[id]--;
    }
}

/// <summary>A piece of gear or an emblem that a player has.</summary>
internal sealed class Item
{
    public int Uid { get; set; }
    public int TableId { get; set; }
    public EQUIP_ITEM_CONTAINER_TYPE Container { get; set; }
}
