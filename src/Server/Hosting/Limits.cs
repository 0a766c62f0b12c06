namespace Longball.Server;

/// <summary>
/// What the server has room for, and what one address may take of it. A stranger then uses up only the share of his own address:
/// he would have to found teams for two days to shut out newcomers. That has to do for a whole school, which may sit behind one
/// router. The server listens at IPv4 addresses only: of the longer ones everybody has more than can be counted. What a host has
/// to know of it is in <c>docs/limits.md</c>.
/// </summary>
internal static class Limits
{
    /// <summary>
    /// At once, and not counting those at the server's own machine. Every request waits for those of all others.
    /// </summary>
    public const int Players = 200;

    /// <summary>Of games, with room for those who are on their way in. They need a second or two.</summary>
    public const int Connections = Players + 64;

    /// <summary>A start and a login read through the lists of all of them.</summary>
    public const int Teams = 10_000;

    /// <summary>A school's first lesson.</summary>
    public const int NewTeamsAnHour = 250;

    /// <summary>
    /// The oldest whose owner is not online gives way to a new one. A newcomer is online within a second or two, and in that time
    /// the server could not open so many.
    /// </summary>
    public const int TeamlessAccounts = 10_000;

    /// <summary>Names with a password.</summary>
    public const int Members = 10_000;

    /// <summary>Names and their codes are for few: most play as guests.</summary>
    public const int NewMembersAnHour = 100;

    /// <summary>
    /// On devices that have not signed in before, whatever the name: nobody goes through all names with the usual passwords.
    /// </summary>
    public const int WrongPasswordsAnHour = 100;

    /// <summary>Wrong tries at one secret: the password of a name, or the operators' key.</summary>
    public const int GuessesAnHour = 10;

    /// <summary>E-mails for one mailbox.</summary>
    public const int CodesAnHour = 5;

    /// <summary>Lines in the log: some 100 kilobytes.</summary>
    public const int WarningsAnHour = 1000;

    /// <summary>What games tell the log of their own accord. Their reports are longer than their notes.</summary>
    public const int ReportsAnHour = 200;
    public const int NotesAnHour = 500;

    /// <summary>To the web port. A game has one or two, and only while it asks.</summary>
    public const int WebConnections = 1024;

    /// <summary>
    /// With a silent line. A game repeats what got lost after up to 19 seconds, and it looks for its server for 20 before it
    /// tells its player.
    /// </summary>
    public static readonly TimeSpan Patience = TimeSpan.FromSeconds(25);
}
