namespace Longball.Game.Tests;

/// <summary>
/// Measures what a stat is worth: a regular player plays with some extra points on one stat. Run with <c>./feel stats</c>, which
/// gives each area of the map a process of its own.
/// </summary>
public sealed class StatFeelTests : ModelDerbyTest
{
    private const int Games = 500;
    private const int Stages = 10;
    private const int More = 40;

    private static readonly (string Name, NMPLAYER_STAT Stat)[] s_stats =
        [("contact", NMPLAYER_STAT.E_CONTACT), ("power", NMPLAYER_STAT.E_POWER), ("focus", NMPLAYER_STAT.E_MENTAL)];

    [Theory(Explicit = true)]
    [MemberData(nameof(FeelTests.Areas), MemberType = typeof(FeelTests))]
    public void EveryStatRaisesTheScore(int area)
    {
        double usual = Average(area);
        foreach ((string name, NMPLAYER_STAT stat) in s_stats)
        {
            Extra = (stat, More);
            double gain = 100 * (Average(area) / usual - 1);
            TestContext.Current.SendDiagnosticMessage($"worth {area,2} {More} points of {name,-7} {gain,3:0} %");
            Assert.True(gain > 0, $"{name} is worth nothing");
        }
    }

    /// <summary>Returns the average score. Calls for the same area start with the same random numbers.</summary>
    private double Average(int area)
    {
        Rng.Seed(area);
        return Enumerable.Range(0, Games)
            .Average(game => Play(ModelBatter.Regular, area, 1 + game % Stages, aims: false).Score);
    }
}
