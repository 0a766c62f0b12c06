namespace Longball.Game.Tests;

/// <summary>
/// The results of one modelled player in one area. The first four are percentages of the pitches thrown to him;
/// <c>PlainHomeRuns</c> leaves out pitches in fever and at full power.
/// </summary>
/// <param name="Score">The median score, in thousands.</param>
/// <param name="Won">Percentage of games with at least one star.</param>
/// <param name="Stars">Stars won, of the area's thirty, after three tries at each stage.</param>
public sealed record Figures(
    float HomeRuns, float PlainHomeRuns, float Misses, float Fouls, float Metres, float Score, float Fevers, float Seconds,
    float Won, float Stars)
{
    private const int Tries = 3;

    public static Figures Of(PlayedDerby[][] stages)
    {
        PlayedDerby[] games = [.. stages.SelectMany(stage => stage)];
        PlayedPitch[] pitches = [.. games.SelectMany(game => game.Pitches)];
        return new Figures(
            Percent(pitches, pitch => pitch.Result == SI_RESULT.eSIH_HOMERUN),
            Percent([.. pitches.Where(pitch => pitch.Plain)], pitch => pitch.Result == SI_RESULT.eSIH_HOMERUN),
            Percent(pitches, pitch => pitch.Result == SI_RESULT.eSI_NONE),
            Percent(pitches, pitch => pitch.Result == SI_RESULT.eSI_FOULBALL),
            pitches.Where(pitch => pitch.IsFair).Average(hit => (float)hit.Metres),
            games.Select(game => game.Score / 1000f).Order().ElementAt(games.Length / 2),
            games.Average(game => (float)game.Fevers),
            games.Average(game => game.Seconds),
            Percent(games, game => game.Stars.Contains(true)),
            stages.Sum(StarsInThreeTries));
    }

    /// <summary>Formats the results in one line, each with its intended value in brackets.</summary>
    public string Beside(Figures? intended) =>
        $"home runs {HomeRuns,2:0} ({intended?.HomeRuns,2}) plain {PlainHomeRuns,2:0} ({intended?.PlainHomeRuns,2})" +
        $" misses {Misses,2:0} ({intended?.Misses,2}) fouls {Fouls,2:0} ({intended?.Fouls,2})" +
        $" metres {Metres,3:0} ({intended?.Metres,3}) score {Score,3:0} ({intended?.Score,3})" +
        $" fevers {Fevers:0.0} ({intended?.Fevers,3:0.0}) seconds {Seconds,3:0} ({intended?.Seconds,3})" +
        $" won {Won,3:0} ({intended?.Won,3}) stars {Stars,2:0} ({intended?.Stars,2})";

    /// <summary>Returns how many of a stage's three stars a player has won, on average, after three games.</summary>
    private static float StarsInThreeTries(PlayedDerby[] games) => Enumerable.Range(0, 3).Sum(star =>
    {
        int lost = games.Count(game => !game.Stars[star]);
        return 1 - Enumerable.Range(0, Tries)
            .Aggregate(1f, (all, tried) => all * Math.Max(lost - tried, 0) / (games.Length - tried));
    });

    private static float Percent<T>(T[] all, Func<T, bool> counts) => 100f * all.Count(counts) / all.Length;
}
