using System.Diagnostics.CodeAnalysis;

namespace Longball.Game.Tables;

/// <summary>The body's offset from the player's position at the start and end of a motion, on the ground plane.</summary>
public sealed class SIRepositionData : ITableRow
{
    public PLAYER_MOTION AnimID;
    public string AnimName = "";
    public Vector3 v3StartPosition;
    public Vector3 v3EndPosition;

    public float GetStartDist() => v3StartPosition.Length();

    public float GetEndDist() => v3EndPosition.Length();

    public void Define(Columns c)
    {
        c.IntEnum("motion", ref AnimID);
        if (c.IsText)
        {
            c.Add("name", ref AnimName);
        }

        c.Add("start_x", ref v3StartPosition.X);
        c.Add("start_z", ref v3StartPosition.Z);
        c.Add("end_x", ref v3EndPosition.X);
        c.Add("end_z", ref v3EndPosition.Z);
    }
}

/// <summary>The motions that start or end away from the player's position.</summary>
public sealed class SI2RepositionTBL() : KeyedTable<SIRepositionData>(row => (long)row.AnimID)
{
    public bool FindFromTBL(PLAYER_MOTION idx, [NotNullWhen(true)] out SIRepositionData? pData) => Find((long)idx, out pData);

    public bool CheckExist(PLAYER_MOTION idx) => HasKey((long)idx);
}
