using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Lobby;

/// <summary>Asks for a coupon's code. A message box then shows the result.</summary>
/// <param name="refused">Called if the code was refused, to open the popup again. It then shows the code for correction.</param>
[Layout("Jq_Sample/New/Settings/CouponPopup")]
public sealed class TPU2_Setting_CouponPopup(Action refused) : Popup(Control.eBTC_SETTING_COMPANY_COUPON_CANCEL)
{
    [At("Panel/InputField")] private readonly InputField m_MessageInput = null!;
    private string m_Refused = "";

    public override bool OnClick(Control iButton)
    {
        if (iButton != Control.eBTC_SETTING_COMPANY_COUPON_OK)
        {
            return false;
        }

        string code = m_MessageInput.Value;
        KOV.QOR_MANAGER.ClickCouponSubmitButton(code, () =>
        {
            m_Refused = code;
            refused();
        });
        Close();
        return true;
    }

    protected override void OnOpen()
    {
        m_MessageInput.SetSilently(m_Refused);
        m_Refused = "";
    }
}
