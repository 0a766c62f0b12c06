namespace Longball.Game.Cards;

/// <summary>Up to four extra stats; an empty slot has type 0.</summary>
public sealed class SI_OPTION_STAT
{
    public const int Slots = 4;

    public readonly ushort[] m_usType = new ushort[Slots];
    public readonly ushort[] m_usValue = new ushort[Slots];
}
