namespace Longball.Game.Tests;

/// <summary>The screens that the game declares, and the events that lead from one to another.</summary>
public sealed class ScreenTests : GameTest
{
    [Fact]
    public void DeclaredLayoutsAndBottomBarsExistAndEverySectionHasAWayBack() =>
        Assert.All(TPUI2CacheManager.Screens.Values, screen =>
        {
            ScreenAttribute place = screen.Place;
            Assert.True(Template.Exists(place.Layout), $"{place.Id} has no layout at {place.Layout}");
            Assert.True(
                place.Bar == default || TPUI2CacheManager.Screens.ContainsKey(place.Bar), $"{place.Id} has no {place.Bar}");
            Assert.Equal(place.Enter == UI2_EVENT.eUE_NONE, place.Leave == UI2_EVENT.eUE_NONE);
        });

    [Fact]
    public void ClosingAPackThatWasOpenedFromTheAdRewardsReturnsToTheAdRewards()
    {
        HPlayManager.Boot();
        TPUI2Manager ui = KOV.UI_MANAGER;
        ui.FindAndAddUIGroupAndSetCurrent(TPUI2_GROUP.eT2G_ADS_REWARD_POPUP);
        ui.OnUIEvent(UI2_EVENT.eUE_OPENPACK_OPEN);
        Assert.Equal(TPUI2_GROUP.eT2G_OPEN_PACK2, ui.CURR_UI?.UI_GROUP);
        ui.OnUIEvent(UI2_EVENT.eUE_OPENPACK_CLOSE_TO_ADS_REWARD);
        Assert.Equal((TPUI2_GROUP.eT2G_ADS_REWARD_POPUP, true), (ui.CURR_UI!.UI_GROUP, ui.CURR_UI.IsShow()));
    }

    [Fact]
    public void AScreenClosedWhileItFadesInUnlocksTheInput()
    {
        HPlayManager.Boot();
        TPUI2Manager ui = KOV.UI_MANAGER;
        ui.FindAndAddUIGroupAndSetCurrent(TPUI2_GROUP.eT2G_REVIEW);
        Step(0.05f);
        Assert.True(ui.IsLocked);
        ui.HideUIGroup(TPUI2_GROUP.eT2G_REVIEW, TPUI2G_ACTION_EVENT.eTAE_HIDE_AND_DESTORY_ACTION);
        Step(0.5f);
        Assert.Equal((null, false), (ui.FindUI(TPUI2_GROUP.eT2G_REVIEW), ui.IsLocked));
    }

    [Theory]
    [InlineData(UI2_EVENT.eUE_CONTENTS_OPEN_OCCUPY_START, true)]
    [InlineData(UI2_EVENT.eUE_UI_HIDE_DESTROY_ACTION, false)]
    public void ADelayedScreenEventArrivesUnlessTheScreenCloses(UI2_EVENT meanwhile, bool comes)
    {
        HPlayManager.Boot();
        var screen = new Sequence();
        screen.PushUIEvent(UI2_EVENT.eUE_CONTENTS_OPEN_START);
        screen.Update();
        World.Step(0.05f);
        screen.PushUIEvent(meanwhile);
        for (int frame = 0; frame < 9; frame++)
        {
            screen.Update();
            World.Step(3600);
        }

        Assert.Equal(comes ? 1 : 0, screen.Heard.Count(heard => heard == UI2_EVENT.eUE_CONTENTS_OPEN_END));
    }

    private sealed class Sequence : TPUI2Group
    {
        public Sequence() => Root = new SceneObject("Screen");

        public List<UI2_EVENT> Heard { get; } = [];

        public override void OnUIEvent(UI2_EVENT eUIEvent, uint evParam = 0)
        {
            Heard.Add(eUIEvent);
            if (eUIEvent == UI2_EVENT.eUE_CONTENTS_OPEN_START)
            {
                Then(UI2_EVENT.eUE_CONTENTS_OPEN_END, 0.5f);
            }
        }
    }
}
