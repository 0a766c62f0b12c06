namespace Longball.Game.MatchState;

// What a side needs for a game of innings.
public sealed partial class TBDTeam
{
    private const int MostInnings = 12;

    private readonly int[] m_InningScore = new int[MostInnings];

    /// <summary>Runs by inning.</summary>
    public IReadOnlyList<int> GetInningScore() => m_InningScore;

    public void AddScore(int inning, int score) => m_InningScore[inning] += score;

    public void SetInningScore(int inning, int score) => m_InningScore[inning] = score;

    /// <summary>The runs of some innings in a row, which are counted from 1.</summary>
    public int GetPlayedInningScore(int startInning, int endInning) => m_InningScore.Take((startInning - 1)..endInning).Sum();

    /// <summary>Builds a team of the tables as it is: nine batters, and the pitchers of its rotation.</summary>
    public void CreateDefaultTeam(uint lineupID)
    {
        MyPlayerTeam = true;
        if (KOV.TBL.Get<SI2CreateTeamTBL>().GetTeamCreateLineup(lineupID) is not { } lineup || !AddTableBatters(lineup))
        {
            return;
        }

        foreach ((int rotation, uint cardID) in lineup.m_PitcherList.Index())
        {
            if (AddTablePlayer(cardID, DEF_POSITION.ePDP_PITCHER, rotation) is { } pitcher && rotation == side.m_PitcherRot)
            {
                PutOnMound(pitcher);
            }
        }
    }
}
