namespace Longball.Game.Account;

/// <summary>The account that is logging in or logged in.</summary>
public abstract class AccountManager
{
    public readonly SD_GAME_ACCOUNT_INFO m_AccountInfo = new();
    public GAME_ACCOUNT_TYPE m_eReqAccountType;
    public string m_RecvAccountName = "";
    public Guid m_RecvUniqueKey;

    private readonly string?[] m_NoticeURLList = new string?[5];

    protected abstract HDBManager Store { get; }

    public void OpenAccountDB() => Store.OpenAccountDB();

    public void OpenGameDB() => Store.OpenDataBase(m_AccountInfo.m_UserIndex);

    /// <summary>
    /// Loads the stored account of this kind for the next login. Returns false if there is none, or if an account is loaded
    /// already: <see cref="ClearAccountInfo"/> unloads it.
    /// </summary>
    public bool LoadAccount(GAME_ACCOUNT_TYPE type)
    {
        if (!Store.QueryGameAccountInfo(type, m_AccountInfo))
        {
            return false;
        }

        m_eReqAccountType = m_AccountInfo.m_AccountType;
        m_RecvAccountName = m_AccountInfo.m_AccountName;
        m_RecvUniqueKey = m_AccountInfo.m_UniqueKey;
        return true;
    }

    /// <summary>Whether the account store knows which account logged in last.</summary>
    public bool LoadAccount_Conditions() => Store.QueryGameAccountInfo();

    public bool LoadAccountByType(GAME_ACCOUNT_TYPE type) => Store.QueryGameAccountByType(m_AccountInfo, type);

    public void SetNoticeURL(int number, string url)
    {
        if ((uint)number < m_NoticeURLList.Length)
        {
            m_NoticeURLList[number] = url;
        }
    }

    public string? GetNoticeURL(int number) => m_NoticeURLList.ElementAtOrDefault(number);

    public void ClearAccountInfo() => m_AccountInfo.Clear();

    public void Clear()
    {
        ClearAccountInfo();
        m_eReqAccountType = GAME_ACCOUNT_TYPE.ACCOUNT_GUEST;
        m_RecvAccountName = "";
        m_RecvUniqueKey = Guid.Empty;
    }
}

/// <summary>The account of a team that plays on a server.</summary>
public sealed class HAccountManager : AccountManager
{
    protected override HDBManager Store => KOV.DB_MANAGER;

    /// <summary>Logs out and clears the account store. Other files keep the player code, photos and settings.</summary>
    public void RemoveLogout()
    {
        Store.DeleteAccountInfo();
        m_AccountInfo.m_bInfoRead = false;
        KOV.QOR_MANAGER.ClickLogoutButton();
        KOV.UI_MANAGER.CURR_UI?.PushUIEvent(UI2_EVENT.eUE_ACCOUNT_SIGN_OUT_WAIT);
    }
}
