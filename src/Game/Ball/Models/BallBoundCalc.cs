namespace Longball.Game.Ball;

/// <summary>One flight to the ground, without obstacles.</summary>
public sealed class BallBoundCalc() : BallArc(BallField.Scene)
{
    public override BBALL_TYPE GetBallItemType() => BBALL_TYPE.eBBT_THROW_BALL_BOUND;

    /// <summary>The force is mass in kg times launch speed in m/s. Returns false if the ball stays below the ground.</summary>
    public bool BuildBall(Vector3 v3StartPos, float fForce, float fLHDegree, float fLRDegree, float fRate = 1) => Launch(
        0, v3StartPos, BBMath.GetStartVelocity(fLHDegree, fLRDegree, fForce / BBMath.cfBallMass), Vector3.Zero, fRate);
}
