/*
 * Lists the starting outfits for new teams, which callers reach either by position in the table or
 * by id.
 */
namespace Longball.Game.Tables;

/// <summary>The uniform, gear and emblem that a new team starts with.</summary>
public sealed class SI2SelectTeamData : ITableRow
{
    public int m_ID;
    public byte m_TeamNo;
    public uint m_UniformTop;
    public uint m_UniformPants;
    public uint m_Bat;
    public uint m_Glove;
    public uint m_Helmet;
    public uint m_BattingGlove;
    public uint m_Shoes;
    public uint m_Emblem;
    public int m_BuffID;

    public void Define(Columns c)
    {
        c.Link("id", ref m_ID, TBL2.eTBL_SICREATE_TEAM_INFO_TBL);
        c.Add("team", ref m_TeamNo);
        c.ItemId("top", ref m_UniformTop);
        c.ItemId("pants", ref m_UniformPants);
        c.ItemId("bat", ref m_Bat);
        c.ItemId("glove", ref m_Glove);
        c.ItemId("helmet", ref m_Helmet);
        c.ItemId("batting_glove", ref m_BattingGlove);
        c.ItemId("shoes", ref m_Shoes);
        c.ItemId("emblem", ref m_Emblem);
        c.Link("buff", ref m_BuffID, TBL2.eTBL_SIBUFF_TBL);
    }
}

/// <summary>Sets of uniform, gear and emblem for new teams. The game uses only the first.</summary>
public sealed class SI2SelectTeamTBL() : KeyedTable<SI2SelectTeamData>(row => row.m_ID)
{
    /// <summary>
    /// Takes a position in the table, not an id; GetCreateTeamItems searches by id.
    /// </summary>
    public SI2SelectTeamData? Get(int idx) => At(idx);

    /// <summary>
    /// Gives -1 when there is no row at that position.
    /// </summary>
    public int GetID(int idx) => At(idx)?.m_ID ?? -1;

    public SI2SelectTeamData? GetCreateTeamItems(int iID) => Find(iID);

    /// <summary>
    /// Adds 1000 to reach the id, so a byte 3 finds row 1003. The argument's type picks the
    /// overload: an int 3 looks for id 3 instead.
    /// </summary>
    public SI2SelectTeamData? GetCreateTeamItems(byte btUID) => Find(1000 + btUID);
}
