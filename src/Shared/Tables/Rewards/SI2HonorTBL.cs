/*
 * Reads the honour rankings as rows of id, type, name text and emblem, and finds one by its id.
 */
namespace Longball.Game.Tables;

/// <summary>The name and emblem of an honour ranking.</summary>
public sealed class NM_HONOR_DATA : ITableRow
{
    public ushort m_UID;
    public E_HONOR_TYPE m_Type;
    public uint m_TitleStrID;
    public byte m_EmblemNo;

    public void Define(Columns c)
    {
        c.Add("id", ref m_UID);
        c.ByteEnum("type", ref m_Type);
        c.StringId("name_text", ref m_TitleStrID);
        c.Add("emblem", ref m_EmblemNo);
    }
}

/// <summary>The honour rankings.</summary>
public sealed class SI2HonorTBL : RowTable<NM_HONOR_DATA>
{
    /// <summary>
    /// The ushort id is widened for the comparison, so a findUID above 65535 matches no row.
    /// </summary>
    public NM_HONOR_DATA? GetHonorInfo(uint findUID) => FirstWhere(row => row.m_UID == findUID);
}
