namespace Longball.Game.Words;

public static partial class Texts
{
    /// <summary>Indexed by the game's enum <c>SwingAdvice</c>.</summary>
    public static readonly TextId[] SwingAdvice = TextId.Series(9110010, 7);

    /// <summary>Indexed by <see cref="PITCHER_RELEASE"/>.</summary>
    public static readonly TextId[] ReleaseCalls = [new(900719), new(900717), new(900716), new(900718)];

    public static readonly TextId DragToAim = new(226);
    public static readonly TextId LetGoToSwing = new(330);
    public static readonly TextId GiveUp = new(401);
    public static readonly TextId GiveUpCostsTicket = new(924003);
    public static readonly TextId GiveUpCostsTicketAndGold = new(924004);
    public static readonly TextId Paused = new(900731);
    public static readonly TextId Early = new(900714);
    public static readonly TextId Late = new(900715);
    public static readonly TextId OnTime = new(9110001);
    public static readonly TextId NotThisTime = new(900772);
    public static readonly TextId TourWon = new(924002);
    public static readonly TextId WatchTheBall = new(9110150);
    public static readonly TextId LastPitch = new(924001);
    public static readonly TextId BatterFocus = new(1100119);
}
