using Job = Longball.Game.Core.CORUTINE_WORKER2;
using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Game.Tests;

/// <summary>
/// Measures the gold that modelled players earn in Derby Night and in practice. Their batter has the stats expected in each area.
/// Run with <c>./feel pay</c>, which gives each area of the map a process of its own.
/// </summary>
public sealed class PayFeelTests : ModelDerbyTest
{
    private const int Games = 20;

    public static TheoryData<int> Areas => FeelTests.Areas;

    [Theory(Explicit = true)]
    [MemberData(nameof(Areas))]
    public void PracticePaysLessThanAStage(int area)
    {
        Rng.Seed(area);
        int stage = KOV.TBL.Get<SI2SingleStageTBL>().GetStage(area, 1)!.m_StageBonus;
        foreach (ModelBatter batter in ModelBatter.All)
        {
            double derbyNight = Average(batter, area, Job.eCW_SCENE_HOMERUN_DERBY_RANK, score => DerbyPay.For(score));
            double practice = Average(batter, area, Job.eCW_SCENE_HOMERUN_DERBY_PRACTICE, score => DerbyPay.ForPractice(score));
            TestContext.Current.SendDiagnosticMessage(
                $"pay {area,2} {batter.Name,-8} Derby Night {derbyNight,5:0} practice {practice,5:0} stage {stage,5}");
            Assert.True(practice < stage, $"practice pays the {batter.Name} more than a stage");
        }
    }

    private double Average(ModelBatter batter, int area, Job mode, Func<ScoreBlock, DerbyPay> pay) =>
        Enumerable.Range(0, Games).Average(_ =>
        {
            Frame = 0.1f;
            Start(Tour.EventLevel, 1, mode);
            PlayUntil(State.eTPS_QRZ7_HDERBY_OPEN_APP);
            Train(Batter, area - 1);
            SkipOpening();
            PlayTurns(batter, () => 0);
            int gold = pay(DerbyReports.Score()).Gold;
            Leave();
            return gold;
        });
}
