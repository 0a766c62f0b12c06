namespace Longball.Content;

/// <summary>Writes a table's text form, checks the limits of every column, and collects the links to other tables.</summary>
public sealed class CheckingWriter(List<Fault> faults) : TextColumnWriter
{
    private readonly List<SourcedRow> _rowOfLine = [];
    private SourcedRow? _current;

    public List<(SourcedRow From, string Column, long Key, TBL2 Table)> Links { get; } = [];

    /// <summary>Returns the table row that wrote a line of the text form. Lines count from 1.</summary>
    public SourcedRow? RowOfLine(int line) => _rowOfLine.ElementAtOrDefault(line - 1);

    public void Write(SourcedRow row)
    {
        _current = row;
        Write(row.Row);
        _rowOfLine.AddRange(Enumerable.Repeat(row, Line - 1 - _rowOfLine.Count));
    }

    public override void Add<T>(string name, ref T value, double min = double.MinValue, double max = double.MaxValue)
    {
        double number = double.CreateChecked(value);
        if (number < min || number > max)
        {
            faults.Add(_current!.Fault($"column {name}: {value} is {(number < min ? $"below {min}" : $"above {max}")}"));
        }

        base.Add(name, ref value, min, max);
    }

    public override void Add(string name, ref string value)
    {
        if (value.AsSpan().ContainsAny(TextColumnReader.Separator, '\n', '\r'))
        {
            faults.Add(_current!.Fault($"column {name}: a text cannot hold U+318D or a line break; write \\n"));
            value = "?";
        }

        base.Add(name, ref value);
    }

    public override void Link<T>(string name, ref T key, TBL2 table)
    {
        if (!T.IsZero(key))
        {
            Links.Add((_current!, name, long.CreateChecked(key), table));
        }

        base.Link(name, ref key, table);
    }
}
