namespace Longball.Game.Ball;

public class GObjectManager
{
}
