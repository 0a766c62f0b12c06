using Kind = Longball.Game.Tables.SHOP_PRODUCT_TYPE2;

namespace Longball.Game.Screens.Shop;

// The shelves of the shop.

[Layout("Jq_Sample/New/UIGroupShop_PackageGroup2")]
public sealed class TPU_SHOP_PACKAGE_GROUP : ShopTablePage;

[Layout("Jq_Sample/New/UIGroupShop_PackageEquipGroup2")]
public sealed class TPU_SHOP_EQUIPPACKAGE_GROUP : ShopTablePage;

/// <summary>Packs for a season. The shop does not show this shelf, but lists the packs among the event offers.</summary>
[Layout("UIPrefabs/UIGroupShop_SSPackageGroup")]
public sealed class TPU_SHOP_SS_PACKAGE_GROUP : ShopTablePage;

/// <summary>The sponsors. While a sponsor has nothing to pay, its button looks disabled, but a click tells why.</summary>
[Layout("Jq_Sample/New/UIGroupShop_CashGroup2")]
public sealed class TPU_SHOP_CASH_GROUP : ShopTablePage
{
    protected override void Fill(int index, SISHOP_ITEM product)
    {
        base.Fill(index, product);
        Slots[index].m_Price.LookOpen(PaidSponsors.IsOpen(product));
        if (PaidSponsors.HasPaid(product))
        {
            Slots[index].m_Price.m_Resource_Count?.Value = Texts.Claimed;
        }
    }
}

[Layout("UIPrefabs/UIGroupShop_RubyGroup")]
public sealed class TPU_SHOP_RUBY_GROUP : ShopTablePage;

[Layout("Jq_Sample/New/UIGroupShop_GoldGroup2")]
public sealed class TPU_SHOP_GOLD_GROUP : ShopTablePage;

/// <summary>Products that change the game itself, such as the removal of ads.</summary>
[Layout("UIPrefabs/UIGroupShop_FuncGroup")]
public sealed class TPU_SHOP_FUNC_GROUP : ShopTablePage;

[Layout("Jq_Sample/New/UIGroupShop_NationBuffGroup2")]
public sealed class TPU_SHOP_NATION_BUFF_GROUP : ShopBuffPage
{
    protected override BUFF_INFO? Running => KOV.BUFF.GetNationBuff();

    protected override BUFF_INFO? Last => KOV.BUFF.GetLastNationBuff();
}

/// <summary>Limited-time offers, which all end at the same time.</summary>
[Layout("UIPrefabs/UIGroupShop_EventGroup")]
public sealed class TPU_SHOP_EVENT_GROUP : ShopPage<ShopEventSlot, HSpecialShopProduct>
{
    private readonly Interval m_Second = new(1);

    /// <summary>Removes an offer if its purchase limit has been reached.</summary>
    public void ANS_SHOP_PACKAGE_PURCHASE(uint shopID)
    {
        KOV.SHOP.RemoveSpecialProductList(shopID);
        FillData(KOV.SHOP.GetEventProductList());
    }

    protected override void Fill(int index, HSpecialShopProduct product) => Slots[index].FillData(index, product);

    protected override void OnUpdate()
    {
        if (m_Second.Tick(out _) && (uint)KOV.SHOP.GetProductExpireTime(Kind.E_EVENT) is > 0 and var left)
        {
            Array.ForEach(Slots, slot => slot.SetRemainTime(GameUtil.ConvertTimeSec(left)));
        }
    }
}

/// <summary>Up to six offers that change every day.</summary>
[Layout("UIPrefabs/UIGroupShop_DailyGroup")]
public sealed class TPU_SHOP_DAILY_GROUP : ShopPage<ShopItemSlot, HSpecialShopProduct>
{
    private const int LeagueOfLockedOffers = 1;

    private readonly Interval m_Second = new(1);
    [At("Heading/Text_Time")] private readonly Text m_Text_Time = null!;

    protected override void Fill(int index, HSpecialShopProduct product) =>
        Slots[index].FillData_Daily(product, LeagueOfLockedOffers);

    protected override void OnUpdate()
    {
        if (m_Second.Tick(out _))
        {
            m_Text_Time.Value = GameUtil.ConvertTimeSec((uint)KOV.SHOP.GetProductExpireTime(Kind.E_DAILY));
        }
    }
}
