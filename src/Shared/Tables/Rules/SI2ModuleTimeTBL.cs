namespace Longball.Game.Tables;

/// <summary>
/// How long a state of the match lasts. The text form uses the state's name; an unknown name counts as no state.
/// </summary>
public struct ModuleTime : ITableRow
{
    public TMATCHPLAYER_STATE State;
    public float Seconds;

    public void Define(Columns c)
    {
        if (c.IsText)
        {
            string name = State.ToString();
            c.Add("state", ref name);
            State = Enum.TryParse(name, out TMATCHPLAYER_STATE state) ? state : TMATCHPLAYER_STATE.eTPS_NONE;
        }
        else
        {
            c.IntEnum("state", ref State);
        }

        c.Add("seconds", ref Seconds, min: 0);
    }
}

/// <summary>The lengths of the match states.</summary>
public sealed class SI2ModuleTimeTBL() : KeyedTable<ModuleTime>(row => (long)row.State)
{
    protected override bool HasBinaryCount => true;

    public bool FindFromTBL(TMATCHPLAYER_STATE ModuleState, out float fTime)
    {
        bool found = Find((long)ModuleState, out var row);
        fTime = row.Seconds;
        return found;
    }
}
