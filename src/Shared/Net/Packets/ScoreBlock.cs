namespace Longball.Game.Net;

/// <summary>The counters of a derby game. Hits: those outside fever. Hits and FeverHits both include home runs.</summary>
public readonly record struct HitCounts(int HomeRuns, int Hits, int MaxCombo, int FeverHits, int Fevers);

/// <summary>The outcome of a derby game, for the report to the server. Create it with <see cref="Of"/>.</summary>
public readonly record struct ScoreBlock(int TotalScore, int Season, int Check, int MyRank, HitCounts Counts)
{
    /// <summary>The longest hit, fouls included. It is stored in the low byte of the check value.</summary>
    public int LongestMetres => Check & byte.MaxValue;

    /// <summary>Whether the check value is right. It reveals damage and careless forgery, but is easy to compute.</summary>
    public bool IsIntact => Check == Of(TotalScore, Season, MyRank, Counts, LongestMetres).Check;

    public static ScoreBlock Of(int totalScore, int season, int myRank, HitCounts counts, int longestMetres = 0)
    {
        const int Prime = 16777619;
        int metres = Math.Clamp(longestMetres, 0, byte.MaxValue);
        int check = Protocol.Version;
        foreach (int value in (ReadOnlySpan<int>)
            [metres, totalScore, counts.HomeRuns, counts.Hits, counts.MaxCombo, counts.FeverHits, counts.Fevers])
        {
            check = unchecked((check * Prime) ^ value);
        }

        return new(totalScore, season, (check << 8) | metres, myRank, counts);
    }
}
