namespace Longball.Game.Account;

public class QOR_USER
{
    public string m_strPlayerCode = "", m_strUserID = "", m_strProfileName = "", m_strProfileUrl = "", m_strGoogleID = "", m_strAppleID = "";
}
