namespace Longball.Game.Account;

/// <summary>The slots of a user's local save data that have a meaning.</summary>
public enum LOCAL_SAVE_DATA_TYPE
{
    E_LAST_SERVER_TIME = 17,
    E_HDERBY_BATTING_CARD,
    E_LAST_ATTENDANCE_DAY = 25,
    E_SHOW_ATTENDANCE_POPUP,
    E_QUICK_MATCH_GUIDE,

    /// <summary>A bit for each kind of popup.</summary>
    E_DONOT_SHOW_TODAY,
    E_RANK_MATCH_LOSES,
    E_QUICK_MATCH_LOSES,
    E_LOST_STAGE_MAP,

    /// <summary>A bit for each menu.</summary>
    E_MENU_OPEN,
    E_LOGIN_COUNT,
}

/// <summary>The pictures that are made of a team.</summary>
public enum TEAM_IMAGE
{
    f_ProfileBig,
    f_EmblemBig,
    f_EmblemSmall,
    f_UniformEmblem,
    f_CapEmblem,
}

/// <summary>A stored replay: what was pitched, and how it ended.</summary>
public sealed record REPLAY_FIND_DATA(int ID, int SIResult, int TurnResult);

// A user's store: the photos taken on this device, as PNG, and one row of small values.
public partial class HDBManager
{
    public const string FaceColumn = "f_face";
    public const string BacknameColumn = "f_backname";

    private const int SaveSlots = 40;
    private const int Alarms = 20;
    private const int TeamAlarms = 6;
    private const int FirstCardTableId = 10_000;
    private const string OfCard = "WHERE f_teamDBKey = $1 AND f_playerUID = $2";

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

    public bool IsExistTeamImage(uint teamKey) => User.Query("SELECT 1 FROM TeamImageTBL WHERE id = $1", null, teamKey);

    public void InsertTeamImage(uint teamKey, byte[] bigEmblem, byte[] smallEmblem, byte[] uniformEmblem, byte[] capEmblem) =>
        User.Execute(
            """
            INSERT INTO TeamImageTBL (id, f_EmblemBig, f_EmblemSmall, f_UniformEmblem, f_CapEmblem) VALUES ($1, $2, $3, $4, $5)
            ON CONFLICT (id) DO UPDATE SET f_EmblemBig = $2, f_EmblemSmall = $3, f_UniformEmblem = $4, f_CapEmblem = $5
            """,
            teamKey, bigEmblem, smallEmblem, uniformEmblem, capEmblem);

    /// <summary>True when there is a row, which may still lack the picture. The caller owns the texture.</summary>
    public bool QueryTeamImage(uint teamKey, TEAM_IMAGE picture, out Texture? texture) =>
        QueryPicture(out texture, $"SELECT {picture} FROM TeamImageTBL WHERE id = $1", teamKey);

    /// <inheritdoc cref="QueryTeamImage"/>
    public bool QueryProfileImage(uint teamKey, out Texture? texture) =>
        QueryTeamImage(teamKey, TEAM_IMAGE.f_ProfileBig, out texture);

    public bool IsExistPlayerImage(PlayerCard card) =>
        User.Query($"SELECT 1 FROM PlayerImageTBL {OfCard}", null, card.m_TeamDBKey, card.m_UniqueID);

    /// <summary>For a card that has no row yet. An empty picture is none.</summary>
    public void InsertPlayerImage(PlayerCard card, byte[] face, byte[] backName) => User.Execute(
        $"INSERT INTO PlayerImageTBL (f_teamDBKey, f_playerUID, {FaceColumn}, {BacknameColumn}) VALUES ($1, $2, $3, $4)",
        card.m_TeamDBKey, card.m_UniqueID, face, backName);

    /// <param name="column"><see cref="FaceColumn"/> or <see cref="BacknameColumn"/>.</param>
    public void UpdatePlayerImage(PlayerCard card, string column, byte[] png)
    {
        RequireImageColumn(column);
        if (IsExistPlayerImage(card))
        {
            User.Execute($"UPDATE PlayerImageTBL SET {column} = $3 {OfCard}", card.m_TeamDBKey, card.m_UniqueID, png);
        }
        else
        {
            InsertPlayerImage(card, column == FaceColumn ? png : [], column == BacknameColumn ? png : []);
        }
    }

    /// <inheritdoc cref="QueryProfileImage"/>
    public bool QueryPlayerFaceImage(PlayerCard card, out Texture? texture) =>
        QueryPicture(out texture, $"SELECT {FaceColumn} FROM PlayerImageTBL {OfCard}", card.m_TeamDBKey, card.m_UniqueID);

    /// <inheritdoc cref="QueryProfileImage"/>
    public bool QueryPlayerBacknameImage(PlayerCard card, out Texture? texture) =>
        QueryPicture(out texture, $"SELECT {BacknameColumn} FROM PlayerImageTBL {OfCard}", card.m_TeamDBKey, card.m_UniqueID);

    /// <summary>The PNG of a card that is known by its number alone; null for one without a row.</summary>
    /// <inheritdoc cref="UpdatePlayerImage"/>
    public byte[]? QueryPlayerImage(uint playerUID, string column)
    {
        RequireImageColumn(column);
        byte[]? png = null;
        User.Query(
            $"SELECT {column} FROM PlayerImageTBL WHERE f_playerUID = $1", row => png = row.GetValue(0) as byte[], playerUID);
        return png;
    }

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

    public int QueryLocalLastServerTimeData() => QuerySlot(LOCAL_SAVE_DATA_TYPE.E_LAST_SERVER_TIME) ?? -1;

    /// <summary>The table id of the card that bats in the derby; -1 when none was chosen.</summary>
    public int QueryLocalHDerbyBattingCardTBLId() =>
        QuerySlot(LOCAL_SAVE_DATA_TYPE.E_HDERBY_BATTING_CARD) is >= FirstCardTableId and var card ? card : -1;

    public int QueryQuickMatchMovementGuide() => QuerySlot(LOCAL_SAVE_DATA_TYPE.E_QUICK_MATCH_GUIDE) ?? -1;

    public bool QueryDonotShowToday(int popup) => QueryBit(LOCAL_SAVE_DATA_TYPE.E_DONOT_SHOW_TODAY, popup);

    public void UpdateQueryDonotShowToday(int popup, bool hidden) =>
        UpdateBit(LOCAL_SAVE_DATA_TYPE.E_DONOT_SHOW_TODAY, popup, hidden);

    public bool QueryMenuOpenType(int menu) => QueryBit(LOCAL_SAVE_DATA_TYPE.E_MENU_OPEN, menu);

    public void UpdateMenuOpenType(int menu, bool open) => UpdateBit(LOCAL_SAVE_DATA_TYPE.E_MENU_OPEN, menu, open);

    public void UpdateMatch_LoseCount(int rankMatches, int quickMatches)
    {
        UpdateLocalSaveData(LOCAL_SAVE_DATA_TYPE.E_RANK_MATCH_LOSES, rankMatches);
        UpdateLocalSaveData(LOCAL_SAVE_DATA_TYPE.E_QUICK_MATCH_LOSES, quickMatches);
    }

    public void UpdateSingleStageLoseMapID(int map) => UpdateLocalSaveData(LOCAL_SAVE_DATA_TYPE.E_LOST_STAGE_MAP, map);

    public void InsertReplayData(uint teamKey, int pitch, int turn, byte[] playInfo, byte[] records) => User.Execute(
        "INSERT INTO ReplayTBL (TeamDBKey, SIResult, TurnResult, PlayInfo, TBAM) VALUES ($1, $2, $3, $4, $5)",
        teamKey, pitch, turn, playInfo, records);

    public void ClearAllReplayData() => User.Execute("DELETE FROM ReplayTBL");

    /// <summary>The team's replays, the oldest first.</summary>
    public IReadOnlyList<REPLAY_FIND_DATA> QueryAllReplayData(uint teamKey, int most)
    {
        List<REPLAY_FIND_DATA> replays = [];
        User.QueryAll(
            "SELECT id, SIResult, TurnResult FROM ReplayTBL WHERE TeamDBKey = $1 ORDER BY id LIMIT $2",
            row => replays.Add(new(row.GetInt32(0), row.GetInt32(1), row.GetInt32(2))), teamKey, most);
        return replays;
    }

    /// <summary>What a replay is played from; null when it is gone.</summary>
    public (byte[] PlayInfo, byte[] Records)? QueryReplayData(int id)
    {
        (byte[], byte[])? replay = null;
        User.Query(
            "SELECT PlayInfo, TBAM FROM ReplayTBL WHERE id = $1",
            row => replay = ((byte[])row.GetValue(0), (byte[])row.GetValue(1)), id);
        return replay;
    }

    public void InsertAlarmData() => User.Execute($"INSERT INTO AlarmTBL VALUES (NULL, {Numbered("0", 0, Alarms - 1)})");

    public void UpdateAlarmData(int alarm, int value)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThanOrEqual((uint)alarm, (uint)Alarms);
        User.Execute($"UPDATE AlarmTBL SET f_Alarm{alarm} = $1 WHERE id = 1", value);
    }

    public int QueryAlarmData(int alarm) => QueryAlarms().ElementAtOrDefault(alarm);

    /// <summary>All that concern the team.</summary>
    public int QueryTeamAlarmData() => QueryAlarms().Take(TeamAlarms).Sum();

    public bool IsExistProfil(uint userIndex) =>
        User.Query("SELECT 1 FROM UserProfilTBL WHERE f_UserIndex = $1", null, userIndex);

    public void DeleteProfile(uint userIndex) => User.Execute("DELETE FROM UserProfilTBL WHERE f_UserIndex = $1", userIndex);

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

    private bool QueryBit(LOCAL_SAVE_DATA_TYPE slot, int bit) => ((QuerySlot(slot) ?? 0) >> bit & 1) != 0;

    private void UpdateBit(LOCAL_SAVE_DATA_TYPE slot, int bit, bool on)
    {
        // The slots hold eight such bits.
        if (bit is >= 0 and < 8 && QuerySlot(slot) is { } bits)
        {
            UpdateLocalSaveData(slot, on ? bits | 1 << bit : bits & ~(1 << bit));
        }
    }

    private int[] QueryAlarms()
    {
        int[] alarms = new int[Alarms];
        User.Query("SELECT * FROM AlarmTBL WHERE id = 1", row =>
        {
            for (int alarm = 0; alarm < Alarms; alarm++)
            {
                alarms[alarm] = row.GetInt32(alarm + 1);
            }
        });
        return alarms;
    }

    private bool QueryPicture(out Texture? texture, string query, params object[] values)
    {
        byte[]? png = null;
        bool found = User.Query(query, row => png = row.GetValue(0) as byte[], values);
        texture = png is { Length: > 0 } ? Texture.FromPng(png) : null;
        return found;
    }
}
