using System.Diagnostics.CodeAnalysis;

namespace Longball.Game.Tables;

/// <summary>A team: its name, default outfit, park and line-up.</summary>
public sealed class SI_TEAM_BASE_INFO : ITableRow
{
    public uint m_UID;
    public int m_TeamNo;
    public string m_Name = "";
    public short m_Year = 1900;
    public uint m_UniformID;
    public uint m_StadiumUID;
    public uint m_LineUpID;

    public void Define(Columns c)
    {
        c.Add("id", ref m_UID);
        c.Add("number", ref m_TeamNo, min: 1);
        c.Add("name", ref m_Name);
        c.Add("year", ref m_Year);
        c.Link("outfit", ref m_UniformID, TBL2.eTBL_SIPARTS_GROUP_TBL);
        c.Link("stadium", ref m_StadiumUID, TBL2.eTBL_SIGROUND_TBL);
        c.Link("lineup", ref m_LineUpID, TBL2.eTBL_SITEAM_CREATE_TBL);
    }
}

/// <summary>Every team: the user's, the clubs and the opponents of the stages.</summary>
public sealed class SI2TeamTBL() : KeyedTable<SI_TEAM_BASE_INFO>(row => row.m_UID)
{
    public bool FindFromTBL(uint teamID, [NotNullWhen(true)] out SI_TEAM_BASE_INFO? row) => Find(teamID, out row);
}
