/*
 * Splits the text into lines and each line into fields, which a row's Define takes from left to
 * right. NextLine must be called before each row. A missing or malformed field throws
 * InvalidDataException, which RowTable records as a fault of that line before it reads on.
 */
using System.Globalization;
using System.Text;

namespace Longball.Game.Tables;

/// <summary>Reads the text form: UTF-8, each row on one or more lines, fields split by <see cref="Separator"/>.</summary>
public sealed class TextColumnReader(byte[] bytes) : Columns
{
    public const char Separator = '\u318D';

    /// <summary>
    /// A byte order mark left in place would become part of the first field and spoil a number
    /// there.
    /// </summary>
    private readonly StringReader m_Text = new(Encoding.UTF8.GetString(bytes).TrimStart('\uFEFF'));
    private string[] m_Fields = [];
    private int m_Column;

    /// <summary>The line being read, from 1.</summary>
    public int Line { get; private set; }

    public bool NextLine()
    {
        string? line = m_Text.ReadLine();
        // At the end of the text this leaves one empty field, and Line still advances.
        m_Fields = (line ?? "").Split(Separator);
        m_Column = 0;
        Line++;
        return line != null;
    }

    public override void Add<T>(string name, ref T value, double min = double.MinValue, double max = double.MaxValue)
    {
        string field = Take(name);
        if (!TryParse(field, out value))
        {
            // Take has already moved past the field, hence the 1 subtracted; columns count from 0.
            throw new InvalidDataException($"column {m_Column - 1} {name}: \"{field}\" is not a {typeof(T).Name}");
        }
    }

    public override void Add(string name, ref string value) => value = Take(name);

    public override void Skip() => m_Column++;

    public override void LineBreak() => NextLine();

    public static bool TryParse<T>(string field, out T value)
        where T : unmanaged, INumber<T>
    {
        var style = typeof(T) == typeof(float) ? NumberStyles.Float : NumberStyles.Integer;
        // Float parsing accepts NaN and infinity, so IsFinite rejects them here.
        return T.TryParse(field, style, CultureInfo.InvariantCulture, out value) && T.IsFinite(value);
    }

    private string Take(string name) => m_Column < m_Fields.Length
        ? m_Fields[m_Column++]
        : throw new InvalidDataException($"column {m_Column} {name}: the line ends before it");
}
