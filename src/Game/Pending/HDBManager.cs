namespace Longball.Game.Account;

public class HDBManager
{
    public void OpenAccountDB() { }
    public bool IsExistPlayerImage(PlayerCard card) => false;
}
