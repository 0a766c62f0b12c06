using static Longball.Game.Cards.PLAYER_RECORD_TYPE;

namespace Longball.Game.Cards;

// Leader boards, lists, sums and the player of the day.
public sealed partial class PlayerRecordManager
{
    private const int LeaderCount = 10;

    // The counters that earn points for a day, and the rules that say how many each earns.
    private static readonly (PLAYER_RECORD_TYPE Counter, SI2_GAME_RULE_DEFINE Each)[] s_pitcherWorth =
    [
        (ePRT_P_BALL_COUNT, SI2_GAME_RULE_DEFINE.POINTBYBALLCOUNT), (ePRT_P_OUTS, SI2_GAME_RULE_DEFINE.E_OUT_POINT),
        (ePRT_P_STRIKEOUTS, SI2_GAME_RULE_DEFINE.E_STRITEOUT_POINT),
    ];

    private static readonly (PLAYER_RECORD_TYPE Counter, SI2_GAME_RULE_DEFINE Each)[] s_batterWorth =
    [
        (ePRT_B_BALL_COUNT, SI2_GAME_RULE_DEFINE.POINTBYBALLCOUNT), (ePRT_B_HIT1, SI2_GAME_RULE_DEFINE.E_HIT_POINT),
        (ePRT_B_HIT2, SI2_GAME_RULE_DEFINE.E_2BASE_POINT), (ePRT_B_HIT3, SI2_GAME_RULE_DEFINE.E_3BASE_POINT),
        (ePRT_B_HOMERUN, SI2_GAME_RULE_DEFINE.E_HOMERUN_POINT),
    ];

    /// <summary>
    /// The season's ten best players for a title. Titles for a total, such as home runs, leave out players with 0. The ERA leaves
    /// out pitchers without an out.
    /// </summary>
    public List<PlayerRecordData> GetTopRanker10(SEASON_TITLEHOLD_TYPE type)
    {
        if (type == SEASON_TITLEHOLD_TYPE.E_ERA)
        {
            return [.. m_PitcherRecordList.Values.Where(HasPitched).OrderBy(record => record.GetERA()).Take(LeaderCount)];
        }

        Func<PlayerRecordData, float> value = type switch
        {
            SEASON_TITLEHOLD_TYPE.E_BA => record => record.GetBA(),
            SEASON_TITLEHOLD_TYPE.E_HIT => record => record.GetHits(),
            SEASON_TITLEHOLD_TYPE.E_HOMERUN => Counter(ePRT_B_HOMERUN),
            SEASON_TITLEHOLD_TYPE.E_RBI => Counter(ePRT_B_RBI),
            SEASON_TITLEHOLD_TYPE.E_STEAL => Counter(ePRT_B_STEAL_SUCCESS),
            SEASON_TITLEHOLD_TYPE.E_WIN => Counter(ePRT_P_WIN),
            SEASON_TITLEHOLD_TYPE.E_SOUT => Counter(ePRT_P_STRIKEOUTS),
            SEASON_TITLEHOLD_TYPE.E_SAVE => Counter(ePRT_P_SAVE),
            _ => Counter(ePRT_P_HOLD),
        };
        var players = Season(pitchers: type > SEASON_TITLEHOLD_TYPE.E_ERA).Values;
        var ranked = players.Where(record => type == SEASON_TITLEHOLD_TYPE.E_BA || value(record) > 0);
        return [.. ranked.OrderByDescending(value).Take(LeaderCount)];
    }

    /// <summary>
    /// A team's batters or pitchers of the season, sorted by one column from the highest value. ERA and WHIP are sorted from the
    /// lowest, with pitchers who got nobody out at the end.
    /// </summary>
    public List<PlayerRecordData> GetPlayersSeasonRecord(uint userIndex, SEASON_PERSONAL_RECORD_TYPE type)
    {
        bool pitchers = type >= SEASON_PERSONAL_RECORD_TYPE.E_P_GAMES;
        var players = GetPlayersRecord(userIndex, pitchers);
        return type switch
        {
            SEASON_PERSONAL_RECORD_TYPE.E_P_ERA => [.. players.OrderByDescending(HasPitched).ThenBy(record => record.GetERA())],
            SEASON_PERSONAL_RECORD_TYPE.E_P_WHIP => [.. players.OrderByDescending(HasPitched).ThenBy(record => record.GetWHIP())],
            _ => [.. players.OrderByDescending(Column(type))],
        };
    }

    /// <summary>The team's batters or pitchers who have played this season, in the order they were added.</summary>
    public List<PlayerRecordData> GetPlayersRecord(uint userIndex, bool bPitcher) =>
        [.. Season(bPitcher).Values.Where(record => record.IsPlayedPlayer(userIndex))];

    public int GetPlayerRecordCount(uint userIndex, bool bPitcher) => GetPlayersRecord(userIndex, bPitcher).Count;

    /// <summary>The team's batters or pitchers who have played today.</summary>
    public List<PlayerRecordData> GetTodayRecord(uint userIndex, bool bPitcher) =>
        [.. Today(bPitcher).Values.Where(record => record.IsPlayedPlayer(userIndex))];

    /// <summary>Gives the team's players the points that they have earned today. Call it once a day.</summary>
    public void CalcTodayPlayPoint(uint userIndex)
    {
        var (pitchers, batters) = (GetTodayRecord(userIndex, bPitcher: true), GetTodayRecord(userIndex, bPitcher: false));
        GivePoints(pitchers, ePRT_P_POINT, SI2_GAME_RULE_DEFINE.PITCHER_BASIC_EXP, s_pitcherWorth);
        GivePoints(batters, ePRT_B_POINT, SI2_GAME_RULE_DEFINE.BATTER_BASIC_EXP, s_batterWorth);
    }

    /// <summary>
    /// The card of the day's best player of all teams, or 0 if there is none. On equal points, pitchers come before batters.
    /// </summary>
    public uint GetTodayMvpCardID(uint userIndex) => m_PitcherTodayRecord.Values.Concat(m_BatterTodayRecord.Values)
        .OrderByDescending(record => record.GetRecord(ePRT_B_POINT))
        .ThenByDescending(record => record.PLAYER_BASE.m_IsPitcher)
        .ThenBy(record => record.PLAYER_BASE.m_TeamDBKey.CompareTo(userIndex))
        .FirstOrDefault()?.PLAYER_BASE.m_CardUID ?? 0;

    public int GetTodayHitsCount(uint userIndex) => GetTodayRecord(userIndex, bPitcher: false).Sum(record => record.GetHits());

    public int GetTodayBallsCount(uint userIndex) =>
        GetTodayRecord(userIndex, bPitcher: false).Sum(record => record.GetRecord(ePRT_B_BALLS));

    public int GetTotalRuns(uint teamDBKey) =>
        GetPlayersRecord(teamDBKey, bPitcher: false).Sum(record => record.GetRecord(ePRT_B_RUNS));

    /// <summary>The runs that the team's pitchers have allowed this season.</summary>
    public int GetTotalPRuns(uint teamDBKey) =>
        GetPlayersRecord(teamDBKey, bPitcher: true).Sum(record => record.GetRecord(ePRT_P_RUNS));

    private static void GivePoints(
        List<PlayerRecordData> players, PLAYER_RECORD_TYPE points, SI2_GAME_RULE_DEFINE forPlaying,
        (PLAYER_RECORD_TYPE Counter, SI2_GAME_RULE_DEFINE Each)[] worth)
    {
        var rules = KOV.TBL.Get<SI2GameRuleTBL>();
        foreach (var player in players)
        {
            int earned = worth.Sum(thing => player.GetRecord(thing.Counter) * rules.GetValue(thing.Each));
            player.AddRecord(points, rules.GetValue(forPlaying) + earned);
        }
    }

    private static bool HasPitched(PlayerRecordData record) => record.GetRecord(ePRT_P_OUTS) > 0;

    private static Func<PlayerRecordData, float> Counter(PLAYER_RECORD_TYPE type) => record => record.GetRecord(type);

    private static Func<PlayerRecordData, float> Column(SEASON_PERSONAL_RECORD_TYPE type) => type switch
    {
        SEASON_PERSONAL_RECORD_TYPE.E_B_BA => record => record.GetBA(),
        SEASON_PERSONAL_RECORD_TYPE.E_B_OBP => record => record.GetOBP(),
        SEASON_PERSONAL_RECORD_TYPE.E_B_SLG => record => record.GetSLG(),
        SEASON_PERSONAL_RECORD_TYPE.E_B_OPS => record => record.GetOPS(),
        SEASON_PERSONAL_RECORD_TYPE.E_B_GAMES => Counter(ePRT_B_GAMES),
        SEASON_PERSONAL_RECORD_TYPE.E_B_BATS => Counter(ePRT_B_BATS),
        SEASON_PERSONAL_RECORD_TYPE.E_B_HIT1 => Counter(ePRT_B_HIT1),
        SEASON_PERSONAL_RECORD_TYPE.E_B_HIT2 => Counter(ePRT_B_HIT2),
        SEASON_PERSONAL_RECORD_TYPE.E_B_HIT3 => Counter(ePRT_B_HIT3),
        SEASON_PERSONAL_RECORD_TYPE.E_B_HR => Counter(ePRT_B_HOMERUN),
        SEASON_PERSONAL_RECORD_TYPE.E_B_BALLS => Counter(ePRT_B_BALLS),
        SEASON_PERSONAL_RECORD_TYPE.E_B_RBI => Counter(ePRT_B_RBI),
        SEASON_PERSONAL_RECORD_TYPE.E_B_RUNS => Counter(ePRT_B_RUNS),
        SEASON_PERSONAL_RECORD_TYPE.E_B_STEAL => Counter(ePRT_B_STEAL_SUCCESS),
        SEASON_PERSONAL_RECORD_TYPE.E_P_INNING => Counter(ePRT_P_OUTS),
        SEASON_PERSONAL_RECORD_TYPE.E_P_WIN => Counter(ePRT_P_WIN),
        SEASON_PERSONAL_RECORD_TYPE.E_P_LOSE => Counter(ePRT_P_LOSE),
        SEASON_PERSONAL_RECORD_TYPE.E_P_HOLD => Counter(ePRT_P_HOLD),
        SEASON_PERSONAL_RECORD_TYPE.E_P_SAVE => Counter(ePRT_P_SAVE),
        SEASON_PERSONAL_RECORD_TYPE.E_P_SOUTS => Counter(ePRT_P_STRIKEOUTS),
        SEASON_PERSONAL_RECORD_TYPE.E_P_RUNS => Counter(ePRT_P_RUNS),
        SEASON_PERSONAL_RECORD_TYPE.E_P_BALLS => Counter(ePRT_P_BALLS),
        SEASON_PERSONAL_RECORD_TYPE.E_P_HITS => Counter(ePRT_P_HITS),
        SEASON_PERSONAL_RECORD_TYPE.E_P_HR => Counter(ePRT_P_HOMERUN),
        SEASON_PERSONAL_RECORD_TYPE.E_P_QS => Counter(ePRT_P_QS),
        _ => Counter(ePRT_P_GAMES),
    };
}
