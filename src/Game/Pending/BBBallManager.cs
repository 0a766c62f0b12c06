namespace Longball.Game.Ball;

public class BBBallManager
{
}
