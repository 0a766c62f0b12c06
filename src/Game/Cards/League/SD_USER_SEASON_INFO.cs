namespace Longball.Game.Cards;

/// <summary>A user's season in a league: the schedule and the play-offs. Also holds his team's totals and titles.</summary>
public sealed class SD_USER_SEASON_INFO
{
    public int CUR_SEASON_LEVEL { get; set; }

    public SD_USER_PENNANT_RACE_INFO PENNANTRACE_INFO { get; } = new();

    public SD_USER_POSTSEASON_INFO POSTSEASON_INFO { get; } = new();

    public SEASON_TOTAL_RECORD_INFO TOTAL_RECORD_INFO { get; } = new();

    public List<SD_SEASON_CALC_TEAM> m_CalcTeamList { get; } = [];

    /// <summary>Clears schedule and play-offs, and returns to the lowest league.</summary>
    public void Initialize()
    {
        CUR_SEASON_LEVEL = 0;
        EndLeague();
    }

    /// <summary>Clears schedule and play-offs for the next season of the same league.</summary>
    public void EndLeague()
    {
        PENNANTRACE_INFO.Initialize();
        POSTSEASON_INFO.Start([0, 0, 0, 0, 0]);
    }

    /// <summary>Starts the play-offs with the five best teams, in order of their final rank.</summary>
    public void StartPostSeason(ReadOnlySpan<uint> teamList) => POSTSEASON_INFO.Start(teamList);

    public SD_SEASON_CALC_TEAM? GetCalcTeam(uint teamID) => m_CalcTeamList.Find(team => team.m_TeamID == teamID);
}
