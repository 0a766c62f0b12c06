namespace Longball.Game.Screens.Team;

/// <summary>The shop's gear or emblems, those that the user owns first.</summary>
public sealed class ShopRankItemContentFiller : ListFiller<SISHOP_ITEM, ShopRankItem>
{
    private uint m_Selected;

    public void AddData(IEnumerable<SISHOP_ITEM> products) => SetDataList(
        products.OrderBy(product => KOV.ITEM_MANAGER.GetItemByTblID(product.m_ItemUID) is null ? product.m_usDPOrder : 0));

    /// <summary>Selects the product with this shop id.</summary>
    public void OnClickItem(uint shopID)
    {
        m_Selected = shopID;
        foreach (ShopRankItem row in RowsInSight)
        {
            row.SetSelect(row.m_ShopItemData.m_UID == m_Selected);
        }

        Reveal(product => product.m_UID == shopID);
    }

    public override void Clear()
    {
        m_Selected = 0;
        base.Clear();
    }

    protected override void Fill(ShopRankItem row, int index, SISHOP_ITEM record)
    {
        row.Initialize(record);
        row.SetSelect(record.m_UID == m_Selected);
    }
}
