namespace Longball.Game.Account;

/// <summary>
/// The services of the platform that the game runs on. Each <c>request</c> is a JSON text. Answers come later, on the main
/// thread: <see cref="VornPlugin.Receive"/> gets them with the name of their entry point.
/// </summary>
public interface IQuilvoPluginImpl
{
    void FirebaseSignInAnonymousely();

    void FirebaseSignOut();

    /// <summary>Asks again for the id and the push token of the anonymous sign-in.</summary>
    void FirebaseUserInfo();

    void FirebaseSignUpWithEmail(string email, string password);

    void FirebaseSignInWithEmail(string email, string password);

    /// <summary>Sends a code to the account's e-mail address, for <see cref="SignInEmailLink"/>.</summary>
    void SendEmailForFirebaseLink(string email);

    /// <summary>Signs in with the code from an e-mail instead of a password.</summary>
    void SignInEmailLink();

    /// <summary>Lets a player who has lost his password set a new one, with a code sent by e-mail.</summary>
    void FirebaseResetEmail(string email);

    /// <summary>Verifies the address that was set with <see cref="UpdateEmail"/>.</summary>
    void EmailVerification();

    /// <summary>Signs in again, as required before changing the password or the address.</summary>
    void ReAuthentication(string email, string password);

    void UpdateProfile(string displayName, string photoUri);

    void UpdateEmail(string email);

    void UpdatePassword(string password);

    void FacebookSignIn();

    void FacebookSignOut();

    void FacebookProfile();

    /// <summary>Asks the player to sign in with an account of his own.</summary>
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

    /// <summary>Shows the given message. There is no answer.</summary>
    void LoadPopup(string data);

    /// <summary>Shows the support page. There is no answer.</summary>
    void LoadCSPage(string lang, string gubun, string game_id, string market, string ver);

    /// <summary>Schedules a notice. The date is written as year-month-day hour:minute:second. There is no answer.</summary>
    void ReserveLocalNotification(string date, string title, string message);

    void GetLocalNotificationCount();

    void CancelAllNotification();
}
