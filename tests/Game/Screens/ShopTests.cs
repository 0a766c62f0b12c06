using Longball.Game.Screens.Shop;

namespace Longball.Game.Tests;

/// <summary>What the shop offers to whom.</summary>
public sealed class ShopTests : GameTest
{
    [Theory]
    [InlineData(1, true)]
    [InlineData(4, false)]
    public void OnlyPackagesDependOnTheShopLevel(byte level, bool packages)
    {
        HPlayManager.Boot();
        KOV.ACCOUNT.m_AccountInfo.m_btShopLevel = level;
        KOV.UI_MANAGER.FindAndAddUIGroupAndSetCurrent(TPUI2_GROUP.eT2G_SHOP);
        Assert.Equal(
            [packages, packages, true, true, true],
            new[] { "PackageGroup2", "PackageEquipGroup2", "NationBuffGroup2", "CashGroup2", "GoldGroup2" }.Select(IsShown));
    }

    private static bool IsShown(string shelf) => KOV.UI_MANAGER.CURR_UI!.Root
        .Require<SceneObject>($"ShopItemSV/Viewport/Content/UIGroupShop_{shelf}").ActiveSelf;
}
