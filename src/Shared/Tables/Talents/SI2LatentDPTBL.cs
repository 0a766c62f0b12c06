/*
 * Holds the texts and icon that present a talent, one row per talent id, looked up through the
 * indexer.
 */
namespace Longball.Game.Tables;

/// <summary>The name, description and icon of a talent.</summary>
public sealed class NMLatentDPData : ITableRow
{
    public uint m_Index;
    public uint m_TitleStringID;
    public uint m_Subtitle_StringID;
    public string m_Icon_imgID = "";

    public void Define(Columns c)
    {
        // The talent table links its ids back to this one, so a new talent needs a row in both.
        c.Link("id", ref m_Index, TBL2.eTBL_SILATENT_TBL);
        c.StringId("name_text", ref m_TitleStringID);
        c.StringId("description_text", ref m_Subtitle_StringID);
        c.Add("icon", ref m_Icon_imgID);
    }
}

/// <summary>How talents are shown.</summary>
public sealed class SI2LatentDPTBL() : KeyedTable<NMLatentDPData>(row => row.m_Index)
{
    public NMLatentDPData? this[uint index] => Find(index);
}
