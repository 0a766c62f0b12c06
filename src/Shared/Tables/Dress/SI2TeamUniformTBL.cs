/*
 * Holds one row of default item ids per team and finds it by position in the file or by team
 * number.
 */
namespace Longball.Game.Tables;

/// <summary>The default items of a team.</summary>
public sealed class NMTeamUniform_ITEM : ITableRow
{
    public int m_ID;
    public byte m_TeamNo;
    public uint m_UniformH;
    public uint m_UniformA;
    public uint m_Bat;
    public uint m_Glove;
    public uint m_Emblem;

    public void Define(Columns c)
    {
        c.Add("id", ref m_ID);
        c.Add("team", ref m_TeamNo);
        c.ItemId("home", ref m_UniformH);
        c.ItemId("away", ref m_UniformA);
        c.ItemId("bat", ref m_Bat);
        c.ItemId("glove", ref m_Glove);
        c.ItemId("emblem", ref m_Emblem);
    }
}

/// <summary>The default items of all teams. A row's id is 1000 + team number.</summary>
public sealed class SI2TeamUniformTBL() : KeyedTable<NMTeamUniform_ITEM>(row => row.m_ID)
{
    public NMTeamUniform_ITEM? Get(int idx) => At(idx);

    public int GetID(int idx) => At(idx)?.m_ID ?? -1;

    /// <summary>
    /// The cast keeps the low 8 bits of the number, so 3 looks up key 1003 and so does 259. Null if
    /// no row has that key.
    /// </summary>
    public NMTeamUniform_ITEM? GetTeamItems(int btUID) => Find(1000 + (byte)btUID);
}
