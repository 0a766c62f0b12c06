using System.Security.Cryptography;
using System.Text;

namespace Longball.Game.Account;

/// <summary>
/// Creates or changes one of the game's own accounts, or signs in to it. Carries values derived from the password, never the
/// password.
/// </summary>
public sealed class Web_Member : WebRequestRecord
{
    /// <summary>The code of the player who signs in.</summary>
    public string player_code = "";
    public string name = "";

    /// <summary>For a new password: the salt and the verifier that later sign-ins are checked with.</summary>
    public byte[] salt = [];
    public byte[] verifier = [];

    /// <summary>The proof for a sign-in: see <see cref="PasswordProof"/>.</summary>
    public byte[] proof = [];

    /// <summary>The e-mail address to send a code to, or the account's new address.</summary>
    public string email = "";
    public string code = "";
    public SI_LANGUAGE_TYPE language = SI_LANGUAGE_TYPE.E_EN;

    /// <summary>The URL of the player's picture.</summary>
    public string photo = "";
}

/// <summary>The values from which a sign-in's proof is made.</summary>
public sealed record Web_MemberChallenge : Web_NormalResult
{
    public byte[] salt = [];
    public byte[] nonce = [];
}

/// <summary>
/// Proves that somebody knows a password, without sending it. As in SCRAM-SHA-256, the server keeps a verifier and sends a nonce.
/// The proof is made of that nonce and the password's key.
/// </summary>
public static class PasswordProof
{
    public const int SaltSize = 16;
    public const int VerifierSize = SHA256.HashSizeInBytes;

    private const int Rounds = 600_000;

    /// <summary>Derives a key from a password. Slow on purpose, to hinder guessing.</summary>
    public static byte[] KeyOf(string password, byte[] salt) => HMACSHA256.HashData(
        Rfc2898DeriveBytes.Pbkdf2(password, salt, Rounds, HashAlgorithmName.SHA256, VerifierSize), "Client Key"u8);

    public static byte[] VerifierOf(byte[] key) => SHA256.HashData(key);

    /// <param name="server">Id of the only server that accepts the proof; empty for any server.</param>
    public static byte[] Prove(byte[] key, byte[] nonce, string server) => Mix(key, MaskOf(VerifierOf(key), nonce, server));

    public static bool IsRight(byte[] proof, byte[] verifier, byte[] nonce, string server) =>
        proof.Length == VerifierSize
        && CryptographicOperations.FixedTimeEquals(VerifierOf(Mix(proof, MaskOf(verifier, nonce, server))), verifier);

    private static byte[] MaskOf(byte[] verifier, byte[] nonce, string server) =>
        HMACSHA256.HashData(verifier, (byte[])[.. nonce, .. Encoding.UTF8.GetBytes(server)]);

    private static byte[] Mix(byte[] first, byte[] second) => [.. first.Zip(second, (one, other) => (byte)(one ^ other))];
}
