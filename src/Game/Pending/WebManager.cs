namespace Longball.Game.Account;

public class WebManager
{
}
