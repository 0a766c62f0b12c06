namespace Longball.Game.Account;

public class QORManager2
{
}
