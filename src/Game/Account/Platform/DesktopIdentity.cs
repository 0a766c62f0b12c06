namespace Longball.Game.Account;

/// <summary>
/// Who plays from this data folder. The player code opens the account on the home server, so it is sealed with the store key. It
/// is all that leads back to the team there when the account store is lost, so it is kept twice, and either copy restores the
/// other.
/// </summary>
public sealed class DesktopIdentity
{
    public static readonly string[] Files = ["player.id", "player.id.backup"];

    private string m_HomeCode = Files.Select(ReadCode).FirstOrDefault(code => code is not null) ?? PlayerCodes.New();
    private string m_Remembered = "";

    /// <summary>The code on the server that is played on.</summary>
    public string PlayerCode => m_Remembered != "" ? m_Remembered : KOV.HOST?.PlayerCodeFor(m_HomeCode) ?? m_HomeCode;

    private static string SealKey => SealKeyOf(KOV.SETTINGS.StoreKey);

    /// <summary>Whether this folder's player code was sealed with that store key.</summary>
    public static bool OpensWith(string storeKey) =>
        Array.Exists(Files, file => ReadCode(file, SealKeyOf(storeKey)) is not null);

    /// <summary>
    /// Answers the player code and keeps it: the one that the game remembers of this server, if it does, or else this folder's.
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
            // It may only lack its key, and lead to another team once that is back.
            if (!File.Exists(DataFiles.PathOf(file)) || DataFiles.SetAside(file))
            {
                DataFiles.Write(file, SealedText.Seal(m_HomeCode, SealKey));
            }
        }
        return PlayerCode;
    }

    /// <summary>For a server that may still know the player by his former code.</summary>
    public byte[] ProveFormerCode() => KOV.HOST is { Id: not "" } host
        ? PlayerCodes.ProveFormer(host.FormerCodeFor(m_HomeCode), PlayerCode, host.Id)
        : [];

    private static string SealKeyOf(string storeKey) => $"player code {storeKey}";

    private static string? ReadCode(string file) => ReadCode(file, SealKey);

    private static string? ReadCode(string file, string sealKey) =>
        DataFiles.Read(file) is { } copy ? SealedText.Open(copy, sealKey) : null;
}
