namespace Longball.Game.Inventory;

/// <summary>The visibility of an offer. The event shelf never shows <c>E_SMART</c> offers.</summary>
public enum SHOP_VISIBLE_TYPE
{
    E_NORMAL = 1,
    E_TEST,
    E_SMART,
}

/// <summary>An event or daily offer.</summary>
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
    public SHOP_VISIBLE_TYPE m_eVisibleType = SHOP_VISIBLE_TYPE.E_NORMAL;
    public SHOP_SELL_TYPE m_MoneyType;

    /// <summary>Whether the product's purchase limit is reached.</summary>
    public bool m_bMaxLimit;
    public bool m_bLocked;

    public bool IsCard => m_ProductType == 0;
}

/// <summary>How often the user has bought a product.</summary>
public readonly record struct ITEM_BUY_LIMIT(uint m_ShopUID, uint m_BuyCount)
{
    /// <summary>A limit of 0 means that there is none.</summary>
    public bool IsReached(byte limit) => limit != 0 && m_BuyCount >= limit;
}

/// <summary>The shop's event and daily offers, how long they run, and how often each product has been bought.</summary>
public sealed class HShopProductManager
{
    /// <summary>The shelf at which the shop opens: 0 the first, 1 gold, 2 gems.</summary>
    public int m_ScrollPosType;

    private readonly OrderedDictionary<uint, HSpecialShopProduct> m_SpecialProductList = [];
    private readonly Dictionary<uint, ITEM_BUY_LIMIT> m_BuyProductList = [];
    private readonly Dictionary<uint, PlayerCard> m_DailySpecialProductPlayerList = [];

    /// <summary>Real time at which each kind of offer ends.</summary>
    private readonly Dictionary<SHOP_PRODUCT_TYPE2, double> m_EndTimes = [];

    /// <summary>The payments that sponsors have made, see <see cref="PaidSponsors"/>.</summary>
    internal HashSet<(uint Product, int Payment)> SponsorPayments { get; } = [];

    public bool IsLimitShopItem(uint shopID) =>
        KOV.TBL.Get<SI2ShopTBL>().GetItem(shopID) is { } row
        && m_BuyProductList.GetValueOrDefault(shopID).IsReached(row.m_LimitValue);

    /// <summary>Whether a product is unknown, hidden at this shop level, or has reached its purchase limit.</summary>
    public bool IsLimitShopItem(uint shopID, byte myShopLevel) =>
        KOV.TBL.Get<SI2ShopTBL>().GetItem(shopID) is not { } row
        || !GameUtil.IsShowShopLevel(myShopLevel, row.m_btShopLevelType)
        || IsLimitShopItem(shopID);

    /// <summary>Whether an offer can be bought. A player's card must have upgrades in the game tables.</summary>
    public bool IsBuyProduct(SHOP_PRODUCT_TYPE2 kind, int index) => GetProduct(kind, index) switch
    {
        null or { m_bMaxLimit: true } or { m_ProductID: 0 } => false,
        { IsCard: false } => true,
        var player => BuildDaiyProductPlayer(player.m_ProductID) is { } card
            && card.m_CurrentLevel < card.Upgrades.GetMaxLevel() && card.IsPossibleCardGet(0),
    };

    public int GetProductCount(SHOP_PRODUCT_TYPE2 kind) => kind == SHOP_PRODUCT_TYPE2.E_EVENT ? Shelf(kind).Count() : 0;

    public List<HSpecialShopProduct> GetProductList(SHOP_PRODUCT_TYPE2 kind) =>
        [.. m_SpecialProductList.Values.Where(product => product.m_ShopType == kind)];

    /// <summary>The offers on the event shelf.</summary>
    public List<HSpecialShopProduct> GetEventProductList() =>
        [.. Shelf(SHOP_PRODUCT_TYPE2.E_EVENT).Where(product => product.m_eVisibleType != SHOP_VISIBLE_TYPE.E_SMART)];

    /// <summary>The daily offers; null if there are none.</summary>
    public List<HSpecialShopProduct>? GetDailyProductList() =>
        GetProductList(SHOP_PRODUCT_TYPE2.E_DAILY) is { Count: > 0 } products ? products : null;

    public HSpecialShopProduct? GetProduct(SHOP_PRODUCT_TYPE2 kind, int index) => Shelf(kind).ElementAtOrDefault(index);

    public HSpecialShopProduct? GetProduct(uint shopID) => m_SpecialProductList.GetValueOrDefault(shopID);

    public float GetProductExpireTime(SHOP_PRODUCT_TYPE2 kind) =>
        (float)Math.Max(m_EndTimes.GetValueOrDefault(kind) - Clock.RealTime, 0);

    /// <summary>Sets when all event offers or all daily offers end. Other kinds have no end.</summary>
    public void SetExpireTime(SHOP_PRODUCT_TYPE2 kind, uint seconds)
    {
        if (PageOf(kind) == kind)
        {
            m_EndTimes[kind] = Clock.RealTime + seconds;
        }
    }

    /// <summary>A daily offer's player as the game tables describe him; null if no daily offer has him.</summary>
    public PlayerCard? BuildDaiyProductPlayer(uint playerID) => m_DailySpecialProductPlayerList.GetValueOrDefault(playerID);

    /// <summary>Adds an offer, unless it is known already or missing in the shop table.</summary>
    public void InsertProduct(HSpecialShopProduct product)
    {
        if (KOV.TBL.Get<SI2ShopTBL>().GetItem(product.m_ShopID) is null
            || !m_SpecialProductList.TryAdd(product.m_ShopID, product))
        {
            return;
        }

        product.m_bMaxLimit = IsLimitShopItem(product.m_ShopID);
        if (product is { m_ShopType: SHOP_PRODUCT_TYPE2.E_DAILY, IsCard: true, m_ProductID: > 0 })
        {
            var card = new PlayerCard();
            if (card.Initialize(product.m_ProductID))
            {
                m_DailySpecialProductPlayerList.TryAdd(product.m_ProductID, card);
            }
        }
    }

    /// <summary>Adds the event and season offers for the user's shop level, unless their purchase limit is reached.</summary>
    public void InsertEventProductByTBLWithShopLevel()
    {
        List<SISHOP_ITEM> rows = [];
        byte shopLevel = KOV.ACCOUNT.m_AccountInfo.m_btShopLevel;
        KOV.TBL.Get<SI2ShopTBL>().GetProductList(shopLevel, SHOP_PRODUCT_TYPE2.E_SS_PACKAGE, rows);
        KOV.TBL.Get<SI2ShopTBL>().GetProductList(shopLevel, SHOP_PRODUCT_TYPE2.E_EVENT, rows);

        foreach (SISHOP_ITEM row in rows.Where(row => !IsLimitShopItem(row.m_UID)))
        {
            InsertProduct(new()
            {
                m_ShopID = row.m_UID,
                m_ShopType = SHOP_PRODUCT_TYPE2.E_EVENT,
                m_ProductType = 1,
                m_ProductID = row.m_ItemUID,
                m_Count = row.m_ItemCount,
                m_MoneyType = row.m_MoneyType,
                m_eVisibleType = (SHOP_VISIBLE_TYPE)row.m_Visible,
            });
        }
    }

    /// <summary>Returns false if there is no such offer.</summary>
    public bool UpdateProduct(uint shopID, bool isLimitReached)
    {
        GetProduct(shopID)?.m_bMaxLimit = isLimitReached;
        return GetProduct(shopID) is not null;
    }

    public void InsertBuyProduct(uint shopID, uint count)
    {
        m_BuyProductList[shopID] = new(shopID, m_BuyProductList.GetValueOrDefault(shopID).m_BuyCount + count);
        m_SpecialProductList.GetValueOrDefault(shopID)?.m_bMaxLimit = IsLimitShopItem(shopID);
    }

    /// <summary>Removes the event offers, including season packs, or the daily offers.</summary>
    public void ClearProductList(SHOP_PRODUCT_TYPE2 kind)
    {
        foreach (HSpecialShopProduct product in Shelf(kind).ToList())
        {
            m_SpecialProductList.Remove(product.m_ShopID);
        }

        if (kind == SHOP_PRODUCT_TYPE2.E_DAILY)
        {
            m_DailySpecialProductPlayerList.Clear();
        }
    }

    /// <summary>Removes an offer if its purchase limit is reached.</summary>
    public void RemoveSpecialProductList(uint shopID)
    {
        if (IsLimitShopItem(shopID))
        {
            m_SpecialProductList.Remove(shopID);
        }
    }

    public void RemoveBuyProductList(uint shopID) => m_BuyProductList.Remove(shopID);

    public void ClearAllProduct()
    {
        m_SpecialProductList.Clear();
        m_BuyProductList.Clear();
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
