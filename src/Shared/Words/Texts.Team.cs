namespace Longball.Game.Words;

public static partial class Texts
{
    public static readonly TextId Bench = new(900405);
    public static readonly TextId ChooseFromBench = new(913001);
    public static readonly TextId ChooseFromLineUp = new(913002);
    public static readonly TextId SwapFailed = new(1100122);
    public static readonly TextId CardNotFound = new(1100123);
    public static readonly TextId WrongPlace = new(1100124);
    public static readonly TextId PlaceClosed = new(1100125);
    public static readonly TextId HoldsStage = new(558335);
    public static readonly TextId TakesOver = new(913005);
    public static readonly TextId NotAtTopLevel = new(913003);
    public static readonly TextId OnlyOwnPlayerRises = new(913004);
    public static readonly TextId OnlyBenchLeaves = new(913006);
    public static readonly TextId IconsStay = new(913007);
    public static readonly TextId NoPointsToReset = new(913008);
}
