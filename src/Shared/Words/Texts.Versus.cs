namespace Longball.Game.Words;

public static partial class Texts
{
    public static readonly TextId NoBattleServer = new(1100107);
    public static readonly TextId BattleServerFailed = new(1100108);
    public static readonly TextId VersusLoginFailed = new(8315);
    public static readonly TextId VersusTeamNotFound = new(1100109);
    public static readonly TextId VersusTeamIsIn = new(1100110);
    public static readonly TextId VersusPassOver = new(1100111);
    public static readonly TextId VersusNeedsUpdate = new(1100112);
    public static readonly TextId VersusTeamBarred = new(1100113);
    public static readonly TextId NoOpponentFound = new(558329);
    public static readonly TextId MatchFellThrough = new(10000137);
    public static readonly TextId OpponentLeft = new(925501);
    public static readonly TextId MatchBrokeOff = new(925502);
    public static readonly TextId ResultUntold = new(925503);

    public static readonly TextId ChooseAndAimPitch = new(925103);
    public static readonly TextId ChoosePitch = new(925106);
    public static readonly TextId MeetAgain = new(925108);
    public static readonly TextId ChangeSides = new(900851);
    public static readonly TextId VersusWon = new(900845);
    public static readonly TextId VersusLost = new(900846);
    public static readonly TextId VersusDrawn = new(900847);
}
