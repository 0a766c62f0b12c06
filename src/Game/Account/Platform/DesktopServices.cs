namespace Longball.Game.Account;

/// <summary>
/// Stands in for a phone's services on a desktop. It needs no network and answers every call on the next frame.
/// </summary>
public sealed class DesktopServices : Component, IQuilvoPluginImpl
{
    private const int UnknownCoupon = -56;

    private static readonly Web_Result s_success = new(0, "");

    private readonly Queue<(int Frame, Action Deliver)> m_Answers = new();
    private readonly DesktopIdentity m_Identity = new();

    public void FirebaseSignInAnonymousely() => Answer(
        VornPlugin.OnFirebaseSignInAnonymously,
        new PL_FirebaseSignInAnonymously { state = s_success, data = new(m_Identity.DeviceId, pushToken: "local") });

    public void FirebaseSignOut() => Confirm(VornPlugin.OnFirebaseSignOut);

    public void LoadMaintenance(string request) => Confirm(VornPlugin.OnGetMaintenance);

    public void GuestLogin(string request)
    {
        string playerCode = m_Identity.LogIn(WebJson.Read<Web_GuestLogin>(request).player_code);
        Answer(
            VornPlugin.OnGuestLogin,
            new Web_LoginResult { state = s_success, data = new(playerCode, auto_login: true, terms: true, policy: true) });
    }

    /// <summary>Nobody hands out coupons for a desktop.</summary>
    public void UseCoupon(string request) =>
        Answer(VornPlugin.OnUseCoupon, new Web_NormalResult { state = new(UnknownCoupon, "Coupon_str is not found") });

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

    private void TellOfAd(string result) =>
        Answer(VornPlugin.OnAdMobResultCallback, new Web_AdMobResult { state = s_success, data = new(result) });

    private void Confirm(string entryPoint) => Answer(entryPoint, new Web_NormalResult { state = s_success });

    private void Answer(string entryPoint, Web_NormalResult answer) =>
        Later(() => VornPlugin.Receive(entryPoint, WebJson.Write(answer)));

    private void Later(Action deliver) => m_Answers.Enqueue((Clock.FrameCount, deliver));
}
