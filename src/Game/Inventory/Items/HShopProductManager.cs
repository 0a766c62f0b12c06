namespace Longball.Game.Inventory;

/// <summary>An offer that is not a plain row of the shop table.</summary>
public sealed class HSpecialShopProduct
{
    public uint m_ShopID;
    public byte m_btShopLevelType;
    public SHOP_PRODUCT_TYPE2 m_ShopType;

    /// <summary>0 is a player card, anything else an item.</summary>
    public int m_ProductType;
    public uint m_ProductID;
    public uint m_Count;
    public uint m_ExpireTimeSec;
    public SHOP_SELL_TYPE m_MoneyType;

    /// <summary>Its buy limit is reached.</summary>
    public bool m_bMaxLimit;
    public bool m_bLocked;
}

/// <summary>The shop's event and daily offers, how long they run, and how often each product has been bought.</summary>
public sealed class HShopProductManager
{
    /// <summary>Where the shop's list starts: 1 and 2 are fixed places, 0 is where it was.</summary>
    public int m_ScrollPosType;

    private readonly OrderedDictionary<uint, HSpecialShopProduct> m_SpecialProductList = [];
    private readonly Dictionary<uint, uint> m_BuyProductList = [];
    private readonly Dictionary<uint, PlayerCard> m_DailySpecialProductPlayerList = [];

    /// <summary>The unscaled clock at which each kind of offer ends.</summary>
    private readonly Dictionary<SHOP_PRODUCT_TYPE2, float> m_EndTimes = [];

    public bool IsLimitShopItem(uint shopID) =>
        KOV.TBL.Get<SI2ShopTBL>().GetItem(shopID) is { m_LimitValue: > 0 } row
        && m_BuyProductList.GetValueOrDefault(shopID) >= row.m_LimitValue;

    public int GetProductCount(SHOP_PRODUCT_TYPE2 kind) => kind == SHOP_PRODUCT_TYPE2.E_EVENT ? Shelf(kind).Count() : 0;

    public List<HSpecialShopProduct> GetProductList(SHOP_PRODUCT_TYPE2 kind) =>
        [.. m_SpecialProductList.Values.Where(product => product.m_ShopType == kind)];

    /// <summary>Null when there are none, which hides their page.</summary>
    public List<HSpecialShopProduct>? GetDailyProductList() =>
        GetProductList(SHOP_PRODUCT_TYPE2.E_DAILY) is { Count: > 0 } products ? products : null;

    public HSpecialShopProduct? GetProduct(SHOP_PRODUCT_TYPE2 kind, int index) => Shelf(kind).ElementAtOrDefault(index);

    public float GetProductExpireTime(SHOP_PRODUCT_TYPE2 kind) =>
        Math.Max(m_EndTimes.GetValueOrDefault(kind) - Clock.UnscaledTime, 0);

    public void SetExpireTime(SHOP_PRODUCT_TYPE2 kind, uint seconds) => m_EndTimes[kind] = Clock.UnscaledTime + seconds;

    /// <summary>The card that a daily offer shows.</summary>
    public PlayerCard? BuildDaiyProductPlayer(uint playerID) => m_DailySpecialProductPlayerList.GetValueOrDefault(playerID);

    /// <summary>A product that is known already, or that the shop table lacks, is ignored.</summary>
    public void InsertProduct(HSpecialShopProduct product)
    {
        if (KOV.TBL.Get<SI2ShopTBL>().GetItem(product.m_ShopID) is null
            || !m_SpecialProductList.TryAdd(product.m_ShopID, product))
        {
            return;
        }

        product.m_bMaxLimit = IsLimitShopItem(product.m_ShopID);
        if (product is { m_ShopType: SHOP_PRODUCT_TYPE2.E_DAILY, m_ProductType: 0 })
        {
            var card = new PlayerCard();
            if (card.Initialize(product.m_ProductID))
            {
                m_DailySpecialProductPlayerList.TryAdd(product.m_ProductID, card);
            }
        }
    }

    public void InsertBuyProduct(uint shopID, uint count)
    {
        m_BuyProductList[shopID] = m_BuyProductList.GetValueOrDefault(shopID) + count;
        m_SpecialProductList.GetValueOrDefault(shopID)?.m_bMaxLimit = IsLimitShopItem(shopID);
    }

    private IEnumerable<HSpecialShopProduct> Shelf(SHOP_PRODUCT_TYPE2 kind) =>
        m_SpecialProductList.Values.Where(product => PageOf(kind) is { } page && PageOf(product.m_ShopType) == page);

    private static SHOP_PRODUCT_TYPE2? PageOf(SHOP_PRODUCT_TYPE2 kind) => kind switch
    {
        SHOP_PRODUCT_TYPE2.E_EVENT or SHOP_PRODUCT_TYPE2.E_SS_PACKAGE => SHOP_PRODUCT_TYPE2.E_EVENT,
        SHOP_PRODUCT_TYPE2.E_DAILY => SHOP_PRODUCT_TYPE2.E_DAILY,
        _ => null,
    };
}
