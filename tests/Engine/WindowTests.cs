namespace Longball.Engine.Tests;

public sealed class WindowTests
{
    [Theory]
    [InlineData(1920, 1080, 516, 918)]
    [InlineData(1080, 1920, 918, 1632)]
    [InlineData(1440, 3440, 1224, 2176)]
    public void TheWindowFitsLandscapeAndPortraitScreens(int screenWidth, int screenHeight, int width, int height) =>
        Assert.Equal((width, height), Window.SizeOn(new Vector2(screenWidth, screenHeight)));
}
