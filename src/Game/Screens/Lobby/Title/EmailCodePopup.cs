namespace Longball.Game.Screens.Lobby;

/// <summary>Asks for the code out of an e-mail, and for a new password where the old one is lost.</summary>
/// <param name="useCode">Gets the code, and the new password or null.</param>
public sealed class EmailCodePopup(Func<string, string?, Task<PL_GoogleLogin>> useCode, bool isPasswordLost)
    : MemberPopup("Account/EmailCode")
{
    private const float PasswordHeight = 200;

    private readonly ST_TPU_ACCOUNT_CREATE_EMAIL m_Form = new();

    public override bool OnClick(BTC_TYPE2 iButton)
    {
        switch (iButton)
        {
            case BTC_TYPE2.eBTC_EMAIL_LOGIN when isPasswordLost && m_Form.Flaw is { } flaw: Complain(flaw); return true;
            case BTC_TYPE2.eBTC_EMAIL_LOGIN:
                (string code, string? password) = (m_Form.Name, isPasswordLost ? m_Form.Password : null);
                Submit(() => useCode(code, password));
                return true;
            default: return false;
        }
    }

    protected override void OnBind()
    {
        base.OnBind();
        Attach(m_Form, "Panel/Form");
        if (!isPasswordLost)
        {
            Find<SceneObject>("Panel/Form/Pass").SetActive(false);
            Find<SceneObject>("Panel/Form/PassConfirm").SetActive(false);
            ((RectTransform)Find<SceneObject>("Panel").Transform).Height -= PasswordHeight;
        }
    }
}
