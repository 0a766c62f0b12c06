namespace Longball.Game.Cards;

/// <summary>A team's totals and averages over all its seasons.</summary>
public enum SEASON_TOTAL_RECORD_TYPE
{
    E_SEASON,
    E_GAME,
    E_WIN,
    E_LOSE,
    E_WIN_RATE,
    E_RUNS,
    E_P_RUNS,
    E_AVG_RUNS,
    E_AVG_P_RUNS,
    E_WIN_COUNT,
    E_MAX,
}

/// <summary>The titles of a season: five for batters, then five for pitchers.</summary>
public enum SEASON_TITLEHOLD_TYPE
{
    E_BA,
    E_HOMERUN,
    E_RBI,
    E_STEAL,
    E_HIT,
    E_ERA,
    E_WIN,
    E_SOUT,
    E_SAVE,
    E_HOLD,
}

/// <summary>How often a player has won each of the five titles of his role.</summary>
public sealed class SEASON_TITLE_HOLDER_INFO(uint cardUID, bool isPitcher)
{
    private const int TitlesEach = 5;

    private readonly int[] m_TitleHolder = new int[TitlesEach];

    public uint m_CardUID => cardUID;

    public bool m_IsPitcher => isPitcher;

    /// <summary>Returns 0 for a batting title of a pitcher, and for a pitching title of a batter.</summary>
    public int this[SEASON_TITLEHOLD_TYPE type]
    {
        get => IsOwn(type) ? m_TitleHolder[(int)type % TitlesEach] : 0;
        set
        {
            if (!IsOwn(type))
            {
                throw new ArgumentException($"A {(isPitcher ? "pitcher" : "batter")} cannot win {type}.", nameof(type));
            }

            m_TitleHolder[(int)type % TitlesEach] = value;
        }
    }

    private bool IsOwn(SEASON_TITLEHOLD_TYPE type) => type >= SEASON_TITLEHOLD_TYPE.E_ERA == isPitcher;
}

/// <summary>A team's totals and its title holders.</summary>
public sealed class SEASON_TOTAL_RECORD_INFO
{
    private readonly int[] m_TotalRecordList = new int[(int)SEASON_TOTAL_RECORD_TYPE.E_MAX];

    public List<SEASON_TITLE_HOLDER_INFO> TITLE_HOLDER_LIST { get; } = [];

    /// <summary>Rates and averages are in thousandths, as of the last <see cref="CalcSeasonTotalRecord"/>.</summary>
    public int this[SEASON_TOTAL_RECORD_TYPE type]
    {
        get => m_TotalRecordList[(int)type];
        set => m_TotalRecordList[(int)type] = value;
    }

    /// <summary>Counts a finished match of the team.</summary>
    public void AddMatch(MATCH_INFO match, uint teamDBKey)
    {
        bool home = match.HOME_TEAM.m_GameIndex == teamDBKey;
        this[SEASON_TOTAL_RECORD_TYPE.E_GAME]++;
        this[SEASON_TOTAL_RECORD_TYPE.E_RUNS] += (home ? match.HOME_TEAM : match.AWAY_TEAM).m_Score;
        this[SEASON_TOTAL_RECORD_TYPE.E_P_RUNS] += (home ? match.AWAY_TEAM : match.HOME_TEAM).m_Score;
        if (match.GetWinner() is { } winner)
        {
            this[winner == teamDBKey ? SEASON_TOTAL_RECORD_TYPE.E_WIN : SEASON_TOTAL_RECORD_TYPE.E_LOSE]++;
        }

        CalcSeasonTotalRecord();
    }

    public void CalcSeasonTotalRecord()
    {
        int games = this[SEASON_TOTAL_RECORD_TYPE.E_GAME];
        int wins = this[SEASON_TOTAL_RECORD_TYPE.E_WIN];
        this[SEASON_TOTAL_RECORD_TYPE.E_WIN_RATE] = Thousandths(wins, wins + this[SEASON_TOTAL_RECORD_TYPE.E_LOSE]);
        this[SEASON_TOTAL_RECORD_TYPE.E_AVG_RUNS] = Thousandths(this[SEASON_TOTAL_RECORD_TYPE.E_RUNS], games);
        this[SEASON_TOTAL_RECORD_TYPE.E_AVG_P_RUNS] = Thousandths(this[SEASON_TOTAL_RECORD_TYPE.E_P_RUNS], games);
    }

    public int GetTitleHolderCount(SEASON_TITLEHOLD_TYPE type) => TITLE_HOLDER_LIST.Sum(holder => holder[type]);

    public int GetPlayerRecordCount(bool bPitcher) => TITLE_HOLDER_LIST.Count(holder => holder.m_IsPitcher == bPitcher);

    private static int Thousandths(int count, int of) => of > 0 ? (int)(count * 1000L / of) : 0;
}
