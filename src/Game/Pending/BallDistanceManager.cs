namespace Longball.Game.Hud;

public class TPU_BallDistance
{
}

public class BallDistanceManager
{
    public TPU_BallDistance? Add(BBHitBallObject ball) => null;
    public void Backup(TPU_BallDistance label) { }
    public void Clear() { }
}
