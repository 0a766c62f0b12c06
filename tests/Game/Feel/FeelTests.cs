namespace Longball.Game.Tests;

/// <summary>
/// Lets modelled players bat on the real stages, in the real parks, and prints what comes of it beside what the game is
/// tuned for. Pitches are plain ones: no fever, no power pitch, no tiring. Run with <c>./feel</c>.
/// </summary>
public sealed class FeelTests : DerbyTest
{
    private const int DerbiesPerStage = 20;
    private const int PitchesPerStage = DerbiesPerStage * HHomerunDerbyManager.basic_max_ball_count;
    private const int Stages = 10;

    /// <summary>The launch angle jumps at the very centre, which counts as below; so the middle case lies a hair above.</summary>
    private static readonly float[] CentimetresAboveBat = [-8, -4, -2, 0.01f, 2, 4, 8, 12];

    /// <summary>Home runs, misses and fouls in percent of the pitches, by player and area.</summary>
    private static readonly Dictionary<(string Batter, int Area), (int HomeRuns, int Misses, int Fouls)> Intended = new()
    {
        [("beginner", 1)] = (15, 10, 13),
        [("beginner", 3)] = (13, 14, 17),
        [("beginner", 5)] = (12, 18, 21),
        [("beginner", 7)] = (10, 24, 23),
        [("beginner", 10)] = (9, 32, 26),
        [("regular", 1)] = (30, 2, 4),
        [("regular", 3)] = (28, 3, 6),
        [("regular", 5)] = (25, 4, 9),
        [("regular", 7)] = (22, 7, 13),
        [("regular", 10)] = (19, 11, 17),
        [("expert", 1)] = (54, 0, 0),
        [("expert", 3)] = (52, 0, 0),
        [("expert", 5)] = (48, 0, 1),
        [("expert", 7)] = (44, 0, 3),
        [("expert", 10)] = (39, 1, 6),
    };

    private static TBAEPlayInfo Info => KOV.TMATCH_MANAGER.GetCurrMatchPlayInfo()!;

    private static TBParameter Pitch => KOV.TB_PARAM;

    [Theory(Explicit = true)]
    [InlineData(1)]
    [InlineData(3)]
    [InlineData(5)]
    [InlineData(7)]
    [InlineData(10)]
    public void ModelledPlayersHitAsIntended(int area)
    {
        var outcomes = ModelBatter.All.ToDictionary(batter => batter, _ => new List<Outcome>());
        for (int stage = 1; stage <= Stages; stage++)
        {
            StepUp(area, stage, stats: 60 + 6 * (area - 1) + 6 * (stage - 1) / (Stages - 1));
            foreach (var (batter, list) in outcomes)
            {
                list.AddRange(Enumerable.Range(0, PitchesPerStage).Select(_ => Face(batter)));
            }

            KOV.TMATCH_MANAGER.DestoryCurrMatch();
        }

        foreach (var (batter, list) in outcomes)
        {
            var intended = Intended[(batter.Name, area)];
            var fair = list.FindAll(each => each.Result is SI_RESULT.eSI_HIT or SI_RESULT.eSIH_HOMERUN);
            Print($"area {area,2} {batter.Name,-8} home runs {Percent(list, SI_RESULT.eSIH_HOMERUN),3:0} % ({intended.HomeRuns,2})" +
                $"  misses {Percent(list, SI_RESULT.eSI_NONE),3:0} % ({intended.Misses,2})" +
                $"  fouls {Percent(list, SI_RESULT.eSI_FOULBALL),3:0} % ({intended.Fouls,2})" +
                $"  mean {fair.Average(each => each.Metres),3:0} m  longest {fair.Max(each => each.Metres),3:0} m" +
                $"  middle error {100 * list.Select(each => each.Error).Order().ElementAt(list.Count / 2):0.0} cm");
        }

        Assert.All(outcomes, each =>
            Assert.InRange(Percent(each.Value, SI_RESULT.eSIH_HOMERUN) / Intended[(each.Key.Name, area)].HomeRuns, 0.7f, 1.3f));
    }

    /// <summary>Metres flown by a straight four-seam at each of <see cref="CentimetresAboveBat"/>.</summary>
    [Theory(Explicit = true)]
    [InlineData(1, 60, new[] { 30, 72, 137, 143, 147, 95, 65, 34 })]
    [InlineData(6, 90, new[] { 39, 85, 148, 155, 159, 103, 78, 42 })]
    [InlineData(10, 115, new[] { 48, 97, 158, 165, 169, 110, 89, 50 })]
    public void DrivesCarryAsIntended(int area, int stats, int[] intended)
    {
        StepUp(area, 1, stats);
        Pitch.CalcThrowBallToolBuild(Info.DEFENSE_TEAM.CURR_PITCHER, PLAYER_PITCH.eP_PITCH1_4SEAM, new Vector2(0, 0.75f));
        var ball = new Vector2(0, 0.75f);
        float[] metres =
            [.. CentimetresAboveBat.Select(above => Swing(ball, ball - Vector2.UnitY * above / 100, new RoundPark()).Metres)];
        Print($"stats {stats,3} metres {string.Join("  ", metres.Zip(intended, (found, wanted) => $"{found:0} ({wanted})"))}");
        Assert.All(metres, (found, i) => Assert.InRange(found, intended[i] - 5, intended[i] + 5));
    }

    private static void Print(string line) => TestContext.Current.SendDiagnosticMessage(line);

    private static float Percent(List<Outcome> outcomes, SI_RESULT result) =>
        100f * outcomes.Count(each => each.Result == result) / outcomes.Count;

    private static Outcome Face(ModelBatter batter)
    {
        Pitch.CalcThrowForNewDerby(Info, Info.DEFENSE_TEAM.CURR_PITCHER);
        if (batter.SwingAt(MarkerAt, Pitch.ZTIME) is not var (time, bat)
            || time >= Pitch.SPEED
            || TBAEPlayer.JudgeTiming(BallAt(time).Z) != BATTER_SWING_JUDGMENT.eBSJ_GOOD)
        {
            return new Outcome(SI_RESULT.eSI_NONE, 0, float.MaxValue);
        }

        return Swing(MarkerAt(time), bat, BallField.Scene);
    }

    private static Outcome Swing(Vector2 ball, Vector2 bat, BallField park)
    {
        float error = MathF.Abs(ball.Y - bat.Y);
        var swing = new Swing(Info.ATTACK_TEAM.CURR_DERBY_BATTER!, Info.DEFENSE_TEAM.CURR_PITCHER, new Vector3(ball, 0), bat);
        if (!Pitch.BuildHitParameter_Manual(swing))
        {
            return new Outcome(SI_RESULT.eSI_NONE, 0, error);
        }

        var flight = new BBHitBall(park);
        Pitch.BuildPhysicParameter(flight);
        return new Outcome(TBAETeam.GetBallResultForHomerunDerby(flight), flight.GetFirstImpactPosition().Length(), error);
    }

    private static Vector3 BallAt(float time) => Pitch.SPLINE!.FindPosition(time / Pitch.SPEED * Pitch.BALL_DATA!.m_fEndRate);

    private static Vector2 MarkerAt(float time)
    {
        float slide = KOV.TBL.Get<SI2RuleDefineTBL>().GetData(SI_RULE_DEFINE.eSRD_BATTER_AIM_SCALE);
        return Vector3.Lerp(Pitch.FIN_POS, BallAt(time), time < Pitch.ZTIME ? slide : 0).AsVector2();
    }

    private void StepUp(int area, int stage, int stats)
    {
        Frame = 0.1f;
        Start(area, stage);
        PlayUntil(TMATCHPLAYER_STATE.eTPS_QRZ7_HDERBY_THROW_START);
        foreach (var stat in new[] { NMPLAYER_STAT.E_CONTACT, NMPLAYER_STAT.E_POWER })
        {
            Batter.SetPositionStat(stat, 0);
            Batter.SetPositionStat(stat, stats - Batter.GetStat(stat));
        }
    }

    /// <param name="Error">Metres between ball and bat, up or down.</param>
    private readonly record struct Outcome(SI_RESULT Result, float Metres, float Error);
}
