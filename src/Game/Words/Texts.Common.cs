namespace Longball.Game.Words;

/// <summary>The texts that code shows, by name: one file a feature. The build looks every one up.</summary>
public static partial class Texts
{
    public static readonly TextId NeedGold = new(1100121);
    public static readonly TextId NeedGems = new(1100104);
    public static readonly TextId NeedRubies = new(23001);
    public static readonly TextId NoTickets = new(9020002);
}
