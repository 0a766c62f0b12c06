namespace Longball.Game.Words;

// Texts for the titles of the letters that a server sends.
public static partial class Texts
{
    public static readonly TextId FromTheLeague = new(904003);
    public static readonly TextId SeasonReward = new(904005);
    public static readonly TextId ForYourPlace = new(904006);
    public static readonly TextId ForYourWins = new(927007);
    public static readonly TextId GoalReached = new(904007);
    public static readonly TextId PackInside = new(904008);
    public static readonly TextId ShakeItOff = new(904013);
    public static readonly TextId TicketOnTheHouse = new(904014);
    public static readonly TextId RivalTook = new(927005);
    public static readonly TextId TicketToWinItBack = new(904016);
    public static readonly TextId IconWantsToPlay = new(904017);
    public static readonly TextId RubiesForSurplus = new(904018);
    public static readonly TextId GoldForAceCards = new(927008);
    public static readonly TextId WholePageFinished = new(904019);
    public static readonly TextId OneMorePitcher = new(927001);
    public static readonly TextId GiftForCode = new(931022);
}
