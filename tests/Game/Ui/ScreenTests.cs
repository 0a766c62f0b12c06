namespace Longball.Game.Tests;

/// <summary>What the attributes of the screens name.</summary>
public sealed class ScreenTests : GameTest
{
    [Fact]
    public void EveryScreenHasItsLayoutItsBarAndAWayBack() =>
        Assert.All(TPUI2CacheManager.Screens.Values, screen =>
        {
            ScreenAttribute place = screen.Place;
            Assert.True(Template.Exists(place.Layout), $"{place.Id} has no layout at {place.Layout}");
            Assert.True(place.Bar == default || TPUI2CacheManager.Screens.ContainsKey(place.Bar), $"{place.Id} has no {place.Bar}");
            Assert.Equal(place.Enter == UI2_EVENT.eUE_NONE, place.Leave == UI2_EVENT.eUE_NONE);
        });
}
