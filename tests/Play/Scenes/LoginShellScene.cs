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
        Fill("Login/Pass", "correct horse");
        Tap(Control.eBTC_SHOW_CREATE_ACCOUNT);
        Check("the other dialog has name and password", Written("Create/Email", "Create/Pass") == "slugger, correct horse");
        Shot("login-shell-new");
        Type("correct");
        Check("its first empty field has the keyboard focus", Written("Create/PassConfirm") == "correct");
        Fill("Create/Email", "newcomer");
        Press(Keys.Enter);
        Check("the text can still be typed after a refusal", TextAt("Panel/Message") != "" && InputField.IsTyping);
        Tap(Control.eBTC_CREATE_ACCOUNT_CANCEL);
        Check(
            "the sign-in dialog is back with the new name",
            Shows("Login/Email") && Written("Login/Email", "Login/Pass") == "newcomer, correct horse");
        Press(Keys.Escape); // ends typing
        Press(Keys.Escape);
        Until("the dialog closes", () => !Shows("Login/Email"));
    }

    private static string Written(params string[] fields) =>
        string.Join(", ", fields.Select(field => World.Find(field)!.Get<InputField>()!.Value));
}
