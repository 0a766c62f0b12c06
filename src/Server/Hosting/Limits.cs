namespace Longball.Server;

/// <summary>
/// The server's capacity, and how much of it one address may use in an hour. So no single address can quickly shut out
/// newcomers: it would need almost two days to found all possible teams. The limits for one address are high enough for a whole
/// school behind one router. The server listens only on IPv4, as everybody has countless IPv6 addresses. <c>docs/limits.md</c>
/// tells hosts about these limits.
/// </summary>
internal static class Limits
{
    /// <summary>
    /// Players online at once, not counting those on the server's own machine. Their requests are handled one at a time.
    /// </summary>
    public const int Players = 200;

    /// <summary>Connections of games: one for each player, and some for clients that are about to log in.</summary>
    public const int Connections = Players + 64;

    /// <summary>
    /// At this number of teams, the server accepts no new players. More teams would slow its start and some logins.
    /// </summary>
    public const int Teams = 10_000;

    /// <summary>Teams that one address may found: enough for a whole school to start at once.</summary>
    public const int NewTeamsAnHour = 250;

    /// <summary>Accounts without a team. At this number, a new account replaces the oldest one whose owner is offline.</summary>
    public const int TeamlessAccounts = 10_000;

    /// <summary>Member accounts, which have a name and a password.</summary>
    public const int Members = 10_000;

    /// <summary>New member accounts, and also requests for e-mailed codes. Most people play as guests and need neither.</summary>
    public const int NewMembersAnHour = 100;

    /// <summary>
    /// Wrong passwords from new devices at one IP address, for all names together, so that nobody can try common passwords on
    /// every name.
    /// </summary>
    public const int WrongPasswordsAnHour = 100;

    /// <summary>Wrong tries that one address may make at one secret: the password of a name, or the operators' key.</summary>
    public const int GuessesAnHour = 10;

    /// <summary>Codes that one IP address may request for one e-mail address.</summary>
    public const int CodesAnHour = 5;

    /// <summary>Warnings that one address may cause in the log: about 100 kilobytes. The limit for errors is the same.</summary>
    public const int WarningsAnHour = 1000;

    /// <summary>Entries that games send for the server's log. Reports are longer than notes.</summary>
    public const int ReportsAnHour = 200;
    public const int NotesAnHour = 500;

    /// <summary>Connections to the HTTP port. A game has one or two, and only during a request.</summary>
    public const int WebConnections = 1024;

    /// <summary>
    /// After this time a silent client counts as gone. Packet loss may delay data by up to 19 seconds, and a game looks for
    /// its server for up to 20 seconds before it tells the player.
    /// </summary>
    public static readonly TimeSpan Patience = TimeSpan.FromSeconds(25);
}
