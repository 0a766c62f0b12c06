using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Team;

/// <summary>A batting form with its price. Whoever lies below it carries the purchase out.</summary>
public sealed class UICCustomize_Form_Buy_Popup() : Popup(
    Control.eBTC_PLAYER_CUSTOMIZE_FORM_BUY_POPUP_CANCEL, "_NR/UI/Prefabs/Unit/TPU_Customize_Form_BuyPopup")
{
    private RawImage m_RawItemImage = null!;
    private Text m_Text_Desc = null!;
    private ButtonMoneyData m_BuyButton = null!;
    private SceneObject m_ObjCloseButton = null!;
    private SceneObject m_ObjOKButton = null!;

    public void FillData_Form(PlayerCard card, byte form)
    {
        m_RawItemImage.Texture = PlayerFormItem.PictureOf(card, form);
        if (KOV.TBL.Get<SI2MotionPriceTBL>().FindData(form, out MOTION_PRICE price))
        {
            m_BuyButton.SetStyle(price.btSellType, price.nPrice);
        }

        Show(Texts.ChangeFormQuestion, isOffer: true);
    }

    public void FillMotionChange_OK() => Show(Texts.FormChanged, isOffer: false);

    protected override void OnBind()
    {
        Bind(out m_RawItemImage, "Panel/Picture");
        Bind(out m_Text_Desc, "Panel/Description");
        Bind(out m_BuyButton, "Panel/BtnBuy");
        Bind(out m_ObjCloseButton, "Panel/Close");
        Bind(out m_ObjOKButton, "Panel/BtnOK");
    }

    private void Show(string description, bool isOffer)
    {
        m_Text_Desc.Value = description;
        m_BuyButton.SetActive(isOffer);
        m_ObjCloseButton.SetActive(isOffer);
        m_ObjOKButton.SetActive(!isOffer);
    }
}
