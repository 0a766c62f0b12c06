namespace Longball.Game.Account;

/// <summary>Slots of a user's local save data.</summary>
public enum LOCAL_SAVE_DATA_TYPE
{
    E_LAST_SERVER_TIME = 17,
    E_HDERBY_BATTING_CARD,
    E_LAST_ATTENDANCE_DAY = 25,
    E_SHOW_ATTENDANCE_POPUP,
    E_QUICK_MATCH_GUIDE,

    /// <summary>One bit for each kind of popup, set if the player does not want to see the popup again today.</summary>
    E_DONOT_SHOW_TODAY,
    E_RANK_MATCH_LOSES,
    E_QUICK_MATCH_LOSES,
    E_LOST_STAGE_MAP,

    /// <summary>One bit for each menu, set if the menu is open.</summary>
    E_MENU_OPEN,
    E_LOGIN_COUNT,
    E_PHOTO_VERSION,
}

/// <summary>The picture columns of TeamImageTBL.</summary>
public enum TEAM_IMAGE
{
    f_ProfileBig,
    f_EmblemBig,
    f_EmblemSmall,
    f_UniformEmblem,
    f_CapEmblem,
}

// Photos and small values in a user's store. The photos were taken on this device, and are stored as PNG.
public partial class HDBManager
{
    public const string FaceColumn = "f_face";
    public const string BacknameColumn = "f_backname";

    private const int SaveSlots = 40;
    private const int Alarms = 20;
    private const string WhereCard = "WHERE f_teamDBKey = $1 AND f_playerUID = $2";

    private static readonly string s_userSchema = $"""
        CREATE TABLE IF NOT EXISTS TeamImageTBL (
            id INTEGER PRIMARY KEY, f_ProfileBig BLOB, f_EmblemBig BLOB, f_EmblemSmall BLOB, f_UniformEmblem BLOB, f_CapEmblem);
        CREATE TABLE IF NOT EXISTS PlayerImageTBL (
            id INTEGER PRIMARY KEY, f_teamDBKey INTEGER, f_playerUID INTEGER, f_face BLOB, f_backname BLOB);
        CREATE TABLE IF NOT EXISTS LocalSaveDataTBL (
            id INTEGER PRIMARY KEY, {Numbered("f_SaveData{0} INTEGER", 0, SaveSlots - 1)});
        CREATE TABLE IF NOT EXISTS ReplayTBL (
            id INTEGER PRIMARY KEY AUTOINCREMENT, TeamDBKey INTEGER, SIResult INTEGER, TurnResult INTEGER,
            PlayInfo BLOB, TBAM BLOB);
        CREATE TABLE IF NOT EXISTS FriendBattlePlayerTBL (
            f_TeamDBKey INTEGER PRIMARY KEY, f_LeageLevel INTEGER, f_strName STRING, f_SendMail INTEGER, f_Index INTEGER,
            f_UserIndex INTEGER, f_TeamIcon INTEGER);
        CREATE TABLE IF NOT EXISTS FriendDBTBL (f_value_0 INTEGER, f_value_1 INTEGER, f_value_2 INTEGER);
        CREATE TABLE IF NOT EXISTS UserProfilTBL (
            id INTEGER PRIMARY KEY, f_UserIndex INTEGER, f_szUserID STRING, f_szProfile STRING);
        CREATE TABLE IF NOT EXISTS AlarmTBL (id INTEGER PRIMARY KEY, {Numbered("f_Alarm{0} INTEGER", 0, Alarms - 1)});
        """;

    public void InsertTeamProfile(uint teamKey, byte[] png) => User.Execute(
        "INSERT INTO TeamImageTBL (id, f_ProfileBig) VALUES ($1, $2) ON CONFLICT (id) DO UPDATE SET f_ProfileBig = $2",
        teamKey, png);

    /// <summary>Returns whether a row is stored. The texture, which the caller owns, is null if the row has no picture.</summary>
    public bool QueryTeamImage(uint teamKey, TEAM_IMAGE picture, out Texture? texture) =>
        QueryPicture(out texture, $"SELECT {picture} FROM TeamImageTBL WHERE id = $1", teamKey);

    /// <inheritdoc cref="QueryTeamImage"/>
    public bool QueryProfileImage(uint teamKey, out Texture? texture) =>
        QueryTeamImage(teamKey, TEAM_IMAGE.f_ProfileBig, out texture);

    public bool IsExistPlayerImage(PlayerCard card) =>
        User.Query($"SELECT 1 FROM PlayerImageTBL {WhereCard}", null, card.m_TeamDBKey, card.m_UniqueID);

    /// <summary>Adds a row for a card that has none. An empty array means that there is no picture.</summary>
    public void InsertPlayerImage(PlayerCard card, byte[] face, byte[] backName) => User.Execute(
        $"INSERT INTO PlayerImageTBL (f_teamDBKey, f_playerUID, {FaceColumn}, {BacknameColumn}) VALUES ($1, $2, $3, $4)",
        card.m_TeamDBKey, card.m_UniqueID, face, backName);

    /// <param name="column"><see cref="FaceColumn"/> or <see cref="BacknameColumn"/>.</param>
    public void UpdatePlayerImage(PlayerCard card, string column, byte[] png)
    {
        RequireImageColumn(column);
        if (IsExistPlayerImage(card))
        {
            User.Execute($"UPDATE PlayerImageTBL SET {column} = $3 {WhereCard}", card.m_TeamDBKey, card.m_UniqueID, png);
        }
        else
        {
            InsertPlayerImage(card, column == FaceColumn ? png : [], column == BacknameColumn ? png : []);
        }
    }

    public void DeletePlayerImages(uint teamKey) => User.Execute("DELETE FROM PlayerImageTBL WHERE f_teamDBKey = $1", teamKey);

    /// <summary>Deletes all photos if they were taken with another <see cref="CustomizeSystem.PhotoVersion"/>.</summary>
    public void DeleteOutdatedPhotos(int version)
    {
        if (QuerySlot(LOCAL_SAVE_DATA_TYPE.E_PHOTO_VERSION) != version)
        {
            User.Execute("DELETE FROM PlayerImageTBL");
            User.Execute("DELETE FROM TeamImageTBL");
            UpdateLocalSaveData(LOCAL_SAVE_DATA_TYPE.E_PHOTO_VERSION, version);
        }
    }

    /// <inheritdoc cref="QueryProfileImage"/>
    public bool QueryPlayerFaceImage(PlayerCard card, out Texture? texture) =>
        QueryPicture(out texture, $"SELECT {FaceColumn} FROM PlayerImageTBL {WhereCard}", card.m_TeamDBKey, card.m_UniqueID);

    /// <inheritdoc cref="QueryProfileImage"/>
    public bool QueryPlayerBacknameImage(PlayerCard card, out Texture? texture) =>
        QueryPicture(out texture, $"SELECT {BacknameColumn} FROM PlayerImageTBL {WhereCard}", card.m_TeamDBKey, card.m_UniqueID);

    public void InsertDefaultLocalSaveData() => User.Execute(
        $"INSERT INTO LocalSaveDataTBL VALUES (NULL, 3, 2, 3, 4, {Numbered("0", 4, 12)}, {Numbered("-1", 13, 19)}, "
        + $"{Numbered("0", 20, SaveSlots - 1)})");

    public bool QueryLocalSaveData(out int[] values)
    {
        int[] slots = new int[SaveSlots];
        values = slots;
        return User.Query("SELECT * FROM LocalSaveDataTBL", row =>
        {
            for (int slot = 0; slot < SaveSlots; slot++)
            {
                slots[slot] = row.GetInt32(slot + 1);
            }
        });
    }

    public void UpdateLocalSaveData(LOCAL_SAVE_DATA_TYPE slot, int value) =>
        User.Execute($"UPDATE LocalSaveDataTBL SET f_SaveData{(int)slot} = $1 WHERE id = 1", value);

    public int QueryShowAttendancePopup() => QuerySlot(LOCAL_SAVE_DATA_TYPE.E_SHOW_ATTENDANCE_POPUP) ?? -1;

    public int QueryLoginCount() => QuerySlot(LOCAL_SAVE_DATA_TYPE.E_LOGIN_COUNT) ?? 0;

    public void UpdateLoginCount(int count) => UpdateLocalSaveData(LOCAL_SAVE_DATA_TYPE.E_LOGIN_COUNT, count);

    private static void RequireImageColumn(string column)
    {
        if (column is not (FaceColumn or BacknameColumn))
        {
            throw new ArgumentOutOfRangeException(nameof(column));
        }
    }

    private int? QuerySlot(LOCAL_SAVE_DATA_TYPE slot) => QueryLocalSaveData(out int[] values) ? values[(int)slot] : null;

    private bool QueryPicture(out Texture? texture, string query, params object[] values)
    {
        byte[]? png = null;
        bool found = User.Query(query, row => png = row.GetValue(0) as byte[], values);
        texture = png is { Length: > 0 } ? Texture.FromPng(png) : null;
        return found;
    }
}
