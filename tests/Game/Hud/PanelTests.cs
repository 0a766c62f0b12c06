namespace Longball.Game.Tests;

/// <summary>The rules behind the fever gauge, the icons of batted balls and the list of pitches.</summary>
public sealed class PanelTests
{
    [Theory]
    [InlineData(24, 30, 0)]
    [InlineData(125, 0, 10)]
    [InlineData(125, 10, 16)]
    [InlineData(125, 20, 20)]
    [InlineData(375, 9, 32)]
    [InlineData(375, 10, 46)]
    [InlineData(424, 0, 34)]
    [InlineData(500, 39, 102)]
    public void LongerHomeRunsAndCombosFillTheFeverGaugeFaster(int feet, int combo, int points) =>
        Assert.Equal(points, HHomerunDerbyManager.CalcGaugeGain(feet, combo));

    [Theory]
    [InlineData(0, 6)]
    [InlineData(2, 9)]
    public void ABattedBallIsLessLikelyToGetAnIconWhileSeveralIconsAreShown(int shown, int oneIn)
    {
        var labels = new BallDistanceManager { ShowIconCnt = shown };
        Assert.Equal(1f / oneIn, Enumerable.Range(0, 20_000).Count(_ => labels.IsShowIcon()) / 20_000f, 0.02f);
    }

    [Fact]
    public void RecentPitchTypesAreListedNewestFirstButARepeatedTypeKeepsItsPosition()
    {
        var seen = new PITCH_DATA();
        Array.ForEach([2, 2, 3, 0, 2], kind => seen.AddPitch((PLAYER_PITCH)kind));
        Assert.Equal([0, 3, 2], seen.Kinds.Select(kind => (int)kind));

        seen.AddPitch((PLAYER_PITCH)7);
        Assert.Equal([7, 0, 3], seen.Kinds.Select(kind => (int)kind));
    }
}
