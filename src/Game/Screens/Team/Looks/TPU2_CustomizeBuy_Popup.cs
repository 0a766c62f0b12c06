/*
 * Fills one popup for both halves of a change: first the question, with cancel and confirm buttons
 * and often a price or a gain, then the success message with a single OK button. The question
 * methods go through Ask, which stores the event to send on confirmation, and the success methods
 * go through Say. Confirming only forwards the stored event to the UI manager and does not itself
 * close the popup, so a success method can rewrite it in place. Say hides the price row, so a
 * price or gain has to be filled in after it.
 */
using Item = Longball.Game.Tables.E_CUSTOMIZE_PRICE_ITEM;

namespace Longball.Game.Screens.Team;

/// <summary>Asks the user to confirm an action, and reports its success. The screen below carries out the action.</summary>
[Layout("_NR/UI/Prefabs/Unit/TPU_CustomizeBuy_Popup2")]
public sealed class TPU2_CustomizeBuy_Popup() : Popup(BTC_TYPE2.eBTC_PLAYER_CUSTOMIZE_BUY_POPUP_CANCEL)
{
    /// <summary>The control event that the screen below receives when the user confirms.</summary>
    public BTC_TYPE2 m_ExecuteType;

    [At("Panel/Title/Text")] private readonly Text m_TitleText = null!;
    [At("Panel/Notice/Text")] private readonly Text m_NoticeText = null!;
    [At("Panel/Notice/Price")] private readonly SceneObject m_Price = null!;
    [At("Panel/Notice/Price/Icon")] private readonly Image m_Currency = null!;
    [At("Panel/Notice/Price/Text")] private readonly Text m_Amount = null!;
    [At("Panel/BtnGroup/ButtonCancel")] private readonly SceneObject m_ButtonCancel = null!;
    [At("Panel/BtnGroup/ButtonConfirm")] private readonly SceneObject m_ButtonConfirm = null!;
    [At("Panel/BtnGroup/ButtonOK")] private readonly SceneObject m_ButtonOK = null!;

    /// <summary>
    /// Both names lose their tags before they are put into the question, so markup inside a name
    /// does not reach the message.
    /// </summary>
    public void FillNameChange(string oldName, string newName) => Ask(
        BTC_TYPE2.eBTC_PROFILE_CHANGE_NAME_CHANGE_CONFIRM, Texts.ChangeName,
        Texts.ChangeNameQuestion.Format(oldName.WithoutTags(), newName.WithoutTags()), Item.eCPI_NAME);

    public void FillNameChange_OK(string newName) => Say(Texts.NameChanged.Format(newName.WithoutTags()));

    /// <summary>
    /// A caller may replace m_ExecuteType afterwards to send the confirmation elsewhere, as
    /// PresetLooks does for a whole look. Set before this call, the value would be overwritten by
    /// Ask.
    /// </summary>
    public void FillFaceChange() => Ask(
        BTC_TYPE2.eBTC_PLAYER_CUSTOMIZE_CHANGE_FACE_CONFIRM, Texts.ChangeFace, Texts.ChangeFaceQuestion, Item.eCPI_FACE);

    public void FillFaceChange_OK() => Say(Texts.FaceChanged);

    public void FillBodyChange() => Ask(
        BTC_TYPE2.eBTC_PLAYER_CUSTOMIZE_CHANGE_BODY_CONFIRM, Texts.ChangeBody, Texts.ChangeBodyQuestion, Item.eCPI_SHAPE);

    public void FillBodyChange_OK() => Say(Texts.BodyChanged);

    public void FillStyleChange() => Ask(
        BTC_TYPE2.eBTC_PLAYER_CUSTOMIZE_CHANGE_STYLE_CONFIRM, Texts.ChangeStyle, Texts.ChangeStyleQuestion, Item.eCPI_STYLE);

    public void FillStyleChange_OK() => Say(Texts.StyleChanged);

    public void FillPhotoChange() => Ask(
        BTC_TYPE2.eBTC_PLAYER_CUSTOMIZE_PHOTO_COMPLETE, Texts.ChangePhoto, Texts.ChangePhotoQuestion, Item.eCPI_PROFILE_PHOTO);

    public void FillPhotoChange_OK() => Say(Texts.PhotoChanged);

    /// <summary>
    /// Uses the overload without a price item, so the price row stays hidden.
    /// </summary>
    public void FillMotionChange() =>
        Ask(BTC_TYPE2.eBTC_PLAYER_CUSTOMIZE_CHANGE_MOTION_CONFIRM, Texts.ChangeForm, Texts.ChangeFormQuestion);

    public void FillMotionChange_OK() => Say(Texts.FormChanged);

    public void FillBackNameChange() => Ask(
        BTC_TYPE2.eBTC_PLAYER_CUSTOMIZE_CHANGE_BACKNAME_CONFIRM, Texts.ChangeBackName, Texts.ChangeBackNameQuestion,
        Item.eCPI_BACK_NAME);

    public void FillBackNameChange_OK() => Say(Texts.BackNameChanged);

    public void FillBackNumberChange() => Ask(
        BTC_TYPE2.eBTC_PLAYER_CUSTOMIZE_CHANGE_BACKNO_CONFIRM, Texts.ChangeBackNumber, Texts.ChangeBackNumberQuestion,
        Item.eCPI_BACK_NUMBER);

    public void FillBackNumberChange_OK() => Say(Texts.BackNumberChanged);

    /// <summary>
    /// The price depends on the current level of the box, so it is read from the gold box table and
    /// not from the customize price table that the other priced questions use.
    /// </summary>
    public void FillSafeBoxExtend()
    {
        SAFEBOX_DATA box = KOV.TBL.Get<SI2SafeBoxTBL>().GetData((int)KOV.ACCOUNT.m_AccountInfo.m_SafeBoxLevel);
        Ask(BTC_TYPE2.eBTC_GOLDBOX_UPGRADE_CONFIRM, Texts.EnlargeGoldBox, Texts.EnlargeGoldBoxQuestion);
        // Has to follow Ask, which hides the price row through Say.
        ShowPrice(box.btMoneyType, box.nPrice);
    }

    public void FillSafeBoxExtend_OK() => Say(Texts.GoldBoxEnlarged);

    public void FillSRetriveafeBoxMoney()
    {
        Ask(BTC_TYPE2.eBTC_RETRIVE_GOLDBOX_MONEY_CONFIRM, Texts.CollectGold, Texts.CollectGoldQuestion);
        ShowGain((int)KOV.ACCOUNT.m_AccountInfo.SAFE_BOX);
    }

    /// <summary>
    /// Takes the gold from the caller, whereas the question reads the amount still held in the
    /// account's box.
    /// </summary>
    public void FillSRetriveafeBoxMoney_OK(int gold)
    {
        Say(Texts.GoldCollected, isQuestion: false);
        ShowGain(gold);
    }

    public void FillStatReset() => Ask(
        BTC_TYPE2.eBTC_EQUIP_PLAYER_REDISTRIBUTE_STAT_REQUST_FIN_OK, Texts.ResetPoints, Texts.ResetPointsQuestion,
        Item.eCPI_STAT_RESET);

    public void FillStatReset_OK() => Say(Texts.PointsReset, isQuestion: false);

    public override bool OnClick(BTC_TYPE2 iButton)
    {
        switch (iButton)
        {
            case BTC_TYPE2.eBTC_PLAYER_CUSTOMIZE_BUY_POPUP_CONFIRM: KOV.UI_MANAGER.OnClick(m_ExecuteType); return true;
            case BTC_TYPE2.eBTC_PLAYER_CUSTOMIZE_BUY_POPUP_OK: Close(); return true;
            default: return false;
        }
    }

    /// <summary>
    /// If the table has no entry for the change, the question still appears, with the price row
    /// hidden as Say left it.
    /// </summary>
    private void Ask(BTC_TYPE2 action, string title, string notice, Item change)
    {
        Ask(action, title, notice);
        if (KOV.TBL.Get<SI2CustomizePriceTBL>().FindData(change, out CUSTOMIZE_PRICE price))
        {
            ShowPrice(price.btSellType, price.nPrice);
        }
    }

    /// <summary>
    /// Sets the title here because Say leaves it alone; a success message that follows therefore
    /// keeps the title of its question.
    /// </summary>
    private void Ask(BTC_TYPE2 action, string title, string notice)
    {
        m_ExecuteType = action;
        m_TitleText.Value = title;
        Say(notice, isQuestion: true);
    }

    /// <summary>
    /// An amount of 0 hides the whole row, icon included, so a free change shows no price.
    /// </summary>
    private void ShowPrice(SHOP_SELL_TYPE currency, int amount)
    {
        m_Price.SetActive(amount > 0);
        m_Currency.Sprite = GameUtil.GetMoneySprite(currency, 0);
        m_Amount.Value = amount.Grouped();
    }

    private void ShowGain(int gold)
    {
        ShowPrice(SHOP_SELL_TYPE.E_GOLD, gold);
        // Puts the sign before the text that ShowPrice has just written, so 500 becomes +500. In
        // the other order ShowPrice would overwrite it.
        m_Amount.Value = $"+{m_Amount.Value}";
    }

    /// <summary>
    /// The cancel and confirm pair and the OK button exclude each other, so a message can only be
    /// acknowledged and a question only be answered.
    /// </summary>
    private void Say(string notice, bool isQuestion = false)
    {
        m_NoticeText.Value = notice;
        m_Price.SetActive(false);
        m_ButtonCancel.SetActive(isQuestion);
        m_ButtonConfirm.SetActive(isQuestion);
        m_ButtonOK.SetActive(!isQuestion);
    }
}
