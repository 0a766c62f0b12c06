using System.Collections.Frozen;
using System.Reflection;

namespace Longball.Game.Net;

/// <summary>The number and the cipher of a packet record.</summary>
public sealed record PacketInfo(Type Record, PACKET_TYPE Type, PACKET_ENCRYPT_TYPE Cipher)
{
    private static readonly FrozenDictionary<Type, PacketInfo> s_byRecord =
        (from record in typeof(PacketInfo).Assembly.GetTypes()
         let mark = record.GetCustomAttribute<PacketAttribute>()
         where mark is not null
         select new PacketInfo(record, Enum.Parse<PACKET_TYPE>(record.Name), mark.Cipher))
        .ToFrozenDictionary(info => info.Record);

    private static readonly FrozenDictionary<PACKET_TYPE, PacketInfo> s_byType = All.ToFrozenDictionary(info => info.Type);

    public static IEnumerable<PacketInfo> All => s_byRecord.Values;

    /// <summary>The answer to this request: the packet with the next number. Null if there is none.</summary>
    public PacketInfo? Answer => Find(Type + 1) is { } next
        && (Type == PACKET_TYPE.NET_CONNECT || (Record.Name[0], next.Record.Name[0]) is ('R', 'A')) ? next : null;

    /// <summary>All packets that may answer this request.</summary>
    public IEnumerable<PacketInfo> Answers =>
        (Answer is { } answer ? [answer] : Enumerable.Empty<PacketInfo>())
        .Concat(Record.GetCustomAttribute<AlsoAnsweredByAttribute>()?.Records.Select(Of) ?? []);

    public static PacketInfo? Find(PACKET_TYPE type) => s_byType.GetValueOrDefault(type);

    public static PacketInfo Of(Type record) =>
        s_byRecord.GetValueOrDefault(record) ?? throw new ArgumentException($"{record.Name} is not marked [Packet].");
}
