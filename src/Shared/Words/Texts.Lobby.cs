namespace Longball.Game.Words;

public static partial class Texts
{
    public static readonly TextId WorldBoost = new(503);
    public static readonly TextId NationBoost = new(504);
    public static readonly TextId Rank = new(20017);
    public static readonly TextId TourSize = new(900152);
    public static readonly TextId ReadyToOpen = new(912001);
    public static readonly TextId NotReadyYet = new(912002);
    public static readonly TextId FreePack = new(1100062);
    public static readonly TextId TicketsNotAdded = new(1101355);
    public static readonly TextId NewsCardDrawn = new(2150001);
    public static readonly TextId NewsDerbyRank = new(2150004);
    public static readonly TextId NewsBoostBought = new(2150007);
    public static readonly TextId NewsStageTaken = new(53000009);
    public static readonly TextId AdRewardsNotReady = new(1101394);
    public static readonly TextId Practice = new(900154);
}
