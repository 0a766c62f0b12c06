namespace Longball.Game.Cards;

/// <summary>Two 32-bit ids as one key: the first in the low half, the second in the high half.</summary>
public static class BuildCompositeID
{
    public static ulong ConvertToLID(uint value1, uint value2) => (ulong)value2 << 32 | value1;

    public static void ConvertToCID(ulong value, out uint uID1, out uint uID2)
    {
        uID1 = (uint)value;
        uID2 = (uint)(value >> 32);
    }
}
