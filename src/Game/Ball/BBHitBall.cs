namespace Longball.Game.Ball;

/// <summary>
/// A batted ball's path. Its force is in the unit of the tables. For times outside the path the position is (−1, −1, −1).
/// </summary>
public class BBHitBall(BallField? field = null)
    : BallPath<BBHitBallBound, BBHitBallRoll>(field ?? BallField.Scene, f => new(f), f => new(f), -Vector3.One)
{
    public void BuildBall()
    {
        BallItemInitialize();
        var position = BHitPos;
        var velocity = StartVelocity;
        bool offGround = true;
        foreach (var arc in Arcs)
        {
            var result = arc == Arcs[0]
                ? BuildFirstArc(arc)
                : arc.BuildBall(BLiveTime, position, velocity, BEForce, offGround);
            if (result == IMPACT_RESULT.eIR_NONE)
            {
                return;
            }

            BLiveTime = arc.BImpactTime;
            velocity = arc.GetNextVelocity(result, BLHDegree);
            if (result == IMPACT_RESULT.eIR_IMPACT_NONE || velocity.Length() <= BBMath.cfBallBoundMinSpeed)
            {
                return;
            }

            offGround = result == IMPACT_RESULT.eIR_IMPACT_GROUND;
            position = offGround ? arc.BImpactPosition : arc.GetReflectImpactPos();
        }

        Roll(position, velocity);
    }

    public MeshType? GetImpactMeshType() => Arcs[0].IMPACT_MESH_TYPE;

    /// <summary>Seconds until the ball would have moved this far along z if it never bounced; negative for never.</summary>
    public float GetFirstReachTime(float fDist) => Arcs[0].GetTimeForReachingDistanceZ(fDist);

    /// <summary>Finds when the ball flies past this z; false if it only rolls there or stops short.</summary>
    public bool GetBoundReachZPos(float fZPos, out float fTime)
    {
        foreach (var arc in Arcs)
        {
            if (arc.BActive && arc.BImpactPosition.Z > fZPos)
            {
                fTime = arc.BImpactTime - arc.GetTimeForReachingDistanceZ(arc.BImpactPosition.Z - fZPos);
                return true;
            }
        }

        fTime = 0;
        return false;
    }

    public bool GetBoundPositionFromZPos(float fZ, out Vector3 v3Pos)
    {
        bool passes = GetBoundReachZPos(fZ, out float time);
        v3Pos = passes ? GetPosition(time) : Vector3.Zero;
        return passes;
    }

    protected virtual IMPACT_RESULT BuildFirstArc(BBHitBallBound arc) =>
        arc.BuildBallWithFirstBound(BHitPos, StartVelocity, BEForce);

    private void Roll(Vector3 position, Vector3 velocity)
    {
        foreach (var roll in Rolls)
        {
            velocity = BBMath.Flat(velocity);
            if (velocity.Length() < BBMath.cfBallRollMinSpeed)
            {
                return;
            }

            var result = roll.Build(BLiveTime, position, velocity);
            BLiveTime = roll.BImpactTime;
            if (result == IMPACT_RESULT.eIR_IMPACT_GROUND)
            {
                return;
            }

            position = roll.GetReflectImpactPos();
            velocity = roll.GetNextVelocity();
        }
    }
}
