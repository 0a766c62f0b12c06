namespace Longball.Game.Screens.Shop;

/// <summary>Offers a product: its name and picture, and a button with the price. The shop sells it.</summary>
public abstract class ProductPopup(BTC_TYPE2 close, string layout) : Popup(close, layout)
{
    protected Text Title { get; private set; } = null!;

    protected ButtonMoneyData BuyButton { get; private set; } = null!;

    protected RawImage Icon { get; private set; } = null!;

    /// <summary>The account can pay what the button shows.</summary>
    public bool ENABLE_BUY { get; protected set; }

    public virtual void FillData(SISHOP_ITEM product)
    {
        Show(product.m_NameStringID, product.m_IconID);
        ENABLE_BUY = BuyButton.SetOfferStyle(product);
    }

    protected void Show(uint name, uint icon)
    {
        Title.Value = SI2StringTBL.GetString(name);
        Icon.Texture = HDATA.IF.LoadTexture($"UIPrefabs/Texture/ShopItemIcon/{icon}");
    }

    protected override void OnBind()
    {
        Title = Find<Text>("Panel/Title/Text");
        Icon = Find<RawImage>("Panel/Icon");
        BuyButton = Find<ButtonMoneyData>("Panel/UseGemBtn");
    }
}
