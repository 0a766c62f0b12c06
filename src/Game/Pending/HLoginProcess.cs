namespace Longball.Game.Account;

public class HLoginProcess
{
}
