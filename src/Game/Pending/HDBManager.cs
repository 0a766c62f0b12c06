namespace Longball.Game.Account;

public class HDBManager
{
}
