using System.Security.Cryptography;
using System.Text;

namespace Longball.Game.Account;

/// <summary>
/// Who plays from this data folder. The player code opens the account on the server, so it is sealed with the store key. It is
/// all that leads back to the team when the account store is lost, so it is kept twice, and either copy restores the other.
/// </summary>
public sealed class DesktopIdentity
{
    private static readonly string[] s_files = ["player.id", "player.id.backup"];

    public string PlayerCode { get; private set; } =
        s_files.Select(ReadCode).FirstOrDefault(code => code is not null) ?? RandomNumberGenerator.GetHexString(32);

    private static string SealKey => $"player code {KOV.SETTINGS.StoreKey}";

    /// <summary>
    /// Answers the player code and keeps it: the one that the game remembers, if it does, or else this folder's own.
    /// </summary>
    public string LogIn(string remembered)
    {
        PlayerCode = remembered == "" ? PlayerCode : remembered;
        foreach (string file in s_files.Where(file => ReadCode(file) != PlayerCode))
        {
            // It may only lack its key, and lead to another team once that is back.
            if (!File.Exists(DataFiles.PathOf(file)) || DataFiles.SetAside(file))
            {
                DataFiles.Write(file, SealedText.Seal(PlayerCode, SealKey));
            }
        }
        return PlayerCode;
    }

    private static string? ReadCode(string file) =>
        DataFiles.Read(file) is { } copy ? SealedText.Open(copy, SealKey) : null;
}
