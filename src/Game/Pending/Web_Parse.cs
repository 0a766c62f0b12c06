namespace Longball.Game.Account;

public class Web_Parse
{
}
