using System.Globalization;
using System.Text;

namespace Longball.Game.Tables;

/// <summary>Reads the text form: UTF-8, one row a line, fields cut at <see cref="Separator"/>.</summary>
public sealed class TextColumnReader(byte[] bytes) : Columns
{
    public const char Separator = '\u318D';

    private readonly StringReader _text = new(Encoding.UTF8.GetString(bytes).TrimStart('\uFEFF'));
    private string[] _fields = [];
    private int _column;

    /// <summary>The line being read, from 1.</summary>
    public int Line { get; private set; }

    public bool NextLine()
    {
        string? line = _text.ReadLine();
        _fields = (line ?? "").Split(Separator);
        _column = 0;
        Line++;
        return line != null;
    }

    public override void Add<T>(string name, ref T value, double min = double.MinValue, double max = double.MaxValue)
    {
        string field = Take(name);
        if (!TryParse(field, out value))
        {
            throw new InvalidDataException($"column {_column - 1} {name}: \"{field}\" is not a {typeof(T).Name}");
        }
    }

    public override void Add(string name, ref string value) => value = Take(name);

    public override void Skip() => _column++;

    public override void LineBreak() => NextLine();

    public static bool TryParse<T>(string field, out T value)
        where T : unmanaged, INumber<T>
    {
        var style = typeof(T) == typeof(float) ? NumberStyles.Float : NumberStyles.Integer;
        return T.TryParse(field, style, CultureInfo.InvariantCulture, out value) && T.IsFinite(value);
    }

    private string Take(string name) => _column < _fields.Length
        ? _fields[_column++]
        : throw new InvalidDataException($"column {_column} {name}: the line ends before it");
}
