namespace Longball.Game.Screens.Shop;

/// <summary>Sells gold or rubies for another currency.</summary>
public sealed class TPU_ShopExchangePopup() : ProductPopup(BTC_TYPE2.eBTC_SHOP_BUY_POPUP_CLOSE, "Jq_Sample/New/TPU_ShopBuy2")
{
    private Text m_ItemCount = null!;

    public override void FillData(SISHOP_ITEM product)
    {
        base.FillData(product);
        m_ItemCount.Value = $"+{product.m_ItemCount.Grouped()}";
    }

    protected override void OnBind()
    {
        base.OnBind();
        Bind(out m_ItemCount, "Panel/ItemCount");
    }
}
