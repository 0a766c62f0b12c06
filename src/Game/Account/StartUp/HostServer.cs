using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;

namespace Longball.Game.Account;

/// <summary>The server that this run plays on.</summary>
/// <param name="Id">See <see cref="ServerProof"/>.</param>
/// <param name="IsHome">It is this game's own.</param>
public sealed record HostServer(string Id, bool IsHome)
{
    /// <summary>The code by which it knows the player.</summary>
    public string PlayerCodeFor(string homeCode) => IsHome ? homeCode : PlayerCodes.For(Id, homeCode);

    /// <summary>
    /// Whoever runs a server can also play on it by its address, and is then known to it by another code. So either follows from
    /// the other one.
    /// </summary>
    public string FormerCodeFor(string homeCode) => IsHome ? PlayerCodes.For(Id, homeCode) : homeCode;

    /// <summary>Asks the server at this web address who it is, on any thread. Null when it does not prove it.</summary>
    public static async Task<string?> Identify(string address, string key)
    {
        byte[] nonce = RandomNumberGenerator.GetBytes(ServerProof.NonceSize);
        string? answer = await Http.Post($"{address}/v1/server", new Web_ServerQuestion { nonce = nonce }.SaveToString(), key);
        if (answer is null || WebJson.Read<Web_ServerProof>(answer) is not { state.ret_code: 0 } proof)
        {
            return null;
        }

        var uri = new Uri(address);
        try
        {
            return ServerProof.Check(
                proof, nonce, (await Dns.GetHostAddressesAsync(uri.DnsSafeHost)).Select(host => new IPEndPoint(host, uri.Port)));
        }
        catch (SocketException error)
        {
            Log.Warning($"{address}: {error.Message}");
            return null;
        }
    }
}
