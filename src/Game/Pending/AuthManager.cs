namespace Longball.Game.Account;

public class AuthManager
{
    public enum enumLoginType { normal }
    public enumLoginType m_eLoginProcessType;
}
