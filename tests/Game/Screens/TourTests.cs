namespace Longball.Game.Tests;

/// <summary>Which stages and areas are open, where the next star is, and what advice there is for a stage's goals.</summary>
public sealed class TourTests : GameTest
{
    public TourTests() => HPlayManager.Boot();

    private static int Need(int level, int stage) => Tour.Stages.GetStage(level, stage)!.m_usNeedGroupStar;

    [Fact]
    public void ANewPlayerStartsWithOnlyTheFirstStage() =>
        Assert.Equal((1, 1, 0), (Tour.CurrentLevel(), Tour.LastOpenStage(1), Tour.LastOpenStage(2)));

    [Theory]
    [InlineData(3, 4, -1, 3, 4)]
    [InlineData(3, 4, 0, 3, 5)]
    [InlineData(3, 10, -1, 3, 10)]
    [InlineData(3, 10, 0, 4, 10)]
    public void TheNextStageOrAreaOpensOnlyWithEnoughStars(int level, int stage, int spareStars, int current, int lastOpen)
    {
        Reach(level, stage, (stage < 10 ? Need(level, stage + 1) : Need(level + 1, 1)) + spareStars);
        Assert.Equal((current, lastOpen), (Tour.CurrentLevel(), Tour.LastOpenStage(level)));
    }

    [Fact]
    public void ALockedStageTellsAllThatIsMissing()
    {
        Reach(3, 9, Need(4, 1) - 7);
        Assert.Equal(
            $"{Texts.ClearStage.Format("3-10")}\n{Texts.StarsToArea.Format(7, Texts.Areas[3])}",
            Tour.WhyLocked(Tour.Stages.GetStage(4, 1)!));

        Reach(3, 10, Need(4, 1) - 7);
        Assert.Equal(Texts.StarsToArea.Format(7, Texts.Areas[3]), Tour.WhyLocked(Tour.Stages.GetStage(4, 1)!));

        Reach(4, 1, Need(4, 10));
        Assert.Equal(Texts.ClearStage.Format("4-2"), Tour.WhyLocked(Tour.Stages.GetStage(4, 3)!));
    }

    [Fact]
    public void NoAreaOpensAfterTheLastOne()
    {
        Reach(10, 10, 300);
        Assert.Equal((10, 10, 0), (Tour.CurrentLevel(), Tour.LastOpenStage(10), Tour.LevelJustOpened()));
    }

    [Theory]
    [InlineData(-1, 0, 4, 4)] // an old stage gave the missing star
    [InlineData(0, 2, 10, 4)] // there were enough stars, but the last stage was not won
    [InlineData(-3, -1, 10, 0)]
    [InlineData(0, 1, 4, 0)] // the area was open before
    [InlineData(2, 2, 10, 0)] // a replay that won nothing
    public void AnAreaIsAnnouncedAfterTheWinThatOpensIt(int spareBefore, int spareNow, int stageWon, int announced)
    {
        Reach(3, 10, Need(4, 1) + spareNow);
        KOV.SINGLE.m_iPrevTotalStar = Need(4, 1) + spareBefore;
        KOV.SINGLE.m_nSuccStage = stageWon;
        Assert.Equal(announced, Tour.LevelJustOpened());
    }

    [Theory]
    [InlineData(0, "1-1", 0)]
    [InlineData(3, "1-4", 0)] // a new stage before another goal on an old one
    [InlineData(30, "4-1", 0)]
    [InlineData(42, "1-2", 1)] // easier by now than the stage ahead
    [InlineData(100, "1-2", 1)]
    public void TheNextStarIsTheEasiestOneInAnyOpenArea(int cleared, string stage, int goal)
    {
        for (int i = 0; i < cleared; i++)
        {
            uint uid = (uint)SI2SingleStageTBL.KeyOf(1 + i / 10, 1 + i % 10);
            KOV.SINGLE.UpdateUnitData(new() { StageUID = uid, btStar1 = 1, btStar2 = (byte)(i == 1 ? 0 : 1), btStar3 = 1 });
        }

        KOV.SINGLE.RefreshTotalStar();
        (SI_SINGLE_STAGE next, int missing) = Tour.NextStar()!.Value;
        Assert.Equal((stage, goal), (Tour.NameOf(next), missing));
    }

    [Fact]
    public void EveryGoalOfTheTourHasAdvice() =>
        Assert.All(Enumerable.Range(1, Tour.LastLevel).SelectMany(Tour.Stages.StagesOf), stage =>
        {
            SI_SINGLE_TEAM team = KOV.TBL.Get<SI2SingleTeamTBL>().GetTeam(stage.m_usTeamID)!;
            Assert.All(Enumerable.Range(0, 3), goal => Assert.NotEmpty(StageGoals.Advise(team, goal)));
        });

    [Fact]
    public void AdviceForHitsMentionsFeverOnlyAfterTheFirstWin()
    {
        SI_SINGLE_TEAM first = KOV.TBL.Get<SI2SingleTeamTBL>().GetTeam(Tour.Stages.GetStage(1, 1)!.m_usTeamID)!;
        Assert.Equal(Texts.FirstAdvice.Format(1), StageGoals.Advise(first, 0));
        Reach(1, 1, totalStars: 1);
        Assert.Equal(Texts.GoalAdvice[0].Format(1), StageGoals.Advise(first, 0));
    }

    /// <summary>A kind of goal is new until the player has achieved a goal of that kind on any stage.</summary>
    [Fact]
    public void AdviceExplainsTheFirstGoalWhoseKindIsNewToThePlayer()
    {
        SI_SINGLE_TEAM[] teams = [.. Enumerable.Range(1, Tour.LastLevel).SelectMany(Tour.Stages.StagesOf)
            .Select(stage => KOV.TBL.Get<SI2SingleTeamTBL>().GetTeam(stage.m_usTeamID)!)];
        SI_SINGLE_TEAM first = teams.First(team => KindOf(team, 1) == E_SINGLE_GOAL_TYPE.eCGT_LEFT_HIT);
        Assert.Equal(0, StageGoals.ToLearn(first));

        SI_SINGLE_TEAM other = teams.Last(team => KindOf(team, 0) == KindOf(first, 0));
        KOV.SINGLE.UpdateUnitData(new() { StageUID = other.m_TeamID, btStar1 = 1 });
        Assert.Equal(1, StageGoals.ToLearn(first));
        KOV.SINGLE.UpdateUnitData(new() { StageUID = first.m_TeamID, btStar1 = 1, btStar2 = 1 });
        Assert.Equal(2, StageGoals.ToLearn(first));
        KOV.SINGLE.UpdateUnitData(new() { StageUID = first.m_TeamID, btStar1 = 1, btStar2 = 1, btStar3 = 1 });
        Assert.Equal(-1, StageGoals.ToLearn(first));

        static E_SINGLE_GOAL_TYPE KindOf(SI_SINGLE_TEAM team, int goal) =>
            (E_SINGLE_GOAL_TYPE)team.m_stCondition[goal].Condition;
    }

    [Fact]
    public void ThereIsNoNextStarOnceAllAreWon()
    {
        foreach (SI_SINGLE_STAGE stage in Enumerable.Range(1, 10).SelectMany(Tour.Stages.StagesOf))
        {
            KOV.SINGLE.UpdateUnitData(new() { StageUID = stage.m_usTeamID, btStar1 = 1, btStar2 = 1, btStar3 = 1 });
        }

        KOV.SINGLE.RefreshTotalStar();
        Assert.Null(Tour.NextStar());
    }

    private static void Reach(int level, int stage, int totalStars)
    {
        KOV.SINGLE.UpdateUnitData(new() { StageUID = (uint)SI2SingleStageTBL.KeyOf(level, stage), btStar1 = 1 });
        KOV.SINGLE.m_nTotalStar = totalStars;
    }
}
