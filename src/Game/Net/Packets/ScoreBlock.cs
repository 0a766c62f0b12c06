namespace Longball.Game.Net;

/// <summary>The counters of a derby game. Hits: those outside fever; both kinds of hits include the home runs.</summary>
public readonly record struct HitCounts(int HomeRuns, int Hits, int MaxCombo, int FeverHits, int Fevers);

/// <summary>The outcome of a derby game, as every game-end report carries it. Make one with <see cref="Of"/>.</summary>
public readonly record struct ScoreBlock(int TotalScore, int Season, int Check, int MyRank, HitCounts Counts)
{
    /// <summary>The check value shows a damaged or carelessly edited report; it is no secret.</summary>
    public bool IsIntact => Check == Of(TotalScore, Season, MyRank, Counts).Check;

    public static ScoreBlock Of(int totalScore, int season, int myRank, HitCounts counts)
    {
        int check = 67;
        foreach (int value in (ReadOnlySpan<int>)
            [totalScore, counts.HomeRuns, counts.Hits, counts.MaxCombo, counts.FeverHits, counts.Fevers])
        {
            check = unchecked((check * 16777619) ^ value);
        }

        return new(totalScore, season, check, myRank, counts);
    }
}
