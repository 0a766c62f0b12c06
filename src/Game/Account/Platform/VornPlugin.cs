/*
 * Connects the names of entry points with the code that handles their answers. DesktopServices
 * calls Receive with a name and a text, either straight from the web API or from its queue of
 * local answers. Receive picks the handler by name and runs it before returning. Names without a
 * case of their own end in LogRefusal, which looks only at the state in the answer. A failed web
 * request arrives as an empty text, so handlers have to expect one.
 */
namespace Longball.Game.Account;

/// <summary>Tells whether the game uses the live platform or one for tests.</summary>
public static class VornPlugin_Type
{
    public static bool DEBUG_PLATFORM_USE { get; set; } = true;
}

/// <summary>Receives the answers of the platform's services, and passes each to the code that handles it.</summary>
public static class VornPlugin
{
    /// <summary>
    /// Each value is the prefix "__fromnative_" and the constant's own name. They have to be
    /// constants, since Receive uses them as case labels.
    /// </summary>
    public const string OnFirebaseSignInAnonymously = "__fromnative_OnFirebaseSignInAnonymously";
    public const string OnFirebaseSignOut = "__fromnative_OnFirebaseSignOut";
    public const string OnGetMaintenance = "__fromnative_OnGetMaintenance";
    public const string OnGuestLogin = "__fromnative_OnGuestLogin";
    public const string OnFirebaseUserInfo = "__fromnative_OnFirebaseUserInfo";
    public const string OnFirebaseSignUpWithEmail = "__fromnative_OnFirebaseSignUpWithEmail";
    public const string OnFirebaseSignInWithEmail = "__fromnative_OnFirebaseSignInWithEmail";
    public const string OnSendEmailForFirebaseLink = "__fromnative_OnSendEmailForFirebaseLink";
    public const string OnSignInEmailLink = "__fromnative_OnSignInEmailLink";
    public const string OnFirebaseResetEmail = "__fromnative_OnFirebaseResetEmail";
    public const string OnEmailVerification = "__fromnative_OnEmailVerification";
    public const string OnUpdateProfile = "__fromnative_OnUpdateProfile";
    public const string OnUpdateEmail = "__fromnative_OnUpdateEmail";
    public const string OnFacebookSignIn = "__fromnative_OnFacebookSignIn";
    public const string OnFacebookSignOut = "__fromnative_OnFacebookSignOut";
    public const string OnFacebookProfile = "__fromnative_OnFacebookProfile";
    public const string OnReAuthentication = "__fromnative_OnReAuthentication";
    public const string OnUpdatePassword = "__fromnative_OnUpdatePassword";
    public const string OnGoogleLogout = "__fromnative_OnGoogleLogout";
    public const string OnGoogleProfile = "__fromnative_OnGoogleProfile";
    public const string OnUserByFuid = "__fromnative_OnUserByFuid";
    public const string OnUserBySNS = "__fromnative_OnUserBySNS";
    public const string OnUserConcurrent = "__fromnative_OnUserConcurrent";
    public const string OnUpdateInfo = "__fromnative_OnUpdateInfo";
    public const string OnCheckValidation = "__fromnative_OnCheckValidation";
    public const string OnLinkFirebase = "__fromnative_OnLinkFirebase";
    public const string OnLinkSNS = "__fromnative_OnLinkSNS";
    public const string OnLogTrace = "__fromnative_OnLogTrace";
    public const string OnGetLocalNotificationCount = "__fromnative_OnGetLocalNotificationCount";
    public const string OnGoogleLogin = "__fromnative_OnGoogleLogin";
    public const string OnGetNoticeUrl = "__fromnative_OnGetNoticeUrl";
    public const string OnUseCoupon = "__fromnative_OnUseCoupon";
    public const string OnUpdatePushInfo = "__fromnative_OnUpdatePushInfo";
    public const string OnAdMobResultCallback = "__fromnative_OnAdMobResultCallback";

    /// <summary>Passes an answer to the code that handles it. Of answers without a handler, only errors are logged.</summary>
    public static void Receive(string entryPoint, string text)
    {
        switch (entryPoint)
        {
            case OnFirebaseSignInAnonymously: KOV.QOR_MANAGER.OnFirebaseSignInAnonymously(text); break;
            // The text is ignored, so the player counts as signed out here even if the web request
            // failed.
            case OnFirebaseSignOut: KOV.AUTH.m_signedIn = false; break;
            case OnGetMaintenance: KOV.QOR_MANAGER.OnGetMaintenance(text); break;
            case OnGetNoticeUrl: KOV.QOR_MANAGER.OnGetNoticeURL(text); break;
            // Also gets the local success that DesktopServices queues while a login waits for
            // consent to the terms. The answer to the login that is posted afterwards is dropped
            // and does not come here.
            case OnGuestLogin: KOV.WEB.OnFirstGuestLoginResult(text); break;
            case OnFirebaseUserInfo: KOV.QOR_MANAGER.OnFirebaseUserInfo(text); break;
            case OnGoogleLogin: KOV.QOR_MANAGER.OnGoogleLogin(text); break;
            case OnFacebookSignIn: KOV.QOR_MANAGER.Option_Login_Sns(text); break;
            // The handler gets only the text, so it is not told which of the four requests was
            // answered. For a password reset or a verification, the prompt for the code opens
            // after this handler has returned.
            case OnSendEmailForFirebaseLink or OnFirebaseResetEmail or OnEmailVerification or OnUpdateEmail:
                QORManager2.OnEmailAnswer(text);
                break;
            case OnUseCoupon: KOV.WEB.OnCouponsUseResult(text); break;
            // One ad leads to several calls: "receive" after loading, then "open", "start" and
            // either "finish" or "cancel". If the panel can't be opened, "fail" comes instead of
            // the last three.
            case OnAdMobResultCallback: KOV.ADS.OnAdMobResultCallback(text); break;
            // This text is a bare number. The empty case keeps it from the default branch, which
            // would read it as a Web_NormalResult.
            case OnGetLocalNotificationCount: break;
            // Sign-ins by e-mail, profiles, links and password changes end here, so their success
            // has no effect in this class.
            default: LogRefusal(entryPoint, WebJson.Read<Web_NormalResult>(text).state); break;
        }
    }

    private static void LogRefusal(string entryPoint, Web_Result answer)
    {
        // Requests that got no answer have been logged already.
        if (answer.ret_code != 0 && answer != new Web_Result())
        {
            // The name of the entry point tells which request was refused, as several kinds of
            // request share this line. A refused password change gives
            // "__fromnative_OnUpdatePassword: " and the text for its code.
            Log.Warning($"{entryPoint}: {QORManager2.GetErrorString(answer.ret_code)}");
        }
    }
}
