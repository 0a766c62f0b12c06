namespace Longball.Game.Ball;

/// <summary>A batted ball that leaves the bat as fast as a throw of the same force.</summary>
public sealed class BBNewHitBall(BallField? field = null) : BBHitBall(field)
{
    private readonly BallBoundCalc m_CalcBound = new();

    public override Vector3 StartVelocity => BBMath.GetStartVelocity(BHitPos, m_CalcBound.BImpactPosition, BLHDegree);

    /// <summary>For times outside the path the position is home plate.</summary>
    public override Vector3 GetPosition(float fTime) =>
        GetCurrentBallItem(fTime) is null ? Vector3.Zero : base.GetPosition(fTime);

    /// <summary>
    /// Builds the path. Converts the force from the unit of the tables, unless <paramref name="bApplyVornStandard"/> is set.
    /// Returns false if the ball stays below ground.
    /// </summary>
    public bool BuildBall(bool bApplyVornStandard)
    {
        if (!bApplyVornStandard)
        {
            BForce = BBMath.ConvertForce(BForce);
        }

        if (!m_CalcBound.BuildBall(BHitPos, BForce, BLHDegree, BLRDegree))
        {
            BallItemInitialize();
            return false;
        }

        BuildBall();
        return true;
    }

    protected override IMPACT_RESULT BuildFirstArc(BBHitBallBound arc) =>
        arc.BuildBall(0, BHitPos, StartVelocity, BEForce, UseFenseIntersection: true);
}
