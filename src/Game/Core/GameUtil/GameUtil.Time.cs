using System.Globalization;

namespace Longball.Game.Core;

/// <summary>Texts, colours and pictures for times, cards, prices and grades, and a few small rules of play.</summary>
public static partial class GameUtil
{
    // The server writes a time as the number yyyyMMddHHmmss.
    public const long GAME_MIN_TIME = 20200101125959;
    public const long GAME_MAX_TIME = 29990101125959;
    private const string StampFormat = "yyyyMMddHHmmss";

    private const int Minute = 60;
    private const int Hour = 60 * Minute;
    private const int Day = 24 * Hour;

    /// <summary>Server time minus local time.</summary>
    public static TimeSpan m_lServerTimeSync;

    /// <summary>Indices into <see cref="SystemTexts.TimeUnits"/>.</summary>
    private enum Unit
    {
        Year,
        Month,
        Day,
        Hour,
        Minute,
        Second,
    }

    public static DateTime ServerNowTime => Clock.Now + m_lServerTimeSync;

    public static long ToStamp(DateTime time) => long.Parse(time.Text(StampFormat), Fmt.Culture);

    /// <summary>Stores how far the server's time is ahead of the local clock. Ignores an invalid stamp.</summary>
    public static void SetServerTimeSync(long stamp)
    {
        var time = GetDateTime(stamp);
        if (IsRealTime(time))
        {
            m_lServerTimeSync = time - Clock.Now;
        }
    }

    /// <summary>
    /// Parses a stamp. The result is server time, not local time. Returns <see cref="DateTime.MaxValue"/> for a stamp above the
    /// valid range, and <see cref="DateTime.MinValue"/> for any other invalid stamp.
    /// </summary>
    public static DateTime GetDateTime(long stamp)
    {
        if (stamp is >= GAME_MIN_TIME and <= GAME_MAX_TIME
            && DateTime.TryParseExact(stamp.Text(), StampFormat, Fmt.Culture, DateTimeStyles.None, out var time))
        {
            return time;
        }

        if (stamp > 0)
        {
            Log.Warning($" GetDateTime :    {stamp}");
        }

        return stamp > GAME_MAX_TIME ? DateTime.MaxValue : DateTime.MinValue;
    }

    /// <summary>The duration in the largest unit that is not 0: hours, minutes or seconds. Whole days are dropped.</summary>
    public static string GetRemainTimeStr(uint seconds) => (seconds % Day) switch
    {
        >= Hour and var rest => Count(rest / Hour, Unit.Hour),
        >= Minute and var rest => Count(rest / Minute, Unit.Minute),
        var rest => Count(rest, Unit.Second),
    };

    public static string GetRemainSecStr(uint seconds) => GetRemainTimeStr(seconds);

    public static string GetRemainTimeString(int minutes) =>
        Count(minutes / (24 * 60), Unit.Day, " ") + Count(minutes / 60 % 24, Unit.Hour, " ") + Count(minutes % 60, Unit.Minute);

    /// <summary>The local time after this many seconds, in hours and minutes.</summary>
    public static string Get_Now_Add_ShortTimeString(int seconds) => Clock.Now.AddSeconds(seconds).Text("H:mm");

    public static string ConvertTimeSec(uint seconds) => seconds switch
    {
        >= Day => Say(Texts.DaysHours, seconds / Day, seconds % Day / Hour),
        >= Hour => Say(Texts.HoursMinutes, seconds / Hour, seconds % Hour / Minute),
        _ => Say(Texts.MinutesSeconds, seconds / Minute, seconds % Minute),
    };

    /// <summary>Returns a duration in its two largest units, such as days and hours. Omits the second unit if it is 0.</summary>
    public static string ConvertTimeSecCompact(uint seconds)
    {
        return seconds switch
        {
            >= Day => Pair(Texts.WholeDays, Texts.CompactDaysHours, seconds / Day, seconds % Day / Hour),
            >= Hour => Pair(Texts.Hours, Texts.CompactHoursMinutes, seconds / Hour, seconds % Hour / Minute),
            >= Minute => Pair(Texts.Minutes, Texts.CompactMinutesSeconds, seconds / Minute, seconds % Minute),
            _ => Say(Texts.CompactSeconds, seconds),
        };

        static string Pair(TextId one, TextId both, uint large, uint small) => Say(small == 0 ? one : both, large, small);
    }

    public static string ConvertTimeToString(uint seconds) => seconds switch
    {
        >= Day => Say(Texts.RoughDays, seconds / Day),
        >= Hour => Say(Texts.RoughHours, seconds / Hour),
        >= Minute => Say(Texts.RoughMinutes, seconds / Minute),
        _ => Say(Texts.RoughSeconds, seconds),
    };

    public static string GetRemainTime_Shop(uint seconds) => seconds == 0 ? "" : ConvertTimeSecCompact(seconds);

    public static string ConvertTimeHour(uint hours) => hours switch
    {
        >= 24 => Say(Texts.DaysHours, hours / 24, hours % 24),
        > 0 => Say(Texts.Hours, hours),
        _ => "",
    };

    private static bool IsRealTime(DateTime time) => time != DateTime.MinValue && time != DateTime.MaxValue;

    private static string Word(Unit unit) => SystemTexts.TimeUnits[(int)unit];

    private static string Count(long count, Unit unit, string after = "") => count > 0 ? $"{count}{Word(unit)}{after}" : "";

    private static string Say(TextId text, uint first, uint second = 0) => text.Format(first, second);
}
