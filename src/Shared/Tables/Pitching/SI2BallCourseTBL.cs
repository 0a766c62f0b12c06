namespace Longball.Game.Tables;

/// <summary>Odds in percent of the nine zones; the rest goes to the centre.</summary>
public sealed class BallCourseRateData : ITableRow
{
    public ushort m_usID;
    public byte[] m_CourseRate = new byte[(int)THROW_COURSE.eTC_MAX];

    public THROW_COURSE CalcThrowCourse() => CourseOf(Rng.Range(1, 101));

    /// <summary>
    /// Returns the zone for a random number from 1 to 100. The strict comparison moves 1 percentage point of probability from the
    /// first possible zone to the centre.
    /// </summary>
    public THROW_COURSE CourseOf(int draw)
    {
        int sum = 0;
        for (int zone = 0; zone < m_CourseRate.Length; zone++)
        {
            sum += m_CourseRate[zone];
            if (draw < sum)
            {
                return (THROW_COURSE)zone;
            }
        }

        return THROW_COURSE.eTC_C;
    }

    public void Define(Columns c)
    {
        c.Add("id", ref m_usID);
        c.Each("zone", m_CourseRate);
    }
}

/// <summary>Where the computer aims its pitches in matches with fielders.</summary>
public sealed class SI2BallCourseTBL() : KeyedTable<BallCourseRateData>(row => row.m_usID)
{
    public THROW_COURSE GetThrowCourseAI(ushort usKey) => Find(usKey)?.CalcThrowCourse() ?? THROW_COURSE.eTC_C;
}
