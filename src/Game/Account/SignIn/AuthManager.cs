namespace Longball.Game.Account;

/// <summary>How far the sign-in has come, and what started it.</summary>
public sealed class AuthManager
{
    public enumLoginStep m_eLoginState;
    public enumLoginType m_eLoginProcessType;

    /// <summary>
    /// Until the platform has answered a sign-out: a new sign-in must wait for that, or it would find the old account.
    /// </summary>
    public bool m_signedIn;

    /// <summary>The steps of a sign-in.</summary>
    public enum enumLoginStep
    {
        none,
        firebase_auth,
        google_auth,
        facebook_auth,
        apple_auth,
        plugin_auth_complete,
        web_auth_complete,
        platform_maintenance_check,
        max,
    }

    /// <summary>The road by which a sign-in was started.</summary>
    public enum enumLoginType
    {
        normal,
        find_account,
        logo_win_first_link_google,
        logo_win_first_link_face_book,
        logo_win_first_link_apple,
        logout_relogin,
        logo_win_first_start_bt,
        login_guest,
        login_face_book,
        login_apple,
        login_google,
        max,
    }

    public void FirebaseSignIn()
    {
        m_eLoginState = enumLoginStep.firebase_auth;
        KOV.PLUGIN.OnClickFirebaseSignIn();
    }

    public void FireBaseSignOut() => KOV.PLUGIN.OnClickFirebaseSignOut();
}
