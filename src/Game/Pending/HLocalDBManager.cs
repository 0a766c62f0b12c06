namespace Longball.Game.Account;

public class HLocalDBManager
{
}
