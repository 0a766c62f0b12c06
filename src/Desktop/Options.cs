using System.Net;

namespace Longball.Desktop;

/// <summary>The command line.</summary>
public sealed record Options(string? DataFolder = null, DnsEndPoint? Server = null, bool Serve = false, bool Help = false)
{
    public static string Usage => $"""
        Longball {App.Version}, a home-run derby. Without options it starts the game and a server of its own.

          --data FOLDER       keep the saved game, the settings and the log there (default: {App.DataFolder})
          --server HOST:PORT  play on that server
          --serve             run only the server, for the games on this machine
          --help              show this text
        """;

    /// <exception cref="FormatException">Says what is wrong with the words.</exception>
    public static Options Parse(ReadOnlySpan<string> words) => words switch
    {
        [] => new(),
        ["--help" or "-h", ..] => new(Help: true),
        ["--serve", .. var rest] => Parse(rest) with { Serve = true },
        ["--data", { Length: > 0 } folder, .. var rest] => Parse(rest) with { DataFolder = folder },
        ["--server", var address, .. var rest] => Parse(rest) with { Server = ParseAddress(address) },
        ["--data" or "--server", ..] => throw new FormatException($"{words[0]} needs a value."),
        _ => throw new FormatException($"There is no option {words[0]}."),
    };

    private static DnsEndPoint ParseAddress(string address) =>
        Uri.TryCreate($"tcp://{address}", UriKind.Absolute, out Uri? uri) && uri is { Port: > 0, PathAndQuery: "/" }
            ? new(uri.DnsSafeHost, uri.Port)
            : throw new FormatException($"{address} is not HOST:PORT with a port from 1 to {IPEndPoint.MaxPort}.");
}
