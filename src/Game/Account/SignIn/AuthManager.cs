namespace Longball.Game.Account;

/// <summary>Signs in and out at the platform. Stores the current step of the sign-in, and what started the sign-in.</summary>
public sealed class AuthManager
{
    public enumLoginStep m_eLoginState;
    public enumLoginType m_eLoginProcessType;

    /// <summary>
    /// True from a sign-in until a sign-out ends, even if the sign-out fails. The next sign-in must wait until then, or it would
    /// get the old account.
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

    /// <summary>The cause of a sign-in.</summary>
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

    /// <summary>
    /// Signs in with ids that this device, not the platform, generates once and then stores. If the game started without a stored
    /// login type, the first call clears the user's sign-in data and starts the platform's sign-in instead.
    /// </summary>
    public void AuthSuccess_EditorWindow()
    {
        QORManager2 signIn = KOV.QOR_MANAGER;
        if (signIn.CheckSignOut)
        {
            AllSignOut_EditorWindow();
            signIn.CheckSignOut = false;
            signIn.OnQORLogin();
            return;
        }

        QOR_USER user = signIn.m_userData;
        if (user.m_strUserID == "")
        {
            user.m_strUserID = signIn.m_Cur_Login_Type switch
            {
                NCommon.LoginType.GOOGLE => QORManager2.GetGoogle_WindowID(),
                NCommon.LoginType.APPLE => QORManager2.GetApple_WindowID(),
                _ => QORManager2.NewWindowID(),
            };
            user.m_strProfileName = Clock.Now.ToString("d-H-m-fff", Fmt.Culture);
        }

        user.m_strFirebaseID = user.m_strUserID;
        switch (m_eLoginProcessType)
        {
            case enumLoginType.logo_win_first_link_face_book or enumLoginType.login_face_book:
                user.m_strFacebookID = $"FB_{user.m_strUserID}";
                break;
            case enumLoginType.logo_win_first_link_apple or enumLoginType.login_apple:
                user.m_strAppleID = $"AP_{user.m_strUserID}";
                break;
            case enumLoginType.logo_win_first_link_google or enumLoginType.login_google:
                user.m_strGoogleID = user.m_strUserID;
                break;
        }

        signIn.SaveUserData();
        signIn.OnFirebaseLoginSucess();
        m_signedIn = true;
    }

    public void AllSignOut_EditorWindow()
    {
        QOR_USER user = KOV.QOR_MANAGER.m_userData;
        if (user.m_strFacebookID != "")
        {
            KOV.PLUGIN.OnClickFacebookSignOut();
        }

        if (user.m_strFirebaseID != "")
        {
            FireBaseSignOut();
        }

        KOV.QOR_MANAGER.ClearUserData_EditorWindow();
    }
}
