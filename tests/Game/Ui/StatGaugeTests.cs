namespace Longball.Game.Tests;

/// <summary>The length of a stat's bar, and the size of its number.</summary>
public sealed class StatGaugeTests
{
    [Theory]
    [InlineData(0, 160, 28)]
    [InlineData(40, 160, 28)]
    [InlineData(41, 162, 28)]
    [InlineData(71, 225, 32)]
    [InlineData(90, 266, 36)]
    [InlineData(95, 276, 38)]
    [InlineData(200, 372, 38)]
    public void TheBarOfAStatAndItsNumberGrowWithTheStat(int stat, int height, int fontSize) =>
        Assert.Equal((height, fontSize), (UISTATGAUGE.GetStatGaugeWidth(stat), UISTATGAUGE.GetFontSizeByStat(stat)));
}
