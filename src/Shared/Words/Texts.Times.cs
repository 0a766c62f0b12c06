namespace Longball.Game.Words;

public static partial class Texts
{
    public static readonly TextId WholeDays = new(231);
    public static readonly TextId RoughDays = new(238);
    public static readonly TextId RoughHours = new(239);
    public static readonly TextId RoughMinutes = new(240);
    public static readonly TextId RoughSeconds = new(241);
    public static readonly TextId Hours = new(242);
    public static readonly TextId Minutes = new(243);
    public static readonly TextId Seconds = new(244);
    public static readonly TextId DaysLeft = new(394);
    public static readonly TextId HoursLeft = new(395);
    public static readonly TextId MinutesLeft = new(396);
    public static readonly TextId SecondsLeft = new(397);
    public static readonly TextId DaysHours = new(1100133);
    public static readonly TextId HoursMinutes = new(1100134);
    public static readonly TextId MinutesSeconds = new(1100135);
    public static readonly TextId CompactDaysHours = new(1100136);
    public static readonly TextId CompactHoursMinutes = new(1100137);
    public static readonly TextId CompactMinutesSeconds = new(1100138);
    public static readonly TextId CompactSeconds = new(1100139);
}
