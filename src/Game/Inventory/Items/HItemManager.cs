namespace Longball.Game.Inventory;

/// <summary>The items of the account as the server reports them: worn equipment, emblems and the inventory.</summary>
public sealed partial class HItemManager
{
    /// <summary>The items that the team wears, by <see cref="ITEM_EQUIP_SLOT2"/>.</summary>
    public readonly List<ItemData>[] m_EquipItemList =
        [.. Enumerable.Range(0, (int)ITEM_EQUIP_SLOT2.E_MAX).Select(_ => new List<ItemData>())];

    public INVEN_ITEM_SORT_TYPE2 m_PrevInvenSortType;
    public ITEM_EQUIP_SLOT2 m_PrevEquipItemType;
    public INVEN_ITEM_SUB_SORT_TYPE2 m_SubSortType = INVEN_ITEM_SUB_SORT_TYPE2.E_GRADE_UP;

    private readonly OrderedDictionary<uint, ItemData> m_AllItemList = [];
    private readonly List<ItemData> m_InvenItemList = [];
    private readonly List<uint> m_ExpireEndItemList = [];
    private List<ItemData> m_SortInvenItemList = [];

    public int ALL_ITEM_COUNT => m_AllItemList.Count;
    public int INVEN_ITEM_COUNT => m_InvenItemList.Count;

    /// <summary>The inventory as last filtered and sorted.</summary>
    public IReadOnlyList<ItemData> SortedInventory => m_SortInvenItemList;

    public void Clear()
    {
        Array.ForEach(m_EquipItemList, list => list.Clear());
        m_AllItemList.Clear();
        m_InvenItemList.Clear();
        m_SortInvenItemList.Clear();
        m_ExpireEndItemList.Clear();
        Array.ForEach(m_PackageSlotItemList, slot => slot.Clear());
    }

    public ItemData? GetItem(uint uid) => m_AllItemList.GetValueOrDefault(uid);

    public ItemData? GetItemByTblID(uint tblID) => m_AllItemList.Values.FirstOrDefault(item => item.m_BaseInfo.m_tblID == tblID);

    public ItemData? GetEquipItem(ITEM_EQUIP_SLOT2 equipType) => GetItemByIndex(equipType, 0);

    public ItemData? GetItemByIndex(ITEM_EQUIP_SLOT2 equipType, int index) => EquipList(equipType)?.ElementAtOrDefault(index);

    public ItemData? GetInvenAllItemByIndex(int index) => m_InvenItemList.ElementAtOrDefault(index);

    /// <summary>The worn items of this kind, the highest slot first.</summary>
    public List<ItemData> GetItemList(ITEM_EQUIP_SLOT2 equipType) =>
        [.. (EquipList(equipType) ?? []).OrderByDescending(item => item.m_BaseInfo.m_EquipSlot)];

    public List<ItemData> GetInvenItemList(ITEM_EQUIP_SLOT2 equipType) =>
        m_InvenItemList.FindAll(item => item.EquipType == equipType);

    /// <summary>How many stacks of this training material the inventory holds.</summary>
    public int GetSortedItemCount(INVEN_ITEM_SORT_TYPE material) => m_InvenItemList.Count(item =>
        item.m_TblDataInfo is { m_Type: ITEM_TYPE2.E_CONSUMABLE_ITEM } row
        && (material, row.m_EffectType) is
            (INVEN_ITEM_SORT_TYPE.E_LEVEl_EXP_ADD or INVEN_ITEM_SORT_TYPE.E_TRAINING_EXP_ADD, ITEM_EFFECT_TYPE.E_LEVEL_EXP_ADD)
            or (INVEN_ITEM_SORT_TYPE.E_GRADE_EXP_ADD or INVEN_ITEM_SORT_TYPE.E_TRAINING_EXP_ADD, ITEM_EFFECT_TYPE.E_GRADE_EXP_ADD)
            or (INVEN_ITEM_SORT_TYPE.E_PLAYER_GRADE_UP, ITEM_EFFECT_TYPE.E_GRADE_UP_NEED));

    /// <summary>Adds a new item to the list of its container. A known item gets the new record and stays in its list.</summary>
    public void InsertItem(ITEM_BASE record)
    {
        if (GetItem(record.m_UID) is { } known)
        {
            known.SetData(record);
            return;
        }

        var item = new ItemData();
        item.SetData(record);
        m_AllItemList.Add(record.m_UID, item);
        switch (record.m_ContainerType)
        {
            case EQUIP_ITEM_CONTAINER_TYPE.E_INVEN:
                m_InvenItemList.Add(item);
                break;
            case EQUIP_ITEM_CONTAINER_TYPE.E_TEAM_EQUIP:
                EquipList(item.EquipType)?.Add(item);
                break;
            case EQUIP_ITEM_CONTAINER_TYPE.E_EMBLEM_EQUIP:
                m_EquipItemList[(int)ITEM_EQUIP_SLOT2.E_EMBLEM].Add(item);
                break;
            default:
                Log.Error("현재 개인장비는 없음!!");
                break;
        }
    }

    public void DeleteItem(uint uid)
    {
        if (Require(uid, nameof(DeleteItem)) is { } item)
        {
            RemoveFromLists(item);
            m_AllItemList.Remove(uid);
        }
    }

    /// <summary>Lowers an item's count; at 0, deletes the item. Ignores players' equipment and worn club uniforms.</summary>
    public void DecreaseItem(uint uid, uint count)
    {
        if (Require(uid, nameof(DecreaseItem)) is not { } item || !IsListed(item))
        {
            return;
        }

        if (count >= item.m_BaseInfo.m_Count)
        {
            DeleteItem(uid);
        }
        else
        {
            item.m_BaseInfo.m_Count -= count;
        }
    }

    /// <summary>Puts an item on the team, and takes another one off unless <paramref name="takeOffUID"/> is 0.</summary>
    public bool SwapTeamEquip(byte equipSlot, uint putOnUID, uint takeOffUID)
    {
        if (Require(putOnUID, "RemoveFromInven") is not { } worn)
        {
            return false;
        }

        Move(worn, EQUIP_ITEM_CONTAINER_TYPE.E_TEAM_EQUIP, equipSlot, EquipList(worn.EquipType));
        if (takeOffUID != 0 && Require(takeOffUID, "RemoveFromEquip") is { } takenOff)
        {
            Move(takenOff, EQUIP_ITEM_CONTAINER_TYPE.E_INVEN, 0, m_InvenItemList);
        }

        return true;
    }

    /// <summary>Moves the team's emblem to the inventory, and puts on another.</summary>
    public void SwapEmblemEquip(uint putOnUID)
    {
        if (Require(putOnUID, nameof(SwapEmblemEquip)) is { } worn)
        {
            List<ItemData> emblems = m_EquipItemList[(int)ITEM_EQUIP_SLOT2.E_EMBLEM];
            foreach (ItemData other in emblems.ToArray())
            {
                Move(other, EQUIP_ITEM_CONTAINER_TYPE.E_INVEN, 0, m_InvenItemList);
            }

            Move(worn, EQUIP_ITEM_CONTAINER_TYPE.E_EMBLEM_EQUIP, (byte)ITEM_EQUIP_SLOT2.E_EMBLEM, emblems);
        }
    }

    public bool IsWorn(uint tblID) =>
        Array.Exists(m_EquipItemList, worn => worn.Exists(item => item.m_BaseInfo.m_tblID == tblID));

    /// <summary>Fills each slot with the first item of its equip list. A slot whose list is empty does not change.</summary>
    public void FillEquipData(ItemData?[] worn)
    {
        for (int slot = 0; slot < m_EquipItemList.Length; slot++)
        {
            worn[slot] = m_EquipItemList[slot].FirstOrDefault() ?? worn[slot];
        }
    }

    /// <summary>Adds the sorted inventory, except its emblems, to a list.</summary>
    public void FillInvenData(IInvenItemFiller filler)
    {
        foreach (var item in m_SortInvenItemList.Where(item => item.m_TblDataInfo?.m_Type != ITEM_TYPE2.E_EMBLEM))
        {
            filler.AddPlayerData(new EquipItem_Data(item));
        }
    }

    public void ClearExpireEndItem() => m_ExpireEndItemList.Clear();

    public void InsertExpireEndItem(uint tblID) => m_ExpireEndItemList.Add(tblID);

    /// <summary>The table ids of the timed items that had run out at login.</summary>
    public IReadOnlyList<uint> GetExpireItemList() => m_ExpireEndItemList;

    public void RefreshInvenItem() => SortInvenItem(m_PrevInvenSortType, m_PrevEquipItemType);

    /// <summary>Stores each item's place in the inventory. A view of all items sorts by grade, and then by this place.</summary>
    public void RefreshInvenSlotIndex()
    {
        foreach (var (index, item) in m_InvenItemList.Index())
        {
            item.m_SlotIndex = index;
        }
    }

    /// <summary>Rebuilds the sorted inventory, if an order by grade is chosen.</summary>
    public void SortInvenItem(INVEN_ITEM_SORT_TYPE2 sortType, ITEM_EQUIP_SLOT2 equipType)
    {
        m_PrevInvenSortType = sortType;
        m_PrevEquipItemType = equipType;
        SortByGrade(sortType == INVEN_ITEM_SORT_TYPE2.E_EQUIP_TYPE
            ? GetInvenItemList(equipType)
            : m_InvenItemList.OrderBy(item => item.m_SlotIndex));
    }

    public void SortInvenItem(INVEN_ITEM_SUB_SORT_TYPE2 subSortType)
    {
        m_SubSortType = subSortType;
        SortByGrade(m_SortInvenItemList);
    }

    private void SortByGrade(IEnumerable<ItemData> items) => m_SortInvenItemList = m_SubSortType switch
    {
        INVEN_ITEM_SUB_SORT_TYPE2.E_GRADE_UP => [.. items.OrderByDescending(item => item.m_BaseInfo.m_Grade)],
        INVEN_ITEM_SUB_SORT_TYPE2.E_GRADE_DOWN => [.. items.OrderBy(item => item.m_BaseInfo.m_Grade)],
        _ => m_SortInvenItemList,
    };

    private List<ItemData>? EquipList(ITEM_EQUIP_SLOT2 equipType) =>
        equipType is > ITEM_EQUIP_SLOT2.E_NONE and < ITEM_EQUIP_SLOT2.E_MAX ? m_EquipItemList[(int)equipType] : null;

    private IEnumerable<ItemData> In(EQUIP_ITEM_CONTAINER_TYPE container) =>
        m_AllItemList.Values.Where(item => item.m_BaseInfo.m_ContainerType == container);

    private ItemData? Require(uint uid, string operation)
    {
        var item = GetItem(uid);
        if (item is null)
        {
            Log.Error($"ItemManager {operation} not find item id = {uid}");
        }

        return item;
    }

    private void Move(ItemData item, EQUIP_ITEM_CONTAINER_TYPE container, byte equipSlot, List<ItemData>? list)
    {
        RemoveFromLists(item);
        item.m_BaseInfo.m_ContainerType = container;
        item.m_BaseInfo.m_EquipSlot = equipSlot;
        list?.Add(item);
    }

    private bool IsListed(ItemData item) =>
        m_InvenItemList.Contains(item) || Array.Exists(m_EquipItemList, worn => worn.Contains(item));

    /// <summary>Removes an item from the inventory and all equip lists, as its record can name the wrong list.</summary>
    private void RemoveFromLists(ItemData item)
    {
        m_InvenItemList.Remove(item);
        m_SortInvenItemList.Remove(item);
        Array.ForEach(m_EquipItemList, list => list.Remove(item));
    }
}
