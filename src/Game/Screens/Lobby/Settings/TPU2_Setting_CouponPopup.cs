using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Lobby;

/// <summary>Takes the code of a coupon. A message box tells what became of it.</summary>
public sealed class TPU2_Setting_CouponPopup()
    : Popup(Control.eBTC_SETTING_COMPANY_COUPON_CANCEL, "Jq_Sample/New/Settings/CouponPopup")
{
    private InputField m_MessageInput = null!;

    public override bool OnClick(Control iButton)
    {
        if (iButton != Control.eBTC_SETTING_COMPANY_COUPON_OK)
        {
            return false;
        }
        KOV.QOR_MANAGER.ClickCouponSubmitButton(m_MessageInput.Value);
        Close();
        return true;
    }

    protected override void OnBind() => Bind(out m_MessageInput, "Panel/InputField");
}
