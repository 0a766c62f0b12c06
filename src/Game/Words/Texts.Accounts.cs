namespace Longball.Game.Words;

public static partial class Texts
{
    public static readonly TextId AdRewardsNotReady = new(1101394);
    public static readonly TextId LinkFailed = new(1101417);
}
