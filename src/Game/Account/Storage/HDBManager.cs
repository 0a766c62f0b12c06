namespace Longball.Game.Account;

/// <summary>
/// The one connection to the local stores: the device's account store, or the store of the user who is logged in. Every
/// operation switches to the store it needs.
/// </summary>
public sealed partial class HDBManager
{
    public const string AccountFile = "Account.db";

    private LocalStore? m_DB;
    private uint m_UserIndex;

    private LocalStore Accounts => Open(AccountFile, s_accountSchema);

    private LocalStore User => Open(UserFile(m_UserIndex), s_userSchema);

    public static string UserFile(uint userIndex) => $"Data_{userIndex}";

    public void OpenAccountDB() => _ = Accounts;

    /// <summary>Opens this user's store, which from now on is the one that pictures and save slots go to.</summary>
    public void OpenDataBase(uint userIndex)
    {
        m_UserIndex = userIndex;
        _ = User;
    }

    public void Destroy()
    {
        m_DB?.Dispose();
        m_DB = null;
    }

    /// <summary>"f_a0 TYPE, f_a1 TYPE …" for the numbers from <paramref name="first"/> to <paramref name="last"/>.</summary>
    private static string Numbered(string pattern, int first, int last) =>
        string.Join(", ", Enumerable.Range(first, last - first + 1).Select(number => Fmt.Format(pattern, number)));

    private LocalStore Open(string name, string schema)
    {
        if (m_DB?.Name != name)
        {
            Destroy();
            m_DB = new LocalStore(name, KOV.SETTINGS.StoreKey, schema);
        }
        return m_DB;
    }
}
