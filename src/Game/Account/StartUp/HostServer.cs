using System.Net;
using System.Security.Cryptography;

namespace Longball.Game.Account;

/// <summary>The server that this run plays on.</summary>
/// <param name="Id">See <see cref="ServerProof"/>. Empty for a server at home that could not tell it.</param>
/// <param name="IsHome">It is this game's own.</param>
public sealed record HostServer(string Id, bool IsHome)
{
    private string CodeElsewhere => PlayerCodes.For(Id, KOV.SETTINGS.StoreKey);

    /// <summary>The code by which it knows the player.</summary>
    public string PlayerCodeFor(string homeCode) => IsHome ? homeCode : CodeElsewhere;

    /// <summary>
    /// Whoever runs a server can also play on it by its address, and is then known to it by another code. So either is the
    /// other's former one.
    /// </summary>
    public string FormerCodeFor(string homeCode) => IsHome ? CodeElsewhere : homeCode;

    /// <summary>What to tell of a failure. Whoever has chosen the server himself can look into it.</summary>
    public static string Explain(SystemTextId failure, string chosenServer) =>
        KOV.SETTINGS.IsOwnServer ? failure : chosenServer;

    /// <summary>An address as the player gives it.</summary>
    public static string NameOf(string address) => address.Split("//")[^1].TrimEnd('/');

    /// <summary>
    /// Asks the server at this web address who it is, on any thread. Null when it does not prove it. A name may lead to several
    /// machines, so only the address of one will do.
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
