using System.Diagnostics.CodeAnalysis;

namespace Longball.Game.Tables;

/// <summary>An animator state. Length is in seconds. StartRate is the fraction of a swing up to just before contact.</summary>
public sealed class SIAnimationNameData : ITableRow
{
    public int AnimID;
    public int NameID;
    public string AnimName = "";
    public float Length;
    public float StartRate;

    public void Define(Columns c)
    {
        c.Add("id", ref AnimID);
        c.Add("name_id", ref NameID);
        if (c.IsText)
        {
            c.Add("name", ref AnimName);
        }

        c.Add("length", ref Length, min: 0);
        c.Add("start_rate", ref StartRate, 0, 1);
    }
}

/// <summary>The motions of the figures. Actions take their timing from here, not from the animator.</summary>
public sealed class SI2AnimationNameTBL() : KeyedTable<SIAnimationNameData>(row => row.AnimID)
{
    private readonly Dictionary<int, SIAnimationNameData> m_NameID_TBL = [];

    public bool FindFromAnimIDTBL(int idx, [NotNullWhen(true)] out SIAnimationNameData? pData) => Find(idx, out pData);

    public bool FindFromNameIDTBL(int idx, [NotNullWhen(true)] out SIAnimationNameData? pData) =>
        m_NameID_TBL.TryGetValue(idx, out pData);

    protected override void Add(SIAnimationNameData row) => base.Add(m_NameID_TBL.TryAdd(row.NameID, row)
        ? row
        : throw new InvalidDataException($"column 1 name_id: {row.NameID} occurs twice"));
}
