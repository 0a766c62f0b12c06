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
}
