using LoginType = Longball.Game.Account.NCommon.LoginType;
using Step = Longball.Game.Account.AuthManager.enumLoginStep;

namespace Longball.Game.Account;

// Signs in with an account, from the title screen, and links a guest's team to an account, from the settings.
public sealed partial class QORManager2
{
    /// <summary>The player's record with the account to link, until the game server accepts it.</summary>
    private QOR_USER m_waitSns = new();

    /// <summary>Returns the given or family name from an answer such as Optional(giveName: Ann familyName: Lee ).</summary>
    public static string AppleLoginNameSplit(string name, bool givenName) => name.Contains("Optional(", StringComparison.Ordinal)
        ? name.Split('(', ')', ' ').ElementAtOrDefault(givenName ? 2 : 4) ?? ""
        : "";

    /// <summary>Returns the text inside an answer such as Optional("Ann"). Returns any other text unchanged.</summary>
    public static string GetRealString(string strMessage) => strMessage.Contains("Optional(", StringComparison.Ordinal)
        ? strMessage.Split('(', ')', '"').FirstOrDefault(piece => piece != "" && !piece.Contains("Optional")) ?? strMessage
        : strMessage;

    /// <summary>
    /// Links the guest's team to an account, unless the account has a team already. In both cases, signs in with the account. On
    /// failure, updates the account's switch in the settings.
    /// </summary>
    public void StartLink(LoginType type)
    {
        m_eLogout_ChangeLoginType = type;
        SignInWith(type);
    }

    /// <summary>Starts a sign-in with an account of this kind.</summary>
    public void SignInWith(LoginType type)
    {
        Auth.m_eLoginState = Step.apple_auth;
        if (type == LoginType.APPLE)
        {
            KOV.PLUGIN.OnClickAppleLogin();
        }
        else
        {
            KOV.PLUGIN.OnClickGoogleLogin();
        }
    }

    public void OnGoogleLogin(string text)
    {
        PL_GoogleLogin answer = WebJson.Read<PL_GoogleLogin>(text);
        QOR_USER Named(QOR_USER user) => user with
        {
            m_strUserID = answer.data.email,
            m_strGoogleID = answer.data.email,
            m_strProfileName = answer.data.name,
        };
        TakeAccount(answer.state, LoginType.GOOGLE, Named);
    }

    public void OnAppleLogin(string text)
    {
        PL_AppleLogin answer = WebJson.Read<PL_AppleLogin>(text);
        QOR_USER Named(QOR_USER user) => user with
        {
            m_strUserID = answer.data.id,
            m_strAppleID = answer.data.id,
            m_strAppleGivenName = AppleLoginNameSplit(answer.data.name, givenName: true),
            m_strAppleFamilyName = AppleLoginNameSplit(answer.data.name, givenName: false),
            m_strAppleEMail = answer.data.email,
        };
        TakeAccount(answer.state, LoginType.APPLE, Named);
    }

    /// <summary>Handles the answer to whether the player's stored account is still valid.</summary>
    public void OnAppleIDCredential(string text)
    {
        if (WebJson.Read<PL_AppleIDCredential>(text).state.ret_code != 0)
        {
            OnAppleLogin("Test");
        }
        else if (m_eLogout_ChangeLoginType == LoginType.APPLE)
        {
            m_waitSns = m_userData;
            ANS_FIND_SNS_ACCOUNT_APPLE();
        }
        else
        {
            LogInWith(LoginType.APPLE);
        }
    }

    /// <summary>Stores the player's account at a social network as the one to link.</summary>
    public void Option_Login_Sns(string text)
    {
        var answer = WebJson.Read<PL_FacebookSignIn>(text);
        if (answer.state.ret_code != 0)
        {
            OnSNS_LoginFail(answer.state);
            return;
        }

        m_waitSns = m_userData with
        {
            m_strUserID = GetRealString(answer.data.id),
            m_strFacebookID = m_userData.m_strUserID,
            m_strProfileName = GetRealString(answer.data.name),
            m_strProfileUrl = GetRealString(answer.data.photoUrl),
        };
    }

    /// <summary>Asks the game server to link the guest's team to the account.</summary>
    public void ANS_FIND_SNS_ACCOUNT_GOOGLE() =>
        KOV.NET_CLIENT.REQ_GAMEACCOUNT_UPDATE_GUESTTOMEMBER(GAME_ACCOUNT_TYPE.ACCOUNT_GOOGLE, m_waitSns);

    /// <inheritdoc cref="ANS_FIND_SNS_ACCOUNT_GOOGLE"/>
    public void ANS_FIND_SNS_ACCOUNT_APPLE() =>
        KOV.NET_CLIENT.REQ_GAMEACCOUNT_UPDATE_GUESTTOMEMBER(GAME_ACCOUNT_TYPE.ACCOUNT_APPLE, m_waitSns);

    /// <summary>
    /// Stores the account as this device's login, once the game server has accepted it. Until then, the old login stays.
    /// </summary>
    public void OnLinked(GAME_ACCOUNT_TYPE kind)
    {
        m_userData = m_waitSns;
        TakeLoginType(kind == GAME_ACCOUNT_TYPE.ACCOUNT_APPLE ? LoginType.APPLE : LoginType.GOOGLE);
        SaveUserData();
        Auth.m_eLoginState = Step.web_auth_complete;
    }

    /// <summary>
    /// Makes the player a guest, because the server does not know his account. Returns false and changes nothing if he is not
    /// logged in with an account, or has a user id on this server.
    /// </summary>
    /// <param name="evenIfNamed">True to ignore the user id, because the server no longer knows the account.</param>
    public bool BecomeGuest(bool evenIfNamed = false)
    {
        bool isNamed = m_userData.m_strUserID != "";
        if (m_Cur_Login_Type is LoginType.NONE or LoginType.GUEST || (isNamed && !evenIfNamed))
        {
            return false;
        }

        TakeLoginType(LoginType.GUEST);
        SaveUserData();
        return true;
    }

    /// <summary>Updates the settings after a failed link. After a failed sign-in, lets the player choose a login again.</summary>
    public void OnSNS_LoginFail(Web_Result refusal)
    {
        if (m_eLogout_ChangeLoginType is LoginType.GOOGLE or LoginType.APPLE)
        {
            KOV.UI_MANAGER.ExecuteUICommand(m_eLogout_ChangeLoginType == LoginType.GOOGLE
                ? TPUI2_COMMAND.eTU2C_SETTING_REFRESH_GOOGLE_ACCOUNT
                : TPUI2_COMMAND.eTU2C_SETTING_REFRESH_APPLE_ACCOUNT);
            return;
        }

        void ChooseAgain() => KOV.UI_MANAGER.ExecuteUICommand(TPUI2_COMMAND.eTU2C_NET_SHOW_LOGIN_TYPE);
        if (refusal.ret_code == (int)NCommon.ResultLogin.CANCELLED)
        {
            ChooseAgain();
        }
        else
        {
            KOV.UI_GLOBAL.POPUP.ShowNotice(SystemTexts.LoginFailed.Format($"{refusal.ret_code}*"), ChooseAgain);
        }
    }

    /// <summary>If a sign-in succeeded, logs the player in or, for a link, asks the game server to allow it.</summary>
    private void TakeAccount(Web_Result state, LoginType type, Func<QOR_USER, QOR_USER> named)
    {
        if (state.ret_code != 0)
        {
            OnSNS_LoginFail(state);
        }
        else if (m_eLogout_ChangeLoginType == type)
        {
            m_waitSns = named(m_userData);
            KOV.NET_CLIENT.REQ_FIND_SNS_ACCOUNT(
                type == LoginType.APPLE ? GAME_ACCOUNT_TYPE.ACCOUNT_APPLE : GAME_ACCOUNT_TYPE.ACCOUNT_GOOGLE,
                m_waitSns.m_strUserID);
        }
        else
        {
            m_userData = named(m_userData);
            LogInWith(type);
        }
    }

    private void LogInWith(LoginType type)
    {
        TakeLoginType(type);
        SaveUserData();
        KOV.LOGIN_PROCESS.m_eStep = HLoginProcess.enumStep.eStep_Re_Login;
    }

    private void TakeLoginType(LoginType type)
    {
        m_btSelected_First_LoginType = 1;
        m_Cur_Login_Type = m_eTryLoginType = type;
    }
}
