namespace Longball.Game.Account;

// Other services of the platform: pages, notices, push settings and coupons.
public sealed partial class QORManager2
{
    private static string PageLanguage => GAME_OPTION_MANAGER.LANGUAGE_TYPE switch
    {
        SI_LANGUAGE_TYPE.E_KR => "KR",
        SI_LANGUAGE_TYPE.E_JP => "JP",
        SI_LANGUAGE_TYPE.E_CN1 or SI_LANGUAGE_TYPE.E_CN2 => "CN",
        _ => "EN",
    };

    /// <summary>Opens the page that belongs to a button.</summary>
    public void Terms_Policy_FAQ_Service(BTC_TYPE2 type) => KOV.PLUGIN.LoadWebPage(PageLanguage, type switch
    {
        BTC_TYPE2.eBTC_LOGO_TERMSOFUSE or BTC_TYPE2.eBTC_SETTING_COMPANY_USE => "TERMS",
        BTC_TYPE2.eBTC_LOGO_PERSONAL_INFORMATION or BTC_TYPE2.eBTC_SETTING_COMPANY_USER_INFO => "POLICY",
        BTC_TYPE2.eBTC_SETTING_COMPANY_FAQ => "FAQ",
        _ => "",
    });

    public void Terms_Policy_FAQ_Service_FAQ() => KOV.PLUGIN.LoadWebPage(PageLanguage, "FAQ");

    public void ContactUs() => KOV.PLUGIN.OnCSPage(PageLanguage);

    public void OnGetNoticeURL(string text)
    {
        if (WebJson.Read<Web_NoticeURL>(text) is not { state.ret_code: 0, data: { } data })
        {
            return;
        }

        foreach (Web_NoticeURLData_Unit? notice in new[] { data.d1, data.d2, data.d3, data.d4 })
        {
            if (notice is { url: not "" } && int.TryParse(notice.num, Fmt.Culture, out int number))
            {
                KOV.ACCOUNT.SetNoticeURL(number, notice.url);
            }
        }
    }

    public void Send_UpdaetPushInfo() => KOV.PLUGIN.UpdatePushInfo(new Web_updatePushInfo
    {
        push_token = m_userData.m_strPushToken,
        allow_push = GAME_OPTION_MANAGER.PUSH_ON,
        night_push = GAME_OPTION_MANAGER.NIGHT_PUSH_ON,
        player_code = m_userData.m_strPlayerCode,
    }.SaveToString());

    /// <summary>Sends the settings for notices to the platform, after they have changed.</summary>
    public void ClickPushButton() => Send_UpdaetPushInfo();

    /// <inheritdoc cref="ClickPushButton"/>
    public void ClickNightPushButton() => Send_UpdaetPushInfo();

    /// <summary>Schedules a notice.</summary>
    public void SendLocalPush(DateTime dateTime, string title, string comment) =>
        KOV.WEB.SendPushs_Reserve(dateTime, title, comment);

    public void OnFirebaseUserInfo(string text)
    {
        if (WebJson.Read<PL_FirebaseSignInAnonymously>(text).data is not { } data)
        {
            OnFirebaseLoginFail("OnFirebaseUserInfo data  == null");
            return;
        }

        m_userData.m_strPushToken = data.pushToken;
        if (data.pushToken != "")
        {
            Send_UpdaetPushInfo();
        }
    }

    /// <summary>Tells the player if a request about his e-mail address was refused, as he may be waiting for an e-mail.</summary>
    public static void OnEmailAnswer(string text)
    {
        if (WebJson.Read<Web_NormalResult>(text).state is { ret_code: not 0 } refusal)
        {
            KOV.UI_GLOBAL.POPUP.ShowPopup(Explain(refusal));
        }
    }

    /// <param name="refused">Called if the coupon was not accepted, after a message box has told the player.</param>
    public void ClickCouponSubmitButton(string couponNumber, Action? refused = null) =>
        KOV.WEB.SendCouponsUse(couponNumber, refused);

    public void onCouponFailure(Web_Result refusal)
    {
        Log.Info($"onCouponFailure No.{refusal.ret_code}");
        KOV.UI_GLOBAL.POPUP.ShowPopup(refusal == new Web_Result() ? Texts.NoAnswer : Texts.CouponRefused);
    }
}
