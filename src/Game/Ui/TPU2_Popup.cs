using Case = Longball.Game.Ui.POPUP_CASE2;

namespace Longball.Game.Ui;

/// <summary>
/// The one modal message box. A new message takes the place of the one that is showing, except of a box that leads back to
/// the sign-in: without that one the player would be left in a game that answers nothing.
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

    /// <summary>What a caller has left with the box; see <see cref="ShowPopup(string, Case, int, int)"/>.</summary>
    public int Type { get; private set; }

    /// <inheritdoc cref="Type"/>
    public int Value { get; private set; }

    public string Message => m_NoticeMsg.Value;

    /// <summary>Whether its OK leaves the game.</summary>
    public bool EndsGame => m_Answers?.Ok == App.Quit;

    private bool MustBeAnswered =>
        IsPopupDisconnectCase() || PCASE is Case.ePC_SERVER_DISCONNECTED or Case.ePC_USER_LOGOUT;

    private VGUITweenRTScale? Swell => Root.Find<VGUITweenRTScale>("Dialog");

    public void ShowPopup(string msg, Case eCase = Case.ePC_JUST_OK) => ShowPopup(Texts.Notice, msg, eCase);

    public void ShowPopup(string strTitle, string msg, Case eCase) =>
        Show(strTitle, msg, eCase, s_cases.GetValueOrDefault(eCase));

    /// <summary>Keeps two numbers for whoever answers the case.</summary>
    public void ShowPopup(string msg, Case eCase, int type, int value)
    {
        (Type, Value) = (type, value);
        ShowPopup(msg, eCase);
    }

    /// <summary>A question that needs no case of its own: it closes on either answer, and then does what belongs to it.</summary>
    /// <param name="givesUp">OK gives something up, so it takes a click.</param>
    public void ShowQuestion(
        string question, Action onOk, Action? onCancel = null, string? title = null, bool givesUp = false) =>
        Show(title ?? Texts.Notice, question, Case.ePC_NONE, new(onOk, onCancel ?? Nothing, givesUp));

    /// <summary>A notice whose OK leads on.</summary>
    public void ShowNotice(string notice, Action onOk) => Show(Texts.Notice, notice, Case.ePC_NONE, new(onOk));

    /// <summary>For a refusal that has no text of its own: a sentence for the player, the code for whoever helps him.</summary>
    public void ShowFailure(string code) => ShowPopup(Texts.Failed.Format(code));

    /// <summary>
    /// Closes the box before it acts, so that a box opened by the action keeps its own case. After a mere notice, say of a name
    /// that is too short, and after a question that is taken back, typing goes on.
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
    /// Enter and the space bar press OK, but never give anything up: whoever skips a scene by Escape asks for that by mistake.
    /// </summary>
    public void Confirm() =>
        ProcessPopupCase(m_Answers is { GivesUp: true } ? BTC_TYPE2.eBTC_POPUP_CANCEL : BTC_TYPE2.eBTC_POPUP_OK);

    /// <summary>The back key cancels a question and closes a notice. A box that leads somewhere wants a real answer.</summary>
    public void Dismiss()
    {
        if (PCASE is Case.ePC_GAME_PAUSED)
        {
            ProcessPopupCase(BTC_TYPE2.eBTC_POPUP_OK);
        }
        else if (PCASE is Case.ePC2_PLAYER_STAT_APPLY)
        {
            // Cancel would take back the points that were shared out.
            ClosePopupCase();
        }
        else if (PCASE is not (Case.ePC_VERSION_UPDATE or Case.ePC_REPORT_UNANSWERED or Case.ePC_REPORT_NOT_SAVED)
            && m_Answers is null or { Cancel: not null })
        {
            ProcessPopupCase(BTC_TYPE2.eBTC_POPUP_CANCEL);
        }
    }

    /// <summary>Takes the box away unanswered. A match that stood still for it plays on.</summary>
    public void ClosePopupCase()
    {
        if (PCASE is Case.ePC2_HDERBY_PRACTICE_GIVEUP or Case.ePC2_HDERBY_SINGLE_GIVEUP or Case.ePC_GAME_PAUSED)
        {
            PlayOn();
        }
        ClearPopupCase();
        SetActive(false);
    }

    /// <summary>Leaves the box showing, but its buttons then only close it.</summary>
    public void ClearPopupCase()
    {
        m_Answers = null;
        PCASE = Case.ePC_NONE;
    }

    /// <summary>Lays the box into another layer.</summary>
    public void ChangeParents(SceneObject parentsTr) => Root.SetParent(parentsTr);

    /// <summary>Lets a dialog that has a tween for it swell, once; or stops it.</summary>
    public void ActiveTweenRTScale(bool bActive)
    {
        Swell?.Enabled = bActive;
        Swell?.SetOnFinished(() => Swell?.Enabled = false);
    }

    public bool IsPopupCase(Case eCase) => PCASE == eCase;

    /// <summary>Whether the box says that the line is down.</summary>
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
        Pointer.Select(null);       // from a field in which somebody types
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
