using System.Buffers.Binary;
using System.Security.Cryptography;

namespace Longball.Game.Net;

/// <summary>A received packet: its type and its decrypted payload.</summary>
public readonly record struct Frame(PACKET_TYPE Type, byte[] Payload);

/// <summary>
/// Encodes and decodes the frames of one connection, at either end. The header is eight bytes: size with header (16 bits),
/// cipher, sequence (1 to 200), sum of the payload bytes as sent (16 bits), packet type (16 bits).
/// </summary>
public sealed class FrameCodec(CryptoGraph cipher, bool isServer = false)
{
    public const int HeaderSize = 8;
    public const int MaxRequestSize = 8192;
    private const int MaxSequence = 200;

    private readonly List<byte> m_Received = [];
    private int m_SendCount;
    private int m_RecvCount;

    /// <summary>Whether the frames never leave the program: their sequence is not checked, nor their payload decrypted.</summary>
    public bool IsLocal { get; init; }

    /// <summary>A server replaces this cipher when the client has sent its key.</summary>
    public CryptoGraph Cipher { get; set; } = cipher;

    public byte[] Encode(object packet)
    {
        var info = PacketInfo.Of(packet.GetType());
        return Encode(info.Type, info.Cipher, PacketWriter.Encode(packet));
    }

    public byte[] Encode(PACKET_TYPE type, PACKET_ENCRYPT_TYPE cipherType, byte[] payload)
    {
        byte[] body = cipherType switch
        {
            PACKET_ENCRYPT_TYPE.PACKET_ENCRYPT_AESCIPHER => Cipher.EncryptAES(payload),
            PACKET_ENCRYPT_TYPE.PACKET_ENCRYPT_XOR => CryptoGraph.Encode_Decode_XOR(payload, XorKey(m_SendCount, !isServer)),
            _ => payload,
        };
        byte[] frame = new byte[HeaderSize + body.Length];
        if (frame.Length > (isServer ? ushort.MaxValue : MaxRequestSize))
        {
            throw new InvalidDataException($"{type} does not fit into a frame: {frame.Length} bytes.");
        }

        WriteHeader(frame, type, cipherType, Checksum(body));
        body.CopyTo(frame, HeaderSize);
        return frame;
    }

    /// <summary>Fills in a frame's header, with the next sequence number. A packet without a body is then complete.</summary>
    public void WriteHeader(Span<byte> frame, PACKET_TYPE type, PACKET_ENCRYPT_TYPE cipherType, ushort checksum = 0)
    {
        m_SendCount = Next(m_SendCount);
        BinaryPrimitives.WriteUInt16LittleEndian(frame, (ushort)frame.Length);
        frame[2] = (byte)cipherType;
        frame[3] = (byte)m_SendCount;
        BinaryPrimitives.WriteUInt16LittleEndian(frame[4..], checksum);
        BinaryPrimitives.WriteUInt16LittleEndian(frame[6..], (ushort)type);
    }

    public void Append(ReadOnlySpan<byte> bytes) => m_Received.AddRange(bytes);

    /// <summary>Takes the next valid frame from the received bytes, and drops damaged ones.</summary>
    /// <exception cref="InvalidDataException">The stream is out of step and cannot be trusted any further.</exception>
    public bool TryDecode(out Frame frame)
    {
        while (Cut() is { } bytes)
        {
            byte xorKey = XorKey(m_RecvCount, isServer);
            m_RecvCount = Next(m_RecvCount);
            if (!IsLocal && bytes[3] != m_RecvCount)
            {
                throw new InvalidDataException($"Packet sequence error!! btSequence:{bytes[3]}, m_uiRecvCount:{m_RecvCount}");
            }

            if (Decipher(bytes, xorKey) is { } payload)
            {
                frame = new Frame((PACKET_TYPE)BinaryPrimitives.ReadUInt16LittleEndian(bytes.AsSpan(6)), payload);
                return true;
            }
        }

        frame = default;
        return false;
    }

    private static int Next(int sequence) => (sequence % MaxSequence) + 1;

    /// <summary>
    /// Returns the XOR key: the frame's sequence number, except that a client uses 201 for the frame after number 200.
    /// </summary>
    private static byte XorKey(int previous, bool fromClient) => (byte)(fromClient ? previous + 1 : Next(previous));

    private static ushort Checksum(byte[] body) => (ushort)body.Sum(b => b);

    private byte[]? Cut()
    {
        if (m_Received.Count < 2)
        {
            return null;
        }

        int size = m_Received[0] | (m_Received[1] << 8);
        if (size < HeaderSize || (isServer && size > MaxRequestSize))
        {
            throw new InvalidDataException($"A frame cannot be {size} bytes long.");
        }

        if (m_Received.Count < size)
        {
            return null;
        }

        byte[] bytes = [.. m_Received[..size]];
        m_Received.RemoveRange(0, size);
        return bytes;
    }

    /// <summary>Returns the decrypted payload, or null for a frame to drop. Requests may be empty, answers may not.</summary>
    private byte[]? Decipher(byte[] frame, byte xorKey)
    {
        byte[] body = frame[HeaderSize..];
        if (body.Length == 0 && !isServer)
        {
            Log.Error("Packet Body Not exist!! Fill Body!!");
            return null;
        }

        if (Checksum(body) != BinaryPrimitives.ReadUInt16LittleEndian(frame.AsSpan(4)))
        {
            return null;
        }

        if (IsLocal)
        {
            return body;
        }

        try
        {
            return (PACKET_ENCRYPT_TYPE)frame[2] switch
            {
                PACKET_ENCRYPT_TYPE.PACKET_ENCRYPT_AESCIPHER => Cipher.DecryptAES(body),
                PACKET_ENCRYPT_TYPE.PACKET_ENCRYPT_XOR => CryptoGraph.Encode_Decode_XOR(body, xorKey),
                _ => body,
            };
        }
        catch (CryptographicException)
        {
            // A server logs nothing, as anybody may send nonsense to it.
            if (!isServer)
            {
                Log.Error("text is not a valid string!(Decrypt)");
            }

            return null;
        }
    }
}
