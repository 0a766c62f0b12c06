using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Lobby;

/// <summary>Deletes the account, in two steps: a warning, and then four statements to tick.</summary>
[Layout("Jq_Sample/New/Settings/DeletePopup")]
public sealed class ACCOUNT_DELETE_POPUP() : Popup(Control.eBTC_SETTING_ACCOUNT_DELETE_POPUP_CLOSE)
{
    [At("Panel/InBoxGroup1")] private readonly SceneObject m_InBox1 = null!;
    [At("Panel/InBoxGroup2")] private readonly SceneObject m_InBox2 = null!;
    [At("Panel/InBoxGroup2/DisableOkBtn")] private readonly SceneObject m_FinOK_Disabled_Btn = null!;
    [At("Panel/InBoxGroup2/OkBtn")] private readonly SceneObject m_FinOKBtn = null!;

    public override bool OnClick(Control iButton)
    {
        switch (iButton)
        {
            case Control.eBTC_SETTING_ACCOUNT_DELETE_POPUP_STEP2: SetActivePopup(second: true); return true;
            case Control.eBTC_SETTING_ACCOUNT_DELETE_START: Delete(); return true;
            default: return false;
        }
    }

    public override bool OnValueChange(Control iControl, bool bOn)
    {
        if (iControl is < Control.eBTC_SETTING_ACCOUNT_DELETE_AGREE_1 or > Control.eBTC_SETTING_ACCOUNT_DELETE_AGREE_4)
        {
            return false;
        }

        bool allAgreed = m_InBox2.GetAllInChildren<Toggle>().All(consent => consent.IsOn);
        m_FinOKBtn.SetActive(allAgreed);
        m_FinOK_Disabled_Btn.SetActive(!allAgreed);
        return true;
    }

    private void SetActivePopup(bool second)
    {
        m_InBox1.SetActive(!second);
        m_InBox2.SetActive(second);
    }

    private void Delete() => Ask<A_ACCOUNT_DELETE>(
        new R_ACCOUNT_DELETE(),
        _ =>
        {
            Close();
            KOV.UI_GLOBAL.POPUP.ShowPopup(Texts.AccountDeleted, POPUP_CASE2.ePC_ACCOUNT_DELETE_SUCCESS);
        },
        _ => Close(),
        (Result.AnyOther, Texts.AccountNotDeleted));
}
