using System.Security.Cryptography;

namespace Longball.Game.Account;

/// <summary>
/// The player's account at the web API. Passwords are hashed here and never sent. Hashing is slow, so callers use other threads.
/// </summary>
public static class DesktopMember
{
    /// <param name="server">The id that the server has proved; empty if it has proved none.</param>
    public static async Task<PL_GoogleLogin> SignIn(
        string api, string key, string server, string playerCode, string name, string password)
    {
        var request = new Web_Member { player_code = playerCode, name = name };
        var challenge = await Post<Web_MemberChallenge>(api, key, "challenge", request);
        if (challenge.state.ret_code != 0)
        {
            return new() { state = challenge.state };
        }

        request.proof = PasswordProof.Prove(PasswordProof.KeyOf(password, challenge.salt), challenge.nonce, server);
        return await Post<PL_GoogleLogin>(api, key, "sign_in", request);
    }

    /// <summary>Opens an account and signs in to it.</summary>
    public static Task<PL_GoogleLogin> Open(string api, string key, string playerCode, string name, string password) =>
        Post<PL_GoogleLogin>(api, key, "open", WithPassword(playerCode, TypedName.Tidy(name), password));

    /// <summary>Opens an account or, if it exists already, signs in to it: an earlier answer may have been lost.</summary>
    /// <inheritdoc cref="SignIn"/>
    public static async Task<PL_GoogleLogin> OpenOrSignIn(
        string api, string key, string server, string playerCode, string name, string password)
    {
        PL_GoogleLogin opened = await Open(api, key, playerCode, name, password);
        if (opened.state.ret_code != (int)enumPlatformError.ALREADY_EXISTS_ACCOUNT)
        {
            return opened;
        }

        PL_GoogleLogin own = await SignIn(api, key, server, playerCode, name, password);
        return own.state.ret_code == 0 ? own : opened;
    }

    /// <summary>Signs in with the code from an e-mail.</summary>
    /// <param name="password">The new password; null keeps the old one.</param>
    public static Task<PL_GoogleLogin> UseCode(string api, string key, string playerCode, string code, string? password)
    {
        Web_Member request = password is null ? new() { player_code = playerCode } : WithPassword(playerCode, "", password);
        request.code = code;
        return Post<PL_GoogleLogin>(api, key, "use_code", request);
    }

    /// <summary>Changes the password of the account that the player has just signed in to.</summary>
    public static Task<PL_GoogleLogin> ChangePassword(string api, string key, string playerCode, string password) =>
        Post<PL_GoogleLogin>(api, key, "password", WithPassword(playerCode, "", password));

    private static Web_Member WithPassword(string playerCode, string name, string password)
    {
        byte[] salt = RandomNumberGenerator.GetBytes(PasswordProof.SaltSize);
        byte[] verifier = PasswordProof.VerifierOf(PasswordProof.KeyOf(password, salt));
        return new() { player_code = playerCode, name = name, salt = salt, verifier = verifier };
    }

    private static async Task<T> Post<T>(string api, string key, string call, Web_Member request) where T : new() =>
        await Http.Post($"{api}/v1/members/{call}", request.SaveToString(), key) is { } answer ? WebJson.Read<T>(answer) : new();
}
