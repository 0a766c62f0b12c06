namespace Longball.Game.Screens.Shop;

/// <summary>Shows a product's name, picture and price, and sells it.</summary>
[Offers(BTC_TYPE2.eBTC_SHOP_BUY_PRODUCT)]
public abstract class ProductPopup(BTC_TYPE2 close) : Popup(close)
{
    /// <summary>Whether the account can pay the price on the button.</summary>
    public bool ENABLE_BUY { get; protected set; }

    /// <summary>Null unless the popup shows a product of the shop.</summary>
    protected SISHOP_ITEM? Product { get; set; }

    [field: At("Panel/Title/Text")] protected Text Title { get; } = null!;

    [field: At("Panel/Icon")] protected RawImage Icon { get; } = null!;

    [field: At("Panel/UseGemBtn")] protected ButtonMoneyData BuyButton { get; } = null!;

    protected static TPU2_Popup MessageBox => KOV.UI_GLOBAL.POPUP;

    public virtual void FillData(SISHOP_ITEM product)
    {
        Product = product;
        Show(product.m_NameStringID, product.m_IconID);
        ENABLE_BUY = BuyButton.SetOfferStyle(product);
    }

    public override bool OnClick(BTC_TYPE2 iButton)
    {
        if (iButton != BTC_TYPE2.eBTC_SHOP_BUY_PRODUCT || Product is null)
        {
            return false;
        }

        if (ENABLE_BUY)
        {
            Buy(Product);
        }
        else
        {
            MessageBox.ShowPopup(GameUtil.GetShortageText(Product.m_MoneyType));
        }

        return true;
    }

    protected abstract void Buy(SISHOP_ITEM product);

    protected virtual Texture? PictureOf(uint icon) => GameUtil.GetShopPicture(icon);

    protected void Show(uint name, uint icon)
    {
        Title.Value = SI2StringTBL.GetString(name);
        Icon.Texture = PictureOf(icon);
    }

    protected override void OnBind() => Product = null;
}
