namespace Longball.Game.Account;

/// <summary>
/// The services of the platform that the game runs on. Requests are JSON texts. An answer never comes inside the call: it
/// is handed later, on the main thread, to <see cref="VornPlugin.Receive"/> under the name of its entry point.
/// </summary>
public interface IQuilvoPluginImpl
{
    void FirebaseSignInAnonymousely();

    void FirebaseSignOut();

    /// <summary>Tells again who the anonymous sign-in is, and where push notices reach him.</summary>
    void FirebaseUserInfo();

    void FirebaseSignUpWithEmail(string email, string password);

    void FirebaseSignInWithEmail(string email, string password);

    /// <summary>Has a code sent to an account's address, for <see cref="SignInEmailLink"/>.</summary>
    void SendEmailForFirebaseLink(string email);

    /// <summary>Signs in with what the e-mail brought, in place of a password.</summary>
    void SignInEmailLink();

    /// <summary>The way back for somebody who has lost his password.</summary>
    void FirebaseResetEmail(string email);

    /// <summary>Proves the address that <see cref="UpdateEmail"/> has named.</summary>
    void EmailVerification();

    /// <summary>Signs in once more, as a change of the password or the address asks for.</summary>
    void ReAuthentication(string email, string password);

    void UpdateProfile(string displayName, string photoUri);

    void UpdateEmail(string email);

    void UpdatePassword(string password);

    void FacebookSignIn();

    void FacebookSignOut();

    void FacebookProfile();

    /// <summary>Has the player sign in with an account of his own.</summary>
    void GoogleLogin();

    void GoogleLogout();

    void GoogleProfile();

    void LoadMaintenance(string request);

    void GetNoticeUrl(string request);

    void GuestLogin(string request);

    void GetUserByFuid(string request);

    void GetUserBySNS(string request);

    void CheckValidation(string request);

    void LinkFirebase(string request);

    void LinkSNS(string request);

    void LogTrace(string request);

    void UserConcurrent(string request);

    void UpdateInfo(string request);

    void UseCoupon(string request);

    void UpdatePushInfo(string request);

    void LoadAd(string unitId);

    void ShowAd(string unitId);

    /// <summary>Shows the page "TERMS", "POLICY" or "FAQ". There is no answer.</summary>
    void LoadWebPage(string lang, string gubun);

    /// <summary>Shows a message of the platform's own. There is no answer.</summary>
    void LoadPopup(string data);

    /// <summary>Shows where help is to be had. There is no answer.</summary>
    void LoadCSPage(string lang, string gubun, string game_id, string market, string ver);

    /// <summary>Orders a notice for a moment written as year-month-day hour:minute:second. There is no answer.</summary>
    void ReserveLocalNotification(string date, string title, string message);

    void GetLocalNotificationCount();

    void CancelAllNotification();
}
