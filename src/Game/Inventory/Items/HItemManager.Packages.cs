namespace Longball.Game.Inventory;

// The lobby's package slots, the package to open next, and the contents of the last one.
public sealed partial class HItemManager
{
    // Indices in the slot list; the first four slots hold league rewards. In packets, the numbers are one higher.
    public const int FREE_PACKAGE_SLOT = 4;
    public const int ADS_PACKAGE_SLOT = 5;
    public const int WINBALL_PACKAGE_SLOT = 6;
    public const int STAMINA_ADS_SLOT = 7;

    public readonly PACKAGE_SLOT_ITEM[] m_PackageSlotItemList = [new(), new(), new(), new(), new(), new(), new(), new()];
    public readonly List<PACK_ITEM_DATA> m_OpenedPackItemList = [];

    /// <summary>The package that the pack screen is about to show; 0 for none.</summary>
    public uint m_OpenedPackTBLID;
    public OPEN_PACKAGE_INFO m_OpenPackageInfo;

    public bool IsFreePackageReady => m_PackageSlotItemList[FREE_PACKAGE_SLOT].m_State == PACKAGE_SLOT_STATE.E_OPEN;

    /// <summary>Schedules a notification for the next free package, and cancels all earlier ones.</summary>
    public static void OrderFreePackageNotice(int secondsToNext)
    {
        KOV.PLUGIN.cancelAllNoti();
        KOV.QOR_MANAGER.SendLocalPush(Clock.Now.AddSeconds(secondsToNext), Texts.FreePack, Texts.ReadyToOpen);
    }

    public PACKAGE_SLOT_ITEM? GetPackgeSlotInfo(int position) => m_PackageSlotItemList.ElementAtOrDefault(position);

    /// <summary>Copies what the server sent into a slot, and adds the values of the package table.</summary>
    public void SetPackageSlotItem(int position, PACKAGE_SLOT_ITEM sent)
    {
        if (GetPackgeSlotInfo(position) is not { } slot)
        {
            return;
        }

        slot.m_Type = sent.m_Type;
        slot.m_Index = sent.m_Index;
        slot.m_ItemID = sent.m_ItemID;
        slot.m_ItemLv = sent.m_ItemLv;
        slot.m_Reduction = sent.m_Reduction;
        slot.m_State = sent.m_State;
        slot.m_Count = sent.m_Count;
        slot.m_RemainSec = sent.m_RemainSec;
        slot.m_StartTime = sent.m_StartTime;
        slot.m_CurGaugeRate = sent.m_CurGaugeRate;
        slot.m_NeedGem = sent.m_NeedGem;
        slot.m_PackageGrade = sent.m_PackageGrade;
        ApplyPackageTable(slot);
    }

    /// <summary>Empties a slot, and sets its new state and remaining time.</summary>
    public void SetRewardPackageSlotOpen(int wireNumber, PACKAGE_SLOT_STATE state, int remainTimeSec) =>
        GetPackgeSlotInfo(wireNumber - 1)?.ClearSlot(state, remainTimeSec);

    public void SetRewardPackageSlotState(int wireNumber, PACKAGE_SLOT_STATE state, byte reduction, int remainTimeSec)
    {
        if (GetPackgeSlotInfo(wireNumber - 1) is { } slot)
        {
            slot.m_State = state;
            slot.m_Reduction = reduction;
            slot.m_RemainSec = remainTimeSec;
            slot.m_StartTime = Clock.RealTime;
        }
    }

    /// <summary>Counts a win towards the package for won games.</summary>
    public void AddWinBallPackageSlot()
    {
        const int PerWin = 2;
        PACKAGE_SLOT_ITEM slot = m_PackageSlotItemList[WINBALL_PACKAGE_SLOT];
        slot.m_Count += PerWin;
        ApplyPackageTable(slot);
    }

    /// <summary>Seconds left on a running slot, negative if it is overdue; 0 for a slot that is not running.</summary>
    public float GetPackageSlotExpireTime(int position) =>
        GetPackgeSlotInfo(position) is { m_State: PACKAGE_SLOT_STATE.E_UNLOCK_START } slot
            ? (float)(slot.m_StartTime - Clock.RealTime + slot.m_RemainSec)
            : 0;

    /// <summary>Marks league and free packages whose time is up as ready to open. Returns whether there were any.</summary>
    public bool CheckPackageSlotItems()
    {
        bool changed = false;
        for (int position = 0; position <= FREE_PACKAGE_SLOT; position++)
        {
            var slot = m_PackageSlotItemList[position];
            if (slot.m_State == PACKAGE_SLOT_STATE.E_UNLOCK_START && GetPackageSlotExpireTime(position) <= 0)
            {
                slot.m_State = PACKAGE_SLOT_STATE.E_OPEN;
                changed = true;
            }
        }

        return changed;
    }

    /// <summary>Whether all slots for league rewards are taken.</summary>
    public bool IsFullRewardPackageSlot() => m_PackageSlotItemList.Take(FREE_PACKAGE_SLOT).All(slot => slot.m_ItemID != 0);

    /// <summary>Whether one of the league rewards is being unlocked.</summary>
    public bool IsUnlockPackageSlot() =>
        m_PackageSlotItemList.Take(FREE_PACKAGE_SLOT).Any(slot => slot.m_State == PACKAGE_SLOT_STATE.E_UNLOCK_START);

    /// <summary>Sets the package that the pack screen opens next, in place of any earlier one.</summary>
    public void AddOpenPackage(OPEN_PACKAGE_INFO package) => m_OpenPackageInfo = package;

    public void AddOpenPackage(OPEN_PACKAGE_REQ_TYPE source, byte wireNumber, bool useGem, uint id) => AddOpenPackage(
        new() { m_bRecvData = true, m_GetType = source, m_Index = wireNumber, m_UseGem = useGem, m_IDValue = id });

    public void AddOpenPackage(OPEN_PACKAGE_REQ_TYPE source, int value1, int value2) =>
        AddOpenPackage(new() { m_bRecvData = true, m_GetType = source, m_nValue1 = value1, m_nValue2 = value2 });

    public void ClearOpenPackageInfo() => m_OpenPackageInfo = default;

    public void ClearPackItemList() => m_OpenedPackItemList.Clear();

    public void InsertPackItem(PACK_ITEM_DATA entry) => m_OpenedPackItemList.Add(entry);

    public void InsertPackItem(ITEM_TYPE2 type, uint itemID, uint addCount, bool isNew) =>
        InsertPackItem(new PACK_ITEM_DATA { m_Type = type, m_ItemID = itemID, m_AddCount = addCount, m_NewItem = isNew });

    private static void ApplyPackageTable(PACKAGE_SLOT_ITEM slot)
    {
        slot.m_Type = (slot.m_Index - 1) switch
        {
            >= 0 and < FREE_PACKAGE_SLOT => PACKAGE_SLOT_TYPE.E_LEAGUE_REWARD,
            FREE_PACKAGE_SLOT => PACKAGE_SLOT_TYPE.E_FREE,
            ADS_PACKAGE_SLOT => PACKAGE_SLOT_TYPE.E_ADS,
            WINBALL_PACKAGE_SLOT => PACKAGE_SLOT_TYPE.E_WINBALL,
            _ => slot.m_Type,
        };
        if (KOV.TBL.Get<SI2PackageOpenTBL>().FindData(slot.m_Type, 1, slot.m_ItemLv) is not { } row)
        {
            return;
        }

        switch (slot.m_Type)
        {
            case PACKAGE_SLOT_TYPE.E_FREE:
                slot.m_Tbl_TimeSec = (uint)row.m_ConditionValue;
                break;
            case PACKAGE_SLOT_TYPE.E_WINBALL when slot.m_Count >= row.m_ConditionValue:
                slot.m_State = PACKAGE_SLOT_STATE.E_OPEN;
                slot.m_Count = (int)row.m_ConditionValue;
                break;
            case PACKAGE_SLOT_TYPE.E_LEAGUE_REWARD when KOV.TBL.Get<SI2ItemTBL>().GetItem(slot.m_ItemID) is not null:
                slot.m_Tbl_TimeSec = (uint)row.m_ConditionValue;
                slot.m_Tbl_OpenGem = (uint)row.m_OpenGem;
                break;
        }
    }
}
