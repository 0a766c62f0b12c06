namespace Longball.Game.Account;

/// <summary>A stored replay, with its <c>SI_RESULT</c> and <c>TURN_RESULT</c>.</summary>
public sealed record REPLAY_FIND_DATA(int ID, int SIResult, int TurnResult);

// More tables and values of a user's store: team and card pictures, settings, replays, alarms and profiles.
public partial class HDBManager
{
    private const int TeamAlarms = 6;
    private const int FirstCardTableId = 10_000;

    public bool IsExistTeamImage(uint teamKey) => User.Query("SELECT 1 FROM TeamImageTBL WHERE id = $1", null, teamKey);

    public void InsertTeamImage(uint teamKey, byte[] bigEmblem, byte[] smallEmblem, byte[] uniformEmblem, byte[] capEmblem) =>
        User.Execute(
            """
            INSERT INTO TeamImageTBL (id, f_EmblemBig, f_EmblemSmall, f_UniformEmblem, f_CapEmblem) VALUES ($1, $2, $3, $4, $5)
            ON CONFLICT (id) DO UPDATE SET f_EmblemBig = $2, f_EmblemSmall = $3, f_UniformEmblem = $4, f_CapEmblem = $5
            """,
            teamKey, bigEmblem, smallEmblem, uniformEmblem, capEmblem);

    /// <summary>Finds a card's PNG by the card's id alone; null if there is no row, empty if the row has no picture.</summary>
    /// <inheritdoc cref="UpdatePlayerImage"/>
    public byte[]? QueryPlayerImage(uint playerUID, string column)
    {
        RequireImageColumn(column);
        byte[]? png = null;
        User.Query(
            $"SELECT {column} FROM PlayerImageTBL WHERE f_playerUID = $1", row => png = row.GetValue(0) as byte[], playerUID);
        return png;
    }

    public int QueryLocalLastServerTimeData() => QuerySlot(LOCAL_SAVE_DATA_TYPE.E_LAST_SERVER_TIME) ?? -1;

    /// <summary>The table id of the card stored as the derby's batter; -1 if none is stored.</summary>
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

    /// <summary>At most <paramref name="most"/> of the team's replays, from the oldest on.</summary>
    public IReadOnlyList<REPLAY_FIND_DATA> QueryAllReplayData(uint teamKey, int most)
    {
        List<REPLAY_FIND_DATA> replays = [];
        User.QueryAll(
            "SELECT id, SIResult, TurnResult FROM ReplayTBL WHERE TeamDBKey = $1 ORDER BY id LIMIT $2",
            row => replays.Add(new(row.GetInt32(0), row.GetInt32(1), row.GetInt32(2))), teamKey, most);
        return replays;
    }

    /// <summary>The data from which a replay is played; null if there is no such replay.</summary>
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

    public int QueryTeamAlarmData() => QueryAlarms().Take(TeamAlarms).Sum();

    public bool IsExistProfil(uint userIndex) =>
        User.Query("SELECT 1 FROM UserProfilTBL WHERE f_UserIndex = $1", null, userIndex);

    public void DeleteProfile(uint userIndex) => User.Execute("DELETE FROM UserProfilTBL WHERE f_UserIndex = $1", userIndex);

    private bool QueryBit(LOCAL_SAVE_DATA_TYPE slot, int bit) => ((QuerySlot(slot) ?? 0) >> bit & 1) != 0;

    private void UpdateBit(LOCAL_SAVE_DATA_TYPE slot, int bit, bool on)
    {
        // These slots hold eight bits each.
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
}
