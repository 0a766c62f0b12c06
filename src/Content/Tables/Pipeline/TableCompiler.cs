namespace Longball.Content;

/// <summary>
/// Turns a <see cref="TableSet"/> into assets, loads them as the game does, and collects everything that is wrong.
/// </summary>
public sealed class TableCompiler(TableSet sources)
{
    private readonly List<CheckingWriter> _writers = [];

    public List<Fault> Faults { get; } = [];

    /// <summary>The asset of each table compiled so far, by its path.</summary>
    public Dictionary<string, byte[]> Output { get; } = [];

    /// <summary>Adds the lines of a CSV source to the rows that a table is compiled from.</summary>
    public void Read(IRowTable table, IEnumerable<SheetRow> sheet)
    {
        foreach (var line in sheet)
        {
            Attempt(() =>
            {
                var row = table.NewRow();
                new SheetColumnReader(line).Fill(row);
                sources.Add(table.GetType(), new SourcedRow(row, line.File, line.Line));
            });
        }
    }

    /// <summary>Adds rows in the game's own text form, as its tools save them.</summary>
    public void Read(IRowTable table, string file, byte[] text)
    {
        var reader = new TextColumnReader(text);
        while (reader.NextLine())
        {
            Attempt(() =>
            {
                var row = table.NewRow();
                try
                {
                    row.Define(reader);
                }
                catch (InvalidDataException fault)
                {
                    throw new SourceException(new Fault(file, reader.Line, fault.Message));
                }

                sources.Add(table.GetType(), new SourcedRow(row, file, reader.Line));
            });
        }
    }

    public void Run(TableGenerator generator) => Attempt(() => generator.Generate(sources));

    /// <summary>Writes a table's rows and loads the result into it.</summary>
    public void Compile(string asset, TBLObject2 table)
    {
        var writer = new CheckingWriter(Faults);
        sources.RowsOf(table.GetType()).ForEach(writer.Write);
        _writers.Add(writer);
        Output[asset] = sources.RawAssetOf(table.GetType()) ?? writer.ToBytes();
        table.Load(asset, Output[asset]);
        Faults.AddRange(table.Faults.Select(fault =>
            writer.RowOfLine(fault.Line)?.Fault($"{asset}: {fault.Reason}") ?? new Fault(asset, 0, fault.Reason)));
    }

    /// <summary>Reports links of the compiled rows that lead to no row.</summary>
    public void CheckLinks(TBLManager2 tables)
    {
        foreach (var (from, column, key, target) in _writers.SelectMany(writer => writer.Links))
        {
            if (tables.GetTable(target) is not IKeyedTable table || !table.HasKey(key))
            {
                Faults.Add(from.Fault($"column {column}: {TBLManager2.GetName(target)} has no row {key}"));
            }
        }
    }

    private void Attempt(Action work)
    {
        try
        {
            work();
        }
        catch (SourceException exception)
        {
            Faults.Add(exception.Fault);
        }
    }
}
