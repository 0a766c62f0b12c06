namespace Longball.Game.Tables;

/// <summary>The parts of one item: variants, such as left and right hand, and extras, such as a top's numbers.</summary>
public sealed class SI_ITEM_PARTS_GROUP_INFO : ITableRow
{
    public uint m_UID;
    public byte m_Type;
    public uint[] m_PartsItem = new uint[5];

    public void Define(Columns c)
    {
        c.Add("id", ref m_UID);
        c.Add("type", ref m_Type);
        c.Each("part", m_PartsItem, keysOf: TBL2.eTBL_SIPLAYER_PARTSITEM);
    }
}

/// <summary>Maps items to their model parts.</summary>
public sealed class SI2ItemPartsGroupTBL() : KeyedTable<SI_ITEM_PARTS_GROUP_INFO>(row => row.m_UID)
{
    public SI_ITEM_PARTS_GROUP_INFO? GetItemPartsGroupData(uint groupID) => Find(groupID);
}
