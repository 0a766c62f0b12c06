using System.Security.Cryptography;
using System.Text;

namespace Longball.Game.Account;

/// <summary>
/// A player code gives access to a team, so every server gets a different code. The player's own server gets a random code.
/// Another player's server gets a hash of its id and the store key. The store key never leaves this machine. The hash does not
/// use the random code, because older versions sent that code to every server.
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
    /// Proves to a server that the player had another code there. Reveals nothing to a server without that code's hash.
    /// </summary>
    public static byte[] ProveFormer(string formerCode, string code, string serverId) =>
        PasswordProof.Prove(Encoding.UTF8.GetBytes(formerCode), Encoding.UTF8.GetBytes(code), serverId);

    /// <param name="formerHash">SHA-256 of the former code.</param>
    public static bool IsFormer(byte[] proof, byte[] formerHash, string code, string serverId) =>
        PasswordProof.IsRight(proof, formerHash, Encoding.UTF8.GetBytes(code), serverId);
}
