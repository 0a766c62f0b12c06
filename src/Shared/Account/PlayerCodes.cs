using System.Security.Cryptography;
using System.Text;

namespace Longball.Game.Account;

/// <summary>
/// The player code opens a team, so every server but the player's own knows him by another one: it follows from the server's id
/// and a key that never leaves the player's machine. The code at home would not do: older games gave it to every server.
/// </summary>
public static class PlayerCodes
{
    public const int Length = 32;

    public static string New() => RandomNumberGenerator.GetHexString(Length);

    public static string For(string serverId, string storeKey)
    {
        byte[] purpose = Encoding.UTF8.GetBytes($"player code for {serverId}");
        return Convert.ToHexString(HMACSHA256.HashData(Encoding.UTF8.GetBytes(storeKey), purpose), 0, Length / 2);
    }

    /// <summary>
    /// Shows that a player had another code on a server before. Only a server that knows the hash of that code learns anything.
    /// </summary>
    public static byte[] ProveFormer(string formerCode, string code, string serverId) =>
        PasswordProof.Prove(Encoding.UTF8.GetBytes(formerCode), Encoding.UTF8.GetBytes(code), serverId);

    /// <param name="formerHash">SHA-256.</param>
    public static bool IsFormer(byte[] proof, byte[] formerHash, string code, string serverId) =>
        PasswordProof.IsRight(proof, formerHash, Encoding.UTF8.GetBytes(code), serverId);
}
