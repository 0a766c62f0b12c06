namespace Longball.Game.Tests;

/// <summary>
/// Measures the hitting: modelled players play every stage, and their results are printed beside the intended ones. Run with
/// <c>./feel</c>, which gives each area of the map a process of its own.
/// </summary>
public sealed class FeelTests : ModelDerbyTest
{
    private const int Stages = 10;
    private const int DerbiesPerStage = 10;

    /// <summary>The most games that an expert may need to complete a mission.</summary>
    private const int Patience = 40;

    /// <summary>Heights of the ball above the bat's centre. The game counts 0 as below the centre, hence 0.01.</summary>
    private static readonly float[] s_centimetresAboveBat = [-8, -4, -2, 0.01f, 2, 4, 8, 12];

    /// <summary>
    /// The results that the game is tuned for. Area 3 has few home runs for an early area. Its centre field is the deepest, and
    /// four of its stages ask for hits to one side or at a target.
    /// </summary>
    private static readonly Dictionary<(string Batter, int Area), Figures> s_intended = new()
    {
        [("beginner", 1)] = new(22, 15, 10, 13, 85, 40, 0.5f, 121, 100, 24),
        [("beginner", 3)] = new(19, 13, 14, 17, 81, 27, 0.3f, 112, 92, 15),
        [("beginner", 5)] = new(16, 12, 18, 21, 79, 24, 0.3f, 105, 55, 12),
        [("beginner", 7)] = new(13, 10, 24, 23, 78, 21, 0.2f, 99, 22, 7),
        [("beginner", 10)] = new(10, 9, 32, 26, 79, 17, 0.1f, 93, 15, 4),
        [("regular", 1)] = new(43, 30, 2, 4, 106, 141, 1.4f, 163, 100, 30),
        [("regular", 3)] = new(35, 24, 3, 8, 102, 95, 1.0f, 140, 100, 27),
        [("regular", 5)] = new(33, 25, 4, 9, 98, 93, 1.0f, 144, 96, 26),
        [("regular", 7)] = new(29, 22, 7, 13, 96, 76, 0.8f, 134, 80, 22),
        [("regular", 10)] = new(24, 19, 11, 17, 93, 57, 0.6f, 121, 55, 15),
        [("expert", 1)] = new(70, 54, 0, 0, 131, 584, 3.2f, 237, 100, 30),
        [("expert", 3)] = new(64, 45, 0, 1, 129, 400, 2.5f, 205, 100, 30),
        [("expert", 5)] = new(59, 48, 0, 1, 122, 376, 2.6f, 210, 100, 30),
        [("expert", 7)] = new(53, 44, 0, 3, 119, 284, 2.3f, 195, 100, 30),
        [("expert", 10)] = new(45, 39, 1, 6, 114, 193, 1.8f, 173, 98, 29),
    };

    public static TheoryData<int> Areas => Environment.GetEnvironmentVariable("FEEL_AREA") is { } area
        ? [int.Parse(area, System.Globalization.CultureInfo.InvariantCulture)]
        : [.. Enumerable.Range(1, SI2SingleStageTBL.LastLevel)];

    [Theory(Explicit = true)]
    [MemberData(nameof(Areas))]
    public void TheHomeRunRateOfEachBatterIsNearTheIntendedOneAndAnExpertCanCompleteEveryMission(int area)
    {
        Rng.Seed(area);
        List<string> faults = [];
        foreach (ModelBatter batter in ModelBatter.All)
        {
            PlayedDerby[][] stages =
            [
                .. Enumerable.Range(1, Stages)
                    .Select(stage => Enumerable.Range(0, DerbiesPerStage).Select(_ => Play(batter, area, stage)).ToArray()),
            ];
            var found = Figures.Of(stages);
            Figures? intended = s_intended.GetValueOrDefault((batter.Name, area));
            Print($"area {area,2} {batter.Name,-8} {found.Beside(intended)}");
            if (found.PlainHomeRuns / intended?.PlainHomeRuns is < 0.7f or > 1.3f)
            {
                faults.Add($"the {batter.Name}'s home runs are off");
            }

            Print($"stars {area,2} {batter.Name,-8} {string.Join("  ", stages.Select(StarRates))}");
            if (batter == ModelBatter.Expert)
            {
                faults.AddRange(stages.SelectMany((games, index) => MissionsOutOfReach(area, index + 1, games)));
            }
        }

        faults.ForEach(fault => Print($"fault {area,2} {fault}"));
        Assert.Empty(faults);
    }

    [Fact]
    public void ABeginnerWinsTheFirstStage() =>
        Assert.All(Enumerable.Range(0, 3), _ => Assert.True(Play(ModelBatter.Beginner, 1, 1).Stars[0]));

    /// <summary>Metres that a four-seam fastball flies when it is hit at each of <see cref="s_centimetresAboveBat"/>.</summary>
    [Theory]
    [InlineData(1, new[] { 30, 72, 137, 143, 147, 95, 65, 34 })]
    [InlineData(6, new[] { 39, 85, 148, 155, 159, 103, 78, 42 })]
    [InlineData(10, new[] { 48, 97, 158, 165, 169, 110, 89, 50 })]
    public void BattedBallsFlyAsFarAsIntended(int area, int[] intended)
    {
        StepUp(area, 1);
        TBAEPlayInfo info = KOV.TMATCH_MANAGER.GetCurrMatchPlayInfo()!;
        TBAEPlayer pitcher = info.DEFENSE_TEAM.CURR_PITCHER;
        var ball = new Vector2(0, BBMath.ZoneCenterY);
        KOV.TB_PARAM.CalcThrowBallToolBuild(pitcher, PLAYER_PITCH.eP_PITCH1_4SEAM, ball);
        float[] metres = Array.ConvertAll(s_centimetresAboveBat, above =>
        {
            var flight = new BBHitBall(new RoundPark());
            Vector2 bat = ball - Vector2.UnitY * above / 100;
            KOV.TB_PARAM.BuildHitParameter_Manual(new Swing(info.ATTACK_TEAM.CURR_DERBY_BATTER!, pitcher, new(ball, 0), bat));
            KOV.TB_PARAM.BuildPhysicParameter(flight);
            return flight.GetFirstImpactPosition().Length();
        });
        Print($"metres {area,2} {string.Join("  ", metres.Zip(intended, (found, wanted) => $"{found:0} ({wanted})"))}");
        Assert.All(metres, (found, i) => Assert.InRange(found, intended[i] - 5, intended[i] + 5));
    }

    private static void Print(string line) => TestContext.Current.SendDiagnosticMessage(line);

    private static string StarRates(PlayedDerby[] games) =>
        string.Join('/', Enumerable.Range(0, 3).Select(star => $"{games.Count(game => game.Stars[star]),2}"));

    /// <summary>
    /// Lists the missions that an expert never completes, even in extra games. In the extra games, the expert aims his hits only
    /// for the second mission, which may ask for hits to one side or at a target.
    /// </summary>
    private IEnumerable<string> MissionsOutOfReach(int area, int stage, PlayedDerby[] played) =>
        from star in Enumerable.Range(0, 3)
        let more = Enumerable.Range(0, Patience - played.Length).Select(_ => Play(ModelBatter.Expert, area, stage, star == 1))
        where !played.Concat(more).Any(game => game.Stars[star])
        select $"mission {star + 1} of stage {area}-{stage} is out of an expert's reach";
}
