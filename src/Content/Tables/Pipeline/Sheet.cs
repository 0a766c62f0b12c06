using nietras.SeparatedValues;

namespace Longball.Content;

/// <summary>One line of a CSV source, read by the names in its header.</summary>
public sealed class SheetRow(string file, int line, Dictionary<string, string> cells)
{
    public string File => file;

    public int Line => line;

    public IEnumerable<string> FilledColumns => cells.Where(cell => cell.Value.Length > 0).Select(cell => cell.Key);

    /// <summary>Empty where the cell is empty or the sheet lacks the column.</summary>
    public string this[string column] => cells.GetValueOrDefault(column, "");

    public T Number<T>(string column)
        where T : unmanaged, INumber<T> => this[column].Length == 0 ? T.Zero : Parse<T>(column, this[column]);

    public string[] Words(string column) => this[column].Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>A cell of several numbers with blanks between them.</summary>
    public T[] Numbers<T>(string column)
        where T : unmanaged, INumber<T> =>
        [.. Words(column).Select(word => Parse<T>(column, word))];

    public T Choice<T>(string column)
        where T : struct, Enum => Choice<T>(column, this[column]);

    /// <summary>A cell of several names with blanks between them.</summary>
    public T[] Choices<T>(string column)
        where T : struct, Enum => [.. Words(column).Select(word => Choice<T>(column, word))];

    public Color Color(string column) => Read(column, Longball.Engine.Color.Parse);

    /// <summary>Parses a cell with the given reader. An invalid cell is reported as a fault of this row.</summary>
    public T Read<T>(string column, Func<string, T> reader) => Read(column, this[column], reader);

    /// <summary>Parses a part of a cell with the given reader. An invalid part is reported as a fault of this row.</summary>
    public T Read<T>(string column, string text, Func<string, T> reader)
    {
        try
        {
            return reader(text);
        }
        catch (Exception fault) when (fault is FormatException or ArgumentException)
        {
            throw Fail($"column {column}: {fault.Message}");
        }
    }

    public SourceException Fail(string reason) => new(new Fault(file, line, reason));

    private T Choice<T>(string column, string text)
        where T : struct, Enum => Enum.TryParse(text, out T value)
        ? value
        : throw Fail($"column {column}: \"{text}\" is no {typeof(T).Name}");

    private T Parse<T>(string column, string text)
        where T : unmanaged, INumber<T> => TextColumnReader.TryParse(text, out T value)
        ? value
        : throw Fail($"column {column}: \"{text}\" is not a {typeof(T).Name}");
}

/// <summary>Reads CSV sources: a header line, commas, double quotes where a cell needs them.</summary>
public static class Sheet
{
    /// <summary>A sheet under <c>assets/</c>, by its path without extension.</summary>
    public static List<SheetRow> Load(string path) =>
        Parse($"assets/{path}.csv", File.ReadAllText(Path.Combine(Assets.SourceFolder, path + ".csv")));

    public static List<SheetRow> Parse(string file, string text)
    {
        using var reader = Sep.New(',')
            .Reader(options => options with { Unescape = true, DisableColCountCheck = true })
            .FromText(text);
        List<SheetRow> rows = [];
        foreach (var row in reader)
        {
            Dictionary<string, string> cells = [];
            for (int i = 0; i < row.ColCount; i++)
            {
                cells[reader.Header.ColNames.ElementAtOrDefault(i) ?? $"{i + 1} (beyond the header)"] = row[i].ToString();
            }

            rows.Add(new SheetRow(file, row.LineNumberFrom, cells));
        }

        return rows.FindAll(row => row.FilledColumns.Any());
    }
}

/// <summary>Thrown for a fault in a source file.</summary>
public sealed class SourceException(Fault fault) : Exception(fault.ToString())
{
    public Fault Fault => fault;
}
