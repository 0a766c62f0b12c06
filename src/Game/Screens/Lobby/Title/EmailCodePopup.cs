namespace Longball.Game.Screens.Lobby;

/// <summary>Asks for the code that was sent by e-mail, and for a new password if the old one is lost.</summary>
/// <param name="useCode">Called with the code, and with the new password or null.</param>
[Layout("Account/EmailCode")]
public sealed class EmailCodePopup(Func<string, string?, Task<PL_GoogleLogin>> useCode, bool isPasswordLost) : MemberPopup
{
    private const float PasswordHeight = 200;

    [At("Panel/Form")] private readonly ST_TPU_ACCOUNT_CREATE_EMAIL m_Form = new();
    [At("Panel/Form/Pass")] private readonly SceneObject m_Password = null!;
    [At("Panel/Form/PassConfirm")] private readonly SceneObject m_PasswordAgain = null!;
    [At("Panel")] private readonly RectTransform m_Panel = null!;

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
        if (!isPasswordLost)
        {
            m_Password.SetActive(false);
            m_PasswordAgain.SetActive(false);
            m_Panel.Height -= PasswordHeight;
        }
    }
}
