namespace Longball.Game.Screens.Shop;

/// <summary>The wide tile of a limited-time offer: its contents, its price and the time left.</summary>
public sealed class ShopEventSlot : ShopSlot
{
    private static readonly Color[] s_glows = [Color.Parse("0086C7FF"), Color.Parse("A33ED6FF")];

    public Image m_ImgPackageBGGlow = null!;
    public SceneObject m_ObjTimeGroup = null!;
    public Text m_TextRemainTime = null!;

    /// <summary>Shown in place of the price once the purchase limit is reached.</summary>
    public SceneObject m_ObjBuySuccessGroup = null!;
    public EventProductItem m_ProductDetailItem = null!;

    public void FillData(int index, HSpecialShopProduct productData)
    {
        if (KOV.TBL.Get<SI2ShopTBL>().GetItem(productData.m_ShopID) is not { } shopItem)
        {
            Log.Error($"ShopEventSlot shopItem == null, {index}, ShopID : {productData.m_ShopID}");
            return;
        }

        bool isSoldOut = KOV.SHOP.IsLimitShopItem(productData.m_ShopID);
        Show(shopItem);
        SetForSale(!isSoldOut);
        m_Price.Owner.SetActive(!isSoldOut);
        m_ObjBuySuccessGroup.SetActive(isSoldOut);
        m_DiscountGroup?.SetActive(!isSoldOut && shopItem.m_Discount != 0);
        m_ImgPackageBGGlow.Color = s_glows[index % 2];
        m_ObjTimeGroup.SetActive(shopItem.m_TimerType != 0);
        m_ProductDetailItem.FillData_SingleItem(shopItem);
        SetRemainTime(GameUtil.ConvertTimeSecCompact(productData.m_ExpireTimeSec));
    }

    public void SetRemainTime(string remainTime) => m_TextRemainTime.Value = remainTime;
}

/// <summary>The contents of an offer. A click on a package shows its odds before it is bought.</summary>
public sealed class EventProductItem : Component
{
    public Button m_BtnItem = null!;
    public BTClickEvent2 m_ClickEvent = null!;
    public RawImage m_RImgItemIcon = null!;
    public Text m_TextItemCount = null!;

    public void FillData_SingleItem(SISHOP_ITEM shopItem)
    {
        if (KOV.TBL.Get<SI2ItemTBL>().GetItem(shopItem.m_ItemUID) is not { } item)
        {
            return;
        }

        bool isPackage = KOV.TBL.Get<SI2ItemTBL>().IsPackageItem(item.m_UID);
        m_BtnItem.Interactable = isPackage;
        m_ClickEvent.SetValue((int)item.m_UID);
        m_RImgItemIcon.Texture = isPackage
            ? GameUtil.GetShopPicture(item.m_IconFileName)
            : GameUtil.GetItemPicture(item.m_IconFileName);
        m_TextItemCount.Value = shopItem.m_ItemCount > 1 ? $"X{shopItem.m_ItemCount.Grouped()}" : "";
    }
}
