namespace Longball.Game.Words;

public static partial class Texts
{
    public static readonly TextId NoBattleServer = new(1100107);
    public static readonly TextId BattleServerFailed = new(1100108);
}
