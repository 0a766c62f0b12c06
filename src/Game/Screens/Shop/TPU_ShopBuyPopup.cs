using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Shop;

/// <summary>Sells a piece of gear or an emblem, and then confirms the purchase.</summary>
/// <param name="bought">Called after the purchase.</param>
/// <param name="wear">Called by the button that puts on the bought item. If null, there is no button for that.</param>
[Layout("_NR/UI/Prefabs/Unit/TPU_ShopBuyProductPopup")]
public sealed class TPU_ShopBuyPopup(Action<SISHOP_ITEM> bought, Action<SISHOP_ITEM>? wear = null) : ProductPopup(
    Control.eBTC_SHOP_BUY_RANK_ITEM_POPUP_CLOSE)
{
    [At("Panel/Name")] private readonly Text m_NewTextEquipName = null!;
    [At("Panel/Owned")] private readonly SceneObject m_NewObjIsMyHaveItem = null!;
    [At("Panel/Owned/Period")] private readonly SceneObject m_NewObjPeriodItem = null!;
    [At("Panel/Owned/Period/Value")] private readonly Text m_NewTextRemainTime = null!;
    [At("Panel/BtnOK")] private readonly SceneObject m_NewObjOKBtn = null!;
    [At("Panel/BtnWear")] private readonly SceneObject m_NewObjWearBtn = null!;
    [At("Panel/Close")] private readonly SceneObject m_NewObjCloseBtn = null!;

    public override void FillData(SISHOP_ITEM product)
    {
        base.FillData(product);
        m_NewTextEquipName.Value = Title.Value;
        ShowOwned(KOV.ITEM_MANAGER.GetItemByTblID(product.m_ItemUID));
        Show(Texts.BuyGear, isOffer: true);
    }

    public override bool OnClick(Control iButton)
    {
        switch (iButton)
        {
            case Control.eBTC_SHOP_BUY_RANK_ITEM_POPUP_OK: Close(); return true;
            case Control.eBTC_SHOP_BUY_RANK_ITEM_POPUP_EQUIP:
                Close();
                wear?.Invoke(Product!);
                return true;
            default: return base.OnClick(iButton);
        }
    }

    protected override Texture? PictureOf(uint icon) => GameUtil.GetItemPicture(icon);

    protected override void Buy(SISHOP_ITEM product) => KOV.NET_CLIENT.REQ_SHOP_BUY(
        this, product.m_UID, KOV.PLAYERCARD_MANAGER.GetAcePlayerCard()!.m_UniqueID, New_BuyResult);

    private void New_BuyResult()
    {
        Show(Texts.Bought, isOffer: false);
        SoundManager.Instance.PlayEffect(AUDIO_CLIP.eff_reward_coin);
        bought(Product!);
    }

    /// <summary>Shows whether the user already owns the item and, if such items expire, how long they last.</summary>
    private void ShowOwned(ItemData? item)
    {
        uint seconds = item?.m_BaseInfo.m_DurationTime ?? 0;
        m_NewObjIsMyHaveItem.SetActive(item is not null);
        m_NewObjPeriodItem.SetActive(seconds > 0);
        m_NewTextRemainTime.Value = GameUtil.ConvertTimeToString(seconds);
    }

    private void Show(string title, bool isOffer)
    {
        Title.Value = title;
        BuyButton.SetActive(isOffer);
        m_NewObjCloseBtn.SetActive(isOffer || wear is not null);
        m_NewObjOKBtn.SetActive(!isOffer && wear is null);
        m_NewObjWearBtn.SetActive(!isOffer && wear is not null);
    }
}
