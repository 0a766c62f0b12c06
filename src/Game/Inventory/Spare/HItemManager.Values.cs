namespace Longball.Game.Inventory;

// The values and counts of items, and the equipment of the team and of single players.
public sealed partial class HItemManager
{
    private const float TeamFullyGrown = 250;
    private const float PlayersFullyGrown = 300;

    private const uint playCheckItemUID = 40990001;
    private const uint SPItemUID = 40000350;
    private const uint EmblemPieceUID = 41000000;
    private const uint EmblemCoinUID = 40000003;
    private const uint highlightTicketUID = 41100001;
    private const uint CustomizingItemUID = 40501001;

    private static SI2ItemLevelExpTBL Levels => KOV.TBL.Get<SI2ItemLevelExpTBL>();

    /// <summary>The item's progress to the next level, from 0 to 1.</summary>
    public float GetItemExpRate(ItemData item) =>
        GetItemMaxExp(item, item.m_BaseInfo.m_Level) is not 0 and uint max ? (float)item.m_BaseInfo.m_LevelExp / max : 0;

    public uint GetItemMaxExp(ItemData item, int level) => Levels.GetItemMaxExp(item.m_BaseInfo.m_Grade, level);

    /// <summary>The experience that another item gains from this one.</summary>
    public uint GetEnchantMaterialItemExp(ItemData item)
    {
        ITEM_BASE record = item.m_BaseInfo;
        float share = item.m_TblDataInfo?.m_Type == ITEM_TYPE2.E_EQUIPPLAYER ? 0.1f : 1;
        float rate = KOV.TBL.Get<SI2ItemGradeTBL>().GetExchangeRate(record.m_Grade);
        return (uint)(Levels.GetItemEnchantExp(record.m_Grade, record.m_Level) * share * rate);
    }

    public uint GetItemUpgradeCost(byte grade) => KOV.TBL.Get<SI2ItemGradeTBL>().GetUpgradeCost(grade);

    public float GetTeamEquipGrowRate() => In(EQUIP_ITEM_CONTAINER_TYPE.E_TEAM_EQUIP)
        .Sum(item => item.m_BaseInfo.m_Grade * item.m_BaseInfo.m_Level) / TeamFullyGrown;

    public float GetPlayerEquipGrowRate() =>
        In(EQUIP_ITEM_CONTAINER_TYPE.E_PLAYER_EQUIP).Sum(item => item.m_BaseInfo.m_Grade) / PlayersFullyGrown;

    public uint GetSPItemIconFileName() => IconOf(SPItemUID);

    public uint GetEmblemPieceIconFileName() => IconOf(EmblemPieceUID);

    public uint GetHighlightTicketIconFileName() => IconOf(highlightTicketUID);

    public uint GetCustomizingItemIconFileName() => IconOf(CustomizingItemUID);

    public SI_ITEM? GetEmblemPieceItem() => KOV.TBL.Get<SI2ItemTBL>().GetItem(EmblemPieceUID);

    public uint GetSPItemCount() => CountOf(SPItemUID);

    public uint GetEmblemPieceCount() => CountOf(EmblemPieceUID);

    public uint GetEmblemCoinCount() => CountOf(EmblemCoinUID);

    public uint GetHighlightTicketCount() => CountOf(highlightTicketUID);

    public uint GetCustomizingItemCount() => CountOf(CustomizingItemUID);

    /// <summary>Copies the ids and the count of the attendance item to the attendance data.</summary>
    public void SetPlayCheckItemInfo()
    {
        TODAY_PLAYCHECK_INFO attendance = KOV.NET_CLIENT.PLAYCHECK_INFO;
        attendance.m_AttendanceItemUID = GetItemByTblID(playCheckItemUID)?.m_BaseInfo.m_UID ?? 0;
        attendance.m_AttendanceItemTBLID = playCheckItemUID;
        attendance.m_AttendanceItemCount = (int)CountOf(playCheckItemUID);
    }

    public int GetInvenItemCount() => In(EQUIP_ITEM_CONTAINER_TYPE.E_INVEN).Count();

    public int GetInvenEquipTeamItemCount() => CountInInventory(ITEM_TYPE2.E_EQUIPTEAM);

    public int GetInvenEquipPlayerItemCount() => CountInInventory(ITEM_TYPE2.E_EQUIPPLAYER);

    /// <summary>Whether the inventory holds this emblem. Worn items are not in the inventory.</summary>
    public bool CheckHaveItem(uint tblID) =>
        m_InvenItemList.Exists(item => item.m_TblDataInfo is { m_Type: ITEM_TYPE2.E_EMBLEM } row && row.m_UID == tblID);

    /// <summary>Whether gear of this type is already worn in the slot that the item record names.</summary>
    public bool CheckHaveAlreadyEquip(ITEM_EQUIP_SLOT2 equipType, ITEM_BASE record) => EquipList(equipType)?.Exists(item =>
        item.m_BaseInfo.m_EquipSlot == record.m_EquipSlot && item.m_BaseInfo.m_ContainerType == record.m_ContainerType) == true;

    /// <summary>Adds up the counts of all stacks of an item in <see cref="SortedInventory"/>.</summary>
    public uint GetItemRemainCount(uint tblID) =>
        (uint)m_SortInvenItemList.Where(item => item.m_BaseInfo.m_tblID == tblID).Sum(item => item.m_BaseInfo.m_Count);

    /// <summary>The table id of the team's emblem or, for E_NONE, of its home or away uniform; 0 for all other slots.</summary>
    public uint GetEquipItemTblID(ITEM_EQUIP_SLOT2 slot, TEAM_TYPE teamType) => slot switch
    {
        ITEM_EQUIP_SLOT2.E_NONE => GetEquipUniform(teamType),
        ITEM_EQUIP_SLOT2.E_EMBLEM => GetEquipEmblemItem(),
        _ => null,
    } is { } worn ? worn.m_BaseInfo.m_tblID : 0;

    public ItemData? GetEquipEmblemItem() => m_EquipItemList[(int)ITEM_EQUIP_SLOT2.E_EMBLEM].Find(item =>
        item.m_BaseInfo is { m_ContainerType: not EQUIP_ITEM_CONTAINER_TYPE.E_INVEN, m_EquipSlot: not 0 });

    public ItemData? GetEquipUniform_Home() => GetEquipUniform(TEAM_TYPE.eTM_HOME);

    /// <summary>Returns the first item in a slot of the team or a card. For the inventory, the slot is a list index.</summary>
    public ItemData? GetItemByIndex(int slot, EQUIP_ITEM_CONTAINER_TYPE type, uint cardUID) => type switch
    {
        EQUIP_ITEM_CONTAINER_TYPE.E_TEAM_EQUIP => In(type).FirstOrDefault(item => item.m_BaseInfo.m_EquipSlot == slot),
        EQUIP_ITEM_CONTAINER_TYPE.E_PLAYER_EQUIP => In(type).FirstOrDefault(item =>
            item.m_BaseInfo.m_EquipCardUID == cardUID && item.m_BaseInfo.m_EquipSlot == slot),
        _ => m_SortInvenItemList.ElementAtOrDefault(slot),
    };

    /// <summary>Puts an item on a card, and takes another one off unless <paramref name="takeOffUID"/> is 0.</summary>
    public bool SwapPlayerEquip(byte equipSlot, uint putOnUID, uint takeOffUID, uint cardUID)
    {
        if (Require(putOnUID, nameof(SwapPlayerEquip)) is not { } worn)
        {
            return false;
        }

        Move(worn, EQUIP_ITEM_CONTAINER_TYPE.E_PLAYER_EQUIP, equipSlot, null);
        worn.m_BaseInfo.m_EquipCardUID = cardUID;
        if (takeOffUID != 0 && Require(takeOffUID, nameof(SwapPlayerEquip)) is { } takenOff)
        {
            TakeOff(takenOff);
        }

        return true;
    }

    /// <summary>Whether tops or pants have to be corrected: several are worn at once, or one is assigned to no card.</summary>
    public bool CheckPersonalEquipAdjust() =>
        NeedsAdjusting(ITEM_EQUIP_SLOT2.E_UNIFORM_TOP) || NeedsAdjusting(ITEM_EQUIP_SLOT2.E_UNIFORM_PANTS);

    /// <summary>
    /// Assigns an item to a slot and a card. Marks other items in that slot as not worn, whichever card wore them. The lists of
    /// worn items do not change.
    /// </summary>
    public void UpdatePersonalEquipAdjust(uint uid, EQUIP_ITEM_CONTAINER_TYPE container, byte equipSlot, uint cardUID)
    {
        foreach (ITEM_BASE item in m_AllItemList.Values.Select(item => item.m_BaseInfo))
        {
            if (item.m_UID == uid)
            {
                (item.m_ContainerType, item.m_EquipSlot, item.m_EquipCardUID) = (container, equipSlot, cardUID);
            }
            else if (item.m_ContainerType == container && item.m_EquipSlot == equipSlot)
            {
                (item.m_ContainerType, item.m_EquipSlot) = (EQUIP_ITEM_CONTAINER_TYPE.E_INVEN, 0);
            }
        }
    }

    /// <summary>Asks the server which worn items it has moved to another slot or card.</summary>
    public bool REQ_PERSONAL_EQUIP_ADJUST() => NetworkClient.Send(new R_PERSONAL_EQUIP_ADJUST());

    private static uint IconOf(uint tblID) => KOV.TBL.Get<SI2ItemTBL>().GetItem(tblID)?.m_IconFileName ?? 0;

    private bool NeedsAdjusting(ITEM_EQUIP_SLOT2 equipType)
    {
        List<ItemData> listed = m_EquipItemList[(int)equipType];
        List<ItemData> worn = listed.FindAll(item => item.m_BaseInfo.m_ContainerType != EQUIP_ITEM_CONTAINER_TYPE.E_INVEN);
        return worn.Count > 1 || (worn.LastOrDefault() ?? listed.FirstOrDefault()) is { m_BaseInfo.m_EquipCardUID: 0 };
    }

    private uint CountOf(uint tblID) => GetItemByTblID(tblID)?.m_BaseInfo.m_Count ?? 0;

    private void TakeOff(ItemData item)
    {
        Move(item, EQUIP_ITEM_CONTAINER_TYPE.E_INVEN, 0, m_InvenItemList);
        item.m_BaseInfo.m_EquipCardUID = 0;
    }

    private int CountInInventory(ITEM_TYPE2 type) =>
        In(EQUIP_ITEM_CONTAINER_TYPE.E_INVEN).Count(item => item.m_TblDataInfo?.m_Type == type);
}
