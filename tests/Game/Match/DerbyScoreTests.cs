namespace Longball.Game.Tests;

/// <summary>The score of a single batted ball.</summary>
public sealed class DerbyScoreTests
{
    private static readonly DerbyScoreSkills s_skills = new(TargetPoints: 200, HomerunFactor: 1.2f, PowerHitFactor: 1.5f);

    [Theory]
    [InlineData(100, E_DERBY_POINT_TYPE.eDPT_NONE, 0, 0, 6000, 1300)]
    [InlineData(100, E_DERBY_POINT_TYPE.eDPT_NONE, 0, 10, 12000, 2600)]
    [InlineData(123, E_DERBY_POINT_TYPE.eDPT_NONE, 0, 7, 7380 + 5166, 2718)]
    [InlineData(100, E_DERBY_POINT_TYPE.eDPT_POINT, 2000, 0, 18000, 3900)]
    [InlineData(100, E_DERBY_POINT_TYPE.eDPT_MULTIPLE, 3, 1, 18000 + 1800, 4290)]
    [InlineData(100, E_DERBY_POINT_TYPE.eDPT_GOLD, 50, 0, 6000, 1300)]
    public void AStagesScoreFactorAppliesToHitsButNotToHomeRuns(
        int metres, E_DERBY_POINT_TYPE type, int value, int combo, int homerun, int hit)
    {
        var target = new DerbyTarget(type, value);
        Assert.Equal(homerun, DerbyScore.ForHomerun(metres, target, combo, powerHit: true, default).Total);
        Assert.Equal(hit, DerbyScore.ForHit(metres, target, combo, powerHit: true, default, ratio: 1.3f).Total);
    }

    [Theory]
    [InlineData(E_DERBY_POINT_TYPE.eDPT_NONE, false, 1000, 6000, 1000)]
    [InlineData(E_DERBY_POINT_TYPE.eDPT_NONE, true, 1000, 9000, 1500)]
    [InlineData(E_DERBY_POINT_TYPE.eDPT_MULTIPLE, false, 2200, 13200, 2200)]
    [InlineData(E_DERBY_POINT_TYPE.eDPT_GEM, false, 1000, 6000, 1000)]
    public void ATalentRaisesTheScoreOnlyForItsOwnKindOfHit(E_DERBY_POINT_TYPE type, bool powerHit, int pure, int bonus, int hit)
    {
        var target = new DerbyTarget(type, 2);
        DerbyScore homerun = DerbyScore.ForHomerun(100, target, 0, powerHit, s_skills);
        Assert.Equal((pure, bonus), (homerun.Pure, homerun.HomerunBonus));
        Assert.Equal(hit, DerbyScore.ForHit(100, target, 0, powerHit, s_skills, ratio: 1).Total);
    }
}
