using System.Diagnostics.CodeAnalysis;

namespace Longball.Game.Tables;

/// <summary>An outfit of a team, as fourteen part ids.</summary>
public sealed class SI_PARTS_GROUP_INFO : ITableRow
{
    public uint m_UID;
    public byte m_TeamNo;
    public uint[] m_EquipItem = new uint[14];

    public uint GetEquip(int slot) => m_EquipItem[slot];

    public void Define(Columns c)
    {
        c.Add("id", ref m_UID);
        c.Add("team", ref m_TeamNo);
        c.Each("part", m_EquipItem);
    }
}

/// <summary>Outfits that the rows of teams refer to. No figure wears them.</summary>
public sealed class SI2PartsGroupTBL() : KeyedTable<SI_PARTS_GROUP_INFO>(row => row.m_UID)
{
    public bool FindFromTBL(uint findID, [NotNullWhen(true)] out SI_PARTS_GROUP_INFO? row) => Find(findID, out row);

    public bool GetEmblemData(int emblemNo, [NotNullWhen(true)] out SI_PARTS_GROUP_INFO? row)
    {
        row = FirstWhere(outfit => outfit.m_TeamNo == (byte)emblemNo);
        return row != null;
    }
}
