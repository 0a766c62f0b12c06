namespace Longball.Game.Tables;

/// <summary>The pitching set-up of a derby.</summary>
public sealed class NMHRDerbySetData : ITableRow
{
    public int No;
    public int Pitcher;
    public float Pitching_interval;
    public int Pitching_count;
    public int HR_bonus;

    public void Define(Columns c)
    {
        c.Add("id", ref No);
        c.Link("pitcher", ref Pitcher, TBL2.eTBL_SIPITCHING_STYLE_TBL);
        c.Add("interval", ref Pitching_interval);
        c.Add("pitches", ref Pitching_count);
        c.Add("home_run_bonus", ref HR_bonus);
    }
}

/// <summary>The derby set-ups. The game does not use them.</summary>
public sealed class SI2HRDerbySetTBL() : KeyedTable<NMHRDerbySetData>(row => row.No)
{
    public NMHRDerbySetData? GetItem(int UID) => Find(UID);
}
