/*
 * Handles the account requests of the plugin interface in two ways. Change and the direct Relay
 * calls post JSON to the web API and pass the text of its answer on to VornPlugin.Receive.
 * Password sign-ins, the password change and the popups go through DesktopMember instead, and
 * Answer queues their typed results for a later frame. Work that may leave the main thread gets
 * its web address, key and player code beforehand, because other threads may not use KOV.
 */
namespace Longball.Game.Account;

// The player's account at the web API, which replaces the accounts that a phone offers.
public sealed partial class DesktopServices
{
    /// <summary>
    /// Built anew on each use, so a request carries the player code as it is at that moment.
    /// </summary>
    private string Member => new SendData { player_code = m_Identity.PlayerCode }.SaveToString();

    public void FirebaseSignOut() => Relay("members/sign_out", Member, VornPlugin.OnFirebaseSignOut);

    /// <summary>
    /// With isNew set, MemberSignIn picks OpenOrSignIn instead of SignIn.
    /// </summary>
    public void FirebaseSignUpWithEmail(string email, string password) =>
        SignIn(email, password, isNew: true, VornPlugin.OnFirebaseSignUpWithEmail);

    public void FirebaseSignInWithEmail(string email, string password) =>
        SignIn(email, password, isNew: false, VornPlugin.OnFirebaseSignInWithEmail);

    public void ReAuthentication(string email, string password) =>
        SignIn(email, password, isNew: false, VornPlugin.OnReAuthentication);

    public void SendEmailForFirebaseLink(string email) =>
        Change("send_code", new() { email = email }, VornPlugin.OnSendEmailForFirebaseLink);

    public void SignInEmailLink() => AskForCode(isPasswordLost: false);

    /// <summary>
    /// Relay passes on the answer first and then, only if ret_code is 0, opens the prompt for the
    /// code. The result of that prompt arrives as OnSignInEmailLink, not as a second
    /// OnFirebaseResetEmail.
    /// </summary>
    public void FirebaseResetEmail(string email) => Change(
        "send_code", new() { email = email }, VornPlugin.OnFirebaseResetEmail, () => AskForCode(isPasswordLost: true));

    public void EmailVerification() => Change("verify_email", new(), VornPlugin.OnEmailVerification, SignInEmailLink);

    public void UpdateProfile(string displayName, string photoUri) =>
        Change("change_profile", new() { name = displayName, photo = photoUri }, VornPlugin.OnUpdateProfile);

    public void UpdateEmail(string email) => Change("change_email", new() { email = email }, VornPlugin.OnUpdateEmail);

    public void UpdatePassword(string password)
    {
        (string api, string key, string code) = Caller;
        // The lambda uses only the copies taken from Caller, never the property itself.
        StartRoutine(Http.Await(
            () => DesktopMember.ChangePassword(api, key, code, password), answer => Answer(VornPlugin.OnUpdatePassword, answer)));
    }

    /// <summary>
    /// Uses the same popup as GoogleLogin, then repacks the result in the shape that the Facebook
    /// handler reads. The e-mail address takes the place of the id.
    /// </summary>
    public void FacebookSignIn() => Show(new ST_TPU_LOGIN_POPUP(MemberSignIn()), login => Answer(
        VornPlugin.OnFacebookSignIn,
        new PL_FacebookSignIn
        {
            state = login.state,
            data = new(id: login.data.email, name: login.data.name, photoUrl: login.data.photoUrl),
        }));

    /// <inheritdoc cref="GoogleLogout"/>
    public void FacebookSignOut() => Confirm(VornPlugin.OnFacebookSignOut);

    public void FacebookProfile() => Relay("members/profile", Member, VornPlugin.OnFacebookProfile);

    public void GoogleLogin() =>
        Show(new ST_TPU_LOGIN_POPUP(MemberSignIn()), login => Answer(VornPlugin.OnGoogleLogin, login));

    /// <summary>Does nothing but report success. <see cref="FirebaseSignOut"/> signs the player out.</summary>
    public void GoogleLogout() => Confirm(VornPlugin.OnGoogleLogout);

    public void GoogleProfile() => Relay("members/profile", Member, VornPlugin.OnGoogleProfile);

    private static void Show(MemberPopup form, Action<PL_GoogleLogin> closed)
    {
        // Login is read when the form closes. If it is still null, the player left without signing
        // in, and the caller gets this result, so it has an answer either way.
        var cancelled = new PL_GoogleLogin { state = new((int)NCommon.ResultLogin.CANCELLED) };
        KOV.UI_MANAGER.CURR_UI?.Open(form, closed: () => closed(form.Login ?? cancelled));
    }

    /// <summary>Asks for the code from an e-mail. On a phone the player would follow a link instead.</summary>
    private void AskForCode(bool isPasswordLost)
    {
        (string api, string key, string player) = Caller;
        Show(
            new EmailCodePopup((code, password) => DesktopMember.UseCode(api, key, player, code, password), isPasswordLost),
            login => Answer(VornPlugin.OnSignInEmailLink, login));
    }

    /// <summary>
    /// Fills in the fields that these requests share, writing into the object passed in, so callers
    /// set only their own. For example, "send_code" is posted to members/send_code.
    /// </summary>
    private void Change(string call, Web_Member request, string entryPoint, Action? succeeded = null)
    {
        (request.player_code, request.language) = (m_Identity.PlayerCode, GAME_OPTION_MANAGER.LANGUAGE_TYPE);
        Relay($"members/{call}", request.SaveToString(), entryPoint, succeeded);
    }

    private void SignIn(string name, string password, bool isNew, string entryPoint)
    {
        // Must stay outside the lambda, as MemberSignIn reads KOV.
        Func<string, string, bool, Task<PL_GoogleLogin>> signIn = MemberSignIn();
        StartRoutine(Http.Await(() => signIn(name, password, isNew), login => Answer(entryPoint, login)));
    }

    /// <summary>Returns a function that signs the player in. Any thread may call that function.</summary>
    private Func<string, string, bool, Task<PL_GoogleLogin>> MemberSignIn()
    {
        (string api, string key, string code) = Caller;
        // Captured together with Caller, which is what lets any thread call the returned function.
        // A popup that is already open keeps these values even if the host changes.
        string server = KOV.HOST?.Id ?? "";
        return (name, password, isNew) => isNew
            ? DesktopMember.OpenOrSignIn(api, key, server, code, name, password)
            : DesktopMember.SignIn(api, key, server, code, name, password);
    }
}
