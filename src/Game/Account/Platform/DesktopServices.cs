namespace Longball.Game.Account;

/// <summary>
/// Replaces a phone's services on a desktop. Most requests go to the web API. The others are handled here, and their answers, if
/// any, come in the next frame or later.
/// </summary>
public sealed partial class DesktopServices : Component, IQuilvoPluginImpl
{
    private const string GuestLoginCall = "players/guest_login";

    private static readonly Web_Result s_success = Web_Result.Success;

    private readonly Queue<(int Frame, Action Deliver)> m_Answers = new();
    private readonly DesktopIdentity m_Identity = new();
    private readonly DesktopNotices m_Notices = new();

    /// <summary>The login request that is held back until the player agrees to the terms; null if there is none.</summary>
    private string? m_HeldLogin;

    private static bool HasAgreed => KOV.QOR_MANAGER.m_btAgreement != 0;

    /// <summary>Values for requests to the web API from other threads, which may not use <see cref="KOV"/>.</summary>
    private (string Api, string Key, string PlayerCode) Caller =>
        (KOV.SETTINGS.WebManagerURL, KOV.SETTINGS.WebManagerKey, m_Identity.PlayerCode);

    private PL_FirebaseSignInAnonymously Self => new()
    {
        state = s_success,
        data = new(DeviceId.Of(m_Identity.PlayerCode), pushToken: "local"),
    };

    public void FirebaseSignInAnonymousely() => Answer(VornPlugin.OnFirebaseSignInAnonymously, Self);

    public void FirebaseUserInfo() => Answer(VornPlugin.OnFirebaseUserInfo, Self);

    public void GetNoticeUrl(string request) => Relay("notices", request, VornPlugin.OnGetNoticeUrl);

    public void GetUserByFuid(string request) => Relay("players/user_by_fuid", request, VornPlugin.OnUserByFuid);

    public void GetUserBySNS(string request) => Relay("players/user_by_sns", request, VornPlugin.OnUserBySNS);

    public void UserConcurrent(string request) => Relay("players/concurrent", request, VornPlugin.OnUserConcurrent);

    public void UpdateInfo(string request) => Relay("players/update", request, VornPlugin.OnUpdateInfo);

    public void CheckValidation(string request) => Relay("players/validate", request, VornPlugin.OnCheckValidation);

    public void LinkFirebase(string request) => Relay("links/firebase", request, VornPlugin.OnLinkFirebase);

    public void LinkSNS(string request) => Relay("links/sns", request, VornPlugin.OnLinkSNS);

    public void LogTrace(string request) => Relay("trace", request, VornPlugin.OnLogTrace);

    public void LoadMaintenance(string request) => Relay("maintenance", request, VornPlugin.OnGetMaintenance);

    /// <summary>
    /// Logs in. Adds the player code if the request has none, as in a device's first login. The request also describes the player
    /// and his computer, so a friend's server gets it only after he has agreed to the terms.
    /// </summary>
    public void GuestLogin(string request)
    {
        var login = WebJson.Read<Web_FirstGuestLogin>(request);
        login.player_code = m_Identity.LogIn(login.player_code);
        login.former_code = m_Identity.ProveFormerCode();
        if (KOV.HOST is { IsHome: false } && !HasAgreed)
        {
            m_HeldLogin = login.SaveToString();
            Answer(
                VornPlugin.OnGuestLogin,
                new Web_LoginResult { state = s_success, data = new() { player_code = login.player_code } });
        }
        else
        {
            Relay(GuestLoginCall, login.SaveToString(), VornPlugin.OnGuestLogin);
        }
    }

    public void UseCoupon(string request) => Relay("coupons/use", request, VornPlugin.OnUseCoupon);

    /// <summary>Does nothing but report success, as the settings for notices are used on this device alone.</summary>
    public void UpdatePushInfo(string request) => Confirm(VornPlugin.OnUpdatePushInfo);

    public void LoadAd(string unitId) => ReportAd("receive");

    public void ShowAd(string unitId) => Later(() =>
    {
        if (DesktopPanel.Open("Account/AdBreak") is { } panel)
        {
            ReportAd("open");
            ReportAd("start");
            panel.Closed += watched => ReportAd(watched ? "finish" : "cancel");
        }
        else
        {
            ReportAd("fail");
        }
    });

    /// <summary>Opens a page of the web service in the player's language.</summary>
    public static void OpenPage(string name) => ShowPage(
        Fmt.Format("{0}/pages/{1}?lang={2}", KOV.SETTINGS.WebManagerURL, name, (int)GAME_OPTION_MANAGER.LANGUAGE_TYPE));

    /// <summary>Opens an address in the browser or, if that fails, shows the address to the player.</summary>
    public static void ShowPage(string address) => KOV.WEB.StartRoutine(Http.Await(
        () => App.OpenUrl(address),
        opened =>
        {
            if (!opened)
            {
                KOV.UI_GLOBAL.POPUP.ShowPopup(Texts.NoBrowser.Format(address));
            }
        }));

    public void LoadWebPage(string lang, string gubun)
    {
        switch (gubun)
        {
            case "TERMS": DesktopPanel.Open("Account/Terms"); break;
            case "POLICY": DesktopPanel.Open("Account/Privacy"); break;
            case "FAQ": OpenPage("faq"); break;
        }
    }

    public void LoadPopup(string data) => KOV.UI_GLOBAL.POPUP.ShowPopup(data.WithoutTags());

    public void LoadCSPage(string lang, string gubun, string game_id, string market, string ver) => OpenPage("support");

    public void ReserveLocalNotification(string date, string title, string message)
    {
        if (DateTime.TryParse(date, Fmt.Culture, out DateTime moment))
        {
            m_Notices.Reserve(moment, title, message);
        }
    }

    public void GetLocalNotificationCount() =>
        Later(() => VornPlugin.Receive(VornPlugin.OnGetLocalNotificationCount, m_Notices.Count.Text()));

    public void CancelAllNotification() => m_Notices.Clear();

    protected override void Update()
    {
        if (m_HeldLogin is { } login && HasAgreed)
        {
            m_HeldLogin = null;
            Post(GuestLoginCall, login, _ => { });
        }

        while (m_Answers.TryPeek(out (int Frame, Action Deliver) next) && next.Frame < Clock.FrameCount)
        {
            m_Answers.Dequeue().Deliver();
        }

        // Waits for the login. Before it, no banner shows notices, and a return to the title screen would discard them.
        if (KOV.NET_CLIENT.m_bLoginGameServer)
        {
            m_Notices.ShowDue();
        }
    }

    /// <summary>Posts a request and delivers the answer, or an empty text if it fails, which is read as an error.</summary>
    private void Relay(string call, string request, string entryPoint, Action? succeeded = null) =>
        Post(call, request, answer =>
        {
            VornPlugin.Receive(entryPoint, answer ?? "");
            if (succeeded is not null && WebJson.Read<Web_NormalResult>(answer ?? "").state.ret_code == 0)
            {
                succeeded();
            }
        });

    private void Post(string call, string request, Action<string?> done) =>
        StartRoutine(WebManager._SendPostForJson($"{KOV.SETTINGS.WebManagerURL}/v1/{call}", request, done));

    private void ReportAd(string result) =>
        Answer(VornPlugin.OnAdMobResultCallback, new Web_AdMobResult { state = s_success, data = new(result) });

    private void Confirm(string entryPoint) => Answer(entryPoint, new Web_NormalResult { state = s_success });

    private void Answer(string entryPoint, Web_NormalResult answer) =>
        Later(() => VornPlugin.Receive(entryPoint, WebJson.Write(answer)));

    private void Later(Action deliver) => m_Answers.Enqueue((Clock.FrameCount, deliver));
}
