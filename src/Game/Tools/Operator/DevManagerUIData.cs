/*
 * Turns the operator's button presses into work on one shared table of accounts, which has to be
 * loaded from a file before anything can be read, changed or automated. SetTitle decides which
 * page shows, and that page in turn decides which status IsRead checks. Single edits go through
 * Change to the selected account, while bulk actions go through AskForAll, which asks for
 * confirmation first. Once started, the auto mode runs from OnUpdate, and the table calls back
 * into this object to send requests and log lines.
 */
using Message = Longball.Game.Tools.DevManagerTexts;

namespace Longball.Game.Tools;

/// <summary>The pages of the operator's screen behind the login.</summary>
public enum DEVMAN_TITLE
{
    /// <summary>
    /// The pages after this one count from 0 and serve as indexes into m_Titles, so their order
    /// must match the names in its path. The value -1 matches no page.
    /// </summary>
    eDP_NONE = -1,
    eDP_QUICK_MATCH,
    eDP_HDERBY,
    eDP_AUTO_MODE,
    eDP_TEAM_DATA,
}

/// <summary>
/// The contents of the operator's screen: a login, the list of managed accounts in three views, the roster of one, and the auto
/// mode. Its requests to the server are in <c>.Requests.cs</c>.
/// </summary>
public sealed partial class DevManagerUIData : TPUIObject, IDevUserHandler
{
    private const string ListFolder = "Temp";
    /// <summary>
    /// The table takes at most one account's step per interval, so this also sets the pace of the
    /// auto mode's requests: ten due accounts need at least ten intervals.
    /// </summary>
    private const float cfUpdateTime = 3;

    private readonly SIDevManagerTBL m_DevManagerTBL = new();
    [At("Main/TeamData")] private readonly DevRosterPanel m_Roster = new();
    [At("Main/Users/List")] private readonly DevManagerContentFiller m_DevUserFiller = null!;
    [At("Login/KeyCode")] private readonly InputField m_KeyCodeEdit = null!;
    [At("Main/FileOpen/FileName")] private readonly InputField m_FileNameEdit = null!;
    [At("Main/FileOpen")] private readonly SceneObject m_FileOpenPopup = null!;
    [At("Login")] private readonly SceneObject m_LoginContents = null!;
    [At("Main")] private readonly SceneObject m_MainContents = null!;
    [At("Main/Users")] private readonly SceneObject m_UserListGroup = null!;
    [At("Main/{QuickMatch,HDerby,AutoMode,TeamData}")] private readonly SceneObject[] m_Titles = [];
    [At("Main/AutoMode/Notice")] private readonly SceneObject m_AutoModeNotice = null!;
    [At("Main/LastLog")] private readonly Text m_LastLog = null!;
    private CustomTimer m_AutoTimer;

    public DEVMAN_TITLE CurrentTitle { get; private set; } = DEVMAN_TITLE.eDP_NONE;

    public IReadOnlyList<SIDEV_USER> Accounts => m_DevManagerTBL.GetListData();

    private static TPU2_Popup Box => KOV.UI_GLOBAL.POPUP;

    /// <summary>
    /// Keeps only the latest line. The table's lines contain team names from the operator's file,
    /// so tags are stripped before display.
    /// </summary>
    public void LogString(string line) => m_LastLog.Value = line.WithoutTags();

    public override bool OnClick(BTC_TYPE2 iButton)
    {
        switch (iButton)
        {
            case BTC_TYPE2.eBTC_DEV_MANAGER_KEYCODE_CHECK: CheckKeyCode(); break;
            case BTC_TYPE2.eBTC_DEV_MANAGER_LOAD_MENU: m_FileOpenPopup.SetActive(!m_FileOpenPopup.ActiveSelf); break;
            case BTC_TYPE2.eBTC_DEV_MANAGER_LOAD_TBL:
                Box.ShowQuestion($"{DataFiles.PathOf(ListFolder)}/ 폴더에서 파일을 로드합니다.", LoadManagerData);
                break;
            case BTC_TYPE2.eBTC_DEV_MANAGER_QUICK_MATCH_MENU:
                // Resets each account to "not read", so Change refuses it until its values are
                // fetched again. Changes prepared but not yet sent stop counting as modified.
                m_DevManagerTBL.ClearQuickMatchDevUserStatus();
                OpenList(DEVMAN_TITLE.eDP_QUICK_MATCH, E_DEVMAN_VIEW_TYPE.eDVT_1VS1_MATCH);
                break;
            case BTC_TYPE2.eBTC_DEV_MANAGER_HDERBY_MENU:
                m_DevManagerTBL.ClearHDerbyDevUserStatus();
                OpenList(DEVMAN_TITLE.eDP_HDERBY, E_DEVMAN_VIEW_TYPE.eDVT_HDERBY);
                break;
            case BTC_TYPE2.eBTC_DEV_MANAGER_AUTO_MENU:
                // Leaves the statuses as they are, unlike the two list pages above.
                OpenList(DEVMAN_TITLE.eDP_AUTO_MODE, E_DEVMAN_VIEW_TYPE.eDVT_AUTO);
                break;
            case BTC_TYPE2.eBTC_DEV_MANAGER_RECV_DATA_MENU: AskForAll(Message.ReadAll, RequestUserDataStart); break;
            case BTC_TYPE2.eBTC_DEV_MANAGER_APPLY_MENU: AskForAll(Message.WriteAll, RequestUpdateDataStart); break;
            case BTC_TYPE2.eBTC_DEV_MANAGER_AUTO_MODE_START: StartAutoMode(); break;
            case BTC_TYPE2.eBTC_DEV_MANAGER_SELECT_PROMOTION_MENU: Change(SIDevManagerTBL.SelectUserPromotion); break;
            case BTC_TYPE2.eBTC_DEV_MANAGER_SELECT_RELEGATION_MENU: Change(SIDevManagerTBL.SelectUserRelegation); break;
            case BTC_TYPE2.eBTC_DEV_MANAGER_HDERBY_SELECT_RANDOM_SCORE:
                Change(SIDevManagerTBL.SelectRandomScoreWithCurrent);
                break;
            case BTC_TYPE2.eBTC_DEV_MANAGER_HDERBY_SELECT_MODIFY_RANDOM_SCORE:
                // A score already drawn but not sent becomes the new lower bound. With 3000 on the
                // server, 5000 drawn and a limit of 9000, the next draw starts from 5000, where
                // the plain random button would start from 3000 again.
                Change(user => (user.m_eHDerbyStatus == DEV_USER_STATUS.eDUS_MODIFYED
                    ? SIDevManagerTBL.SelectRandomScoreWithModify
                    : (Action<SIDEV_USER>)SIDevManagerTBL.SelectRandomScoreWithCurrent)(user));
                break;
            case BTC_TYPE2.eBTC_DEV_MANAGER_RANDOM_PROMOTION_MENU: AskForAll(Message.DrawAll, DrawAllScores); break;
            case BTC_TYPE2.eBTC_DEV_MANAGER_TEAM_MENU: OpenRoster(); break;
            case BTC_TYPE2.eBTC_DEV_MANAGER_TEAM_PLAYER_RECORD_CLOSE: SetTitle(DEVMAN_TITLE.eDP_NONE); break;
            default: return false;
        }

        return true;
    }

    public override bool OnClick(BTC_TYPE2 iButton, int iValue)
    {
        if (iButton != BTC_TYPE2.eBTC_DEV_MANAGER_LIST_ITEM_CLICK)
        {
            return false;
        }

        m_DevUserFiller.SetSelectIndex(iValue);
        return true;
    }

    protected override void OnBind() => SetTitle(DEVMAN_TITLE.eDP_NONE);

    protected override void OnUpdate()
    {
        if (!m_AutoTimer.ACTIVE)
        {
            return;
        }

        m_AutoTimer.TIME += Clock.ClipDelta;
        // At most one table update runs per frame, however long the frame took.
        if (m_AutoTimer.TIME > cfUpdateTime)
        {
            m_AutoTimer.ResetTimer();
            m_DevManagerTBL.UpdateUserData(this);
        }
    }

    private void SetTitle(DEVMAN_TITLE title)
    {
        CurrentTitle = title;
        foreach ((int page, SceneObject bar) in m_Titles.Index())
        {
            // With eDP_NONE the comparison fails for every index, so no title shows, yet the
            // account list below stays visible.
            bar.SetActive(page == (int)title);
        }

        m_UserListGroup.SetActive(title != DEVMAN_TITLE.eDP_TEAM_DATA);
    }

    private void OpenList(DEVMAN_TITLE title, E_DEVMAN_VIEW_TYPE view)
    {
        SetTitle(title);
        // The view must be set before the refresh, which redraws the list with it.
        m_DevUserFiller.DEVMAN_VIEW_TYPE = view;
        RefreshUsers();
    }

    /// <summary>Updates the list, and clears the selection.</summary>
    private void RefreshUsers() => m_DevUserFiller.SetSelectIndex(-1);

    private void LoadManagerData()
    {
        // Stops the auto mode before the name is even checked, so after a failed load it stays off
        // until the operator starts it again.
        m_AutoTimer.ACTIVE = false;
        m_AutoModeNotice.SetActive(false);
        string name = m_FileNameEdit.Value;
        bool isName = DataFiles.IsPlainName(name);
        // The name becomes part of a path, so a name that is not plain never reaches LoadData, and
        // the accounts already loaded survive. A plain name whose file fails leaves the table
        // empty.
        if (!isName || !m_DevManagerTBL.LoadData($"{ListFolder}/{name}.txt"))
        {
            // Fault belongs to the last file actually tried, so it is left out when the name was
            // rejected. TrimEnd then removes the dangling line break.
            Box.ShowPopup($"{Message.NotLoaded}\n{(isName ? m_DevManagerTBL.Fault : null)}".TrimEnd().WithoutTags());
            return;
        }

        m_FileOpenPopup.SetActive(false);
        m_DevUserFiller.SetDataList(Accounts);
        RefreshUsers();
        Box.ShowPopup(Message.Loaded);
    }

    private bool CheckUserList()
    {
        bool isLoaded = Accounts.Count > 0;
        if (!isLoaded)
        {
            Box.ShowPopup(Message.NoList);
        }

        return isLoaded;
    }

    /// <summary>
    /// The list is checked before the question appears, so an operator without accounts is never
    /// asked to confirm.
    /// </summary>
    private void AskForAll(string question, Action onOk)
    {
        if (CheckUserList())
        {
            Box.ShowQuestion(question, onOk);
        }
    }

    /// <summary>
    /// Whether the open page has the server's values of an account. Without them a change would overwrite unknown values.
    /// </summary>
    private bool IsRead(SIDEV_USER user) => DEV_USER_STATUS.eDUS_INITIALIZE
        != (CurrentTitle == DEVMAN_TITLE.eDP_HDERBY ? user.m_eHDerbyStatus : user.m_eQuickMatchStatus);

    /// <summary>Changes the values of the selected account.</summary>
    private void Change(Action<SIDEV_USER> change)
    {
        if (m_DevUserFiller.GetSelectUser() is not { } user)
        {
            Box.ShowPopup(Message.NobodyChosen);
        }
        else if (!IsRead(user))
        {
            Box.ShowPopup(Message.NotRead);
        }
        else
        {
            change(user);
            // Also clears the selection, so the account has to be selected again before its next
            // change.
            RefreshUsers();
        }
    }

    private void DrawAllScores()
    {
        // One account that has been read is enough to go on, because the table's draw skips
        // accounts without a derby score from the server.
        if (!Accounts.Any(IsRead))
        {
            Box.ShowPopup(Message.NotRead);
        }
        else if (m_DevManagerTBL.CheckHDerbyModifyCount() > 0)
        {
            // One modified account switches the whole list to drawing from the modified scores.
            // Accounts that were only read are unaffected, since ReceiveDerby sets both scores
            // alike: one read at 4000 still draws from 4000.
            m_DevManagerTBL.CalcWithHderbyPointRandomAll();
        }
        else
        {
            m_DevManagerTBL.AllRandomScore();
        }

        RefreshUsers();
    }

    private void StartAutoMode()
    {
        if (!CheckUserList())
        {
            return;
        }

        // Puts each account back to its first step with a random start time, so their requests do
        // not all fall due together. Pressing start again restarts the whole cycle.
        m_DevManagerTBL.AutoModeStart();
        // The queue moves only while this timer is active.
        m_AutoTimer.ACTIVE = true;
        m_AutoModeNotice.SetActive(true);
        RefreshUsers();
    }

    private void OpenRoster()
    {
        if (m_DevUserFiller.GetSelectUser() is { } user)
        {
            SetTitle(DEVMAN_TITLE.eDP_TEAM_DATA);
            m_Roster.Show(user, m_UpdateKeyCode);
        }
        else
        {
            Box.ShowPopup(Message.NoTeamChosen);
        }
    }
}
