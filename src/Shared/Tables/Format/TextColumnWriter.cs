/*
 * Collects rows as text in memory: Define puts the fields, Write ends the line, and ToBytes
 * encodes everything written so far.
 */
using System.Globalization;
using System.Text;

namespace Longball.Game.Tables;

/// <summary>Writes the text form that <see cref="TextColumnReader"/> reads.</summary>
public class TextColumnWriter : Columns
{
    private readonly StringBuilder m_Text = new();
    /// <summary>
    /// A flag rather than a look at the text, because an empty first field adds no characters but
    /// still needs a separator after it.
    /// </summary>
    private bool m_LineStarted;

    /// <summary>The line being written, from 1.</summary>
    public int Line { get; private set; } = 1;

    public void Write(ITableRow row)
    {
        row.Define(this);
        LineBreak();
        // Raised only after Define, because Ordinal computes its number from it: the first row has
        // RowNumber 0 and, with first 1, writes 1.
        RowNumber++;
    }

    public byte[] ToBytes() => Encoding.UTF8.GetBytes(m_Text.ToString());

    public override void Add<T>(string name, ref T value, double min = double.MinValue, double max = double.MaxValue) =>
        Put(value.ToString(null, CultureInfo.InvariantCulture));

    public override void Add(string name, ref string value) => Put(value);

    /// <summary>
    /// The placeholder keeps later fields in the columns where the reader expects them.
    /// </summary>
    public override void Skip() => Put("0");

    public override void LineBreak()
    {
        m_Text.Append('\n');
        m_LineStarted = false;
        Line++;
    }

    private void Put(string field)
    {
        if (m_LineStarted)
        {
            m_Text.Append(TextColumnReader.Separator);
        }

        m_Text.Append(field);
        m_LineStarted = true;
    }
}
