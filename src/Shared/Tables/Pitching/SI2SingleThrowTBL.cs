namespace Longball.Game.Tables;

/// <summary>
/// How a computer pitcher picks his aim: anywhere in a square around the centre of the strike zone, or one of its nine cells.
/// </summary>
public sealed class SI_SINGLE_THROW : ITableRow
{
    private const float ZoneCentreHeight = 0.75f;

    public byte m_btID;
    public byte m_btType;

    /// <summary>Half the side of the square that the pitcher aims into, in metres.</summary>
    public float m_fRange;

    public enum E_CALC_TYPE
    {
        eCT_USE_RANGE,
        eCT_CONER,
    }

    public E_CALC_TYPE CALC_TYPE => (E_CALC_TYPE)m_btType;

    public Vector2 GetRandomThrowPos() => CALC_TYPE == E_CALC_TYPE.eCT_USE_RANGE
        ? new Vector2(Rng.Range(-m_fRange, m_fRange), ZoneCentreHeight + Rng.Range(-m_fRange, m_fRange))
        : new Vector2(0, ZoneCentreHeight);

    public THROW_COURSE CalcRandomThrowPos() => (THROW_COURSE)Rng.Range(0, (int)THROW_COURSE.eTC_MAX);

    public void Define(Columns c)
    {
        c.Add("id", ref m_btID);
        c.Add("type", ref m_btType, max: 1);
        c.Add("range", ref m_fRange, min: 0);
    }
}

/// <summary>The ways of aiming in stages and versus matches.</summary>
public sealed class SI2SingleThrowTBL() : KeyedTable<SI_SINGLE_THROW>(row => row.m_btID)
{
    public SI_SINGLE_THROW? GetThrowData(byte btThrowID) => Find(btThrowID);

    public SI_SINGLE_THROW? GetFirstThrowData() => At(0);
}
