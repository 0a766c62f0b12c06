namespace Longball.Game.Match;

/// <summary>The gold for a ranked or a practice game, in the two parts that the result screen shows.</summary>
public readonly record struct DerbyPay(int ForHomeruns, int ForScore)
{
    /// <summary>Practice costs no ticket, so it pays the full amount divided by this.</summary>
    private const int PracticeShare = 20;

    public int Gold => ForHomeruns + ForScore;

    public static DerbyPay For(in ScoreBlock score) =>
        new(score.Counts.HomeRuns * score.Counts.MaxCombo, (score.LongestMetres / 10) + (score.TotalScore / 100));

    /// <summary>The gold for practice: a twentieth of the gold for a ranked game with the same score.</summary>
    public static DerbyPay ForPractice(in ScoreBlock score)
    {
        // Rounds the total down and the home runs' part up, so that even a small pay includes gold for home runs.
        DerbyPay full = For(score);
        int gold = full.Gold / PracticeShare;
        int forHomeruns = Math.Min(gold, (full.ForHomeruns + PracticeShare - 1) / PracticeShare);
        return new(forHomeruns, gold - forHomeruns);
    }
}
