using Step = Longball.Game.Account.AuthManager.enumLoginStep;

namespace Longball.Game.Screens.Lobby;

/// <summary>
/// What a screen does after <see cref="HAccountManager.RemoveLogout"/>: once the platform has signed out, a new guest signs in,
/// and only then does the title open.
/// </summary>
internal static class SigningOut
{
    /// <summary>To be called in every frame.</summary>
    public static void Update(TPUI2Group screen)
    {
        switch (screen.CUI_EVENT)
        {
            case UI2_EVENT.eUE_ACCOUNT_SIGN_OUT_WAIT when !KOV.AUTH.m_signedIn:
                KOV.QOR_MANAGER.m_eLogout_ChangeLoginType = NCommon.LoginType.NONE;
                KOV.QOR_MANAGER.ReAuth();
                KOV.ACCOUNT.m_eReqAccountType = GAME_ACCOUNT_TYPE.ACCOUNT_GUEST;
                screen.PushUIEvent(UI2_EVENT.eUE_ACCOUNT_LOGOUT_WAIT);
                break;
            case UI2_EVENT.eUE_ACCOUNT_LOGOUT_WAIT when KOV.AUTH.m_eLoginState == Step.web_auth_complete:
                KOV.UI_MANAGER.PushUIEvent(UI2_EVENT.eUE_RELOGIN_ACCOUNT_LOGOUT);
                break;
        }
    }
}
