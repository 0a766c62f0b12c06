namespace Longball.Game.Tables;

/// <summary>The line-up of a new team, and two texts that no screen shows.</summary>
public sealed class SICreateTeamInfoData : ITableRow
{
    public int m_Index;
    public int m_BuffIndex;
    public uint m_StringID1;
    public uint m_StringID2;
    public int m_NMCreateTeamTBL_ID;
    public byte m_TeamType;

    public void Define(Columns c)
    {
        c.Add("id", ref m_Index);
        c.Link("buff", ref m_BuffIndex, TBL2.eTBL_SIBUFF_TBL);
        c.StringId("name_text", ref m_StringID1);
        c.StringId("description_text", ref m_StringID2);
        c.Link("lineup", ref m_NMCreateTeamTBL_ID, TBL2.eTBL_SITEAM_CREATE_TBL);
        c.Add("type", ref m_TeamType);
    }
}

/// <summary>More data for the rows of <see cref="SI2SelectTeamTBL"/>, under the same ids.</summary>
public sealed class SI2CreateTeamInfoTBL() : KeyedTable<SICreateTeamInfoData>(row => row.m_Index)
{
    public SICreateTeamInfoData? GetData(int ID) => Find(ID);
}
