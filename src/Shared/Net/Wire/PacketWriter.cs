using System.Text;

namespace Longball.Game.Net;

/// <summary>Turns a packet record into its payload: little-endian fields, texts as a 16-bit byte count and UTF-16.</summary>
public sealed class PacketWriter() : BinaryWriter(new MemoryStream())
{
    /// <summary>The bytes written so far.</summary>
    public byte[] Payload => ((MemoryStream)OutStream).ToArray();

    public static byte[] Encode(object packet)
    {
        using var writer = new PacketWriter();
        WireLayout.Of(packet.GetType()).Write(writer, packet);
        return writer.Payload;
    }

    /// <summary>Writes a count and one byte per character. Characters outside ASCII become question marks.</summary>
    public void WriteASCII(string text)
    {
        Write(checked((ushort)text.Length));
        Write(Encoding.ASCII.GetBytes(text));
    }

    public void WriteUnicode(string text)
    {
        byte[] bytes = Encoding.Unicode.GetBytes(text);
        Write(checked((ushort)bytes.Length));
        Write(bytes);
    }
}
