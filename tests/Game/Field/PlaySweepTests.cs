namespace Longball.Game.Tests;

/// <summary>Many plays, each held against the rules of baseball. A failure names its case for <c>./scene NinePlayers</c>.</summary>
public sealed class PlaySweepTests : NinePlayerTest
{
    // Seconds in which the runners take their leads.
    private const float LeadOff = 2;

    [Theory]
    [InlineData(60, 1, 60)]
    [InlineData(30, 2, 60)]
    public void EveryPlayIsBaseball(int framesPerSecond, int seed, int plays)
    {
        string faults = Sweep(framesPerSecond, seed, plays);
        Assert.True(faults.Length == 0, faults);
    }

    /// <summary>A minute or two each. <c>-method '*ThousandsOfPlaysAreBaseball' -explicit only</c> runs them.</summary>
    [Theory(Explicit = true)]
    [InlineData(60, 3, 1500)]
    [InlineData(30, 4, 1500)]
    public void ThousandsOfPlaysAreBaseball(int framesPerSecond, int seed, int plays) =>
        EveryPlayIsBaseball(framesPerSecond, seed, plays);

    private string Sweep(int framesPerSecond, int seed, int plays)
    {
        var random = new Random(seed);
        List<string> faults = [];
        for (int i = 0; i < plays; i++)
        {
            if (Match.Result == TURN_RESULT.eTR_GAME_END || Match.IsLive)
            {
                StartMatch();
            }

            int outs = random.Next(3);
            string bases = string.Concat("123".Where(_ => random.Next(2) == 0));
            RUNNER_TYPE[] runners = [.. bases.Select(letter => (RUNNER_TYPE)(letter - '0'))];
            Match.SetSituation(outs, runners);
            Info.SetBallCount(random.Next(3), random.Next(4));
            Step(LeadOff, frame: 0.1f);
            var referee = new PlayReferee(Match);
            string play = Play(random, runners);
            string? fault = referee.Watch(1f / framesPerSecond) ?? Errors.FirstOrDefault();
            Errors.Clear();
            if (fault is not null)
            {
                faults.Add($"{fault}: {play} {outs} {bases}");
            }
        }

        return string.Join('\n', faults);
    }

    /// <summary>Starts a hit, a bunt, a steal or a pick-off, and answers how to see it again.</summary>
    private string Play(Random random, RUNNER_TYPE[] runners)
    {
        int kind = random.Next(10);
        if (kind == 0 && runners.Length > 0)
        {
            RUNNER_TYPE thief = runners[random.Next(runners.Length)];
            Match.Steal(thief);
            return $"a steal from {thief},";
        }

        if (kind == 1 && runners.Length > 0)
        {
            var place = (BASE_ROLE)(runners[random.Next(runners.Length)] - 1);
            Match.PickOff(place);
            return $"a pick-off at {place},";
        }

        bool bunt = kind == 2;
        Info.BSWING_TYPE = bunt ? BATTER_SWING_TYPE.eBST_BUNT_SWING : BATTER_SWING_TYPE.eBST_SWING;
        var (elevation, direction, force) = bunt
            ? (random.Next(-40, 30), random.Next(-60, 61), random.Next(40, 110))
            : (random.Next(-15, 60), random.Next(-50, 51), random.Next(60, 420));
        Match.Hit(elevation, direction, force);
        return $"{(bunt ? "a bunt," : "./scene NinePlayers")} {elevation} {direction} {force}";
    }
}
