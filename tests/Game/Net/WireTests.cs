using System.Net;
using System.Reflection;
using System.Text;

namespace Longball.Game.Tests;

/// <summary>Packets and frames, byte by byte.</summary>
[Collection(nameof(GameTest))]
public class WireTests
{
    private const PACKET_ENCRYPT_TYPE Plain = PACKET_ENCRYPT_TYPE.PACKET_ENCRYPT_NONE;
    private const PACKET_ENCRYPT_TYPE Xor = PACKET_ENCRYPT_TYPE.PACKET_ENCRYPT_XOR;

    private readonly FrameCodec _client = new(new CryptoGraph(new byte[16]));
    private readonly FrameCodec _server = new(new CryptoGraph(new byte[16]), isServer: true);

    [Fact]
    public void AnAnswerNamedAfterItsRequestHasTheNextTypeNumber()
    {
        List<string> wrong = [];
        foreach (string name in typeof(PacketInfo).Assembly.GetTypes()
            .Where(type => type.IsDefined(typeof(PacketAttribute))).Select(type => type.Name))
        {
            if (!Enum.TryParse(name, out PACKET_TYPE type))
            {
                wrong.Add($"{name} has no number in PACKET_TYPE");
            }
            else if (name.StartsWith("A_", StringComparison.Ordinal)
                && Enum.TryParse("R" + name[1..], out PACKET_TYPE request) && type != request + 1)
            {
                wrong.Add($"{name} needs the number {(int)request + 1}, the next after its request's");
            }
        }

        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
    }

    [Fact]
    public void PayloadsMatchHandWrittenBytes()
    {
        (object Packet, string Hex)[] cases =
        [
            (new R_VXROAD_GAME_START(3, 5, 3005), "03 05 BD0B0000 00000000"),
            (new A_VXROAD_GAME_START(0, new(9, 300)), "00 09000000 2C010000"),
            (new A_VXROAD_GAME_START(1, new(9, 300)), "01"),
            (new R_VERSION(67, "1.0"), "00 43000000 0600 31002E003000"),
            (new A_CHANNEL_INFO(0, IPAddress.Loopback, 19202, 0, "x"), "00 7F000001 024B 0000"),
            (new A_CHANNEL_INFO(1, IPAddress.Any, 0, 0, "x"), "01 00000000 0000 0000 0200 7800"),
            (new A_GAMEACCOUNT_UNIQUEKEY_CREATE(10, new("00112233-4455-6677-8899-aabbccddeeff"), ""),
                "0A 33221100 5544 7766 8899AABBCCDDEEFF 0000"),
            (new A_GAME_BASEINFO { TeamKey = 7 }, "07000000 00000000"),
            (new A_BUFF_NATION_BUY { Result = 4, ItemId = 2 }, "04 02000000"),
            (new A_MAIL_LIST(0, 1, 1, [new(2, 6, "", 3, 4, 5, 7)]),
                "00 01 01000000 01 02000000 06 0000 03000000 04000000 05000000 0700"),
            (new R_BSERVER_QUICK_MATCH_JOIN_CREATE(9, 2, [1000, -1, -1]),
                "09000000 0000 02 00 00000000 E8030000 FFFFFFFF FFFFFFFF"),
            (new A_BSERVER_QUICK_MATCH_JOIN_CREATE(1, 77), "01 00 00 00000000 4D000000 00000000"),
            (new A_BSERVER_VSPLAY_MATCH_LEAVE_AND_JOIN(0, 77), "00 4D000000 00000000 00000000 00 00"),
            (new A_BSERVER_CHANGE_QUICK_AI_MATCH { Result = 5, Trophies = 3 }, "05 00 00 03000000 00000000"),
            (new A_BSERVER_VSPLAY_GAME_GIVEUP(0, new(2, 150, 900, 0)), "00 00 0200 96000000 84030000 00000000"),
        ];
        Assert.All(cases, c => Assert.Equal(c.Hex.Replace(" ", ""), Convert.ToHexString(PacketWriter.Encode(c.Packet))));

        using var writer = new PacketWriter();
        writer.WriteASCII("ab");
        Assert.True(writer.SaveDataBin("payload"));
        Assert.Equal("02006162", Convert.ToHexString(DataFiles.Read("payload.txt")!));
        DataFiles.Delete("payload.txt");
    }

    [Theory]
    [InlineData(typeof(N_GAME_PLAYINFO), 122)]
    [InlineData(typeof(A_VXROAD_GAME_END), 70)]
    [InlineData(typeof(A_VXROAD_SELECT_LIST), 62)]
    [InlineData(typeof(A_LOGIN_SELECT_LIST), 59)]
    [InlineData(typeof(A_GAMEACCOUNT_LOGIN_THIRD_PARTY), 77)]
    [InlineData(typeof(A_PLAYERCARD_LIST), 64)]
    [InlineData(typeof(R_BSERVER_LOGIN), 33)]
    [InlineData(typeof(A_BSERVER_GAME_BASEINFO), 39)]
    [InlineData(typeof(R_BSERVER_VSPLAY_MATCH_AHIT), 45)]
    [InlineData(typeof(E_BSERVER_MATCH_JOIN), 59)]
    public void PacketsWithDefaultValuesHaveTheExpectedSize(Type record, int size) =>
        Assert.Equal(size, PacketWriter.Encode(Activator.CreateInstance(record)!).Length);

    [Fact]
    public void EveryPacketDecodesToItselfAndRejectsAMissingByte() => Assert.All(PacketInfo.All, info =>
    {
        int counter = 0;
        object packet = Sample(info.Record, null, ref counter);
        byte[] payload = PacketWriter.Encode(packet);
        Assert.Equal(Describe(packet), Describe(PacketReader.Decode(info.Record, payload)));
        if (payload.Length > 0)
        {
            Assert.Throws<EndOfStreamException>(() => PacketReader.Decode(info.Record, payload[..^1]));
        }
    });

    [Fact]
    public void UnusedListsAreSkippedWhenAPacketIsRead()
    {
        byte[] payload = [0, 0, 0, 0, .. new byte[85], 1, .. new byte[64], 0, 0, 0, .. new byte[5], 2, .. new byte[26],
            1, 9, 0, 0, 0, 3, 0, 0, 0, 5, 0, 0, 0, 1, .. new byte[22]];
        Assert.Equal([new AchievementBlock(9, 3, 5, true)], PacketReader.Decode<N_GAME_PLAYINFO>(payload).Achievements);
    }

    [Fact]
    public void AsciiFixedLengthAndEncryptedTextsAreSupported()
    {
        using var writer = new PacketWriter();
        writer.WriteASCII("Aé");
        byte[] written = ((MemoryStream)writer.BaseStream).ToArray();
        Assert.Equal("0200413F", Convert.ToHexString(written));

        using var reader = new PacketReader([.. Encoding.Unicode.GetBytes(" Al\0rubbish"), 7]);
        Assert.Equal(("Al", 7), (reader.ReadFixedString(22), reader.ReadByte()));
        Assert.Equal("985C6C9489E224FC5CFEED136F43CAC8", new CryptoGraph("0123456789abcdef").EncryptAES("Longball"));
    }

    [Fact]
    public void FramesCarrySizeCipherSequenceAndChecksum()
    {
        Assert.Equal("08000A0100009800", Convert.ToHexString(_client.Encode(new R_CLIENT_PING())));
        Assert.Equal("0C002A020B00AD0F05020202", Convert.ToHexString(_client.Encode(new R_GAME_BASEINFO(7))));

        // Sixteen zeros under the zero key are a published AES test vector; a whole block of padding follows.
        byte[] frame = _client.Encode(PACKET_TYPE.R_VERSION, PACKET_ENCRYPT_TYPE.PACKET_ENCRYPT_AESCIPHER, new byte[16]);
        Assert.Equal((40, "66E94BD4EF8A2C3B884CFA59CA342B2E"), (frame.Length, Convert.ToHexString(frame, 8, 16)));
    }

    [Fact]
    public void TheFrameAfterNumber200IsNumber1ButClientsEncryptItWithXorKey201()
    {
        foreach ((FrameCodec from, FrameCodec to, int key) in new[] { (_client, _server, 201), (_server, _client, 1) })
        {
            byte[] bytes = [];
            for (int i = 0; i < 201; i++)
            {
                bytes = from.Encode(PACKET_TYPE.R_GAME_BASEINFO, Xor, [0]);
                to.Append(bytes);
                Assert.True(to.TryDecode(out Frame frame));
                Assert.Equal([0], frame.Payload);
            }

            Assert.Equal((1, key), (bytes[3], bytes[8]));
        }
    }

    [Fact]
    public void AClientDropsDamagedAndEmptyFramesThatArriveByteByByte()
    {
        byte[] empty = _server.Encode(PACKET_TYPE.A_VERSION, Plain, []);
        byte[] damaged = _server.Encode(PACKET_TYPE.A_VERSION, Plain, [1]);
        damaged[8]++;
        List<byte> received = [];
        foreach (byte b in empty.Concat(damaged).Concat(_server.Encode(PACKET_TYPE.A_VERSION, Plain, [2, 3])))
        {
            _client.Append([b]);
            received.AddRange(_client.TryDecode(out Frame frame) ? frame.Payload : []);
        }

        Assert.Equal([2, 3], received);
    }

    [Theory]
    [InlineData("0000")]
    [InlineData("0700")]
    [InlineData("09000A020000680000")]
    public void AFrameWithAWrongSizeOrSequenceIsRefused(string hex)
    {
        _client.Append(Convert.FromHexString(hex));
        Assert.Throws<InvalidDataException>(() => _client.TryDecode(out _));
    }

    private static string Describe(object value) => value switch
    {
        Array array => $"[{string.Join(",", array.Cast<object>().Select(Describe))}]",
        IConvertible or Guid or IPAddress => $"{value}",
        _ => Describe(value.GetType().GetProperties().Select(property => property.GetValue(value)).ToArray()),
    };

    /// <summary>Creates a sample value. Leaves empty: results, unused lists, and fields that are not sent on success.</summary>
    private static object Sample(Type type, ParameterInfo? field, ref int counter)
    {
        counter = (counter % 200) + 1;
        if (field?.Name == "Result" || field?.IsDefined(typeof(UnusedListAttribute)) == true
            || field?.GetCustomAttribute<WhenAttribute>()?.Results.Contains(0) == false)
        {
            return WireLayout.Of(type).Empty;
        }

        if (type.IsArray)
        {
            var array = Array.CreateInstance(type.GetElementType()!, field?.GetCustomAttribute<FixedAttribute>()?.Length ?? 2);
            for (int i = 0; i < array.Length; i++)
            {
                array.SetValue(Sample(type.GetElementType()!, null, ref counter), i);
            }

            return array;
        }

        if (type.IsPrimitive || type == typeof(string))
        {
            return Convert.ChangeType(counter, type, provider: null);
        }

        if (type.IsEnum || type == typeof(Guid) || type == typeof(IPAddress))
        {
            if (type.IsEnum)
            {
                return Enum.ToObject(type, 1);
            }

            return type == typeof(Guid) ? Guid.NewGuid() : IPAddress.Loopback;
        }

        List<object> values = [];
        foreach (ParameterInfo parameter in type.GetConstructors().SingleOrDefault()?.GetParameters() ?? [])
        {
            values.Add(Sample(parameter.ParameterType, parameter, ref counter));
        }

        return Activator.CreateInstance(type, [.. values])!;
    }
}
