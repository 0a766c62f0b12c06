namespace Longball.Game.Tests;

/// <summary>Which stages and areas are open, and where the next star is.</summary>
public sealed class TourTests : GameTest
{
    public TourTests() => HPlayManager.Boot();

    private static int Need(int level, int stage) => Tour.Stages.GetStage(level, stage)!.m_usNeedGroupStar;

    [Fact]
    public void ANewPlayerHasTheFirstStageOfTheFirstArea() =>
        Assert.Equal((1, 1, 0), (Tour.CurrentLevel(), Tour.LastOpenStage(1), Tour.LastOpenStage(2)));

    [Theory]
    [InlineData(3, 4, -1, 3, 4)]
    [InlineData(3, 4, 0, 3, 5)]
    [InlineData(3, 10, -1, 3, 10)]
    [InlineData(3, 10, 0, 4, 10)]
    public void TheNextStageOrAreaWaitsForItsStars(int level, int stage, int spareStars, int current, int lastOpen)
    {
        Reach(level, stage, (stage < 10 ? Need(level, stage + 1) : Need(level + 1, 1)) + spareStars);
        Assert.Equal((current, lastOpen), (Tour.CurrentLevel(), Tour.LastOpenStage(level)));
    }

    [Fact]
    public void NothingLiesBeyondTheLastArea()
    {
        Reach(10, 10, 300);
        Assert.Equal((10, 10, 0), (Tour.CurrentLevel(), Tour.LastOpenStage(10), Tour.LevelJustOpened()));
    }

    [Theory]
    [InlineData(-1, 0, 4, 4)] // an old stage gave the missing star
    [InlineData(0, 2, 10, 4)] // the stars were there, the last stage was not
    [InlineData(-3, -1, 10, 0)]
    [InlineData(0, 1, 4, 0)] // open before
    [InlineData(2, 2, 10, 0)] // a replay that won nothing
    public void AnAreaIsAnnouncedByTheGameThatOpensIt(int spareBefore, int spareNow, int stageWon, int announced)
    {
        Reach(3, 10, Need(4, 1) + spareNow);
        KOV.SINGLE.m_iPrevTotalStar = Need(4, 1) + spareBefore;
        KOV.SINGLE.m_nSuccStage = stageWon;
        Assert.Equal(announced, Tour.LevelJustOpened());
    }

    [Theory]
    [InlineData("", 1, 0)]
    [InlineData("101 111", 3, 0)] // onward before back
    [InlineData("111 111 111 111 111 111 111 111 110 101", 10, 1)]
    [InlineData("111 110 011 111 111 111 111 111 111 111", 2, 2)]
    [InlineData("111 111 111 111 111 111 111 111 111 111", null, null)]
    public void TheNextStarIsOnTheFurthestStageOrElseTheEarliest(string stars, int? stage, int? goal)
    {
        foreach ((int index, string won) in stars.Split(' ', StringSplitOptions.RemoveEmptyEntries).Index())
        {
            byte Star(int number) => (byte)(won[number] - '0');
            KOV.SINGLE.UpdateUnitData(
                new() { StageUID = (uint)(1001 + index), btStar1 = Star(0), btStar2 = Star(1), btStar3 = Star(2) });
        }

        KOV.SINGLE.RefreshTotalStar();
        Assert.Equal((stage, goal), (Tour.NextStar(1)?.Stage.m_btStage, Tour.NextStar(1)?.Goal));
    }

    private static void Reach(int level, int stage, int totalStars)
    {
        KOV.SINGLE.UpdateUnitData(new() { StageUID = (uint)SI2SingleStageTBL.KeyOf(level, stage), btStar1 = 1 });
        KOV.SINGLE.m_nTotalStar = totalStars;
    }
}
