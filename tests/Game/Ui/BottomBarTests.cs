using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Tests;

/// <summary>The commands of screens to their bottom bar.</summary>
public sealed class BottomBarTests : GameTest
{
    [Fact]
    public void TheRankingBarEnablesTheTeamPagesOnlyWhileATeamIsChosen()
    {
        HPlayManager.Boot();
        TPUI2Manager ui = KOV.UI_MANAGER;
        ui.FindAndAddUIGroup(TPUI2_GROUP.eT2G_BOTTOMBAR_RANK);
        ui.SetCurrentBottomUIGroup(TPUI2_GROUP.eT2G_BOTTOMBAR_RANK);
        string Tabs() => string.Concat(ui.CURR_BOTTOM_UI!.Root.GetAllInChildren<Toggle>()
            .Select(tab => tab.IsOn ? 'X' : tab.Interactable ? 'o' : '-'));

        Assert.Equal("X---", Tabs());
        ui.ExecuteUICommand(TPUI2_COMMAND.eTU2C_BOTTOMBAR_RANK_SHOW_CUSTOMIZE);
        ui.ExecuteUICommand(TPUI2_COMMAND.eTU2C_BOTTOMBAR_MENU_ACTIVE, (int)Control.eBTC_RANKING_EQUIP_ITEM_PAGE);
        Assert.Equal("ooXo", Tabs());
        ui.ExecuteUICommand(TPUI2_COMMAND.eTU2C_BOTTOMBAR_MENU_ACTIVE, (int)Control.eBTC_RANKING_LIST_PAGE);
        ui.ExecuteUICommand(TPUI2_COMMAND.eTU2C_BOTTOMBAR_RANK_HIDE_CUSTOMIZE);
        Assert.Equal("X---", Tabs());
    }

    [Theory]
    [InlineData(TPUI2_GROUP.eT2G_BOTTOMBAR_SINGLE)]
    [InlineData(TPUI2_GROUP.eT2G_BOTTOMBAR_VSPLAY_CHANEL)]
    public void TheBottomBarSwitchesBetweenItsTwoMenus(TPUI2_GROUP bar)
    {
        HPlayManager.Boot();
        TPUI2Manager ui = KOV.UI_MANAGER;
        ui.FindAndAddUIGroup(bar);
        ui.SetCurrentBottomUIGroup(bar);
        string Menus() => string.Join(", ", ui.CURR_BOTTOM_UI!.Root.Children.ToArray()
            .Where(menu => menu.ActiveSelf && menu.Name != "Bar").Select(menu => menu.Name));

        Assert.Equal("BottomMenu", Menus());
        ui.ExecuteUICommand(TPUI2_COMMAND.eTU2C_BOTTOMBAR_SET_SECOND_MENU);
        Assert.Equal("BottomMenu _Popup", Menus());
        ui.ExecuteUICommand(TPUI2_COMMAND.eTU2C_BOTTOMBAR_SET_FIRST_MENU);
        Assert.Equal("BottomMenu", Menus());
    }
}
