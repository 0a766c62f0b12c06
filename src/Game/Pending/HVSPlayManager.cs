namespace Longball.Game.Match;

public class HVSPlayManager
{
}
