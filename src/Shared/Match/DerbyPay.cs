namespace Longball.Game.Match;

/// <summary>The gold that a ranked or a practice game brings, in the two parts that its result shows.</summary>
public readonly record struct DerbyPay(int ForHomeruns, int ForScore)
{
    /// <summary>
    /// Practice costs nothing and can be played all day. At full pay it would bring more than the games that cost a ticket.
    /// </summary>
    private const int PracticeShare = 20;

    public int Gold => ForHomeruns + ForScore;

    public static DerbyPay For(in ScoreBlock score) =>
        new(score.Counts.HomeRuns * score.Counts.MaxCombo, (score.LongestMetres / 10) + (score.TotalScore / 100));

    /// <summary>A twentieth of what the same game would bring on Derby Night.</summary>
    public static DerbyPay ForPractice(in ScoreBlock score)
    {
        // Rounded as a whole, and so that a home run is never for nothing.
        DerbyPay full = For(score);
        int gold = full.Gold / PracticeShare;
        int forHomeruns = Math.Min(gold, (full.ForHomeruns + PracticeShare - 1) / PracticeShare);
        return new(forHomeruns, gold - forHomeruns);
    }
}
