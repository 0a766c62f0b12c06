using System.Runtime.InteropServices;
using System.Text;

namespace Longball.Game.Tables;

/// <summary>Reads the binary form: little-endian fields without separators, texts as length-prefixed UTF-16.</summary>
public sealed class BinaryColumnReader(byte[] bytes) : Columns
{
    private readonly BinaryReader _reader = new(new MemoryStream(bytes[Math.Min(bytes.Length, HeaderSize)..]), Encoding.Unicode);

    public override bool IsText => false;

    public bool AtEnd => _reader.BaseStream.Position >= _reader.BaseStream.Length;

    private static int HeaderSize => BinaryColumnWriter.Header.Length;

    public int ReadInt() => _reader.ReadInt32();

    public string ReadText() => _reader.ReadString();

    public override void Add<T>(string name, ref T value, double min = double.MinValue, double max = double.MaxValue) =>
        _reader.BaseStream.ReadExactly(MemoryMarshal.AsBytes(new Span<T>(ref value)));

    public override void Add(string name, ref string value) => value = ReadText();

    public override void Skip()
    {
    }

    public override void LineBreak()
    {
    }
}
