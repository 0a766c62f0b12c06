namespace Longball.Game.Match;

public class HHomerunDerbyManager
{
}
