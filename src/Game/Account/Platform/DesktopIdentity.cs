using System.Security.Cryptography;
using System.Text;

namespace Longball.Game.Account;

/// <summary>
/// Who plays from this data folder. The player code is all that leads back to the team when the account store is lost, so it
/// is kept twice, each time with a check value, and either copy restores the other.
/// </summary>
public sealed class DesktopIdentity
{
    private static readonly string[] s_files = ["player.id", "player.id.backup"];

    public string PlayerCode { get; private set; } =
        s_files.Select(ReadCode).FirstOrDefault(code => code is not null) ?? RandomNumberGenerator.GetHexString(32);

    /// <summary>Tells this installation from others, and nothing of the player code.</summary>
    public string DeviceId => Digest($"device {PlayerCode}");

    /// <summary>
    /// Answers the player code and keeps it: the one that the game remembers, if it does, or else this folder's own.
    /// </summary>
    public string LogIn(string remembered)
    {
        PlayerCode = remembered == "" ? PlayerCode : remembered;
        foreach (string file in s_files.Where(file => ReadCode(file) != PlayerCode))
        {
            DataFiles.Write(file, Encoding.UTF8.GetBytes($"{PlayerCode} {Digest(PlayerCode)}"));
        }
        return PlayerCode;
    }

    private static string? ReadCode(string file) =>
        Encoding.UTF8.GetString(DataFiles.Read(file) ?? []).Trim().Split(' ') is [var code, var check] && check == Digest(code)
            ? code
            : null;

    private static string Digest(string text) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(text)), 0, 16);
}
