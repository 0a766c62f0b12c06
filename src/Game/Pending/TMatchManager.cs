namespace Longball.Game.Match;

public class TMatchManager
{
}
