/*
 * Keeps products in the keyed base table and in two arrays of groups indexed by type, one with
 * every product and one with the visible ones. Add fills all three, so a product's type and
 * visibility must be set before it is added. Lookups by type index the arrays directly and need a
 * type below E_MAX.
 */
namespace Longball.Game.Tables;

/// <summary>Every product, grouped by type; the product lists hold only the visible ones.</summary>
public sealed class SI2ShopTBL() : KeyedTable<SISHOP_ITEM>(row => row.m_UID)
{
    private readonly SISHOP_ITEM_GROUP[] m_ShopItemListAll = NewGroups();
    private readonly SISHOP_ITEM_GROUP[] m_ShopItemList = NewGroups();

    /// <summary>
    /// OrderBy is stable, so products of one type keep their order.
    /// </summary>
    protected override IEnumerable<SISHOP_ITEM> StoredRows => Rows.OrderBy(row => row.m_Type);

    public SISHOP_ITEM? GetItem(uint shopID) => Find(shopID);

    public SISHOP_ITEM? GetItemAll(uint shopID) => Find(shopID);

    public SISHOP_ITEM? GetShopItem(SHOP_PRODUCT_TYPE2 eType, uint shopID) => m_ShopItemListAll[(int)eType].GetItem(shopID);

    public SISHOP_ITEM? GetShopItemFromItemUID(SHOP_PRODUCT_TYPE2 eType, uint itemUID) =>
        m_ShopItemListAll[(int)eType].GetShopFromItemID(itemUID);

    public SISHOP_ITEM? GetShopItemData(SHOP_PRODUCT_TYPE2 type, uint shopCode, bool isAllList) =>
        isAllList ? GetShopItem(type, shopCode) : GetProductList(type).GetItem(shopCode);

    public SISHOP_ITEM_GROUP GetProductList(SHOP_PRODUCT_TYPE2 type) => m_ShopItemList[(int)type];

    public void GetProductList(byte btShopLevel, SHOP_PRODUCT_TYPE2 type, List<SISHOP_ITEM> pList) =>
        GetProductList(type).GetShopLevelProductItem(btShopLevel, pList);

    /// <summary>
    /// Appends to the caller's list without clearing it, and includes hidden products.
    /// </summary>
    public void GetSameItemShopCodeList(SHOP_PRODUCT_TYPE2 type, uint groupNum, List<uint> shopCodeList) =>
        shopCodeList.AddRange(m_ShopItemListAll[(int)type].m_List.Where(row => row.m_Group == groupNum).Select(row => row.m_UID));

    /// <summary>
    /// Searches visible products only, events before gems; an id sold under another type gives
    /// null.
    /// </summary>
    public SISHOP_ITEM? GetProductItem(string productID) =>
        GetProductList(SHOP_PRODUCT_TYPE2.E_EVENT).GetProductItem(productID)
        ?? GetProductList(SHOP_PRODUCT_TYPE2.E_GEM).GetProductItem(productID);

    public uint GetTablePrice(string productID) => GetProductItem(productID)?.m_Price ?? 0;

    protected override void Add(SISHOP_ITEM row)
    {
        // This check comes before any insertion, so a rejected product is in none of the
        // collections. The arrays have E_MAX entries, so a type of E_MAX would index past their
        // end.
        if (row.m_Type >= SHOP_PRODUCT_TYPE2.E_MAX)
        {
            Log.Error($"Type >= (int)SHOP_PRODUCT_TYPE2.E_MAX : {(int)row.m_Type}");
            return;
        }

        base.Add(row);
        m_ShopItemListAll[(int)row.m_Type].m_List.Add(row);
        if (row.m_Visible != 0)
        {
            m_ShopItemList[(int)row.m_Type].m_List.Add(row);
        }
    }

    /// <summary>
    /// Select creates a separate group for each type; a shared instance would mix their products.
    /// </summary>
    private static SISHOP_ITEM_GROUP[] NewGroups() =>
        [.. Enumerable.Range(0, (int)SHOP_PRODUCT_TYPE2.E_MAX).Select(_ => new SISHOP_ITEM_GROUP())];
}
