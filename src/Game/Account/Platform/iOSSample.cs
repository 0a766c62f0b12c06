/*
 * Forwards the game's requests to one implementation of the platform's services, which is created
 * on first use unless the constructor got one. The methods return nothing; answers, where there
 * are any, come later through VornPlugin.Receive. A few methods do more than forward: the guest
 * login strips spaces, the Facebook sign-in chooses between two requests, the support page gets
 * fixed arguments, and the Apple login calls its handler directly without the services.
 */
namespace Longball.Game.Account;

/// <summary>The game's front end to the platform's services. Tests may pass in services of their own.</summary>
public sealed class iOSSample(IQuilvoPluginImpl? services = null)
{
    /// <summary>
    /// Counted in characters. A stored id of 4 is treated as no account, one of 5 as a known
    /// account.
    /// </summary>
    private const int ShortestFacebookId = 5;

    /// <summary>
    /// The assignment keeps the new component in the constructor's parameter, so later calls reach
    /// the same one. This matters because DesktopServices holds the queue of answers, the notices
    /// and a login that may be waiting. A second iOSSample without services would create a separate
    /// set.
    /// </summary>
    private IQuilvoPluginImpl Services => services ??= new SceneObject(nameof(VornPlugin)).Add<DesktopServices>();

    /// <summary>
    /// Reading the property is enough to create the services, so they exist before the first
    /// request. Further calls change nothing.
    /// </summary>
    public void Initialize() => _ = Services;

    public void OnClickFirebaseSignIn() => Services.FirebaseSignInAnonymousely();

    public void OnClickFirebaseSignOut() => Services.FirebaseSignOut();

    public void clickLoadMaintenance(string request) => Services.LoadMaintenance(request);

    /// <summary>
    /// Removes spaces from the whole JSON text, also inside its values: {"name": "a b"} becomes
    /// {"name":"ab"}.
    /// </summary>
    public void onClickGuestLogin(string request) => Services.GuestLogin(request.Replace(" ", ""));

    public void OnClickFirebaseUserInfo() => Services.FirebaseUserInfo();

    public void FirebaseSignUpWithEmail(string email, string password) => Services.FirebaseSignUpWithEmail(email, password);

    public void FirebaseSignInWithEmail(string email, string password) => Services.FirebaseSignInWithEmail(email, password);

    public void clickReAuth(string email, string password) => Services.ReAuthentication(email, password);

    public void SendEmailForFirebaseLink(string email) => Services.SendEmailForFirebaseLink(email);

    public void clickSignInEmailLink() => Services.SignInEmailLink();

    public void FirebaseResetEmail(string email) => Services.FirebaseResetEmail(email);

    public void clickEmailVerification() => Services.EmailVerification();

    public void clickUpdateProfile(string displayName, string photoUri) => Services.UpdateProfile(displayName, photoUri);

    public void clickUpdateEmail(string email) => Services.UpdateEmail(email);

    public void clickUpdatePassword(string password) => Services.UpdatePassword(password);

    public void clickGetNoticeUrl(string request) => Services.GetNoticeUrl(request);

    public void OnClickLinkFirebase(string request) => Services.LinkFirebase(request);

    public void OnClickLinkSNS(string request) => Services.LinkSNS(request);

    public void OnGetUserByFuid(string request) => Services.GetUserByFuid(request);

    public void OnGetUserBySNS(string request) => Services.GetUserBySNS(request);

    public void UserConcurrent(string request) => Services.UserConcurrent(request);

    public void UpdateInfo(string request) => Services.UpdateInfo(request);

    public void OnClickCheckValidation(string request) => Services.CheckValidation(request);

    public void OnClickLogTrace(string request) => Services.LogTrace(request);

    /// <summary>Signs in. If the account is known and the player is not choosing a login, only requests his profile.</summary>
    public void OnClickFacebookSignIn()
    {
        // In these two steps of the login the player is picking an account, so a stored id must
        // not skip the sign-in.
        bool isChoosing = KOV.AUTH.m_eLoginProcessType
            is AuthManager.enumLoginType.logo_win_first_link_face_book or AuthManager.enumLoginType.logo_win_first_start_bt;
        if (isChoosing || KOV.QOR_MANAGER.m_userData.m_strFacebookID.Length < ShortestFacebookId)
        {
            Services.FacebookSignIn();
        }
        else
        {
            OnClickFacebookProfile();
        }
    }

    public void OnClickFacebookSignOut() => Services.FacebookSignOut();

    public void OnClickFacebookProfile() => Services.FacebookProfile();

    public void OnClickGoogleLogin() => Services.GoogleLogin();

    /// <summary>
    /// On a desktop this only confirms success. The flag m_signedIn is cleared by the answer to
    /// OnClickFirebaseSignOut.
    /// </summary>
    public void OnClickGoogleSignOut() => Services.GoogleLogout();

    public void GoogleProfile() => Services.GoogleProfile();

    /// <summary>Makes the Apple sign-in fail by passing it invalid JSON, as a desktop has no Apple accounts.</summary>
    public void OnClickAppleLogin()
    {
        // The handler runs before this method returns, unlike the answers of the services.
        QORManager2 signIn = KOV.QOR_MANAGER;
        if (signIn.m_userData.m_strAppleID == "")
        {
            signIn.OnAppleLogin("애플로그인");
        }
        else
        {
            signIn.OnAppleIDCredential(signIn.m_userData.m_strAppleID);
        }
    }

    public void OnClickUseCoupon(string request) => Services.UseCoupon(request);

    public void UpdatePushInfo(string request) => Services.UpdatePushInfo(request);

    public void OnLoadAd(string unitId) => Services.LoadAd(unitId);

    /// <summary>
    /// DesktopServices ignores the unit id and opens its own ad panel in a later frame.
    /// </summary>
    public void OnShowAd(string unitId) => Services.ShowAd(unitId);

    /// <summary>
    /// DesktopServices knows "TERMS", "POLICY" and "FAQ", in capitals; another name opens nothing.
    /// It ignores the language passed here and takes that of the game's options for the FAQ.
    /// </summary>
    public void LoadWebPage(string language, string page) => Services.LoadWebPage(language, page);

    public void LoadPopup(string data) => Services.LoadPopup(data);

    /// <summary>Opens the support page. The player code gives access to the account, so it is left out of the address.</summary>
    public void OnCSPage(string language) => Services.LoadCSPage(language, "list", "2", "GOOGLE", App.Version);

    /// <summary>
    /// DesktopServices drops a notice whose date can't be parsed, without an answer.
    /// </summary>
    public void reseveLocalNotification(string date, string title, string message) =>
        Services.ReserveLocalNotification(date, title, message);

    /// <summary>
    /// The count goes to VornPlugin.Receive, which takes no action on it.
    /// </summary>
    public void localNotiCount() => Services.GetLocalNotificationCount();

    public void cancelAllNoti() => Services.CancelAllNotification();
}
