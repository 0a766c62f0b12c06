using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Team;

/// <summary>A list of shop items. The figure tries on the one that is clicked.</summary>
/// <param name="model">The figure that tries them on.</param>
/// <param name="popup">The popup that sells them.</param>
/// <param name="wear">Puts on an item that is already owned.</param>
public sealed class ShopShelf(TeamModel model, TPU_ShopBuyPopup popup, Action<SISHOP_ITEM> wear) : TPUIObject
{
    [At("Filler")] private readonly ShopRankItemContentFiller m_Filler = null!;

    public void FillData(IEnumerable<SISHOP_ITEM> products) => m_Filler.AddData(products);

    /// <summary>Updates the rows. To be called after an item was bought or put on.</summary>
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
