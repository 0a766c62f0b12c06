namespace Longball.Game.Tables;

/// <summary>Products of one type, in file order.</summary>
public sealed class SISHOP_ITEM_GROUP
{
    public readonly List<SISHOP_ITEM> m_List = [];

    /// <summary>Whether a product is shown at a shop level. 12 stands for levels 1 and 2, 23 for 2 and 3, 0 for all.</summary>
    public static bool IsShowShopLevel(byte btMyShopLevel, byte btShopLevelShow) => btMyShopLevel switch
    {
        0 or 1 => btShopLevelShow is 0 or 1 or 12,
        2 => btShopLevelShow is 0 or 2 or 12 or 23,
        3 => btShopLevelShow is 0 or 3 or 23,
        _ => false,
    };

    public bool ExistProduct() => m_List.Count > 0;

    public SISHOP_ITEM? GetItem(uint shopID) => m_List.Find(row => row.m_UID == shopID);

    public SISHOP_ITEM? GetShopFromItemID(uint itemID) => m_List.Find(row => row.m_ItemUID == itemID);

    public SISHOP_ITEM? GetProductItem(string productID) => m_List.Find(row => row.m_ProductID == productID);

    /// <summary>Appends the products shown at a shop level.</summary>
    public void GetShopLevelProductItem(byte btShopLevel, List<SISHOP_ITEM> pReturnList) =>
        pReturnList.AddRange(m_List.Where(row => IsShowShopLevel(btShopLevel, row.m_btShopLevelType)));
}
