using System.Text;

namespace Longball.Game.Net;

/// <summary>Turns a payload into its packet record. Missing bytes throw an <see cref="EndOfStreamException"/>.</summary>
public sealed class PacketReader(byte[] payload) : BinaryReader(new MemoryStream(payload))
{
    public static T Decode<T>(byte[] payload) where T : struct => (T)Decode(typeof(T), payload);

    /// <summary>Bytes left over are ignored, so that a newer server may append fields.</summary>
    public static object Decode(Type record, byte[] payload)
    {
        using var reader = new PacketReader(payload);
        return WireLayout.Of(record).Read(reader);
    }

    public override string ReadString() => Encoding.Unicode.GetString(ReadBytes(ReadUInt16()));

    /// <summary>Reads a text from a field with a fixed number of bytes, padded with zeros.</summary>
    public string ReadFixedString(int nLength) => Encoding.Unicode.GetString(ReadBytes(nLength)).Split('\0')[0].Trim();

    public override byte[] ReadBytes(int count)
    {
        byte[] bytes = base.ReadBytes(count);
        return bytes.Length == count ? bytes : throw new EndOfStreamException();
    }
}
