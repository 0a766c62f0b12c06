using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Lobby;

/// <summary>The page with links to the terms, the FAQ and the support, and with the coupon popup.</summary>
public sealed class TPU2_Setting_Help : TPUIObject
{
    private readonly TPU2_Setting_CouponPopup m_CouponPopup;
    [At("OPVersion/VersionText")] private readonly Text m_Version = null!;

    public TPU2_Setting_Help() => m_CouponPopup = new TPU2_Setting_CouponPopup(refused: () =>
    {
        if (GetActive())
        {
            Open(m_CouponPopup!);
        }
    });

    public override bool OnClick(Control iButton)
    {
        switch (iButton)
        {
            case Control.eBTC_SETTING_COMPANY_COUPON:
                Open(m_CouponPopup);
                return true;
            case Control.eBTC_SETTING_COMPANY_CONTACT_US:
                KOV.QOR_MANAGER.ContactUs();
                return true;
            case Control.eBTC_SETTING_COMPANY_FAQ:
                KOV.QOR_MANAGER.Terms_Policy_FAQ_Service_FAQ();
                return true;
            case Control.eBTC_SETTING_COMPANY_USE or Control.eBTC_SETTING_COMPANY_USER_INFO:
                KOV.QOR_MANAGER.Terms_Policy_FAQ_Service(iButton);
                return true;
            default:
                return false;
        }
    }

    protected override void OnBind() => m_Version.Value = App.Version;
}
