/*
 * Holds tuning values that may be preceded by a version row, which shifts every rule one place
 * down. FirstValueLine is worked out from row 0, and the row limit, the lookup and the stored rows
 * all follow it.
 */
namespace Longball.Game.Tables;

/// <summary>Various rules, such as those for timing. The first line may hold the version, 1000, instead of a value.</summary>
public sealed class SI2AdjustRuleTBL() : RuleTable<ADJUST_RULE>(ADJUST_RULE.eAR_MAX)
{
    public const int Version = 1000;

    public int m_nVersion => (int)At(0).Value;

    protected override int RowLimit => base.RowLimit + FirstValueLine;

    protected override IEnumerable<RuleValue<float>> StoredRows => Rows.Skip(FirstValueLine);

    private int FirstValueLine => m_nVersion == Version ? 1 : 0;

    /// <summary>
    /// With a version row, rule 3 is read from position 4; without one, from position 3.
    /// </summary>
    public override float GetData(ADJUST_RULE index) => base.GetData(index + FirstValueLine);

    protected override void Add(RuleValue<float> row)
    {
        // The cast in m_nVersion drops fractions, so a first value of 1000.5 would otherwise pass
        // for the version.
        if (Rows.Count == 0 && !float.IsInteger(row.Value))
        {
            throw new InvalidDataException("the first line must be a whole number");
        }

        base.Add(row);
    }

    protected override void ReadRows(BinaryColumnReader reader)
    {
        if (reader.ReadInt() == Version)
        {
            reader.ReadInt();
        }

        Add(new RuleValue<float> { Value = Version });
        while (!reader.AtEnd)
        {
            ReadRow(reader);
        }

        Finish();
    }

    protected override void WriteRows(BinaryColumnWriter writer)
    {
        writer.Write(Version);
        base.WriteRows(writer);
    }
}
