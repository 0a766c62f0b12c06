using Longball.Game.Screens.Shop;

namespace Longball.Game.Tests;

/// <summary>What the shop shows.</summary>
public sealed class ShopTests : GameTest
{
    [Theory]
    [InlineData(1, true)]
    [InlineData(4, false)]
    public void PackagesDependOnTheShopLevelButGemsAndGoldDoNot(byte level, bool packages)
    {
        HPlayManager.Boot();
        KOV.ACCOUNT.m_AccountInfo.m_btShopLevel = level;
        KOV.UI_MANAGER.FindAndAddUIGroupAndSetCurrent(TPUI2_GROUP.eT2G_SHOP);
        Assert.Equal(
            [packages, packages, true, true, true],
            new[] { "PackageGroup2", "PackageEquipGroup2", "NationBuffGroup2", "CashGroup2", "GoldGroup2" }.Select(IsShown));
    }

    [Fact]
    public void ASponsorThatHasPaidTheUserIsMarkedAndNoLongerCountedAsAvailable()
    {
        HPlayManager.Boot();
        Assert.Equal(2, PaidSponsors.CountOpen());
        PaidSponsors.Remember(KOV.TBL.Get<SI2ShopTBL>().GetProductList(SHOP_PRODUCT_TYPE2.E_GEM).m_List[0]);
        Assert.Equal(1, PaidSponsors.CountOpen());

        KOV.UI_MANAGER.FindAndAddUIGroupAndSetCurrent(TPUI2_GROUP.eT2G_SHOP);
        Assert.Equal(
            ["Claimed", "Free", "Free"],
            Shelf("CashGroup2").GetAllInChildren<ShopItemSlot>().Take(3).Select(slot => slot.m_Price.m_Resource_Count!.Value));
    }

    private static bool IsShown(string shelf) => Shelf(shelf).ActiveSelf;

    private static SceneObject Shelf(string name) => KOV.UI_MANAGER.CURR_UI!.Root
        .Require<SceneObject>($"ShopItemSV/Viewport/Content/UIGroupShop_{name}");
}
