/*
 * Writes remaining seconds and time stamps as text. A stamp is a long with the digits
 * yyyyMMddHHmmss; PartsOf cuts it into six numbers, and Spell and Get_Now_Add_TimeString join them
 * with the words for their units. The methods for remaining time use whole-number division, so
 * anything below the smallest unit shown is dropped.
 */
namespace Longball.Game.Core;

// Time formats that no screen uses.
public static partial class GameUtil
{
    public static long NowTimeLong() => ToStamp(ServerNowTime);

    public static DateTime GetServerSyncTime(long stamp)
    {
        var time = GetDateTime(stamp);
        // The offset is added only to a time that passes IsRealTime; any other comes back as it
        // was read.
        return IsRealTime(time) ? time + m_lServerTimeSync : time;
    }

    public static string GetTradeRemainTimeStr(uint seconds) => seconds % Day >= Hour
        ? Say(Texts.CompactHoursMinutes, seconds % Day / Hour, seconds % Hour / Minute)
        : GetRemainTimeStr(seconds);

    /// <summary>
    /// Shows only the largest unit, rounded down, so 7,199 seconds count as 1 hour.
    /// </summary>
    public static string GetRemainSecTimeStr(uint seconds) => seconds switch
    {
        >= Day => Say(Texts.DaysLeft, seconds / Day),
        >= Hour => Say(Texts.HoursLeft, seconds / Hour),
        >= Minute => Say(Texts.MinutesLeft, seconds / Minute),
        > 0 => Say(Texts.SecondsLeft, seconds),
        _ => "",
    };

    /// <summary>Days and hours, or hours and minutes; a unit that is 0 is left out.</summary>
    public static string GetRemainTimeStr_Long(long seconds) => seconds >= Day
        ? $"{Count(seconds / Day, Unit.Day)} {Count(seconds % Day / Hour, Unit.Hour)}".Trim()
        : $"{Count(seconds / Hour, Unit.Hour)} {Count(seconds % Hour / Minute, Unit.Minute)}".Trim();

    public static string GetRemainHMStr(uint seconds) => GetRemainTimeStr_Long(seconds % Day);

    /// <summary>
    /// GetRemainTimeString takes minutes, so 59 seconds become 0. Dividing before the cast lets
    /// longer times fit an int.
    /// </summary>
    public static string GetRemainSecondtring(long seconds) => GetRemainTimeString((int)(seconds / Minute));

    public static string ConvertTimeSecOnceCompact(uint seconds) =>
        seconds >= Day ? Say(Texts.WholeDays, seconds / Day) : ConvertTimeSecCompact(seconds);

    public static string ConvertTimeSecFull(uint seconds) =>
        $"RemainTime = {seconds / Day}D {seconds % Day / Hour}H {seconds % Hour / Minute}M {seconds % Minute}S";

    /// <summary>For a stamp without seconds, yyyyMMddHHmm.</summary>
    public static string GetTimeString(long stamp) => Spell(stamp * 100, Unit.Minute);

    public static string GetFullTimeString(long stamp) => Spell(stamp, Unit.Second);

    public static string Get_Now_Add_TimeString(int seconds) =>
        string.Join(' ', PartsOf(ToStamp(Clock.Now.AddSeconds(seconds))).Select((part, i) => $"{part}{Word(Unit.Year + i)}"));

    /// <summary>
    /// 20010203040506 gives 2001, 2, 3, 4, 5 and 6. The order must match Unit from Year on, because
    /// callers add the index to Unit.Year.
    /// </summary>
    private static long[] PartsOf(long stamp) =>
    [
        stamp / 10_000_000_000, stamp / 100_000_000 % 100, stamp / 1_000_000 % 100,
        stamp / 10_000 % 100, stamp / 100 % 100, stamp % 100,
    ];

    /// <summary>Writes a time stamp with units, down to <c>last</c>. Writes a 0 only if the part before it is above 0.</summary>
    private static string Spell(long stamp, Unit last)
    {
        long[] parts = PartsOf(stamp);
        // The year has no part before it: ElementAtOrDefault gives 0 for index -1 instead of
        // throwing. After day 3, hour 0 is written.
        return string.Concat(
            from i in Enumerable.Range(0, last - Unit.Year + 1)
            where parts[i] != 0 || parts.ElementAtOrDefault(i - 1) != 0
            select $"{parts[i]}{Word(Unit.Year + i)}{(Unit.Year + i == last ? "" : " ")}");
    }
}
