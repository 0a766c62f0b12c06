using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Longball.Content;

/// <summary>The rows of all tables before they are compiled, each with its source line.</summary>
public sealed class TableSet
{
    private readonly Dictionary<Type, List<SourcedRow>> _rows = [];
    private readonly Dictionary<Type, byte[]> _rawAssets = [];

    /// <summary>Appends generated rows. Faults in them are reported at the line of this call.</summary>
    public void Add<TTable>(IEnumerable<ITableRow> rows, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0)
        where TTable : IRowTable
    {
        foreach (var row in rows)
        {
            Add<TTable>(row, file, line);
        }
    }

    public void Add<TTable>(ITableRow row, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0)
        where TTable : IRowTable => Add(typeof(TTable), new SourcedRow(row, ContentBuild.SourceName(file), line));

    public void Add(Type table, SourcedRow row) => RowsOf(table).Add(row);

    /// <summary>Sets the bytes of a table that is not made of rows.</summary>
    public void AddRaw<TTable>(byte[] asset)
        where TTable : TBLObject2 => _rawAssets[typeof(TTable)] = asset;

    public byte[]? RawAssetOf(Type table) => _rawAssets.GetValueOrDefault(table);

    public List<SourcedRow> RowsOf(Type table) => CollectionsMarshal.GetValueRefOrAddDefault(_rows, table, out _) ??= [];
}

/// <summary>A row with the source line, or the line of generator code, that made it.</summary>
public sealed record SourcedRow(ITableRow Row, string File, int Line)
{
    public Fault Fault(string reason) => new(File, Line, reason);
}
