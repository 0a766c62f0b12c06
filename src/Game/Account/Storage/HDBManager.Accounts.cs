using System.Buffers.Text;
using System.Text;
using Microsoft.Data.Sqlite;

namespace Longball.Game.Account;

// The account store: the game accounts used on this device, and a single row for the platform's user.
public partial class HDBManager
{
    public const string LastLoginColumn = "f_lastLogined";

    private const string IdentityColumns = "f_userIndex, f_name, f_uniqueKey, f_lastLogined, f_accountType";

    // Values that come from the server. Two columns have outdated names: f_playTicketAdsCount and f_eventPlayCount are about the
    // user's review of the game.
    private const string ValueColumns = "f_point, f_cash, f_playTicket, f_playTicketRechargeSec, f_itemInvencount, "
        + "f_missionSlotCount, f_playTicketAdsCount, f_newMailCount, f_flags, f_changeDevice, f_eventPlayCount, f_adsViewCount";

    private static readonly string s_accountSchema = $"""
        CREATE TABLE IF NOT EXISTS GameAccountTBL (
            id INTEGER NOT NULL PRIMARY KEY AUTOINCREMENT UNIQUE, f_userIndex INTEGER, f_name TEXT, f_uniqueKey TEXT,
            f_lastLogined INTEGER DEFAULT 0, f_accountType INTEGER DEFAULT 0, f_point INTEGER DEFAULT 0,
            f_cash INTEGER DEFAULT 0, f_playTicket INTEGER DEFAULT 0, f_playTicketRechargeSec REAL DEFAULT 0,
            f_itemInvencount INTEGER DEFAULT 0, f_missionSlotCount INTEGER DEFAULT 0, f_playTicketAdsCount INTEGER DEFAULT 0,
            f_newMailCount INTEGER DEFAULT 0, f_flags INTEGER DEFAULT 0, f_tutorialStep INTEGER DEFAULT 0,
            f_changeDevice INTEGER DEFAULT 0, f_eventPlayCount INTEGER DEFAULT 0, f_adsViewCount INTEGER DEFAULT 0);
        CREATE TABLE IF NOT EXISTS UserAccountInfoTBL (
            {Numbered("f_intData{0} INTEGER", 0, 12)}, {Numbered("f_strData{0} STRING", 13, 33)});
        INSERT INTO UserAccountInfoTBL SELECT {Numbered("0", 0, 12)}, {Numbered("''", 13, 33)}
            WHERE NOT EXISTS (SELECT 1 FROM UserAccountInfoTBL);
        """;

    /// <summary>Whether an account is marked as the one last logged in.</summary>
    public bool QueryGameAccountInfo() => Accounts.Query("SELECT 1 FROM GameAccountTBL WHERE f_lastLogined = 1", null);

    /// <summary>Fails if <paramref name="info"/> already holds an account, which may be newer than the stored one.</summary>
    public bool QueryGameAccountInfo(GAME_ACCOUNT_TYPE kind, SD_GAME_ACCOUNT_INFO info)
    {
        if (info.m_bInfoRead)
        {
            Log.Error("QueryGameAccountInfo Already Read!!");
            return false;
        }

        return QueryGameAccountByType(info, kind)
            && Accounts.Query($"SELECT {ValueColumns} FROM GameAccountTBL WHERE f_accountType = $1", row =>
            {
                info.GOLD = (uint)row.GetInt64(0);
                info.CASH = (uint)row.GetInt64(1);
                info.PLAY_TICKET = (uint)row.GetInt64(2);
                info.PLAY_TICKET_RECHARGE_SEC = row.GetFloat(3);
                info.m_ItemInvenCnt = (ushort)row.GetInt32(4);
                info.m_MissionSlotCnt = row.GetByte(5);
                info.m_MarketReview = row.GetByte(6);
                info.m_NewMailCount = (ushort)row.GetInt32(7);
                info.m_Flags = (uint)row.GetInt64(8);
                info.m_bChangeDevice = row.GetBoolean(9);
                info.m_usMarketReviewGameCount = (ushort)row.GetInt32(10);
                info.m_AdsViewCount = row.GetByte(11);
            }, (int)kind);
    }

    public bool QueryGameAccountByType(SD_GAME_ACCOUNT_INFO info, GAME_ACCOUNT_TYPE kind) =>
        Accounts.Query(
            $"SELECT {IdentityColumns} FROM GameAccountTBL WHERE f_accountType = $1", row => ReadAccount(row, info), (int)kind);

    /// <summary>Reads the account, but not its user index, which the login has set.</summary>
    public bool QueryGameAccountInfoByLoginID(SD_GAME_ACCOUNT_INFO info, string name)
    {
        uint userIndex = info.m_UserIndex;
        bool found = Accounts.Query(
            $"SELECT {IdentityColumns} FROM GameAccountTBL WHERE f_name = $1", row => ReadAccount(row, info), name);
        info.m_UserIndex = userIndex;
        return found;
    }

    public bool IsExistGameAccountInfoByLoginID(SD_GAME_ACCOUNT_INFO info, string name) =>
        Accounts.Query(
            $"SELECT {IdentityColumns} FROM GameAccountTBL WHERE f_name = $1", row => ReadCredentials(row, info), name);

    public void InsertGameAccountInfo2(SD_GAME_ACCOUNT_INFO info) => Accounts.Execute(
        $"INSERT INTO GameAccountTBL ({IdentityColumns}) VALUES ($1, $2, $3, $4, $5)",
        info.m_UserIndex, info.m_AccountName, $"{info.m_UniqueKey}", info.m_lastLogined, (int)info.m_AccountType);

    /// <summary>Stores an account with the values that the server has sent.</summary>
    public void InsertGameAccountInfo(SD_GAME_ACCOUNT_INFO info) => Accounts.Execute(
        $"INSERT INTO GameAccountTBL ({IdentityColumns}, {ValueColumns}) "
        + "VALUES ($1, $2, $3, $4, $5, $6, $7, $8, $9, $10, $11, $12, $13, $14, $15, $16, $17)",
        info.m_UserIndex, info.m_AccountName, $"{info.m_UniqueKey}", info.m_lastLogined, (int)info.m_AccountType,
        info.GOLD, info.CASH, info.PLAY_TICKET, info.PLAY_TICKET_RECHARGE_SEC, info.m_ItemInvenCnt, info.m_MissionSlotCnt,
        info.m_MarketReview, info.m_NewMailCount, info.m_Flags, info.m_bChangeDevice, info.m_usMarketReviewGameCount,
        info.m_AdsViewCount);

    public void UpdateGameAccountInfo(string name, GAME_ACCOUNT_TYPE kind, Guid key) => Accounts.Execute(
        "UPDATE GameAccountTBL SET f_uniqueKey = $1, f_accountType = $2 WHERE f_name = $3", $"{key}", (int)kind, name);

    public void UpdateGameAccount_ConnectType(GAME_ACCOUNT_TYPE kind, string name) =>
        Accounts.Execute("UPDATE GameAccountTBL SET f_accountType = $1 WHERE f_name = $2", (int)kind, name);

    public void DeleteGameAccountInfo(string name) => Accounts.Execute("DELETE FROM GameAccountTBL WHERE f_name = $1", name);

    public void UpdateGameAccountInfo(string name, SD_GAME_ACCOUNT_INFO info) => Accounts.Execute(
        "UPDATE GameAccountTBL SET f_name = $1, f_uniqueKey = $2, f_accountType = $3 WHERE f_name = $4",
        info.m_AccountName, $"{info.m_UniqueKey}", (int)info.m_AccountType, name);

    /// <param name="column">Only <see cref="LastLoginColumn"/> can be updated.</param>
    public void UpdateGameAccountInfo(string name, string column, int value)
    {
        ArgumentOutOfRangeException.ThrowIfNotEqual(column, LastLoginColumn);
        Accounts.Execute($"UPDATE GameAccountTBL SET {column} = $1 WHERE f_name = $2", value, name);
    }

    public void UpdateAllGameaccountLogout() => Accounts.Execute("UPDATE GameAccountTBL SET f_lastLogined = 0");

    public void DeleteGameAccountInfoByAccountType(GAME_ACCOUNT_TYPE kind) =>
        Accounts.Execute("DELETE FROM GameAccountTBL WHERE f_accountType = $1", (int)kind);

    public void DeleteAccountInfo() => Accounts.Execute("DELETE FROM GameAccountTBL");

    /// <summary>Deletes the account of this kind and its data file. Accounts of other kinds are kept.</summary>
    public void DeleteGameAccountTBL(SD_GAME_ACCOUNT_INFO info, GAME_ACCOUNT_TYPE kind)
    {
        if (QueryGameAccountByType(info, kind))
        {
            DataFiles.Delete(UserStoreName(info.m_UserIndex));
        }

        DeleteGameAccountInfoByAccountType(kind);
    }

    public void UpdateUserAccountAgreement(QOR_USER user) => Accounts.Execute(
        "UPDATE UserAccountInfoTBL SET f_intData0 = $1, f_intData1 = $2, f_intData2 = $3",
        (int)user.nLastLoginType, user.btAgreement, user.btSelected_First_LoginType);

    /// <summary>Records the terms of the game's own server as accepted. All servers have the same terms.</summary>
    public void AcceptTermsAtHome()
    {
        using var home = new LocalStore(AccountFile, StoreKey, s_accountSchema);
        home.Execute("UPDATE UserAccountInfoTBL SET f_intData1 = 1");
    }

    public void UpdateUserAccountInfo(QOR_USER user) => Accounts.Execute(
        """
        UPDATE UserAccountInfoTBL SET
            f_intData0 = $1, f_intData1 = $2, f_intData2 = $3, f_intData3 = $4, f_intData4 = $5, f_intData5 = $6, f_intData6 = $7,
            f_strData13 = $8, f_strData14 = $9, f_strData15 = $10, f_strData16 = $11, f_strData18 = $12,
            f_strData20 = $13, f_strData21 = $14, f_strData22 = $15, f_strData23 = $16, f_strData24 = $17
        """,
        (int)user.nLastLoginType, user.btAgreement, user.btSelected_First_LoginType,
        user.m_auto_login, user.m_is_cert, user.m_terms, user.m_policy,
        Encode(user.m_strPlayerCode), Encode(user.m_strProfileName), Encode(user.m_strProfileUrl), Encode(user.m_strFirebaseID),
        Encode(user.m_strFacebookID), Encode(user.m_strAppleID), Encode(user.m_strAppleGivenName),
        Encode(user.m_strAppleFamilyName), Encode(user.m_strAppleEMail), Encode(user.m_strUserID));

    /// <summary>Waits until accounts and user are written to the disk.</summary>
    public void FlushAccounts() => Accounts.Flush();

    public bool QueryUserAccountInfo(QOR_USER user) => Accounts.Query("SELECT * FROM UserAccountInfoTBL", row =>
    {
        user.nLastLoginType = (NCommon.LoginType)row.GetInt32(0);
        user.btAgreement = row.GetByte(1);
        user.btSelected_First_LoginType = row.GetByte(2);
        user.m_auto_login = row.GetBoolean(3);
        user.m_is_cert = row.GetBoolean(4);
        user.m_terms = row.GetBoolean(5);
        user.m_policy = row.GetBoolean(6);
        user.m_strPlayerCode = Decode(row, 13);
        user.m_strProfileName = Decode(row, 14);
        user.m_strProfileUrl = Decode(row, 15);
        user.m_strFirebaseID = Decode(row, 16);
        user.m_strFacebookID = Decode(row, 18);
        user.m_strAppleID = Decode(row, 20);
        user.m_strAppleGivenName = Decode(row, 21);
        user.m_strAppleFamilyName = Decode(row, 22);
        user.m_strAppleEMail = Decode(row, 23);
        user.m_strUserID = Decode(row, 24);
    });

    private static void ReadAccount(SqliteDataReader row, SD_GAME_ACCOUNT_INFO info)
    {
        ReadCredentials(row, info);
        info.m_lastLogined = row.GetInt32(3) > 0;
        info.m_AccountType = (GAME_ACCOUNT_TYPE)row.GetInt32(4);
        info.m_bInfoRead = true;
    }

    private static void ReadCredentials(SqliteDataReader row, SD_GAME_ACCOUNT_INFO info)
    {
        info.m_UserIndex = (uint)row.GetInt64(0);
        info.m_AccountName = row.GetString(1);
        info.m_UniqueKey = Guid.TryParse(row.GetString(2), out Guid key) ? key : Guid.Empty;
    }

    private static string Encode(string text) => Convert.ToBase64String(Encoding.UTF8.GetBytes(text));

    private static string Decode(SqliteDataReader row, int column) =>
        !row.IsDBNull(column) && Base64.IsValid(row.GetString(column))
        ? Encoding.UTF8.GetString(Convert.FromBase64String(row.GetString(column)))
        : "";
}
