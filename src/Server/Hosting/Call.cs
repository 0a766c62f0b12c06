using System.Globalization;
using System.Net;

namespace Longball.Server;

/// <summary>Everything that a handler works with. Accounts that it reads through this are saved when it returns.</summary>
internal sealed record Call(
    AccountStore.Change Accounts, TBLManager2 Tables, DateTimeOffset Now, Random Random, IPEndPoint Address, IPAddress From,
    Guid Connection, IReadOnlyDictionary<int, Session> Online, PlayerSlots Slots, Arena Arena, HourlyLimit Limit,
    Mailer Mailer, int? OperatorKey)
{
    /// <summary>The user who is logged in on the connection, or 0. A handler sets it to log a user in or out.</summary>
    public int UserIndex { get; set; }

    /// <summary>Packets to send after the answer.</summary>
    public List<object> Pushes { get; } = [];

    /// <summary>Packets for other players who are logged in.</summary>
    public List<(int To, object Packet)> PacketsForOthers { get; } = [];

    /// <summary>Runs once the accounts have been saved: for changes in memory, e-mails and disconnections.</summary>
    public Action? Saved { get; set; }

    /// <summary>Announcements to everybody who is online. Those with a nation go only to its own players.</summary>
    public List<(N_BROAD_CAST Words, ushort? Nation)> News { get; } = [];

    /// <summary>The caller's account. Refuses the request if nobody has logged in.</summary>
    public Account Account => Refusal.UnlessFound(Accounts.Find(UserIndex));

    /// <summary>The caller's account. Refuses the request if nobody has logged in, or if the account has no team.</summary>
    public Account Player => Account is { HasTeam: true } account ? account : throw new Refusal(Refusal.Invalid, "no team yet");

    public void Announce(E_BROAD_CAST_TYPE type, int subject, int value1, int value2) => News.Add((
        new N_BROAD_CAST(0, (byte)type, 0, subject, value1, value2, 0, 0, Player.TeamName, 0, 0), null));

    /// <summary>The current time as the digits yyyyMMddHHmmss.</summary>
    public long ServerTime =>
        long.Parse(Now.ToString("yyyyMMddHHmmss", CultureInfo.InvariantCulture), CultureInfo.InvariantCulture);

    /// <summary>The number of the day in the server's time zone. Day 0 was a Monday.</summary>
    public int Day => DayOf(Now);

    public int Week => WeekOf(Now);

    public int SecondsToMidnight => SecondsUntil(Now - Now.TimeOfDay + TimeSpan.FromDays(1));

    public int SecondsToMonday => SecondsToMidnight + ((6 - (Day % 7)) * (int)TimeSpan.SecondsPerDay);

    public static int DayOf(DateTimeOffset moment) => DateOnly.FromDateTime(moment.DateTime).DayNumber;

    /// <summary>The number of the week, from Monday to Sunday.</summary>
    public static int WeekOf(DateTimeOffset moment) => DayOf(moment) / 7;

    /// <summary>Returns the seconds until a moment, rounded up; 0 if it has passed.</summary>
    public int SecondsUntil(DateTimeOffset moment) => (int)Math.Clamp(Math.Ceiling((moment - Now).TotalSeconds), 0, int.MaxValue);

    /// <summary>Whether the given time has come. Requests may be two seconds early, as the game has its own clock.</summary>
    public bool IsDue(DateTimeOffset moment) => SecondsUntil(moment) <= 2;
}
