/*
 * Checks the operator's key, then reads accounts from the server and writes changed ones back.
 * Each request method gives Ask a packet, a handler for the answer and one for a refusal. Answers
 * to reads go through Receive and answers to writes through Confirm, and both use Take to find the
 * account, apply the answer and refresh the list. A run of reads steps through the table by index,
 * while a run of writes looks each time for the first account still marked as modified.
 * CheckKeyCode has to come first, since it stores the key that the other requests send.
 */
using Message = Longball.Game.Tools.DevManagerTexts;

namespace Longball.Game.Tools;

// Requests to read and write accounts. In the auto mode, a timer starts them. Otherwise, each success starts the request for the
// next account.
public sealed partial class DevManagerUIData
{
    /// <summary>
    /// Position of the account to request next, not of the one being waited for: while account 0 is
    /// being read, this is already 1.
    /// </summary>
    private int m_CurrentDataIndex;

    /// <summary>The operator's key, kept in memory only.</summary>
    private int m_UpdateKeyCode;

    /// <summary>
    /// The account is looked up again from the indices in the answer; the user passed in serves for
    /// the packet and the refusal message.
    /// </summary>
    public void REQ_DEVMAN_USER_DATA(SIDEV_USER user, bool isAuto) => Ask<A_DEVMAN_USER_DATA>(
        new R_DEVMAN_USER_DATA(m_UpdateKeyCode, user.m_UserIndex, user.m_TeamIndex),
        answer => Receive(
            answer.UserIndex, answer.TeamIndex, isAuto,
            read => read.ReceiveQuickMatch(answer.TeamLevel, answer.Trophies, answer.Streak)),
        result => RefuseRead(user, result, nameof(A_DEVMAN_USER_DATA)), (Result.AnyOther, null));

    public void REQ_DEVMAN_USER_HDERBY_DATA(SIDEV_USER user, bool isAuto) => Ask<A_DEVMAN_USER_HDERBY_DATA>(
        new R_DEVMAN_USER_HDERBY_DATA(m_UpdateKeyCode, user.m_UserIndex, user.m_TeamIndex),
        answer => Receive(answer.UserIndex, answer.TeamIndex, isAuto, read => read.ReceiveDerby(answer.Score)),
        result => RefuseRead(user, result, nameof(A_DEVMAN_USER_HDERBY_DATA)), (Result.AnyOther, null));

    /// <summary>
    /// Sends the modified level, trophy count and streak together, so one confirmation covers all
    /// three.
    /// </summary>
    public void REQ_DEVMAN_USER_APPLY_MODIFY_DATA(SIDEV_USER user, bool isAuto) => Ask<A_DEVMAN_USER_APPLY_MODIFY_DATA>(
        new R_DEVMAN_USER_APPLY_MODIFY_DATA(
            m_UpdateKeyCode, user.m_UserIndex, user.m_TeamIndex, user.m_usModifyTeamLevel, user.m_nModifyTrophyCount,
            user.m_nModifyStreak),
        answer => Confirm(answer.UserIndex, answer.TeamIndex, isAuto, written => written.ConfirmQuickMatch()),
        result => RefuseWrite(user, result), (Result.AnyOther, null));

    public void REQ_DEVMAN_USER_HDERBY_APPLY_MODIFY_DATA(SIDEV_USER user, bool isAuto) =>
        Ask<A_DEVMAN_USER_HDERBY_APPLY_MODIFY_DATA>(
            new R_DEVMAN_USER_HDERBY_APPLY_MODIFY_DATA(
                m_UpdateKeyCode, user.m_UserIndex, user.m_TeamIndex, user.m_nModifyDerbyScore),
            answer => Confirm(answer.UserIndex, answer.TeamIndex, isAuto, written => written.ConfirmDerby()),
            result => RefuseWrite(user, result), (Result.AnyOther, null));

    /// <summary>
    /// A refusal shows a message and requests nothing more, so a run of reads ends at the first
    /// refused account.
    /// </summary>
    private static void RefuseRead(SIDEV_USER user, byte result, string answer) => Box.ShowPopup(result switch
    {
        OperatorResult.NoSuchAccount => Message.NoSuchReadAccount(user.m_UserIndex, user.m_TeamIndex),
        OperatorResult.WrongKey => Message.WrongKey,
        _ => $"Network Error = {answer}:{result};",
    });

    private static void RefuseWrite(SIDEV_USER user, byte result) => Box.ShowPopup(
        result == OperatorResult.NoSuchAccount ? Message.NoSuchAccount(user.m_UserIndex, user.m_TeamIndex) : Message.KeyRefused);

    private void CheckKeyCode()
    {
        // Text that does not parse, zero and negative numbers are turned down here, before
        // anything is sent.
        if (!TextColumnReader.TryParse(m_KeyCodeEdit.Value, out int key) || key < 1)
        {
            Box.ShowPopup(Message.KeyIsNoNumber);
            return;
        }

        m_UpdateKeyCode = key;
        Ask<A_DEVMAN_CHECK_KEYCODE>(
            new R_DEVMAN_CHECK_KEYCODE(key), _ => OpenMain(),
            _ => Box.ShowPopup(Message.KeyRefused, POPUP_CASE2.ePC_APPLICATION_QUIT), (Result.AnyOther, null));
    }

    private void OpenMain()
    {
        m_LoginContents.SetActive(false);
        m_MainContents.SetActive(true);
    }

    private void RequestUserDataStart()
    {
        // The reset has to come first, because RequestUserDataNext reads the index and moves it
        // on.
        m_CurrentDataIndex = 0;
        RequestUserDataNext();
    }

    /// <summary>Requests the next account's values for the open page. Returns false after the last account.</summary>
    private bool RequestUserDataNext()
    {
        // The index moves on even when no account is found. With two accounts, the first two calls
        // request 0 and 1, and the third gets null and returns false.
        SIDEV_USER? user = m_DevManagerTBL.GetData(m_CurrentDataIndex++);
        if (user is not null && CurrentTitle == DEVMAN_TITLE.eDP_QUICK_MATCH)
        {
            REQ_DEVMAN_USER_DATA(user, isAuto: false);
        }
        else if (user is not null && CurrentTitle == DEVMAN_TITLE.eDP_HDERBY)
        {
            REQ_DEVMAN_USER_HDERBY_DATA(user, isAuto: false);
        }

        return user is not null;
    }

    /// <summary>Sends the values of the next account that has been changed on the open page.</summary>
    private void RequestUpdateDataStart()
    {
        // No index is kept: the search starts from the top each time, so a run moves on only when
        // the confirmed account has lost its eDUS_MODIFYED status. If it kept that status, the
        // same account would be sent again.
        if (CurrentTitle == DEVMAN_TITLE.eDP_QUICK_MATCH
            && Accounts.FirstOrDefault(user => user.m_eQuickMatchStatus == DEV_USER_STATUS.eDUS_MODIFYED) is { } played)
        {
            REQ_DEVMAN_USER_APPLY_MODIFY_DATA(played, isAuto: false);
        }
        else if (CurrentTitle == DEVMAN_TITLE.eDP_HDERBY
            && Accounts.FirstOrDefault(user => user.m_eHDerbyStatus == DEV_USER_STATUS.eDUS_MODIFYED) is { } scored)
        {
            REQ_DEVMAN_USER_HDERBY_APPLY_MODIFY_DATA(scored, isAuto: false);
        }
        else
        {
            // Reached when no account on the open page is marked as modified, which is how a run
            // of writes ends.
            Box.ShowPopup(Message.AllWritten);
        }
    }

    private void Receive(int userIndex, int teamIndex, bool isAuto, Action<SIDEV_USER> take)
    {
        // The order of the conditions matters, because RequestUserDataNext sends the next request
        // as it is evaluated. It must run only after the answer was applied and outside the auto
        // mode; its false result then means that the last account has been read.
        if (Take(userIndex, teamIndex, isAuto, take, Message.ReadOfUnknown) && !isAuto && !RequestUserDataNext())
        {
            Box.ShowPopup(Message.AllRead);
        }
    }

    private void Confirm(int userIndex, int teamIndex, bool isAuto, Action<SIDEV_USER> confirm)
    {
        // An answer for an unknown account ends the run, as Take returns false and no further
        // write is started.
        if (Take(userIndex, teamIndex, isAuto, confirm, Message.WriteOfUnknown) && !isAuto)
        {
            RequestUpdateDataStart();
        }
    }

    /// <summary>Applies an answer to its account. If that is not in the list, shows a message and returns false.</summary>
    private bool Take(int userIndex, int teamIndex, bool isAuto, Action<SIDEV_USER> take, string whenUnknown)
    {
        if (m_DevManagerTBL.FinDUser(userIndex, teamIndex) is not { } user)
        {
            Box.ShowPopup(whenUnknown);
            return false;
        }

        if (isAuto)
        {
            user.RecvAutoModeData();
        }

        take(user);
        // Refreshing after the change lets the rows show the new values and status colours before
        // the caller starts the next request.
        RefreshUsers();
        return true;
    }
}
