namespace Longball.Game.Account;

/// <summary>
/// Holds a connection to one local store at a time: the account store, or the store of the user who is logged in. Operations
/// switch to the store they need.
/// </summary>
public partial class HDBManager
{
    public const string AccountFile = "Account.db";

    private LocalStore? m_DB;
    private uint m_UserIndex;

    private protected LocalStore Accounts => Open(AccountStoreName, s_accountSchema);

    private protected LocalStore User => Open(UserStoreName(m_UserIndex), UserSchema);

    protected virtual string AccountStoreName => DataFiles.OfServer(AccountFile);

    protected virtual string UserSchema => s_userSchema;

    protected virtual string StoreKey => KOV.SETTINGS.StoreKey;

    public static string UserFile(uint userIndex) => $"Data_{userIndex}";

    public bool IsExistGameDBFile(uint userIndex) => File.Exists(DataFiles.PathOf(UserStoreName(userIndex)));

    public void OpenAccountDB() => _ = Accounts;

    /// <summary>Opens this user's store. From now on, pictures and save slots are read from it and written to it.</summary>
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

    protected virtual string UserStoreName(uint userIndex) => DataFiles.OfServer(UserFile(userIndex));

    /// <summary>Repeats the pattern for each number in this range, separated by commas.</summary>
    protected static string Numbered(string pattern, int first, int last) =>
        string.Join(", ", Enumerable.Range(first, last - first + 1).Select(number => Fmt.Format(pattern, number)));

    private LocalStore Open(string name, string schema)
    {
        if (m_DB?.Name != name)
        {
            Destroy();
            m_DB = new LocalStore(name, StoreKey, schema);
        }

        return m_DB;
    }
}
