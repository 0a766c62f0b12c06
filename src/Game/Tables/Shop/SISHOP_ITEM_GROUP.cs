namespace Longball.Game.Tables;

/// <summary>Products of one type, in file order.</summary>
public sealed class SISHOP_ITEM_GROUP
{
    public readonly List<SISHOP_ITEM> m_List = [];

    public bool ExistProduct() => m_List.Count > 0;

    public SISHOP_ITEM? GetItem(uint shopID) => m_List.Find(row => row.m_UID == shopID);

    public SISHOP_ITEM? GetShopFromItemID(uint itemID) => m_List.Find(row => row.m_ItemUID == itemID);

    public SISHOP_ITEM? GetProductItem(string productID) => m_List.Find(row => row.m_ProductID == productID);

    /// <summary>Appends the products shown at a shop level.</summary>
    public void GetShopLevelProductItem(byte btShopLevel, List<SISHOP_ITEM> pReturnList) =>
        pReturnList.AddRange(m_List.Where(row => GameUtil.IsShowShopLevel(btShopLevel, row.m_btShopLevelType)));
}
