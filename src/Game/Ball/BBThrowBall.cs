namespace Longball.Game.Ball;

/// <summary>The path of a thrown ball. For times outside the path the position is the origin.</summary>
public sealed class BBThrowBall(BallField? field = null)
    : BallPath<BBThrowBallBound, BBThrowBallRoll>(field ?? BallField.Scene, f => new(f), f => new(f), Vector3.Zero)
{
    protected override float StartSpeed => BForce / BBMath.cfBallMass;

    /// <summary>Seconds until the ball would have covered a distance along the ground if it never bounced.</summary>
    public float GetFirstReachTime(float fDist) => Arcs[0].CalcReachTime(fDist);

    /// <summary>
    /// Builds the path. Converts the force from the unit of the tables, unless <paramref name="bApplyVornStandard"/> is set. An
    /// <paramref name="fRate"/> above 1 slows the ball.
    /// </summary>
    public void BuildBall(bool bApplyVornStandard, float fRate)
    {
        if (!bApplyVornStandard)
        {
            BForce = BBMath.ConvertForce(BForce);
        }

        BallItemInitialize();
        var position = BHitPos;
        float speed = StartSpeed;
        var (elevation, heading) = (BLHDegree, BLRDegree);
        bool offGround = true;
        foreach (var arc in Arcs)
        {
            var result = arc.BuildBall(BLiveTime, position, BBMath.GetStartVelocity(elevation, heading, speed), fRate, offGround);
            if (result == IMPACT_RESULT.eIR_NONE)
            {
                return;
            }

            BLiveTime = arc.BImpactTime;
            if (result == IMPACT_RESULT.eIR_IMPACT_NONE)
            {
                return;
            }

            offGround = result == IMPACT_RESULT.eIR_IMPACT_GROUND;
            speed *= BBMath.CalcReductionValue(elevation, offGround ? BBMath.cfBoundNormal : BBMath.cfBoundFence);
            position = offGround ? arc.BImpactPosition : arc.GetReflectImpactPos();
            (elevation, heading) = arc.Rebound;
        }

        Roll(position + BBMath.cfBallImpactY * Vector3.UnitY, heading, speed);
    }

    private void Roll(Vector3 position, float heading, float speed)
    {
        foreach (var roll in Rolls)
        {
            var result = roll.Build(BLiveTime, position, BBMath.GetStartVelocity(0, heading, speed));
            BLiveTime = roll.BImpactTime;
            if (result == IMPACT_RESULT.eIR_IMPACT_GROUND)
            {
                return;
            }

            position = roll.GetReflectImpactPos();
            heading = roll.ReboundLRDegree;
            speed *= BBMath.cfRollingFense;
        }
    }
}
