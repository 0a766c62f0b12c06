using System.Net;
using System.Net.Sockets;

namespace Longball.Desktop;

/// <summary>The command line.</summary>
public sealed record Options(string? DataFolder = null, DnsEndPoint? Server = null, IPAddress? Serve = null, bool Help = false)
{
    private static readonly string[] s_languages = ["kr", "en", "jp", "es", "cn1", "cn2"];
    private static readonly string[] s_qualities = ["low", "medium", "high"];
    private static readonly string[] s_frameRates = ["30", "60"];

    public SI_LANGUAGE_TYPE? Language { get; init; }

    public byte? Quality { get; init; }

    /// <summary>Opens the makers' tools. Never remembered.</summary>
    public bool Dev { get; init; }

    /// <summary>Starts the ball tool in place of the game.</summary>
    public bool BallTool { get; init; }

    /// <summary>As the settings count it: 0 for 30 frames a second, 1 for 60.</summary>
    public byte? FrameRate { get; init; }

    public static string Usage => $"""
        Longball {App.Version}, a home-run derby. Without options it starts the game and a server of its own.

          --data FOLDER       keep the saved game, the settings and the log there (default: {App.DataFolder})
          --server HOST:PORT  play on the server at that address, which --serve prints
          --serve [ADDRESS]   run only the server: for the games on this machine, or at one of its addresses for a network that
                              you trust (0.0.0.0 is all of them)
          --dev               open the makers' tools too (docs/tools.md)
          --dev ball          start the ball tool instead, without a server
          --help              show this text

        These change a setting, which is then remembered:
          --language {string.Join('|', s_languages)}
          --quality {string.Join('|', s_qualities)}
          --fps {string.Join('|', s_frameRates)}
        """;

    /// <exception cref="FormatException">Says what is wrong with the words.</exception>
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

    /// <summary>Writes the chosen settings into the player's settings file.</summary>
    public void ChangeSettings()
    {
        if ((Language, Quality, FrameRate) is (null, null, null))
        {
            return;
        }
        GAME_OPTION_MANAGER.Initialize();
        GAME_OPTION_MANAGER.LANGUAGE_TYPE = Language ?? GAME_OPTION_MANAGER.LANGUAGE_TYPE;
        GAME_OPTION_MANAGER.QUALITY = Quality ?? GAME_OPTION_MANAGER.QUALITY;
        GAME_OPTION_MANAGER.VSYNC_COUNT = FrameRate ?? GAME_OPTION_MANAGER.VSYNC_COUNT;
        GAME_OPTION_MANAGER.SaveGameOptionData();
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
        ["--language", var word, .. var rest] => Read(rest) with { Language = (SI_LANGUAGE_TYPE)Choose(word, s_languages) },
        ["--quality", var word, .. var rest] => Read(rest) with { Quality = Choose(word, s_qualities) },
        ["--fps", var word, .. var rest] => Read(rest) with { FrameRate = Choose(word, s_frameRates) },
        ["--data" or "--server" or "--language" or "--quality" or "--fps", ..] =>
            throw new FormatException($"{words[0]} needs a value."),
        _ => throw new FormatException($"There is no option {words[0]}."),
    };

    private static byte Choose(string word, string[] choices) => choices.Contains(word)
        ? (byte)choices.IndexOf(word)
        : throw new FormatException($"{word} is none of {string.Join(", ", choices)}.");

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
