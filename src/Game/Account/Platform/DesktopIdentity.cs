namespace Longball.Game.Account;

/// <summary>
/// The player of this data folder, known by a player code. The code gives access to the account on the home server, so it is
/// encrypted with the store key. If the game loses its saved logins, only the code leads back to a guest's team. Two files store
/// the code, and each restores the other.
/// </summary>
public sealed class DesktopIdentity
{
    public static readonly string[] Files = ["player.id", "player.id.backup"];

    private string m_HomeCode = Files.Select(ReadCode).FirstOrDefault(code => code is not null) ?? PlayerCodes.New();
    private string m_Remembered = "";

    /// <summary>The player code on the current server.</summary>
    public string PlayerCode => m_Remembered != "" ? m_Remembered : KOV.HOST?.PlayerCodeFor(m_HomeCode) ?? m_HomeCode;

    private static string SealKey => SealKeyOf(KOV.SETTINGS.StoreKey);

    /// <summary>Whether this folder's player code can be decrypted with this store key.</summary>
    public static bool IsEncryptedWith(string storeKey) =>
        Array.Exists(Files, file => ReadCode(file, SealKeyOf(storeKey)) is not null);

    /// <summary>
    /// Returns the player code for the login: the given one or, if that is empty, this folder's code for the current server. Also
    /// saves the player code for the home server in this folder.
    /// </summary>
    public string LogIn(string remembered)
    {
        m_Remembered = remembered;
        if (KOV.HOST is null or { IsHome: true })
        {
            m_HomeCode = PlayerCode;
        }

        foreach (string file in Files.Where(file => ReadCode(file) != m_HomeCode))
        {
            // Keeps the old file under a new name, since its player code may belong to another team.
            if (!File.Exists(DataFiles.PathOf(file)) || DataFiles.SetAside(file))
            {
                DataFiles.Write(file, SealedText.Seal(m_HomeCode, SealKey));
            }
        }

        return PlayerCode;
    }

    /// <summary>Returns a proof of the player's former code, for a server that may still know him by it.</summary>
    public byte[] ProveFormerCode() => KOV.HOST is { Id: not "" } host
        ? PlayerCodes.ProveFormer(host.FormerCodeFor(m_HomeCode), PlayerCode, host.Id)
        : [];

    private static string SealKeyOf(string storeKey) => $"player code {storeKey}";

    private static string? ReadCode(string file) => ReadCode(file, SealKey);

    private static string? ReadCode(string file, string sealKey) =>
        DataFiles.Read(file) is { } copy ? SealedText.Open(copy, sealKey) : null;
}
