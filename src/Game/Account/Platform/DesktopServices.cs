namespace Longball.Game.Account;

/// <summary>
/// Stands in for a phone's services on a desktop. What concerns the player's account it asks the web API; the rest it does by
/// itself and answers on the next frame.
/// </summary>
public sealed class DesktopServices : Component, IQuilvoPluginImpl
{
    private static readonly Web_Result s_success = Web_Result.Success;

    private readonly Queue<(int Frame, Action Deliver)> m_Answers = new();
    private readonly DesktopIdentity m_Identity = new();

    public void FirebaseSignInAnonymousely() => Answer(VornPlugin.OnFirebaseSignInAnonymously, new PL_FirebaseSignInAnonymously
    {
        state = s_success,
        data = new(DesktopIdentity.DeviceIdOf(m_Identity.PlayerCode), pushToken: "local"),
    });

    public void FirebaseSignOut() => Relay(
        "members/sign_out", new SendData { player_code = m_Identity.PlayerCode }.SaveToString(), VornPlugin.OnFirebaseSignOut);

    public void GoogleLogin()
    {
        (string api, string key, string code) =
            (KOV.SETTINGS.WebManagerURL, KOV.SETTINGS.WebManagerKey, m_Identity.PlayerCode);
        var form = new ST_TPU_LOGIN_POPUP((name, password, isNew) => isNew
            ? DesktopMember.Open(api, key, code, name, password)
            : DesktopMember.SignIn(api, key, code, name, password));
        var cancelled = new PL_GoogleLogin { state = new((int)NCommon.ResultLogin.CANCELLED) };
        KOV.UI_MANAGER.CURR_UI?.Open(form, closed: () => Answer(VornPlugin.OnGoogleLogin, form.Login ?? cancelled));
    }

    public void LoadMaintenance(string request) => Relay("maintenance", request, VornPlugin.OnGetMaintenance);

    /// <summary>The first login of a device names no player, so this one names himself.</summary>
    public void GuestLogin(string request)
    {
        var login = WebJson.Read<Web_FirstGuestLogin>(request);
        login.player_code = m_Identity.LogIn(login.player_code);
        Relay("players/guest_login", login.SaveToString(), VornPlugin.OnGuestLogin);
    }

    public void UseCoupon(string request) => Relay("coupons/use", request, VornPlugin.OnUseCoupon);

    public void UpdatePushInfo(string request) => Confirm(VornPlugin.OnUpdatePushInfo);

    public void LoadAd(string unitId) => TellOfAd("receive");

    public void ShowAd(string unitId) => Later(() =>
    {
        if (DesktopPanel.Open("Account/AdBreak") is { } panel)
        {
            TellOfAd("open");
            TellOfAd("start");
            panel.Closed += watched => TellOfAd(watched ? "finish" : "cancel");
        }
        else
        {
            TellOfAd("fail");
        }
    });

    public void LoadWebPage(string lang, string gubun)
    {
        switch (gubun)
        {
            case "TERMS": DesktopPanel.Open("Account/Terms"); break;
            case "POLICY": DesktopPanel.Open("Account/Privacy"); break;
            default: KOV.UI_GLOBAL.POPUP.ShowNotYet(); break;
        }
    }

    protected override void Update()
    {
        while (m_Answers.TryPeek(out (int Frame, Action Deliver) next) && next.Frame < Clock.FrameCount)
        {
            m_Answers.Dequeue().Deliver();
        }
    }

    /// <summary>An exchange that fails is answered with an empty text, which reads as a failure.</summary>
    private void Relay(string call, string request, string entryPoint) => StartRoutine(WebManager._SendPostForJson(
        $"{KOV.SETTINGS.WebManagerURL}/v1/{call}", request, answer => VornPlugin.Receive(entryPoint, answer ?? "")));

    private void TellOfAd(string result) =>
        Answer(VornPlugin.OnAdMobResultCallback, new Web_AdMobResult { state = s_success, data = new(result) });

    private void Confirm(string entryPoint) => Answer(entryPoint, new Web_NormalResult { state = s_success });

    private void Answer(string entryPoint, Web_NormalResult answer) =>
        Later(() => VornPlugin.Receive(entryPoint, WebJson.Write(answer)));

    private void Later(Action deliver) => m_Answers.Enqueue((Clock.FrameCount, deliver));
}
