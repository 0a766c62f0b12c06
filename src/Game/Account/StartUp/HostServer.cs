using System.Net;
using System.Security.Cryptography;

namespace Longball.Game.Account;

/// <summary>The server that the game is played on.</summary>
/// <param name="Id">See <see cref="ServerProof"/>. Empty if the game's own server has not proved its identity.</param>
/// <param name="IsHome">Whether it is the game's own server.</param>
public sealed record HostServer(string Id, bool IsHome)
{
    private string VisitorCode => PlayerCodes.For(Id, KOV.SETTINGS.StoreKey);

    /// <summary>Returns the code by which this server knows the player.</summary>
    public string PlayerCodeFor(string homeCode) => IsHome ? homeCode : VisitorCode;

    /// <summary>
    /// Returns a second code by which this server may know the player. A player who hosts a server has two codes there: one as
    /// the host, and one for joining by the server's address, as friends do.
    /// </summary>
    public string FormerCodeFor(string homeCode) => IsHome ? VisitorCode : homeCode;

    /// <summary>Returns a failure's message. If the player has chosen the server, the message names that server.</summary>
    public static string Explain(SystemTextId failure, string chosenServer) =>
        KOV.SETTINGS.IsOwnServer ? failure : chosenServer;

    /// <summary>Returns a web address as a player would write it, such as 192.168.0.7:8080.</summary>
    public static string NameOf(string address) => address.Split("//")[^1].TrimEnd('/');

    /// <summary>
    /// Returns the id of the server at this web address, or null if the server does not prove its identity. May be called on any
    /// thread. The address must contain an IP address, as a name may lead to several machines.
    /// </summary>
    public static async Task<string?> Identify(string address, string key)
    {
        var uri = new Uri(address);
        if (!IPAddress.TryParse(uri.DnsSafeHost, out IPAddress? host))
        {
            return null;
        }

        byte[] nonce = RandomNumberGenerator.GetBytes(ServerProof.NonceSize);
        string? answer = await Http.Post($"{address}/v1/server", new Web_ServerQuestion { nonce = nonce }.SaveToString(), key);
        return answer is not null && WebJson.Read<Web_ServerProof>(answer) is { state.ret_code: 0 } proof
            ? ServerProof.Check(proof, nonce, new(host, uri.Port))
            : null;
    }
}
