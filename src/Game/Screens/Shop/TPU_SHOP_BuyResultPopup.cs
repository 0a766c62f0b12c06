namespace Longball.Game.Screens.Shop;

/// <summary>Says why a boost did not start. Nothing has been paid.</summary>
public sealed class TPU_SHOP_BuyResultPopup()
    : ProductPopup(BTC_TYPE2.eBTC_SHOP_BUFF_BUY_POPUP_CLOSE, "UIPrefabs/UIGroupShop_BuyResultPopup")
{
    private Text m_Name = null!;
    private Text m_Desc = null!;

    public void FillData(SISHOP_ITEM shop_item, byte result)
    {
        FillData(shop_item);
        m_Name.Value = Title.Value;
        Title.Value = Texts.BoostRefused;
        m_Desc.Value = result switch
        {
            BuffResult.AlreadyRunning => Texts.BoostRunsAlready,
            BuffResult.NotEnoughGold or BuffResult.NotEnoughGems => GameUtil.GetShortageText(shop_item.m_MoneyType),
            BuffResult.NoSuchProduct => Texts.ProductGone,
            _ => Texts.PurchaseFailed.Format(result),
        };
    }

    protected override void OnBind()
    {
        base.OnBind();
        Bind(out m_Name, "Panel/Name");
        Bind(out m_Desc, "Panel/Desc");
    }
}
