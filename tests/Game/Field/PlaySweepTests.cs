namespace Longball.Game.Tests;

/// <summary>
/// Checks many plays against the rules of baseball. If a play that began with a full swing breaks a rule, the failure message
/// contains the command that shows this play.
/// </summary>
public sealed class PlaySweepTests : NinePlayerTest
{
    // Seconds before each play: the runners lead off in long frames, then Clock.SmoothDelta settles in short ones.
    private const float LeadOff = 2;
    private const float Settling = 0.5f;

    [Theory]
    [InlineData(60, 1, 60)]
    [InlineData(30, 2, 60)]
    public void EveryPlayFollowsTheRulesOfBaseball(int framesPerSecond, int seed, int plays)
    {
        string faults = Sweep(framesPerSecond, seed, plays);
        Assert.True(faults.Length == 0, faults);
    }

    /// <summary>One or two minutes per case. <c>-method '*ThousandsOfPlaysFollowTheRules' -explicit only</c> runs them.</summary>
    [Theory(Explicit = true)]
    [InlineData(60, 3, 1500)]
    [InlineData(30, 4, 1500)]
    public void ThousandsOfPlaysFollowTheRules(int framesPerSecond, int seed, int plays) =>
        EveryPlayFollowsTheRulesOfBaseball(framesPerSecond, seed, plays);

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
            Match.SetSituation(outs, [.. bases.Select(letter => (RUNNER_TYPE)(letter - '0'))]);
            Info.SetBallCount(random.Next(3), random.Next(4));
            Step(LeadOff, frame: 0.1f);
            Step(Settling);
            var referee = new PlayReferee(Match);
            string play = PlayAnything(random);
            string? fault = referee.Watch(1f / framesPerSecond) ?? Errors.FirstOrDefault();
            Errors.Clear();
            if (fault is not null)
            {
                faults.Add($"{fault}: {play} {outs} {bases}");
            }
        }

        return string.Join('\n', faults);
    }
}
