namespace Longball.Game.Account;

/// <summary>Shortcuts to operations of the sign-in manager. The game does not use them yet.</summary>
public static class QOR
{
    private static QORManager2 SignIn => KOV.QOR_MANAGER;

    public static void login(NCommon.LoginType loginType) => SignIn.login(loginType);

    public static void SaveUserData() => SignIn.SaveUserData();

    public static void SaveUserAgreement() => SignIn.AgreementSaveUserData();

    public static void Terms_Policy_FAQ_Service(BTC_TYPE2 type) => SignIn.Terms_Policy_FAQ_Service(type);

    public static void Terms_Policy_FAQ_Service_FAQ() => SignIn.Terms_Policy_FAQ_Service_FAQ();

    public static void ContactUs() => SignIn.ContactUs();
}
