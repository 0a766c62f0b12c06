using Longball.Server.Tests;
using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Play;

/// <summary>A player adds his e-mail address to his account, loses his password, and comes back with a code.</summary>
internal sealed class EmailCodeScene : PlayScene
{
    private const string Address = "ann@example.org";

    protected override void Run()
    {
        using var inbox = new MailInbox();
        Environment.SetEnvironmentVariable("LONGBALL_MAIL_SERVER", $"{inbox.Address}");
        StartInLobby();
        KOV.PLUGIN.OnClickFacebookSignIn();
        Tap(Control.eBTC_SHOW_CREATE_ACCOUNT);
        Fill("Create/Email", "slugger");
        Fill("Create/Pass", "seventh inning");
        Fill("Create/PassConfirm", "seventh inning");
        Tap(Control.eBTC_CREATE_ACCOUNT);
        UntilSignedIn();

        var request = new Web_Member { player_code = KOV.QOR_MANAGER.m_userData.m_strPlayerCode, email = Address };
        Task<string?> added = Http.Post(
            $"{KOV.SETTINGS.WebManagerURL}/v1/members/change_email", request.SaveToString(), KOV.SETTINGS.WebManagerKey);
        Until("the server stores the e-mail address", () => added.IsCompleted, ServerPatience);
        KOV.PLUGIN.clickEmailVerification();
        UntilAsked();
        Shot("email-code");
        Fill("Form/Email", inbox.TakeCode());
        Tap(Control.eBTC_EMAIL_LOGIN);
        UntilSignedIn();

        KOV.PLUGIN.FirebaseResetEmail(Address);
        UntilAsked();
        Fill("Form/Email", "GUESSWORK2");
        Fill("Form/Pass", "eighth inning");
        Tap(Control.eBTC_EMAIL_LOGIN);
        Check("a message says that the passwords differ", TextAt("Panel/Message") == Texts.PasswordsDiffer);
        Fill("Form/PassConfirm", "eighth inning");
        Tap(Control.eBTC_EMAIL_LOGIN);
        Until("a message refuses the wrong code", () => TextAt("Panel/Message") == Texts.WrongCode, ServerPatience);
        Shot("email-code-password");
        Fill("Form/Email", inbox.TakeCode());
        Tap(Control.eBTC_EMAIL_LOGIN);
        UntilSignedIn();

        KOV.PLUGIN.OnClickGoogleLogin();
        Fill("Login/Email", "slugger");
        Fill("Login/Pass", "eighth inning");
        Tap(Control.eBTC_EMAIL_LOGIN);
        UntilSignedIn();
    }

    private void UntilAsked()
    {
        Until("the sign-in box opens", () => ControlFor(Control.eBTC_EMAIL_LOGIN) is not null, ServerPatience);
        Seconds(0.3f);
    }

    private void UntilSignedIn() =>
        Until("the sign-in box closes", () => ControlFor(Control.eBTC_EMAIL_LOGOUT) is null, ServerPatience);
}
