namespace Longball.Game.Screens.Shop;

/// <summary>Tells why a boost could not be bought, and shows the boost's duration and price.</summary>
[Layout("UIPrefabs/UIGroupShop_BuyResultPopup")]
public sealed class TPU_SHOP_BuyResultPopup() : Popup(BTC_TYPE2.eBTC_SHOP_BUFF_BUY_POPUP_CLOSE)
{
    [At("Panel/Icon")] private readonly RawImage m_Icon = null!;
    [At("Panel/Name")] private readonly Text m_Name = null!;
    [At("Panel/Terms/Duration")] private readonly Text m_Duration = null!;
    [At("Panel/Terms/Currency")] private readonly Image m_Currency = null!;
    [At("Panel/Terms/Price")] private readonly Text m_Price = null!;
    [At("Panel/Desc")] private readonly Text m_Desc = null!;

    public void FillData(SISHOP_ITEM shop_item, byte result)
    {
        m_Icon.Texture = GameUtil.GetShopPicture(shop_item.m_IconID);
        m_Name.Value = SI2StringTBL.GetString(shop_item.m_NameStringID);
        if (KOV.TBL.Get<SI2ItemTBL>().GetItem(shop_item.m_ItemUID) is { } item
            && KOV.TBL.Get<SI2BuffTBL>().GetData((int)item.m_EffectCondition) is { } buff)
        {
            m_Duration.Value = GameUtil.GetRemainTime_Shop((uint)buff.LengthFrom(item));
        }

        m_Currency.Sprite = shop_item.m_MoneyType == SHOP_SELL_TYPE.E_GOLD
            ? GameUtil.GetMoneySprite_Disable(shop_item.m_MoneyType)
            : GameUtil.GetMoneySprite(shop_item.m_MoneyType, 0);
        m_Price.Value = GameUtil.GetPriceText(shop_item);
        m_Desc.Value = result switch
        {
            BuffResult.AlreadyRunning => Texts.BoostRunsAlready,
            BuffResult.NotEnoughGold or BuffResult.NotEnoughGems => GameUtil.GetShortageText(shop_item.m_MoneyType),
            BuffResult.NoSuchProduct => Texts.ProductGone,
            _ => Texts.PurchaseFailed.Format(result),
        };
    }
}
