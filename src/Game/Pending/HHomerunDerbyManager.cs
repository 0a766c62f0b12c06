namespace Longball.Game.Match;

public class HHomerunDerbyManager
{
    public void DerbyPlayClear() { }
}
