using Case = Longball.Game.Ui.POPUP_CASE2;
using Command = Longball.Game.Ui.TPUI2_COMMAND;

namespace Longball.Game.Ui;

/// <summary>
/// The one modal message box. A new message takes the place of the one that is showing, except of a box that leads back to
/// the sign-in: without that one the player would be left in a game that answers nothing.
/// </summary>
public sealed class TPU2_Popup : TPUIObject
{
    /// <summary>What the buttons do. A case without a line only has an OK that closes the box.</summary>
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
        [Case.ePC2_HDERBY_PRACTICE_GIVEUP] = new(() => GiveUp(UI2_EVENT.eUE_HDERBY_PRACTICE_GAME_GIVEUP), PlayOn),
        [Case.ePC2_HDERBY_SINGLE_GIVEUP] = new(() => GiveUp(UI2_EVENT.eUE_HDERBY_SINGLE_GAME_GIVEUP), PlayOn),
        [Case.ePC_CHANGE_COUNTRY] = new(() => KOV.UI_MANAGER.OnClick(BTC_TYPE2.eBTC_SETTING_NATIONALITY_POPUP_APPLY), Nothing),
        [Case.ePC_ACCOUNT_DELETE_SUCCESS] = new(() => KOV.ACCOUNT.RemoveLogout()),
        [Case.ePC2_CHANGE_NAME] =
            new(() => KOV.UI_MANAGER.CURR_UI?.PushUIEvent(UI2_EVENT.eUE_TEAM_MABAGER_CHANGE_NAME_OK), Nothing),
        [Case.ePC2_PLAYER_STAT_APPLY] =
            new(Run(Command.eTU2C_PLAYER_STAT_APPLY_PROCESS), Run(Command.eTU2C_PLAYER_STAT_APPLY_CANCEL)),
        [Case.ePC_BSERVER_NOT_SERVICE] = new(Run(Command.eTU2C_BSERVER_NOT_SERVICE)),
        [Case.ePC2_CREATE_TEAM_OK] = new(Run(Command.eTU2C_CREATE_TEAM_OK), Nothing),
        [Case.ePC_MATCHING_FAILED] = new(Run(Command.eTU2C_BSERVER_VSTEAM_MATCHING_FAILED)),
    };

    private Text m_NoticeTitle = null!;
    private Text m_NoticeMsg = null!;
    private Text m_Btn_Ok_Text = null!;
    private Text m_Btn_Cancel_Text = null!;
    private SceneObject m_Btn_Cancel = null!;

    public Case PCASE { get; private set; }

    public string Message => m_NoticeMsg.Value;

    public void ShowPopup(string msg, Case eCase = Case.ePC_JUST_OK) => ShowPopup(Texts.Notice, msg, eCase);

    public void ShowPopup(string strTitle, string msg, Case eCase)
    {
        if (IsPopupDisconnectCase() && eCase != PCASE)
        {
            return;
        }

        ClosePopupCase();
        PCASE = eCase;
        m_NoticeTitle.Value = strTitle;
        m_NoticeMsg.Value = msg;
        (m_Btn_Ok_Text.Value, m_Btn_Cancel_Text.Value) = LabelsOf(eCase);
        m_Btn_Cancel.SetActive(s_cases.GetValueOrDefault(eCase)?.Cancel is not null);
        SetActive(true);
        KeepInFront();
        SoundManager.Instance.PlayEffect(AUDIO_CLIP.eff_popup_open1);
    }

    /// <summary>For a button whose screen the game does not have yet.</summary>
    public void ShowNotYet() => ShowPopup(Texts.NotOpenYet);

    /// <summary>For a refusal that has no text of its own: a sentence for the player, the code for whoever helps him.</summary>
    public void ShowFailure(string code) => ShowPopup(Texts.Failed.Format(code));

    /// <summary>Closes the box before it acts, so that a box opened by the action keeps its own case.</summary>
    public void ProcessPopupCase(BTC_TYPE2 eType)
    {
        Answers? answers = s_cases.GetValueOrDefault(PCASE);
        PCASE = Case.ePC_NONE;
        SetActive(false);
        (eType == BTC_TYPE2.eBTC_POPUP_OK ? answers?.Ok : answers?.Cancel)?.Invoke();
    }

    /// <summary>The back key cancels a question and closes a notice. A box that leads somewhere wants a real answer.</summary>
    public void Dismiss()
    {
        if (PCASE is not (Case.ePC_VERSION_UPDATE or Case.ePC_REPORT_UNANSWERED or Case.ePC_REPORT_NOT_SAVED)
            && s_cases.GetValueOrDefault(PCASE) is null or { Cancel: not null })
        {
            ProcessPopupCase(BTC_TYPE2.eBTC_POPUP_CANCEL);
        }
    }

    /// <summary>Takes the box away unanswered. A match that stood still for it plays on.</summary>
    public void ClosePopupCase()
    {
        if (PCASE is Case.ePC2_HDERBY_PRACTICE_GIVEUP or Case.ePC2_HDERBY_SINGLE_GIVEUP)
        {
            PlayOn();
        }
        PCASE = Case.ePC_NONE;
        SetActive(false);
    }

    public bool IsPopupCase(Case eCase) => PCASE == eCase;

    public bool IsPopupDisconnectCase() => PCASE
        is Case.ePC_DEFAULT_NETWORK_ERROR or Case.ePC_NETWORK_NOT_CONNECTED or Case.ePC_RECONNECT_FAIL
        or Case.ePC_SERVER_DISCONNECTED or Case.ePC_USER_LOGOUT;

    public void KeepInFront() => Root.SetAsLastSibling();

    protected override void OnBind()
    {
        Bind(out m_NoticeTitle, "Dialog/Title/Text");
        Bind(out m_NoticeMsg, "Dialog/NoticeText");
        Bind(out m_Btn_Ok_Text, "Dialog/BtnGroup/ButtonOK/Text");
        Bind(out m_Btn_Cancel, "Dialog/BtnGroup/ButtonCancel");
        Bind(out m_Btn_Cancel_Text, "Dialog/BtnGroup/ButtonCancel/Text");
    }

    private static (string Ok, string Cancel) LabelsOf(Case eCase) => eCase switch
    {
        Case.ePC_VERSION_UPDATE => (SystemTexts.Update, SystemTexts.Quit),
        Case.ePC_REPORT_UNANSWERED or Case.ePC_REPORT_NOT_SAVED =>
            (Texts.TryAgain, Texts.Leave),
        _ => (SystemTexts.Ok, SystemTexts.Cancel),
    };

    private static Action Run(Command command) => () => KOV.UI_MANAGER.ExecuteUICommand(command);

    private static void Nothing() { }

    private static void PlayOn() => KOV.TIME_SCALE.ApplyTimeScale(E_TIME_SCALE.eTS_NORMAL);

    private static void GiveUp(UI2_EVENT giveUp)
    {
        KOV.TIME_SCALE.ApplyTimeScale(E_TIME_SCALE.eTS_MAIN_UI);
        KOV.UI_MANAGER.CURR_UI?.PushUIEvent(giveUp);
    }

    private static void QuitToStore()
    {
        App.Quit();
        App.OpenUrl(KOV.SETTINGS.StorePage);
    }

    private static void CreateAnew()
    {
        KOV.ACCOUNT.Clear();
        KOV.UI_MANAGER.PushUIEvent(UI2_EVENT.eUE_CREATETEAM_SELECT_TEAM_STEP1);
    }

    private sealed record Answers(Action Ok, Action? Cancel = null);
}
