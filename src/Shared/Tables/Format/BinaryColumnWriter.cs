/*
 * Writes the fields that a row's Define visits as raw bytes, one after another. RowTable writes
 * the header to the stream before it passes the rows through one writer.
 */
using System.Runtime.InteropServices;
using System.Text;

namespace Longball.Game.Tables;

/// <summary>Writes the binary form that <see cref="BinaryColumnReader"/> reads.</summary>
public sealed class BinaryColumnWriter(Stream stream) : Columns
{
    private readonly BinaryWriter m_Writer = new(stream, Encoding.Unicode);

    /// <summary>
    /// Seven bytes, and the reader skips as many as this length. The zeros make RowTable.ReadText
    /// report a binary asset as damaged.
    /// </summary>
    public static ReadOnlySpan<byte> Header => "\0\0\0\0KVD"u8;

    public override bool IsText => false;

    public void Write(int number) => m_Writer.Write(number);

    public void Write(string text) => m_Writer.Write(text);

    public override void Add<T>(string name, ref T value, double min = double.MinValue, double max = double.MaxValue) =>
        m_Writer.Write(MemoryMarshal.AsBytes(new Span<T>(ref value)));

    public override void Add(string name, ref string value) => Write(value);

    public override void Skip()
    {
    }

    public override void LineBreak()
    {
    }
}
