namespace Longball.Game.Cards;

/// <summary>Tells whether a team takes part in a match, and which team has won it.</summary>
public static class MatchOutcome
{
    public static bool HasTeam(this MATCH_INFO match, uint teamDBKey) =>
        match.AWAY_TEAM.m_GameIndex == teamDBKey || match.HOME_TEAM.m_GameIndex == teamDBKey;

    /// <summary>Null for a draw, and before the end.</summary>
    public static uint? GetWinner(this MATCH_INFO match)
    {
        int lead = match.m_IsGameEnd ? match.AWAY_TEAM.m_Score - match.HOME_TEAM.m_Score : 0;
        return lead == 0 ? null : (lead > 0 ? match.AWAY_TEAM : match.HOME_TEAM).m_GameIndex;
    }
}
