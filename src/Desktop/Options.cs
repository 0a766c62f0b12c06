using System.Net;
using System.Net.Sockets;

namespace Longball.Desktop;

/// <summary>The options of the command line.</summary>
public sealed record Options(string? DataFolder = null, DnsEndPoint? Server = null, IPAddress? Serve = null, bool Help = false)
{
    /// <summary>Opens the developer tools, for this run only.</summary>
    public bool Dev { get; init; }

    /// <summary>Starts the ball tool in place of the game.</summary>
    public bool BallTool { get; init; }

    public static string Usage => $"""
        Longball {App.Version}, a home-run derby. Without options it starts the game and a server of its own.

          --data FOLDER       keep the saved game, the settings and the log there (default: {App.DataFolder})
          --server HOST:PORT  play on the server at that address, which --serve prints
          --serve [ADDRESS]   run only the server: for the games on this machine, or at one of its addresses for a network that
                              you trust (0.0.0.0 is all of them)
          --dev               open the makers' tools too (docs/tools.md)
          --dev ball          start the ball tool instead, without a server
          --help              show this text
        """;

    /// <exception cref="FormatException">The options are wrong; the message says why.</exception>
    public static Options Parse(ReadOnlySpan<string> words)
    {
        Options options = Read(words);
        return options switch
        {
            { Help: true } => options,
            { Serve: not null } when options != new Options(options.DataFolder, Serve: options.Serve) =>
                throw new FormatException("--serve goes with no other option than --data."),
            { BallTool: true, Server: not null } => throw new FormatException("--dev ball plays on no server."),
            _ => options,
        };
    }

    private static Options Read(ReadOnlySpan<string> words) => words switch
    {
        [] => new(),
        ["--help" or "-h", ..] => new(Help: true),
        ["--serve", [not '-', ..] address, .. var rest] => Read(rest) with { Serve = ParseOwnAddress(address) },
        ["--serve", .. var rest] => Read(rest) with { Serve = IPAddress.Loopback },
        ["--dev", "ball", .. var rest] => Read(rest) with { Dev = true, BallTool = true },
        ["--dev", .. var rest] => Read(rest) with { Dev = true },
        ["--data", { Length: > 0 } folder, .. var rest] => Read(rest) with { DataFolder = folder },
        ["--server", var address, .. var rest] => Read(rest) with { Server = ParseAddress(address) },
        ["--data" or "--server", ..] => throw new FormatException($"{words[0]} needs a value."),
        _ => throw new FormatException($"There is no option {words[0]}."),
    };

    private static IPAddress ParseOwnAddress(string address) =>
        IPAddress.TryParse(address, out IPAddress? own) && own is { AddressFamily: AddressFamily.InterNetwork }
        && own.ToString() == address
            ? own
            : throw new FormatException($"{address} is no address like 192.168.0.10.");

    private static DnsEndPoint ParseAddress(string address) =>
        Uri.TryCreate($"tcp://{address}", UriKind.Absolute, out Uri? uri) && uri is { Port: > 0, PathAndQuery: "/" }
            ? new(uri.DnsSafeHost, uri.Port)
            : throw new FormatException($"{address} is not HOST:PORT with a port from 1 to {IPEndPoint.MaxPort}.");
}
