namespace Longball.Game.Match;

/// <summary>The gold that a ranked or a practice game brings, in the two parts that its result shows.</summary>
public readonly record struct DerbyPay(int ForHomeruns, int ForScore)
{
    public int Gold => ForHomeruns + ForScore;

    public static DerbyPay For(in ScoreBlock score) =>
        new(score.Counts.HomeRuns * score.Counts.MaxCombo, (score.LongestMetres / 10) + (score.TotalScore / 100));
}
