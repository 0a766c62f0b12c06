using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Play;

/// <summary>
/// A sign-in screen that the game does not open yet. Its two dialogs replace each other, and it sends no requests.
/// </summary>
internal sealed class LoginShellScene : GameScene
{
    protected override void Run()
    {
        HPlayManager.Boot();
        UI.FindAndAddUIGroupAndSetCurrent(TPUI2_GROUP.eT2G_LOGIN);
        Shot("login-shell");
        Tap(Control.eBTC_SELECT_FIREBASE_EMAIL_LOGIN);
        Type("slugger");
        Check("the first field has the keyboard focus", Written("Login/Email") == "slugger");
        Tap(Control.eBTC_EMAIL_LOGIN);
        Tap(Control.eBTC_SHOW_CREATE_ACCOUNT);
        Type("newcomer");
        Check("the first field of the other dialog has the keyboard focus", Written("Create/Email") == "newcomer");
        Press(Keys.Enter);
        Check("the text can still be typed after a refusal", TextAt("Panel/Message") != "" && InputField.IsTyping);
        Tap(Control.eBTC_CREATE_ACCOUNT_CANCEL);
        Check("the sign-in dialog is back and empty", Shows("Login/Email") && Written("Login/Email") == "");
        Press(Keys.Escape); // ends typing
        Press(Keys.Escape);
        Until("the dialog closes", () => !Shows("Login/Email"));
    }

    private static string Written(string field) => World.Find(field)!.Get<InputField>()!.Value;
}
