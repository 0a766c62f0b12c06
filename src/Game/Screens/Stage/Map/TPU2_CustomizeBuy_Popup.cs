namespace Longball.Game.Screens.Stage;

/// <summary>Asks before one action is taken, and can then say that it is done. Whoever lies below it carries the action out.</summary>
public sealed class TPU2_CustomizeBuy_Popup() : Popup(BTC_TYPE2.eBTC_PLAYER_CUSTOMIZE_BUY_POPUP_CANCEL)
{
    private const uint EnlargeTitle = 680019;
    private const uint EnlargeQuestion = 680020;
    private const uint CollectTitle = 680022;
    private const uint CollectQuestion = 680023;
    private const uint CollectedText = 680024;

    /// <summary>The control that confirming stands for.</summary>
    public BTC_TYPE2 m_ExecuteType;

    private Text m_TitleText = null!;
    private Text m_NoticeText = null!;
    private SceneObject m_ButtonCancel = null!;
    private SceneObject m_ButtonConfirm = null!;
    private SceneObject m_ButtonOK = null!;

    public void FillSafeBoxExtend() => Ask(BTC_TYPE2.eBTC_GOLDBOX_UPGRADE_CONFIRM, EnlargeTitle, EnlargeQuestion);

    public void FillSRetriveafeBoxMoney() => Ask(BTC_TYPE2.eBTC_RETRIVE_GOLDBOX_MONEY_CONFIRM, CollectTitle, CollectQuestion);

    public void FillSRetriveafeBoxMoney_OK() => Say(CollectedText, isQuestion: false);

    public override bool OnClick(BTC_TYPE2 iButton)
    {
        switch (iButton)
        {
            case BTC_TYPE2.eBTC_PLAYER_CUSTOMIZE_BUY_POPUP_CONFIRM: KOV.UI_MANAGER.OnClick(m_ExecuteType); return true;
            case BTC_TYPE2.eBTC_PLAYER_CUSTOMIZE_BUY_POPUP_OK: Close(); return true;
            default: return false;
        }
    }

    protected override void OnBind()
    {
        Bind(out m_TitleText, "Panel/Title/Text");
        Bind(out m_NoticeText, "Panel/NoticeText");
        Bind(out m_ButtonCancel, "Panel/BtnGroup/ButtonCancel");
        Bind(out m_ButtonConfirm, "Panel/BtnGroup/ButtonConfirm");
        Bind(out m_ButtonOK, "Panel/BtnGroup/ButtonOK");
    }

    private void Ask(BTC_TYPE2 action, uint title, uint notice)
    {
        m_ExecuteType = action;
        m_TitleText.Value = SI2StringTBL.GetString(title);
        Say(notice, isQuestion: true);
    }

    private void Say(uint notice, bool isQuestion)
    {
        m_NoticeText.Value = SI2StringTBL.GetString(notice);
        m_ButtonCancel.SetActive(isQuestion);
        m_ButtonConfirm.SetActive(isQuestion);
        m_ButtonOK.SetActive(!isQuestion);
    }
}
