namespace Longball.Content.Figures;

/// <summary>A line of one of the figure's comma-separated sources, read by column name.</summary>
internal sealed class SourceRow(string[] header, string[] cells)
{
    public string this[string column] => cells[Array.IndexOf(header, column)].Trim();

    public static List<SourceRow> Read(string asset)
    {
        string[][] lines =
        [
            .. File.ReadLines(Path.Combine(Assets.SourceFolder, asset + ".csv"))
                .Where(line => line.Length > 0 && line[0] != '#')
                .Select(line => line.Split(',')),
        ];
        return
        [
            .. lines.Skip(1).Select(cells => cells.Length == lines[0].Length
                ? new SourceRow(lines[0], cells)
                : throw new FormatException($"{asset}.csv: row {cells[0]} has {cells.Length} cells, not {lines[0].Length}")),
        ];
    }

    public string[] Words(string column) => this[column].Split(' ', StringSplitOptions.RemoveEmptyEntries);

    public float[] Numbers(string column) => [.. Words(column).Select(word => Fmt.Float(word))];
}
