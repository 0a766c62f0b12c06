namespace Longball.Content;

/// <summary>Fills a row from a line of its CSV source. A column that is empty or absent keeps the row's default.</summary>
public sealed class SheetColumnReader(SheetRow source) : Columns
{
    /// <summary>A column for remarks, which every sheet may have.</summary>
    private const string Note = "note";

    private readonly HashSet<string> _known = [Note];

    public void Fill(ITableRow row)
    {
        try
        {
            row.Define(this);
        }
        catch (InvalidDataException fault)
        {
            throw source.Fail(fault.Message);
        }

        if (source.FilledColumns.FirstOrDefault(column => !_known.Contains(column)) is { } unknown)
        {
            throw source.Fail($"column {unknown} is not one of this row: {string.Join(' ', _known)}");
        }
    }

    public override void Add<T>(string name, ref T value, double min = double.MinValue, double max = double.MaxValue) =>
        value = IsGiven(name) ? source.Number<T>(name) : value;

    public override void Add(string name, ref string value) => value = IsGiven(name) ? source[name] : value;

    public override void Skip()
    {
    }

    public override void LineBreak()
    {
    }

    protected override void Choice<TEnum, TStored>(string name, ref TEnum value) =>
        value = IsGiven(name) ? source.Choice<TEnum>(name) : value;

    private bool IsGiven(string name)
    {
        _known.Add(name);
        return source[name].Length > 0;
    }
}
