using System.Diagnostics.CodeAnalysis;

namespace Longball.Game.Tables;

/// <summary>Where a motion releases the ball, relative to the player, for each hand.</summary>
public sealed class SIThrowCatchData : ITableRow
{
    public PLAYER_MOTION AnimID;
    public string AnimName = "";
    public Vector3 v3LPos;
    public Vector3 v3RPos;

    public void Define(Columns c)
    {
        c.IntEnum("motion", ref AnimID);
        if (c.IsText)
        {
            c.Add("name", ref AnimName);
        }

        c.Add("left", ref v3LPos);
        c.Add("right", ref v3RPos);
    }
}

/// <summary>Release points by motion. If the text form has two lines for one motion, the first counts.</summary>
public sealed class SI2ThrowCatchTBL() : KeyedTable<SIThrowCatchData>(row => (long)row.AnimID)
{
    public bool FindFromTBL(PLAYER_MOTION idx, [NotNullWhen(true)] out SIThrowCatchData? pData) => Find((long)idx, out pData);

    public bool CheckExist(PLAYER_MOTION idx) => HasKey((long)idx);

    protected override void Add(SIThrowCatchData row)
    {
        if (ReadsBinary || !CheckExist(row.AnimID))
        {
            base.Add(row);
        }
    }
}
