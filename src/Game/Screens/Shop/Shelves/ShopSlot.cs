namespace Longball.Game.Screens.Shop;

/// <summary>A product on a shelf. A click on its tile reports the product's id. Some layouts lack the nullable parts.</summary>
public abstract class ShopSlot : Component
{
    public BTClickEvent2 m_ClickEvent = null!;
    public RawImage? m_Icon;
    public ButtonMoneyData m_Price = null!;
    public Text? m_ItemName, m_Desc;
    public SceneObject? m_DiscountGroup;
    public Text? m_DiscountValue;

    protected void Show(SISHOP_ITEM product)
    {
        m_ClickEvent.SetValue((int)product.m_UID);
        m_Icon?.Texture = GameUtil.GetShopPicture(product.m_IconID);
        m_Price.SetCostPrice(product);
        m_ItemName?.Value = SI2StringTBL.GetString(product.m_NameStringID);
        m_Desc?.Value = SI2StringTBL.GetString(product.m_DescStringID);
        m_DiscountGroup?.SetActive(product.m_Discount != 0);
        m_DiscountValue?.Value = $"{product.m_Discount}%";
    }

    /// <summary>Makes the tile clickable only if the product is for sale, neither sold out nor locked.</summary>
    protected void SetForSale(bool isForSale) => m_ClickEvent.Owner.Get<Button>()!.Interactable = isForSale;
}
