using System.Security.Cryptography;
using Code = Longball.Game.Account.enumPlatformError;

namespace Longball.Server;

/// <summary>
/// Who this server is. The key is kept with the saved games: where they go it goes, and their players are known there.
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
            // Wine, for one, makes no keys. Whoever plays at home needs none.
            call.Limit.Warn(call.From, $"it cannot prove who it is: {error.Message}");
            return new() { state = Web_Result.Of(Code.FAIL_ISSUE_TOKEN) };
        }
    }

    /// <summary>Empty where <see cref="Prove"/> fails: a game at home then knows none either.</summary>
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
