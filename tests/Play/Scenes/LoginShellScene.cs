using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Play;

/// <summary>The sign-in screen that nothing leads to yet: its two dialogs take turns, and it asks nobody anything.</summary>
internal sealed class LoginShellScene : GameScene
{
    protected override void Run()
    {
        HPlayManager.Boot();
        UI.FindAndAddUIGroupAndSetCurrent(TPUI2_GROUP.eT2G_LOGIN);
        Shot("login-shell");
        Tap(Control.eBTC_SELECT_FIREBASE_EMAIL_LOGIN);
        Tap("Login/Email");
        Type("slugger");
        Tap(Control.eBTC_EMAIL_LOGIN);
        Tap(Control.eBTC_SHOW_CREATE_ACCOUNT);
        Tap(Control.eBTC_CREATE_ACCOUNT_CANCEL);
        Check(
            "the dialog to be back and empty", Shows("Login/Email") && World.Find("Login/Email")!.Get<InputField>()!.Value == "");
        Press(Keys.Escape);
        Until("the box to close", () => !Shows("Login/Email"));
    }
}
