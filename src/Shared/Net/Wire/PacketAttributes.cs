namespace Longball.Game.Net;

/// <summary>Marks a record as the payload of the <see cref="PACKET_TYPE"/> of the same name.</summary>
[AttributeUsage(AttributeTargets.Struct)]
public sealed class PacketAttribute(PACKET_ENCRYPT_TYPE cipher = PACKET_ENCRYPT_TYPE.PACKET_ENCRYPT_NONE) : Attribute
{
    public PACKET_ENCRYPT_TYPE Cipher => cipher;
}

/// <summary>Names further answers of a request, besides the packet with the next number.</summary>
[AttributeUsage(AttributeTargets.Struct)]
public sealed class AlsoAnsweredByAttribute(params Type[] records) : Attribute
{
    public Type[] Records => records;
}

/// <summary>
/// The results with which a field after <c>Result</c> is sent. Without [When] or [Always], it is only sent with result 0.
/// </summary>
[AttributeUsage(AttributeTargets.Parameter)]
public sealed class WhenAttribute(params int[] results) : Attribute
{
    public int[] Results => results;
}

/// <summary>A field after <c>Result</c> that is always sent, whatever the value of <c>Result</c>.</summary>
[AttributeUsage(AttributeTargets.Parameter)]
public sealed class AlwaysAttribute : Attribute;

/// <summary>When this field is 0, nothing follows it.</summary>
[AttributeUsage(AttributeTargets.Parameter)]
public sealed class LastIfZeroAttribute : Attribute;

/// <summary>Unused bytes in front of a field: written as zeros, skipped when read.</summary>
[AttributeUsage(AttributeTargets.Parameter)]
public sealed class GapAttribute(int bytes) : Attribute
{
    public int Bytes => bytes;
}

/// <summary>An array of a known length, with no count in front.</summary>
[AttributeUsage(AttributeTargets.Parameter)]
public sealed class FixedAttribute(int length) : Attribute
{
    public int Length => length;
}

/// <summary>An array with a 16-bit count in front instead of the usual byte.</summary>
[AttributeUsage(AttributeTargets.Parameter)]
public sealed class WideCountAttribute : Attribute;

/// <summary>A counted list that nobody uses: written empty, and skipped when read. The field holds its count.</summary>
[AttributeUsage(AttributeTargets.Parameter)]
public sealed class UnusedListAttribute(int entryBytes) : Attribute
{
    public int EntryBytes => entryBytes;
}
