namespace Longball.Game.Tables;

/// <summary>A skin, face, beard or hair style.</summary>
public sealed class SI_COSTUME_ITEM : ITableRow
{
    public uint m_UID;
    public COSTUME_ITEM_TYPE m_Type;
    public uint m_PartsID;
    public uint m_PartsGroupID;
    public int m_IconID;

    public void Define(Columns c)
    {
        c.Add("id", ref m_UID);
        c.ByteEnum("type", ref m_Type);
        c.Add("part", ref m_PartsID);
        c.Link("parts_group", ref m_PartsGroupID, TBL2.eTBL_SIITEAM_PARTSGROUP_TBL);
        c.Add("icon", ref m_IconID);
    }
}

/// <summary>The pieces of a player's own look. <see cref="NM_PLAYER_LOOK"/> refers to them by number within their type.</summary>
public sealed class SI2CostumeItemTBL() : KeyedTable<SI_COSTUME_ITEM>(row => row.m_UID)
{
    public SI_COSTUME_ITEM? GetItem(uint itemID) => Find(itemID);

    public SI_COSTUME_ITEM[] GetCostumeItemList(COSTUME_ITEM_TYPE type) => [.. Rows.Where(row => row.m_Type == type)];
}
