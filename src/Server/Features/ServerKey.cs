using System.Security.Cryptography;
using Code = Longball.Game.Account.enumPlatformError;

namespace Longball.Server;

/// <summary>
/// The server's identity. Its key is stored with the saved games and moves with them, so players recognise the server.
/// </summary>
internal static class ServerKey
{
    private const string NoteName = "server key";

    [Post("/v1/server")]
    public static Web_ServerProof Prove(Call call, Web_ServerQuestion request)
    {
        if (request.nonce.Length != ServerProof.NonceSize)
        {
            return new() { state = Web_Result.Of(Code.INVALID_REQ) };
        }

        try
        {
            return ServerProof.Sign(KeyOf(call), request.nonce, call.Address);
        }
        catch (CryptographicException error)
        {
            // Wine, for one, cannot create keys. Only players who join by address need the proof.
            call.Limit.Warn(call.From, $"it cannot prove who it is: {error.Message}");
            return new() { state = Web_Result.Of(Code.FAIL_ISSUE_TOKEN) };
        }
    }

    /// <summary>The server's id; empty if it has no key.</summary>
    public static string IdOf(Call call)
    {
        try
        {
            return ServerProof.IdOf(KeyOf(call));
        }
        catch (CryptographicException)
        {
            return "";
        }
    }

    private static byte[] KeyOf(Call call) => call.Accounts.Note(NoteName, ServerProof.NewKey);
}
