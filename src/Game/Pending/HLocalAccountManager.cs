namespace Longball.Game.Account;

public class HLocalAccountManager
{
}
