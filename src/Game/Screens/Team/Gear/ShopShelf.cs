using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Team;

/// <summary>Things for sale that the figure tries on at a tap.</summary>
/// <param name="model">Who tries them on.</param>
/// <param name="popup">Sells them.</param>
/// <param name="wear">Puts on one that is owned already.</param>
public sealed class ShopShelf(TeamModel model, TPU_ShopBuyPopup popup, Action<SISHOP_ITEM> wear) : TPUIObject
{
    [At("Filler")] private readonly ShopRankItemContentFiller m_Filler = null!;

    public void FillData(IEnumerable<SISHOP_ITEM> products) => m_Filler.AddData(products);

    /// <summary>Something has been bought or put on.</summary>
    public void RefreshItems() => m_Filler.RefreshItems();

    public override bool OnClick(Control iButton, int iValue)
    {
        if (KOV.TBL.Get<SI2ShopTBL>().GetItemAll((uint)iValue) is not { } product)
        {
            return false;
        }

        switch (iButton)
        {
            case Control.eBTC_SHOP_RANK_ITEM_CLICK:
                m_Filler.OnClickItem(product.m_UID);
                model.OnEquipItemPreview(product.m_UID);
                return true;
            case Control.eBTC_SHOP_RANK_ITEM_BUY: Open(popup).FillData(product); return true;
            case Control.eBTC_SHOP_RANK_ITEM_EQUIP: wear(product); return true;
            default: return false;
        }
    }
}
