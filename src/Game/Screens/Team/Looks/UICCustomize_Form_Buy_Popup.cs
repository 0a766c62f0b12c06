/*
 * Shows a batting form's picture with a buy button and its price, then turns into a success
 * message in the same popup. FillData_Form and FillMotionChange_OK both end in Show, which swaps
 * the buy and close buttons for the OK button.
 */
using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Team;

/// <summary>Offers a batting form with its price. The screen below carries out the purchase.</summary>
[Layout("_NR/UI/Prefabs/Unit/TPU_Customize_Form_BuyPopup")]
[Offers(Control.eBTC_PLAYER_CUSTOMIZE_CHANGE_MOTION_CONFIRM)]
public sealed class UICCustomize_Form_Buy_Popup() : Popup(Control.eBTC_PLAYER_CUSTOMIZE_FORM_BUY_POPUP_CANCEL)
{
    [At("Panel/Picture")] private readonly RawImage m_RawItemImage = null!;
    [At("Panel/Description")] private readonly Text m_Text_Desc = null!;
    [At("Panel/BtnBuy")] private readonly ButtonMoneyData m_BuyButton = null!;
    [At("Panel/Close")] private readonly SceneObject m_ObjCloseButton = null!;
    [At("Panel/BtnOK")] private readonly SceneObject m_ObjOKButton = null!;

    /// <summary>
    /// The picture depends on the card as well as on the form, so the caller passes the card that
    /// is to get the form.
    /// </summary>
    public void FillData_Form(PlayerCard card, byte form)
    {
        m_RawItemImage.Texture = PlayerFormItem.PictureOf(card, form);
        if (KOV.TBL.Get<SI2MotionPriceTBL>().FindData(form, out MOTION_PRICE price))
        {
            m_BuyButton.SetStyle(price.btSellType, price.nPrice);
        }

        Show(Texts.ChangeFormQuestion, isOffer: true);
    }

    /// <summary>
    /// Changes only the text and the buttons, so the picture of the offered form stays visible.
    /// </summary>
    public void FillMotionChange_OK() => Show(Texts.FormChanged, isOffer: false);

    private void Show(string description, bool isOffer)
    {
        m_Text_Desc.Value = description;
        m_BuyButton.SetActive(isOffer);
        m_ObjCloseButton.SetActive(isOffer);
        m_ObjOKButton.SetActive(!isOffer);
    }
}
