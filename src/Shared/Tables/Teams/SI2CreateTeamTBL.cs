namespace Longball.Game.Tables;

/// <summary>A line-up: nine batters in batting order with their positions, and three pitchers.</summary>
public sealed class SI2_TEAM_CREATE : ITableRow
{
    public uint m_UID;
    public uint[] m_BatterList = new uint[9];
    public DEF_POSITION[] m_BatterPositionList = new DEF_POSITION[9];
    public uint[] m_PitcherList = new uint[3];

    public void Define(Columns c)
    {
        c.Add("id", ref m_UID);
        c.Each("batter", m_BatterList, keysOf: TBL2.eTBL_SIPLAYER_BASE_TBL);
        for (int i = 0; i < m_BatterPositionList.Length; i++)
        {
            c.ByteEnum($"position{i + 1}", ref m_BatterPositionList[i]);
        }

        c.Each("pitcher", m_PitcherList, keysOf: TBL2.eTBL_SIPITCHING_STYLE_TBL);
    }
}

/// <summary>The line-ups of new teams, of clubs and of every stage.</summary>
public sealed class SI2CreateTeamTBL() : KeyedTable<SI2_TEAM_CREATE>(row => row.m_UID)
{
    public SI2_TEAM_CREATE? GetTeamCreateLineup(uint findID) => Find(findID);
}
