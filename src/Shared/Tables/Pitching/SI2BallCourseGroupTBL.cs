namespace Longball.Game.Tables;

/// <summary>Which zone weights a team uses for each pitch kind.</summary>
public sealed class BallCourseGroupData : ITableRow
{
    public ushort m_usID;
    public ushort[] m_CourseArray = new ushort[(int)PLAYER_PITCH.eP_MAX];

    public ushort GetCourceGroupID(PLAYER_PITCH ePitch) => m_CourseArray[(int)ePitch];

    public void Define(Columns c)
    {
        c.Add("id", ref m_usID);
        c.Each("pitch", m_CourseArray, keysOf: TBL2.eTBL_SIBALL_COURSE_TBL);
    }
}

/// <summary>Maps a team's course group and a pitch kind to a row of <see cref="SI2BallCourseTBL"/>.</summary>
public sealed class SI2BallCourseGroupTBL() : KeyedTable<BallCourseGroupData>(row => row.m_usID)
{
    public ushort GetThrowCourseAI(ushort usKey, PLAYER_PITCH ePitch) => Find(usKey)?.GetCourceGroupID(ePitch) ?? 0;
}
