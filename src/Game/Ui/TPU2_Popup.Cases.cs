/*
 * The table links a popup case to what its buttons do. ShowPopup looks up the entry, Show keeps it
 * while the box is open, and ProcessPopupCase closes the box before it invokes the chosen action,
 * so an action may open another box. A null Cancel hides the Cancel button, while Nothing shows
 * one that only closes the box.
 */
using Case = Longball.Game.Ui.POPUP_CASE2;
using Command = Longball.Game.Ui.TPUI2_COMMAND;

namespace Longball.Game.Ui;

// The cases whose buttons have actions of their own. A new question needs no case: it passes its actions to ShowQuestion.
public sealed partial class TPU2_Popup
{
    /// <summary>The actions of the buttons. A case that is not listed has only an OK button, which closes the box.</summary>
    private static readonly Dictionary<Case, Answers> s_cases = new()
    {
        [Case.ePC_NONE] = new(Nothing, Nothing),
        [Case.ePC_APPLICATION_QUIT] = new(App.Quit),
        [Case.ePC_NOT_CONNECT_SERVER] = new(App.Quit),
        [Case.ePC_NOT_VERSION_MATCH] = new(App.Quit),
        [Case.ePC_DEFAULT_NETWORK_ERROR] = new(App.Quit),
        [Case.ePC_BLOCK_ACCOUNT] = new(App.Quit),
        [Case.ePC_USER_LOGOUT] = new(App.Quit),
        [Case.ePC_VERSION_UPDATE] = new(QuitToStore, App.Quit),
        [Case.ePC_VERSION_CHECK_FAILED] = new(() => KOV.LOGIN_PROCESS.RetryVersionCheck()),
        [Case.ePC_GUEST_LOGIN_YES_NO] = new(Run(Command.eTU2C_NET_GUEST_LOGIN_OK), Run(Command.eTU2C_NET_GUEST_LOGIN_CANCEL)),
        [Case.ePC_NOT_EXIST_ACCOUNT] = new(CreateAnew),
        [Case.ePC_NETWORK_NOT_CONNECTED] = new(Run(Command.eTU2C_RECONNECT_FAIL)),
        [Case.ePC_RECONNECT_FAIL] = new(Run(Command.eTU2C_RECONNECT_FAIL)),
        [Case.ePC_SERVER_DISCONNECTED] = new(Run(Command.eTU2C_RECONNECT_FAIL)),
        [Case.ePC_REPORT_UNANSWERED] = new(Nothing, Run(Command.eTU2C_RECONNECT_FAIL)),
        [Case.ePC_REPORT_NOT_SAVED] = new(Nothing, Run(Command.eTU2C_RECONNECT_FAIL)),
        [Case.ePC2_HDERBY_PRACTICE_GIVEUP] = new(Push(UI2_EVENT.eUE_HDERBY_PRACTICE_GAME_GIVEUP), PlayOn, GivesUp: true),
        [Case.ePC2_HDERBY_SINGLE_GIVEUP] = new(Push(UI2_EVENT.eUE_HDERBY_SINGLE_GAME_GIVEUP), PlayOn, GivesUp: true),
        [Case.ePC_GAME_PAUSED] = new(PlayOn),
        [Case.ePC_CHANGE_COUNTRY] = new(() => KOV.UI_MANAGER.OnClick(BTC_TYPE2.eBTC_SETTING_NATIONALITY_POPUP_APPLY), Nothing),
        [Case.ePC_ACCOUNT_DELETE_SUCCESS] = new(() => KOV.ACCOUNT.RemoveLogout()),
        [Case.ePC2_CHANGE_NAME] = new(Push(UI2_EVENT.eUE_TEAM_MABAGER_CHANGE_NAME_OK), Nothing),
        [Case.ePC2_PLAYER_STAT_APPLY] =
            new(Run(Command.eTU2C_PLAYER_STAT_APPLY_PROCESS), Run(Command.eTU2C_PLAYER_STAT_APPLY_CANCEL)),
        [Case.ePC2_CREATE_TEAM_OK] = new(Run(Command.eTU2C_CREATE_TEAM_OK), Nothing),
        [Case.ePC_MATCHING_FAILED] = new(Run(Command.eTU2C_BSERVER_VSTEAM_MATCHING_FAILED)),
    };

    /// <summary>
    /// The table is built once, but the manager is looked up only when the button is pressed.
    /// </summary>
    private static Action Run(Command command) => () => KOV.UI_MANAGER.ExecuteUICommand(command);

    /// <summary>
    /// The event goes to the screen that is current at the press, and is dropped if there is none.
    /// </summary>
    private static Action Push(UI2_EVENT uiEvent) => () => KOV.UI_MANAGER.CURR_UI?.PushUIEvent(uiEvent);

    /// <summary>
    /// Stands for an answer without effect. Unlike null, it keeps the Cancel button visible and
    /// lets Dismiss cancel the box.
    /// </summary>
    private static void Nothing() { }

    private static void PlayOn() => KOV.TMATCH_MANAGER.PlayOn();

    /// <summary>
    /// EndsGame compares the OK action with App.Quit itself, so it stays false for this method
    /// although the game quits here too.
    /// </summary>
    private static void QuitToStore()
    {
        App.Quit();
        _ = App.OpenUrl(KOV.SETTINGS.StorePage);
    }

    private static void CreateAnew()
    {
        // The account is cleared before the event starts the creation of a new team.
        KOV.ACCOUNT.Clear();
        KOV.UI_MANAGER.PushUIEvent(UI2_EVENT.eUE_CREATETEAM_SELECT_TEAM_STEP1);
    }

    /// <summary>
    /// With GivesUp set, Confirm chooses Cancel, so only a real press of OK runs the Ok action.
    /// </summary>
    private sealed record Answers(Action Ok, Action? Cancel = null, bool GivesUp = false);
}
