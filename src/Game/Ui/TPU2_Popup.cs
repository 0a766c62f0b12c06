using Case = Longball.Game.Ui.POPUP_CASE2;

namespace Longball.Game.Ui;

/// <summary>
/// The modal message box. A new message replaces the current one. If the current one must be answered, for example after a
/// lost connection, only a message of the same case replaces it.
/// </summary>
[Layout("Jq_Sample/New/UIGroup_Popup2")]
public sealed partial class TPU2_Popup : TPUIObject
{
    [At("Dialog/Title/Text")] private readonly Text m_NoticeTitle = null!;
    [At("Dialog/NoticeText")] private readonly Text m_NoticeMsg = null!;
    [At("Dialog/BtnGroup/ButtonOK/Text")] private readonly Text m_Btn_Ok_Text = null!;
    [At("Dialog/BtnGroup/ButtonCancel/Text")] private readonly Text m_Btn_Cancel_Text = null!;
    [At("Dialog/BtnGroup/ButtonCancel")] private readonly SceneObject m_Btn_Cancel = null!;
    private Answers? m_Answers;

    public Case PCASE { get; private set; }

    /// <summary>A number that the caller stored with the message; see <see cref="ShowPopup(string, Case, int, int)"/>.</summary>
    public int Type { get; private set; }

    /// <inheritdoc cref="Type"/>
    public int Value { get; private set; }

    public string Message => m_NoticeMsg.Value;

    /// <summary>Whether the OK button quits the game and does nothing else.</summary>
    public bool EndsGame => m_Answers?.Ok == App.Quit;

    private bool MustBeAnswered =>
        IsPopupDisconnectCase() || PCASE is Case.ePC_SERVER_DISCONNECTED or Case.ePC_USER_LOGOUT;

    private VGUITweenRTScale? Swell => Root.Find<VGUITweenRTScale>("Dialog");

    public void ShowPopup(string msg, Case eCase = Case.ePC_JUST_OK) => ShowPopup(Texts.Notice, msg, eCase);

    public void ShowPopup(string strTitle, string msg, Case eCase) =>
        Show(strTitle, msg, eCase, s_cases.GetValueOrDefault(eCase));

    /// <summary>Shows a message, and stores two numbers for the code that handles the answer.</summary>
    public void ShowPopup(string msg, Case eCase, int type, int value)
    {
        (Type, Value) = (type, value);
        ShowPopup(msg, eCase);
    }

    /// <summary>Asks a question without a predefined case. Either answer closes the box and then runs its action.</summary>
    /// <param name="givesUp">Whether OK gives something up. Enter then cancels, and only a click chooses OK.</param>
    public void ShowQuestion(
        string question, Action onOk, Action? onCancel = null, string? title = null, bool givesUp = false) =>
        Show(title ?? Texts.Notice, question, Case.ePC_NONE, new(onOk, onCancel ?? Nothing, givesUp));

    /// <summary>Shows a notice, and runs an action on OK.</summary>
    public void ShowNotice(string notice, Action onOk) => Show(Texts.Notice, notice, Case.ePC_NONE, new(onOk));

    /// <summary>Shows a general error text with an error code.</summary>
    public void ShowFailure(string code) => ShowPopup(Texts.Failed.Format(code));

    /// <summary>
    /// Closes the box, then runs the action of the pressed button, which may open a new box. After a plain notice or a cancelled
    /// question the player can go on typing.
    /// </summary>
    public void ProcessPopupCase(BTC_TYPE2 eType)
    {
        Answers? answers = m_Answers;
        ClearPopupCase();
        SetActive(false);
        if (answers is null || eType != BTC_TYPE2.eBTC_POPUP_OK)
        {
            InputField.Resume();
        }

        (eType == BTC_TYPE2.eBTC_POPUP_OK ? answers?.Ok : answers?.Cancel)?.Invoke();
    }

    /// <summary>
    /// Presses OK for Enter and the space bar. If OK would give something up, cancels instead, since the player may have opened
    /// the question by mistake while skipping a scene.
    /// </summary>
    public void Confirm() =>
        ProcessPopupCase(m_Answers is { GivesUp: true } ? BTC_TYPE2.eBTC_POPUP_CANCEL : BTC_TYPE2.eBTC_POPUP_OK);

    /// <summary>Handles the back key: cancels a question or closes a notice, but only if that is harmless.</summary>
    public void Dismiss()
    {
        if (PCASE is Case.ePC_GAME_PAUSED)
        {
            ProcessPopupCase(BTC_TYPE2.eBTC_POPUP_OK);
        }
        else if (PCASE is Case.ePC2_PLAYER_STAT_APPLY)
        {
            // Cancel would take back the stat points that the player has just assigned.
            ClosePopupCase();
        }
        else if (PCASE is not (Case.ePC_VERSION_UPDATE or Case.ePC_REPORT_UNANSWERED or Case.ePC_REPORT_NOT_SAVED)
            && m_Answers is null or { Cancel: not null })
        {
            ProcessPopupCase(BTC_TYPE2.eBTC_POPUP_CANCEL);
        }
    }

    /// <summary>Closes the box without an answer. A match that was paused for it plays on.</summary>
    public void ClosePopupCase()
    {
        if (PCASE is Case.ePC2_HDERBY_PRACTICE_GIVEUP or Case.ePC2_HDERBY_SINGLE_GIVEUP or Case.ePC_GAME_PAUSED)
        {
            PlayOn();
        }

        ClearPopupCase();
        SetActive(false);
    }

    /// <summary>Removes the actions of the buttons, which then only close the box.</summary>
    public void ClearPopupCase()
    {
        m_Answers = null;
        PCASE = Case.ePC_NONE;
    }

    /// <summary>Moves the box to another UI layer.</summary>
    public void ChangeParents(SceneObject parentsTr) => Root.SetParent(parentsTr);

    /// <summary>Starts or stops the dialog's scale tween, if it has one. The tween plays only once.</summary>
    public void ActiveTweenRTScale(bool bActive)
    {
        Swell?.Enabled = bActive;
        Swell?.SetOnFinished(() => Swell?.Enabled = false);
    }

    public bool IsPopupCase(Case eCase) => PCASE == eCase;

    /// <summary>Whether the box reports a general network error, a missing network or a failed reconnection.</summary>
    public bool IsPopupDisconnectCase() =>
        PCASE is Case.ePC_DEFAULT_NETWORK_ERROR or Case.ePC_NETWORK_NOT_CONNECTED or Case.ePC_RECONNECT_FAIL;

    public void KeepInFront() => Root.SetAsLastSibling();

    private void Show(string title, string message, Case eCase, Answers? answers)
    {
        if (MustBeAnswered && eCase != PCASE)
        {
            return;
        }

        ClosePopupCase();
        Pointer.Select(null);       // ends typing
        Pointer.ShieldFromDoubleClick();
        PCASE = eCase;
        m_Answers = answers;
        m_NoticeTitle.Value = title;
        m_NoticeMsg.Value = message;
        (m_Btn_Ok_Text.Value, m_Btn_Cancel_Text.Value) = LabelsOf(eCase);
        m_Btn_Cancel.SetActive(answers?.Cancel is not null);
        SetActive(true);
        KeepInFront();
        SoundManager.Instance.PlayEffect(AUDIO_CLIP.eff_popup_open1);
    }

    private static (string Ok, string Cancel) LabelsOf(Case eCase) => eCase switch
    {
        Case.ePC_VERSION_UPDATE => (SystemTexts.Update, SystemTexts.Quit),
        Case.ePC_REPORT_UNANSWERED or Case.ePC_REPORT_NOT_SAVED =>
            (Texts.TryAgain, Texts.Leave),
        _ => (SystemTexts.Ok, SystemTexts.Cancel),
    };
}
