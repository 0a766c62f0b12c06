namespace Longball.Game.Words;

public static partial class Texts
{
    public static readonly TextId MyRecord = new(20022);
    public static readonly TextId NoRank = new(20023);
    public static readonly TextId MyRank = new(20043);
    public static readonly TextId GoalRewardFailed = new(1101371);
}
