namespace Longball.Game.Screens.Team;

/// <summary>Asks before one action is taken, and can then say that it is done. Whoever lies below it carries the action out.</summary>
public sealed class TPU2_CustomizeBuy_Popup() : Popup(
    BTC_TYPE2.eBTC_PLAYER_CUSTOMIZE_BUY_POPUP_CANCEL, "_NR/UI/Prefabs/Unit/TPU_CustomizeBuy_Popup2")
{
    /// <summary>The control that confirming stands for.</summary>
    public BTC_TYPE2 m_ExecuteType;

    private Text m_TitleText = null!;
    private Text m_NoticeText = null!;
    private SceneObject m_ButtonCancel = null!;
    private SceneObject m_ButtonConfirm = null!;
    private SceneObject m_ButtonOK = null!;

    public void FillSafeBoxExtend() =>
        Ask(BTC_TYPE2.eBTC_GOLDBOX_UPGRADE_CONFIRM, Texts.EnlargeGoldBox, Texts.EnlargeGoldBoxQuestion);

    public void FillSRetriveafeBoxMoney() =>
        Ask(BTC_TYPE2.eBTC_RETRIVE_GOLDBOX_MONEY_CONFIRM, Texts.CollectGold, Texts.CollectGoldQuestion);

    public void FillSRetriveafeBoxMoney_OK() => Say(Texts.GoldCollected, isQuestion: false);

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

    private void Ask(BTC_TYPE2 action, TextId title, TextId notice)
    {
        m_ExecuteType = action;
        m_TitleText.Value = title;
        Say(notice, isQuestion: true);
    }

    private void Say(TextId notice, bool isQuestion)
    {
        m_NoticeText.Value = notice;
        m_ButtonCancel.SetActive(isQuestion);
        m_ButtonConfirm.SetActive(isQuestion);
        m_ButtonOK.SetActive(!isQuestion);
    }
}
