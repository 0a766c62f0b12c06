namespace Longball.Game.Screens.Lobby;

/// <summary>The input fields for signing in.</summary>
public class ST_TPU_LOGIN_EMAIL : TPUIObject
{
    [At("Email")] private readonly InputField m_LoginEmail = null!;
    [At("Pass")] private readonly InputField m_LoginPass = null!;

    public string Name => m_LoginEmail.Value.Trim();

    public string Password => m_LoginPass.Value;

    public virtual void CleatText() => m_LoginEmail.Value = m_LoginPass.Value = "";

    /// <summary>Moves the name and the password here from another form.</summary>
    public void TakeText(ST_TPU_LOGIN_EMAIL other)
    {
        (m_LoginEmail.Value, m_LoginPass.Value) = (other.m_LoginEmail.Value, other.m_LoginPass.Value);
        other.CleatText();
    }
}

/// <summary>The input fields for a new account or a new password.</summary>
public sealed class ST_TPU_ACCOUNT_CREATE_EMAIL : ST_TPU_LOGIN_EMAIL
{
    private const int ShortestPassword = 8;

    [At("PassConfirm")] private readonly InputField m_LoginPassConfirm = null!;

    public TextId? Flaw => this switch
    {
        { Password.Length: < ShortestPassword } => Texts.PasswordLength,
        _ when Password != m_LoginPassConfirm.Value => Texts.PasswordsDiffer,
        _ => null,
    };

    public override void CleatText()
    {
        base.CleatText();
        m_LoginPassConfirm.Value = "";
    }
}

/// <summary>Signs in to the player's own account, or creates one.</summary>
/// <param name="signIn">Called with the name, the password and whether the account is new. If null, nobody can sign in.</param>
[Layout("UI/Prefabs/TPU/FirebaseEmail")]
public sealed class ST_TPU_LOGIN_POPUP(Func<string, string, bool, Task<PL_GoogleLogin>>? signIn = null) : MemberPopup
{
    [At("Panel/Login")] private readonly ST_TPU_LOGIN_EMAIL m_LoginDialog = new();
    [At("Panel/Create")] private readonly ST_TPU_ACCOUNT_CREATE_EMAIL m_AccountCreateDialog = new();

    public override bool OnClick(BTC_TYPE2 iButton)
    {
        switch (iButton)
        {
            case BTC_TYPE2.eBTC_SHOW_CREATE_ACCOUNT: ShowDialog(m_AccountCreateDialog, m_LoginDialog); return true;
            case BTC_TYPE2.eBTC_CREATE_ACCOUNT_CANCEL: ShowDialog(m_LoginDialog, m_AccountCreateDialog); return true;
            case BTC_TYPE2.eBTC_EMAIL_LOGIN: SignIn(m_LoginDialog, isNew: false); return true;
            case BTC_TYPE2.eBTC_CREATE_ACCOUNT when m_AccountCreateDialog.Flaw is { } flaw: Complain(flaw); return true;
            case BTC_TYPE2.eBTC_CREATE_ACCOUNT: SignIn(m_AccountCreateDialog, isNew: true); return true;
            default: return false;
        }
    }

    private void ShowDialog(ST_TPU_LOGIN_EMAIL shown, ST_TPU_LOGIN_EMAIL hidden)
    {
        shown.TakeText(hidden);
        hidden.SetActive(false);
        shown.SetActive(true);
        List<InputField> fields = shown.Root.GetAllInChildren<InputField>();
        (fields.Find(field => field.Value == "") ?? fields[0]).Focus();
        Complain("");
    }

    private void SignIn(ST_TPU_LOGIN_EMAIL dialog, bool isNew)
    {
        if (signIn is not null)
        {
            (string name, string password) = (dialog.Name, dialog.Password);
            Submit(() => signIn(name, password, isNew));
        }
    }
}
