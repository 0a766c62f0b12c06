namespace Longball.Game.Tests;

/// <summary>How Derby Night shows the player's rank, before a game and after it.</summary>
public sealed class RankedResultTests
{
    [Theory]
    [InlineData(500, 999, 50)]
    [InlineData(1, 1000, 1)]
    [InlineData(125, 999, 12)]
    [InlineData(375, 999, 38)]
    [InlineData(300, 0, 100)]
    public void ARankIsShownAsAPercentageOfTheSeasonsPlayers(int rank, int players, int percent) =>
        Assert.Equal(percent, POPUP_MY_RANK.PercentOf(rank, players));

    [Theory]
    [InlineData("1 2", 1, "1 2 -", E_ANIMATION_TYPE.UP_CENTER_TO_TOP)]
    [InlineData("4 5 6 7 8", 6, "5 6 7", E_ANIMATION_TYPE.UP_BOTTOM_TO_CENTER)]
    [InlineData("1 2 3 4", 2, "1 2 3", E_ANIMATION_TYPE.UP_BOTTOM_TO_CENTER)]
    [InlineData("296 297 298 299 300", 300, "298 299 300", E_ANIMATION_TYPE.NONE)]
    [InlineData("299 300", 300, "299 300 -", E_ANIMATION_TYPE.NONE)]
    [InlineData("7 8 9", 300, "7 8 9", E_ANIMATION_TYPE.NONE)]
    [InlineData("", 9, "- - -", E_ANIMATION_TYPE.NONE)]
    public void ThePlayerIsShownBetweenHisTwoNeighboursWherePossible(string ranks, int mine, string shown, E_ANIMATION_TYPE climb)
    {
        HRDerbyRankData[] rows =
            [.. ranks.Split(' ', StringSplitOptions.RemoveEmptyEntries)
                .Select(rank => new HRDerbyRankData { m_CurRank = Fmt.Int(rank) })];
        RankWindow window = RankWindow.Of(rows, mine);
        Assert.Equal((shown, climb), (string.Join(' ', window.Places.Select(row => row?.m_CurRank.Text() ?? "-")), window.Climb));
    }

    [Fact]
    public void TheTopThreeAreFoundAmongTheRanksAroundThePlayer()
    {
        var derby = new HHomerunDerbyManager();
        derby.PROXIMITY_RANK_LIST.AddRange(Enumerable.Range(2, 5).Select(rank => new HRDerbyRankData { m_CurRank = rank }));
        Assert.Equal([2, 3], derby.RANK_Top3RefDataList.Select(row => row.m_CurRank));
    }
}
