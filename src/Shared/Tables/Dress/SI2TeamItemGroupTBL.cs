using System.Diagnostics.CodeAnalysis;

namespace Longball.Game.Tables;

/// <summary>
/// An outfit's items by <see cref="TEAM_ITEM_GROUP_TYPE"/>. Cap and shoes are part ids, the rest ids of item parts groups.
/// </summary>
public sealed class NM_TEAM_ITEM_GROUP : ITableRow
{
    public uint m_UID;
    public uint[] m_Items = new uint[8];

    public void Define(Columns c)
    {
        c.Add("id", ref m_UID);
        c.Each("slot", m_Items);
    }
}

/// <summary>The outfits that uniform items refer to, and those of umpires and of derby batters who are in no lineup.</summary>
public sealed class SI2TeamItemGroupTBL() : KeyedTable<NM_TEAM_ITEM_GROUP>(row => row.m_UID)
{
    public bool FindFromTBL(uint findID, [NotNullWhen(true)] out NM_TEAM_ITEM_GROUP? row)
    {
        if (!Find(findID, out row))
        {
            Log.Error($"<color=orange>아이템 매니저 FindFromTBL {findID}</color>");
        }

        return row != null;
    }
}
