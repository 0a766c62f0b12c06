namespace Longball.Game.Inventory;

/// <summary>An owned item together with its row of the item table.</summary>
public sealed class ItemData
{
    public ITEM_BASE m_BaseInfo = new();
    public SI_ITEM? m_TblDataInfo;
    public int m_SlotIndex = -1;

    /// <summary>The equip list that holds the item while it is worn.</summary>
    public ITEM_EQUIP_SLOT2 EquipType => m_TblDataInfo?.m_EquipType ?? ITEM_EQUIP_SLOT2.E_NONE;

    public void SetData(ITEM_BASE baseInfo)
    {
        m_BaseInfo = baseInfo;
        m_TblDataInfo = KOV.TBL.Get<SI2ItemTBL>().GetItem(baseInfo.m_tblID);
        if (m_TblDataInfo is null)
        {
            Log.Error($"SIItemTBL is not find item id = {baseInfo.m_tblID}");
        }
    }

    /// <summary>Makes this the placeholder of an empty equipment slot.</summary>
    public void SetEmptyData(ITEM_TYPE2 type, ITEM_EQUIP_SLOT2 equipType) =>
        m_TblDataInfo = new SI_ITEM { m_Type = type, m_EquipType = equipType };

    /// <summary>Despite the name, copies <paramref name="itemData"/> into this item.</summary>
    public void CopyTo(ItemData itemData)
    {
        var record = itemData.m_BaseInfo.Clone();
        record.m_DurationStartTime = m_BaseInfo.m_DurationStartTime;
        SetData(record);
        m_SlotIndex = itemData.m_SlotIndex;
    }

    public void Clear()
    {
        m_BaseInfo = new ITEM_BASE();
        m_TblDataInfo = null;
    }
}
