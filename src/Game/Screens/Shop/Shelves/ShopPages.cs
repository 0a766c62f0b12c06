using Kind = Longball.Game.Tables.SHOP_PRODUCT_TYPE2;

namespace Longball.Game.Screens.Shop;

// What each shelf of the shop sells.

public sealed class TPU_SHOP_PACKAGE_GROUP() : ShopTablePage("Jq_Sample/New/UIGroupShop_PackageGroup2");

public sealed class TPU_SHOP_EQUIPPACKAGE_GROUP() : ShopTablePage("Jq_Sample/New/UIGroupShop_PackageEquipGroup2");

/// <summary>Packs for a season. While the shop has event offers, these stand among them.</summary>
public sealed class TPU_SHOP_SS_PACKAGE_GROUP() : ShopTablePage("UIPrefabs/UIGroupShop_SSPackageGroup");

/// <summary>The sponsors. Whoever has nothing to give now looks shut, and says at a tap when he pays.</summary>
public sealed class TPU_SHOP_CASH_GROUP() : ShopTablePage("Jq_Sample/New/UIGroupShop_CashGroup2")
{
    protected override void Fill(int index, SISHOP_ITEM product)
    {
        base.Fill(index, product);
        Slots[index].m_Price.LookOpen(PaidSponsors.IsOpen(product));
    }
}

public sealed class TPU_SHOP_RUBY_GROUP() : ShopTablePage("UIPrefabs/UIGroupShop_RubyGroup");

public sealed class TPU_SHOP_GOLD_GROUP() : ShopTablePage("Jq_Sample/New/UIGroupShop_GoldGroup2");

/// <summary>What changes the game itself, such as having no ads.</summary>
public sealed class TPU_SHOP_FUNC_GROUP() : ShopTablePage("UIPrefabs/UIGroupShop_FuncGroup");

public sealed class TPU_SHOP_NATION_BUFF_GROUP() : ShopBuffPage("Jq_Sample/New/UIGroupShop_NationBuffGroup2")
{
    protected override BUFF_INFO? Running => KOV.BUFF.GetNationBuff();
}

public sealed class TPU_SHOP_WORLD_BUFF_GROUP() : ShopBuffPage("UIPrefabs/UIGroupShop_WorldBuffGroup")
{
    protected override BUFF_INFO? Running => KOV.BUFF.GetWorldBuff();
}

/// <summary>Offers that end, all at the same time.</summary>
public sealed class TPU_SHOP_EVENT_GROUP() : ShopPage<ShopEventSlot, HSpecialShopProduct>("UIPrefabs/UIGroupShop_EventGroup")
{
    private readonly Interval m_Second = new(1);

    /// <summary>An offer that has now been bought as often as allowed leaves the shelf.</summary>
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

/// <summary>Six offers that change every day.</summary>
public sealed class TPU_SHOP_DAILY_GROUP() : ShopPage<ShopItemSlot, HSpecialShopProduct>("UIPrefabs/UIGroupShop_DailyGroup")
{
    private const int LeagueOfLockedOffers = 1;

    private readonly Interval m_Second = new(1);
    private Text m_Text_Time = null!;

    protected override void Fill(int index, HSpecialShopProduct product) =>
        Slots[index].FillData_Daily(product, LeagueOfLockedOffers);

    protected override void OnBind()
    {
        base.OnBind();
        Bind(out m_Text_Time, "Heading/Text_Time");
    }

    protected override void OnUpdate()
    {
        if (m_Second.Tick(out _))
        {
            m_Text_Time.Value = GameUtil.ConvertTimeSec((uint)KOV.SHOP.GetProductExpireTime(Kind.E_DAILY));
        }
    }
}
