namespace Longball.Game.Account;

public class iOSSample
{
}
