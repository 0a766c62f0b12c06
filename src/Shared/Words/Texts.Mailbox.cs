namespace Longball.Game.Words;

public static partial class Texts
{
    public static readonly TextId DailyReward = new(328);
    public static readonly TextId VisitOfWeek = new(329);
    public static readonly TextId DayOfBoard = new(400);
    public static readonly TextId PartnerThanks = new(20067);
    public static readonly TextId PartnerGift = new(20077);
    public static readonly TextId OneLetter = new(927002);
    public static readonly TextId Letters = new(927003);
    public static readonly TextId MailOfSponsor = new(927006);
    public static readonly TextId PacksStay = new(927009);
    public static readonly TextId Sponsor = new(1100037);
    public static readonly TextId MailFailed = new(8000117);
    public static readonly TextId MailExpired = new(8000118);
    public static readonly TextId StorageFull = new(8000119);
    public static readonly TextId MailTaken = new(8000120);

    // Titles of the letters that a server sends.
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
}
