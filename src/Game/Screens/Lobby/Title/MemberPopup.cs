namespace Longball.Game.Screens.Lobby;

/// <summary>A popup to sign in to the player's own account. It stays open until this succeeds or the player gives up.</summary>
public abstract class MemberPopup() : Popup(BTC_TYPE2.eBTC_EMAIL_LOGOUT)
{
    [At("Panel/Message")] private readonly Text m_Message = null!;

    /// <summary>The server's answer to a successful sign-in; null before that.</summary>
    public PL_GoogleLogin? Login { get; private set; }

    /// <summary>
    /// Shows a message, and returns the focus to the input field that had it last. An empty text only clears the old message.
    /// </summary>
    protected void Complain(string words)
    {
        m_Message.Value = words;
        if (words != "")
        {
            InputField.Resume();
        }
    }

    protected void Submit(Func<Task<PL_GoogleLogin>> signIn)
    {
        Complain("");
        KOV.UI_MANAGER.SetUILock(true, this);
        KOV.UI_GLOBAL.SetActiveSceneLoadingAlpha(true);
        KOV.WEB.StartRoutine(Http.Await(signIn, OnAnswer));
    }

    private void OnAnswer(PL_GoogleLogin answer)
    {
        KOV.UI_MANAGER.SetUILock(false, this);
        KOV.UI_GLOBAL.SetActiveSceneLoadingAlpha(false);
        if (!GetActive())
        {
            return;
        }

        if (answer.state.ret_code == 0)
        {
            Login = answer;
            Close();
        }
        else
        {
            Complain(QORManager2.Explain(answer.state));
        }
    }
}
