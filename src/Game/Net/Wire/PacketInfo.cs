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

    public static IEnumerable<PacketInfo> All => ByRecord.Values;

    public static PacketInfo Of(Type record) =>
        ByRecord.GetValueOrDefault(record) ?? throw new ArgumentException($"{record.Name} is not marked [Packet].");
}
