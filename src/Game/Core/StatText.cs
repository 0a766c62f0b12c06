namespace Longball.Game.Core;

/// <summary>The ids of the stats' names in the string table.</summary>
public static class StatText
{
    public const uint Contact = 1100114;
    public const uint Power = 1100115;
    public const uint Speed = 1100116;
    public const uint Defense = 1100176;
    public const uint Throw = 1100117;
    public const uint Control = 1100118;
    public const uint Mental = 1100119;
    public const uint Pace = 1100120;
    public const uint Strength = 50;
}
