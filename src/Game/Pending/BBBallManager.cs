namespace Longball.Game.Ball;

public class BBBallManager
{
    public void MatchClear() { }
}
