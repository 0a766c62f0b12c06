using System.Net;

namespace Longball.Game.Account;

/// <summary>A game server's entry in the version file. Platform type 1 is the live platform; all others are for tests.</summary>
public sealed record ServerLine(string Host, int Port, uint PlatformType);

/// <summary>
/// The version file: the current version, the oldest allowed version (not enforced), the server, and the server for newer builds.
/// </summary>
public sealed record ConnectInfoData(uint m_CurVersion_aos, uint m_ForceUpdateVer_aos, ServerLine Service, ServerLine Branch)
{
    /// <summary>Reads four comma-separated lines, whose first field is a label. Returns null if a line is invalid.</summary>
    public static ConnectInfoData? Parse(string text)
    {
        string[][] lines = [.. text.Split('\n').Select(line => line.Split(','))];
        return lines is [var current, var forced, var service, var branch, ..]
            && VersionOf(current) is { } version
            && VersionOf(forced) is { } oldest
            && ServerOf(service) is { } serviceServer
            && ServerOf(branch) is { } branchServer
            ? new(version, oldest == 0 ? version : oldest, serviceServer, branchServer)
            : null;
    }

    public bool IsBranch(int versionDay) => m_CurVersion_aos < versionDay;

    public ServerLine ServerFor(int versionDay) => IsBranch(versionDay) ? Branch : Service;

    private static uint? Number(string field) => uint.TryParse(field, Fmt.Culture, out uint number) ? number : null;

    private static uint? VersionOf(string[] fields) =>
        fields is [_, var own, var other, ..] && Number(other) is not null ? Number(own) : null;

    private static ServerLine? ServerOf(string[] fields) =>
        fields is [_, var host, var portText, var platformText, ..]
        && Uri.CheckHostName(host) != UriHostNameType.Unknown
        && Number(portText) is > 0 and <= IPEndPoint.MaxPort and var port
        && Number(platformText) is { } platform
            ? new(host, (int)port, platform)
            : null;
}
