namespace Longball.Game.Screens.Shop;

/// <summary>Says why a boost did not start. Nothing has been paid.</summary>
[Layout("UIPrefabs/UIGroupShop_BuyResultPopup")]
public sealed class TPU_SHOP_BuyResultPopup() : Popup(BTC_TYPE2.eBTC_SHOP_BUFF_BUY_POPUP_CLOSE)
{
    [At("Panel/Icon")] private readonly RawImage m_Icon = null!;
    [At("Panel/Name")] private readonly Text m_Name = null!;
    [At("Panel/Desc")] private readonly Text m_Desc = null!;

    public void FillData(SISHOP_ITEM shop_item, byte result)
    {
        m_Icon.Texture = GameUtil.GetShopPicture(shop_item.m_IconID);
        m_Name.Value = SI2StringTBL.GetString(shop_item.m_NameStringID);
        m_Desc.Value = result switch
        {
            BuffResult.AlreadyRunning => Texts.BoostRunsAlready,
            BuffResult.NotEnoughGold or BuffResult.NotEnoughGems => GameUtil.GetShortageText(shop_item.m_MoneyType),
            BuffResult.NoSuchProduct => Texts.ProductGone,
            _ => Texts.PurchaseFailed.Format(result),
        };
    }
}
