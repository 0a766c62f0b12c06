/*
 * Fills the fields that a row's Define visits from raw bytes behind a fixed header. The data holds
 * no names or types, so Define must visit the same columns in the same order as when they were
 * written.
 */
using System.Runtime.InteropServices;
using System.Text;

namespace Longball.Game.Tables;

/// <summary>Reads the binary form: little-endian fields without separators, texts as length-prefixed UTF-16.</summary>
public sealed class BinaryColumnReader(byte[] bytes) : Columns
{
    /// <summary>
    /// Math.Min lets an array shorter than the header become an empty stream, where AtEnd is true
    /// at once.
    /// </summary>
    private readonly BinaryReader m_Reader = new(new MemoryStream(bytes[Math.Min(bytes.Length, HeaderSize)..]), Encoding.Unicode);

    public override bool IsText => false;

    public bool AtEnd => m_Reader.BaseStream.Position >= m_Reader.BaseStream.Length;

    private static int HeaderSize => BinaryColumnWriter.Header.Length;

    public int ReadInt() => m_Reader.ReadInt32();

    public string ReadText() => m_Reader.ReadString();

    /// <summary>
    /// Overwrites the value's own memory, sizeof(T) bytes. A row cut short throws
    /// EndOfStreamException, which LoadBinary records as a fault.
    /// </summary>
    public override void Add<T>(string name, ref T value, double min = double.MinValue, double max = double.MaxValue) =>
        m_Reader.BaseStream.ReadExactly(MemoryMarshal.AsBytes(new Span<T>(ref value)));

    public override void Add(string name, ref string value) => value = ReadText();

    public override void Skip()
    {
    }

    public override void LineBreak()
    {
    }
}
