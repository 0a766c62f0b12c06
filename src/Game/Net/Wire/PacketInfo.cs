using System.Collections.Frozen;
using System.Reflection;

namespace Longball.Game.Net;

/// <summary>The number and the cipher of a packet record.</summary>
public sealed record PacketInfo(Type Record, PACKET_TYPE Type, PACKET_ENCRYPT_TYPE Cipher)
{
    private static readonly FrozenDictionary<Type, PacketInfo> ByRecord =
        (from record in typeof(PacketInfo).Assembly.GetTypes()
         let mark = record.GetCustomAttribute<PacketAttribute>()
         where mark is not null
         select new PacketInfo(record, Enum.Parse<PACKET_TYPE>(record.Name), mark.Cipher))
        .ToFrozenDictionary(info => info.Record);

    private static readonly FrozenDictionary<PACKET_TYPE, PacketInfo> ByType = All.ToFrozenDictionary(info => info.Type);

    public static IEnumerable<PacketInfo> All => ByRecord.Values;

    /// <summary>The answer to a request has the next number. Null for a packet that expects none.</summary>
    public PacketInfo? Answer => Find(Type + 1) is { } next
        && (Type == PACKET_TYPE.NET_CONNECT || (Record.Name[0], next.Record.Name[0]) is ('R', 'A')) ? next : null;

    public static PacketInfo? Find(PACKET_TYPE type) => ByType.GetValueOrDefault(type);

    public static PacketInfo Of(Type record) =>
        ByRecord.GetValueOrDefault(record) ?? throw new ArgumentException($"{record.Name} is not marked [Packet].");
}
