using System.Net;
using System.Security.Cryptography;

namespace Longball.Server;

/// <summary>
/// The game server. It is main server and game channel on one port, and a web service on a second: version file
/// and account web API. It shares nothing with a game in the same process.
/// </summary>
public sealed class LocalServer(string dataFolder) : IDisposable
{
    private readonly Stack<Ports> _ports = new();
    private AccountStore? _store;
    private Dispatcher? _dispatcher;

    public TimeProvider Time { get; init; } = new SleeplessTime();

    /// <summary>
    /// Where it listens. Neither the game's line nor the web service's is private, so by default on this machine.
    /// </summary>
    public IPAddress Address { get; init; } = IPAddress.Loopback;

    /// <summary>
    /// Makes the draws of packs repeatable, and so foreseeable. Without it each request has a generator of its own, and nothing
    /// that players see foretells the next.
    /// </summary>
    public int? Seed { get; init; }

    /// <summary>0 takes a free port at the first start; a restart keeps it.</summary>
    public int Port { get; set; }

    /// <inheritdoc cref="Port"/>
    public int WebPort { get; set; }

    /// <summary>Signs the web requests that not everybody may make.</summary>
    public string WebKey { get; init; } = RandomNumberGenerator.GetHexString(32);

    /// <summary>Opens the requests of operators. Without one they are all refused.</summary>
    public int? OperatorKey { get; init; } = Operators.ReadKey();

    /// <summary>Sends the players' e-mails. Without one there are none.</summary>
    public Uri? MailServer { get; init; } = Mailer.ReadServer();

    /// <summary>Holds the bundles that older games may fetch, and their list.</summary>
    public string BundleFolder { get; init; } = Path.Combine(Assets.BuiltFolder, "Bundles");

    /// <summary>The base address of the version file and the web API, without a slash at its end.</summary>
    public string WebUrl => $"http://{Address}:{WebPort}";

    /// <summary>The same for the host's own game.</summary>
    public string HomeUrl { get; private set; } = "";

    /// <summary>What the player should be told about the saved games after a start; null when all was well.</summary>
    public SaveNotice? Notice { get; private set; }

    /// <summary>What it plays by; null until it has started.</summary>
    internal TBLManager2? Tables { get; private set; }

    /// <summary>The version file of a game whose servers are all at this address.</summary>
    public static string VersionFile(string host, int port) =>
        $"cur,1,1\nforce,0,0\nservice,{host},{port},1\nbranch,{host},{port},1\n";

    public void Start()
    {
        Stop();
        var tables = new TBLManager2();
        if (!tables.Initilaize(false, new TableFiles()))
        {
            throw new InvalidDataException($"The server cannot load its tables: {tables.LoadError}");
        }

        Tables = tables;
        _store = AccountStore.Open(dataFolder, Time);
        Notice = _store.Notice;
        Dispatcher dispatcher = _dispatcher = new Dispatcher(
            _store, tables, Time, Seed is { } seed ? new Random(seed) : null, OperatorKey, new Mailer(MailServer));
        var web = new WebApi(dispatcher, new Pages(tables), WebKey, BundleFolder);
        (Port, WebPort) = Listen(Address, Port, WebPort);

        // A single address is lost with its network. Whoever is at home gets in all the same.
        bool isAlsoHome = Address.Equals(IPAddress.Loopback) || Address.Equals(IPAddress.Any);
        int homePort = isAlsoHome ? WebPort : Listen(IPAddress.Loopback, game: 0, http: 0).Http;
        HomeUrl = $"http://{IPAddress.Loopback}:{homePort}";

        (int Game, int Http) Listen(IPAddress address, int game, int http)
        {
            var ports = new Ports(address, game, http, dispatcher, web);
            _ports.Push(ports);
            return (ports.Game, ports.Http);
        }
    }

    /// <summary>Closes every connection. Nothing is left to save: each request was stored before it was answered.</summary>
    public void Stop()
    {
        _dispatcher?.AbandonContests();
        while (_ports.TryPop(out Ports? ports))
        {
            ports.Dispose();
        }

        _store?.Dispose();
        _store = null;
        _dispatcher = null;
    }

    public void Dispose() => Stop();
}
