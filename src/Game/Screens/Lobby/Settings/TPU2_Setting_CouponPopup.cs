using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Lobby;

/// <summary>Asks for a coupon's code. A message box then shows the result, and a refused code can be corrected.</summary>
[Layout("Jq_Sample/New/Settings/CouponPopup")]
public sealed class TPU2_Setting_CouponPopup() : Popup(Control.eBTC_SETTING_COMPANY_COUPON_CANCEL)
{
    [At("Panel/InputField")] private readonly InputField m_MessageInput = null!;

    /// <summary>Ends the wait for an answer, as the player may have returned to the title after a lost connection.</summary>
    public override void Release() => KOV.WEB.EndCouponWait();

    public override bool OnClick(Control iButton)
    {
        if (iButton != Control.eBTC_SETTING_COMPANY_COUPON_OK)
        {
            return false;
        }

        KOV.QOR_MANAGER.ClickCouponSubmitButton(m_MessageInput.Value, accepted: Close);
        return true;
    }
}
