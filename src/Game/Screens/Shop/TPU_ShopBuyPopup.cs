using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Shop;

/// <summary>Sells a piece of gear or an emblem for gems, and then says that it is there.</summary>
/// <param name="bought">Called once the thing is in stock.</param>
/// <param name="wear">For a thing that can be put on at once; it is asked for by the popup's last button.</param>
public sealed class TPU_ShopBuyPopup(Action<SISHOP_ITEM> bought, Action<SISHOP_ITEM>? wear = null) : Popup(
    Control.eBTC_SHOP_BUY_RANK_ITEM_POPUP_CLOSE, "_NR/UI/Prefabs/Unit/TPU_ShopBuyProductPopup")
{
    private SISHOP_ITEM m_Product = null!;
    private Text m_NewDialogTitle = null!;
    private RawImage m_NewRImgEquip = null!;
    private Text m_NewTextEquipName = null!;
    private ButtonMoneyData m_NewObjBuyBtn = null!;
    private SceneObject m_NewObjOKBtn = null!, m_NewObjWearBtn = null!, m_NewObjCloseBtn = null!;

    public void NEW_FillDataRankBall_Equip(SISHOP_ITEM product)
    {
        m_Product = product;
        m_NewRImgEquip.Texture = HDATA.IF.LoadTexture($"UIPrefabs/Texture/NewItemIcon/{product.m_IconID}");
        m_NewTextEquipName.Value = SI2StringTBL.GetString(product.m_NameStringID);
        m_NewObjBuyBtn.SetStyle(product.m_MoneyType, product.m_Price);
        Show(Texts.BuyGear, isOffer: true);
    }

    public override bool OnClick(Control iButton)
    {
        switch (iButton)
        {
            case Control.eBTC_SHOP_BUY_PRODUCT:
                Ask<A_BUY_EQUIP_ITEM>(
                    new R_SHOP_BUY((int)m_Product.m_UID, (int)KOV.PLAYERCARD_MANAGER.GetAcePlayerCard()!.m_UniqueID),
                    _ => New_BuyResult(), NetworkClient.ShopRefusals);
                return true;
            case Control.eBTC_SHOP_BUY_RANK_ITEM_POPUP_OK: Close(); return true;
            case Control.eBTC_SHOP_BUY_RANK_ITEM_POPUP_EQUIP:
                Close();
                wear?.Invoke(m_Product);
                return true;
            default: return false;
        }
    }

    protected override void OnBind()
    {
        Bind(out m_NewDialogTitle, "Panel/Title/Text");
        Bind(out m_NewRImgEquip, "Panel/Picture");
        Bind(out m_NewTextEquipName, "Panel/Name");
        Bind(out m_NewObjBuyBtn, "Panel/BtnBuy");
        Bind(out m_NewObjOKBtn, "Panel/BtnOK");
        Bind(out m_NewObjWearBtn, "Panel/BtnWear");
        Bind(out m_NewObjCloseBtn, "Panel/Close");
    }

    private void New_BuyResult()
    {
        Show(Texts.Bought, isOffer: false);
        SoundManager.Instance.PlayEffect(AUDIO_CLIP.eff_reward_coin);
        bought(m_Product);
    }

    private void Show(string title, bool isOffer)
    {
        m_NewDialogTitle.Value = title;
        m_NewObjBuyBtn.SetActive(isOffer);
        m_NewObjCloseBtn.SetActive(isOffer || wear is not null);
        m_NewObjOKBtn.SetActive(!isOffer && wear is null);
        m_NewObjWearBtn.SetActive(!isOffer && wear is not null);
    }
}
