namespace Longball.Game.Account;

public class HAccountManager
{
    public void Clear() { }
    public void ClearAccountInfo() { }
    public void RemoveLogout() { }
    public SD_GAME_ACCOUNT_INFO m_AccountInfo = new();
    public GAME_ACCOUNT_TYPE m_eReqAccountType;
    public string m_RecvAccountName = "";
    public Guid m_RecvUniqueKey;
    public bool LoadAccount(GAME_ACCOUNT_TYPE type) => false;
    public void OpenAccountDB() { }
    public void OpenGameDB() { }
}
