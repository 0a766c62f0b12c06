namespace Longball.Game.Tests;

/// <summary>Purchases and what they change, the shop's offers, and hearts for boosts.</summary>
public sealed class PurchaseTests : DerbyTest
{
    public PurchaseTests()
    {
        KOV.UI_MANAGER.FindAndAddUIGroupAndSetCurrent(TPUI2_GROUP.eT2G_TOPBAR);
        Account.GOLD = 100;
        Account.CASH = 200;
        Account.m_Ruby = 300;
    }

    private static SD_GAME_ACCOUNT_INFO Account => KOV.ACCOUNT.m_AccountInfo;

    [Theory]
    [InlineData(0, 1, 0, 11, 200)]
    [InlineData(0, 0, 1, 100, 22)]
    [InlineData(3, 1, 1, 100, 200)]
    public void BuyingABoostChangesOnlyTheCurrencySpent(byte result, int goldSpent, int gemsSpent, uint gold, uint gems)
    {
        var bill = new BuffBill(goldSpent, gemsSpent, 0, Gems: 22, Gold: 11, Rubies: 33);
        NetworkClient.Deliver(new A_BUFF_NATION_BUY(result, 7, bill));
        Assert.Equal((gold, gems, 300u), (Account.GOLD, Account.CASH, Account.m_Ruby));

        (Account.GOLD, Account.CASH) = (100, 200);
        NetworkClient.Deliver(new A_BUFF_WORLD_BUY(result, 7, bill));
        Assert.Equal((gold, gems, 300u), (Account.GOLD, Account.CASH, Account.m_Ruby));
    }

    [Fact]
    public void AGoalReachedInTheLobbyIsMarkedOnTheBottomBar()
    {
        KOV.UI_MANAGER.FindAndAddUIGroup(TPUI2_GROUP.eT2G_BOTTOMBAR_MAIN);
        KOV.ACHIEVE.InsertAchievement(new HAchievementData
        {
            m_UID = 1, m_Condition = E_ACHIEVEMENT_CONDITION_TYPE.E_A_BUY_STAMINA, m_GoalCount = 1,
        });
        Assert.Null(World.Find("Menu3/Img_Notice"));
        KOV.NET_CLIENT.CountAchievement(E_ACHIEVEMENT_CONDITION_TYPE.E_A_BUY_STAMINA, 1);
        Assert.NotNull(World.Find("Menu3/Img_Notice"));
    }

    [Fact]
    public void GemsSpentOnABoosterCountOnceTowardsTheGoal()
    {
        KOV.ACHIEVE.InsertAchievement(new HAchievementData
        {
            m_UID = 1, m_Condition = E_ACHIEVEMENT_CONDITION_TYPE.E_A_USE_GEM, m_GoalCount = 100,
        });
        NetworkClient.Deliver(new A_BOOSTER_ITEM_BUY(0, new(ItemId: 1000, Stock: 1, 0, 0, GemsSpent: 20, Gems: 180)));
        Assert.Equal((20, 180u), (KOV.ACHIEVE.FindAchievement(1)!.m_NowCount, Account.CASH));
    }

    [Fact]
    public void ARefusedBoosterPurchaseUnlocksTheInputAndCostsNothing()
    {
        KOV.BOOSTER.REQ_BOOSTER_ITEM_BUY(null, 1, _ => Assert.Fail("a refused purchase was reported as bought"));
        NetworkClient.Deliver(new A_BOOSTER_ITEM_BUY(3, default));

        Assert.Equal((false, true, 200u), (KOV.UI_MANAGER.IsLocked, KOV.UI_GLOBAL.POPUP.GetActive(), Account.CASH));
    }

    [Fact]
    public void RequestingTheBoostsClearsTheStoredHearts()
    {
        NetworkClient.Deliver(new A_SOCIAL_ADD(0, new(5, Issue: 9, 1)), KOV.SOCIAL.ANS_SOCIAL_ADD);
        NetworkClient.Deliver(new A_SOCIAL_ADD(1, new(5, Issue: 9, 0)), KOV.SOCIAL.ANS_SOCIAL_ADD);
        Assert.Equal(1, KOV.SOCIAL.FindHart(9));

        KOV.BUFF.REQ_BUFF_NATION_SELECT_LIST();
        Assert.Equal(0, KOV.SOCIAL.FindHart(9));
    }

    [Fact]
    public void ItemsAndPlayersAreRequestedByTheirIds()
    {
        NetworkClient client = KOV.NET_CLIENT;
        Sent.Clear();
        Assert.True(client.REQ_ITEM_BUY(24000002, 7) && client.REQ_PLAYERCARD_BUY(11201) && client._REQ_CHECK_DAILYREWARD());
        Assert.Equal([new R_ITEM_BUY(24000002, 7), new R_PLAYERCARD_BUY(11201), default(E_CHECK_ATTENDANCE)], Sent);

        var look = new PlayerCostumeData { m_HandType = PLAYER_HAND.ePH_RTLH, m_BackName = "KIM" };
        Assert.True(client._REQ_TEAM_CREATE_ACE_PLAYER(10044, look));
        Assert.Equal((10044, "KIM"), Sent[^1] is R_TEAM_CREATE_ACE_PLAYER ace ? (ace.AceTableId, ace.Look.BackName) : default);
        LookBlock sold = NetworkClient.ShopBuyWriteCostumeData(look);
        Assert.Equal((0, "KIM"), (sold.Hand, sold.BackName));
    }

    [Fact]
    public void OnlyAnAcceptedPurchaseChangesMoneyAndItems()
    {
        var contents = new PackageContents([], [new() { Uid = 51, TableId = 24000002, Training = [] }]);
        NetworkClient.Deliver(new A_SHOP_BUY(3, new(1, 2, 3, 4), contents));
        Assert.Equal((100u, null), (Account.GOLD, KOV.ITEM_MANAGER.GetItem(51)));
        NetworkClient.Deliver(new A_SHOP_BUY(0, new(1, 2, 3, 4), contents));
        Assert.Equal(
            (1u, 2u, 3u, 24000002u),
            (Account.GOLD, Account.CASH, Account.m_Ruby, KOV.ITEM_MANAGER.GetItem(51)!.m_BaseInfo.m_tblID));
    }

    [Fact]
    public void AnOfferHasAShopPageAPurchaseLimitAndAnEndTime()
    {
        SISHOP_ITEM row = KOV.TBL.Get<SI2ShopTBL>().Rows[0];
        row.m_LimitValue = 2;
        HShopProductManager shop = KOV.SHOP;
        var offer = new HSpecialShopProduct { m_ShopID = row.m_UID, m_ShopType = SHOP_PRODUCT_TYPE2.E_SS_PACKAGE };
        shop.InsertProduct(offer);
        shop.InsertProduct(new() { m_ShopID = 0, m_ShopType = SHOP_PRODUCT_TYPE2.E_DAILY });
        Assert.Same(offer, shop.GetProduct(SHOP_PRODUCT_TYPE2.E_EVENT, 0));
        Assert.Null(shop.GetDailyProductList());
        Assert.Equal(
            (1, 0), (shop.GetProductCount(SHOP_PRODUCT_TYPE2.E_EVENT), shop.GetProductCount(SHOP_PRODUCT_TYPE2.E_DAILY)));

        shop.InsertBuyProduct(row.m_UID, 1);
        Assert.False(offer.m_bMaxLimit);
        shop.InsertBuyProduct(row.m_UID, 1);
        Assert.True(offer.m_bMaxLimit);

        Assert.False(shop.IsBuyProduct(SHOP_PRODUCT_TYPE2.E_EVENT, 0));
        Assert.True(shop.IsLimitShopItem(row.m_UID, myShopLevel: 1));

        shop.RemoveBuyProductList(row.m_UID);
        shop.RemoveSpecialProductList(row.m_UID);
        Assert.Same(offer, shop.GetProduct(row.m_UID));
        shop.InsertBuyProduct(row.m_UID, 2);
        shop.RemoveSpecialProductList(row.m_UID);
        Assert.Null(shop.GetProduct(row.m_UID));
        shop.ClearAllProduct();
        Assert.False(shop.IsLimitShopItem(row.m_UID));

        shop.SetExpireTime(SHOP_PRODUCT_TYPE2.E_EVENT, 3);
        shop.SetExpireTime(SHOP_PRODUCT_TYPE2.E_PACKAGE, 3);
        Assert.Equal(0, shop.GetProductExpireTime(SHOP_PRODUCT_TYPE2.E_PACKAGE));
        Step(1);
        Assert.Equal(2, shop.GetProductExpireTime(SHOP_PRODUCT_TYPE2.E_EVENT), 0.01f);
    }

    [Fact]
    public void AnOfferedCardAtItsHighestLevelCannotBeBought()
    {
        HShopProductManager shop = KOV.SHOP;
        uint[] rows = [.. KOV.TBL.Get<SI2ShopTBL>().Rows.Take(3).Select(row => row.m_UID)];
        uint[] things = [11201, 0, 24000002];
        for (int i = 0; i < rows.Length; i++)
        {
            shop.InsertProduct(new()
            {
                m_ShopID = rows[i], m_ShopType = SHOP_PRODUCT_TYPE2.E_DAILY, m_ProductType = i / 2, m_ProductID = things[i],
            });
        }

        Assert.Equal(
            [true, false, true, false], Enumerable.Range(0, 4).Select(i => shop.IsBuyProduct(SHOP_PRODUCT_TYPE2.E_DAILY, i)));
        shop.BuildDaiyProductPlayer(11201)!.m_CurrentLevel = 7;
        Assert.False(shop.IsBuyProduct(SHOP_PRODUCT_TYPE2.E_DAILY, 0));
        Assert.True(shop.UpdateProduct(rows[2], isLimitReached: true));
        Assert.False(shop.IsBuyProduct(SHOP_PRODUCT_TYPE2.E_DAILY, 2));

        shop.ClearProductList(SHOP_PRODUCT_TYPE2.E_DAILY);
        Assert.Null(shop.GetDailyProductList());
        Assert.Null(shop.BuildDaiyProductPlayer(11201));
    }
}
