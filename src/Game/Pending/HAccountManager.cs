namespace Longball.Game.Account;

public class HAccountManager
{
}
