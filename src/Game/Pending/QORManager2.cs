namespace Longball.Game.Account;

public class QORManager2
{
    public byte m_btSelected_First_LoginType;
    public NCommon.LoginType m_Cur_Login_Type = NCommon.LoginType.GUEST;
    public QOR_USER m_userData = new();
    public long m_Maintenace_RemainSec;
    public string DeviceId { get; } = "";
    public void ANS_FIND_SNS_ACCOUNT_GOOGLE() { }
    public void ANS_FIND_SNS_ACCOUNT_APPLE() { }
}
