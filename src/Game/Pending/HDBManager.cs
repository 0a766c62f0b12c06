namespace Longball.Game.Account;

public class HDBManager
{
    public void OpenAccountDB() { }
}
