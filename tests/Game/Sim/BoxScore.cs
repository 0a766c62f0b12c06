using static Longball.Game.Cards.PLAYER_RECORD_TYPE;

namespace Longball.Game.Tests;

/// <summary>One team's figures in a game, or the averages of many teams.</summary>
public sealed record BoxScore(
    float Runs, float Hits, float Doubles, float Triples, float HomeRuns, float Walks, float Strikeouts, float DoublePlays,
    float Batters)
{
    /// <summary>The usual figures of one team in a professional game.</summary>
    public static BoxScore Usual { get; } = new(4.5f, 8.5f, 1.7f, 0.15f, 1.1f, 3.3f, 8.3f, 0.7f, 38);

    /// <summary>Percentage of balls in play that fall for a hit; usually 30.</summary>
    public float FallingPercent => 100 * (Hits - HomeRuns) / (Batters - Walks - Strikeouts - HomeRuns);

    /// <summary>Reads a team's figures from the records of the current game.</summary>
    public static BoxScore Of(TBAETeam team)
    {
        float doubles = Sum(ePRT_B_HIT2);
        float triples = Sum(ePRT_B_HIT3);
        float homeRuns = Sum(ePRT_B_HOMERUN);
        return new(
            team.TOTAL_SCORE, Sum(ePRT_B_HIT1) + doubles + triples + homeRuns, doubles, triples, homeRuns, Sum(ePRT_B_BALLS),
            Sum(ePRT_B_STRIKEOUTS), Sum(ePRT_B_DOUBLE_PLAY), Sum(ePRT_B_BATS));

        float Sum(PLAYER_RECORD_TYPE type) => team.TEAM_DATA.m_PlayerList.Values.Sum(player =>
            P12_GLOBAL.PLAYER_RECORD_MANAGER.GetBatterTodayRecord(player.PLAYER_CARD)?.GetRecord(type) ?? 0);
    }

    public static BoxScore Average(IReadOnlyCollection<BoxScore> games) => new(
        games.Average(game => game.Runs), games.Average(game => game.Hits), games.Average(game => game.Doubles),
        games.Average(game => game.Triples), games.Average(game => game.HomeRuns), games.Average(game => game.Walks),
        games.Average(game => game.Strikeouts), games.Average(game => game.DoublePlays), games.Average(game => game.Batters));

    public override string ToString() =>
        $"runs {Runs,4:0.0}  hits {Hits,4:0.0}  doubles {Doubles:0.0}  triples {Triples:0.00}  "
        + $"home runs {HomeRuns:0.0}  walks {Walks:0.0}"
        + $"  strikeouts {Strikeouts,4:0.0}  double plays {DoublePlays:0.0}  batters {Batters:0}  falling {FallingPercent:0} %";
}
