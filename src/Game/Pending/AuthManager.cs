namespace Longball.Game.Account;

public class AuthManager
{
}
