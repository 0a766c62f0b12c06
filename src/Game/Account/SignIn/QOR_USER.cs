namespace Longball.Game.Account;

/// <summary>The platform's data about the player. The sign-in manager owns the record; the account store saves it.</summary>
public sealed record QOR_USER
{
    public NCommon.LoginType nLastLoginType;
    public byte btAgreement;
    public byte btSelected_First_LoginType;

    /// <summary>Gives access to the game account, so it must never be logged.</summary>
    public string m_strPlayerCode = "";
    public string m_strUserID = "";
    public string m_strProfileName = "";
    public string m_strProfileUrl = "";
    public bool m_auto_login;
    public bool m_is_cert;
    public bool m_terms;
    public bool m_policy;
    public string m_strFirebaseID = "";
    public string m_strGoogleID = "";
    public string m_strFacebookID = "";
    public string m_strAppleID = "";
    public string m_strAppleGivenName = "";
    public string m_strAppleFamilyName = "";
    public string m_strAppleEMail = "";
    public string m_strPushToken = "";

    /// <summary>Compares everything except the push token, which is not stored.</summary>
    public bool IsDiff(QOR_USER? pUser) => pUser is null || this != pUser with { m_strPushToken = m_strPushToken };

    public override string ToString() => nameof(QOR_USER);
}
