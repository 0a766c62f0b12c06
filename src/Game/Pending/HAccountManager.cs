namespace Longball.Game.Account;

public class HAccountManager
{
    public void Clear() { }
    public void ClearAccountInfo() { }
    public void RemoveLogout() { }
    public SD_GAME_ACCOUNT_INFO m_AccountInfo = new();
}
