namespace Longball.Game.Tests;

/// <summary>The alternative models of a ball's flight.</summary>
public sealed class BallModelTests : FieldTest
{
    [Fact]
    public void AHitLaunchedLikeAThrowLandsWhereTheThrowDoes()
    {
        var hit = new BBNewHitBall(new RoundPark()) { BForce = 300, BLHDegree = 25, BLRDegree = 10, BHitPos = new(0, 0.8f, 0) };
        BallBoundCalc thrown = Balls.CALC_BALL;
        Assert.True(thrown.BuildBall(hit.BHitPos, BBMath.ConvertForce(hit.BForce), hit.BLHDegree, hit.BLRDegree));

        Assert.True(hit.BuildBall(bApplyVornStandard: false));

        Near.Equal(thrown.BImpactPosition, hit.GetFirstImpactPosition(), 0.1f);
        Assert.True(hit.GetLastPosition().Length() > thrown.BImpactPosition.Length() + 20);
        Assert.Equal(Vector3.Zero, hit.GetPosition(hit.BLiveTime + 0.1f));

        hit.BHitPos = new Vector3(0, -50, 0);
        Assert.False(hit.BuildBall(bApplyVornStandard: true));
        Assert.Equal(0, hit.BLiveTime);
    }

    [Fact]
    public void InTheSimplerFlightModelABallThatClearsTheFenceDoesNotBounce()
    {
        RoundPark lowFence = new RoundPark().With(100, 0, 3, SCENE_LAYER.eSL_FENCE, MESH_TYPE.eMT_FENCE);
        Vector3 velocity = BBMath.GetStartVelocity(30, 0, 39.55f);
        BBHitBallBound usual = new(lowFence);
        BBNewHitBallBound simple = new(lowFence);

        Assert.Equal(IMPACT_RESULT.eIR_IMPACT_GROUND, usual.BuildBall(0, Vector3.UnitY, velocity, Vector3.Zero, true));
        Assert.Equal(IMPACT_RESULT.eIR_IMPACT_NONE, simple.BuildBall(0, Vector3.UnitY, velocity, Vector3.Zero, true));

        // After a bounce off the fence, the simpler model ignores the home-run wall: the path ends where the ball lands.
        lowFence.With(100, 3, 60, SCENE_LAYER.eSL_HOMERUN_WALL, MESH_TYPE.eMT_HOMERUN_WALL);
        Assert.Equal(IMPACT_RESULT.eIR_IMPACT_FENSE, usual.BuildBall(0, Vector3.UnitY, velocity, Vector3.Zero, false));
        Assert.Equal(IMPACT_RESULT.eIR_IMPACT_NONE, simple.BuildBall(0, Vector3.UnitY, velocity, Vector3.Zero, false));
        Assert.True(usual.BOverFence && !simple.BOverFence);
    }

    [Fact]
    public void ABounceInTheSimplerFlightModelKeepsFixedSharesOfTheSpeed()
    {
        BBNewHitBallBound simple = new(new RoundPark());
        simple.BuildBall(1, Vector3.UnitY, new(10, 0, 0), Vector3.Zero, true);
        float fall = MathF.Sqrt(2 * BBMath.cfGravity);
        Near.Equal(new(6, 0.3f * fall, 0), simple.GetNextVelocity(IMPACT_RESULT.eIR_IMPACT_GROUND, 20));
    }

    [Theory]
    [InlineData(33, 15)]    // lands in front of the fence
    [InlineData(66, 30)]    // hits the fence
    [InlineData(80, 50)]    // flies over the fence
    public void AThrowsImpactIsTheSameWithFewOrManyCollisionRays(float depth, float elevation)
    {
        BBThrowBallBound many = new(RoundPark.Fenced);
        BBThrowBallBound few = new(RoundPark.Fenced);
        (Vector3 start, Vector3 velocity) = (new(0, 1.8f, depth), BBMath.GetStartVelocity(elevation, 0, 20));

        many.BuildBall(0, start, velocity, 1.3f, true);
        few.CalcIntersection(0, start, velocity, 1.3f);

        Near.Equal(many.BImpactPosition, few.BImpactPosition, 0.1f);
        Assert.Equal((many.BOverFence, many.BImpactFense), (few.BOverFence, few.BImpactFense));
    }

    [Fact]
    public void ASplinePathPassesThroughThePointsWhereItsPiecesMeet()
    {
        var path = new BSpline();
        path.Initialize([new(0, 0, 0), new(1, 0, 0), new(2, 0, 0), new(3, 0, 0), new(3, 0, 1), new(3, 0, 2), new(3, 0, 3)]);

        Assert.Equal(2, path.CurveCount);
        Assert.Equal(new(3, 0, 0), path.GetPoint(0.5f));
        Near.Equal(new(3, 0, 0), path.GetVelocity(0.1f));
        Assert.Equal(new(3, 0, 3), path.GetPoint(1));
        Assert.Equal(Vector3.UnitX, path.GetDirection(0.2f));
        Assert.Equal(Vector3.UnitZ, path.GetDirection(0.8f));
    }

    [Fact]
    public void ABallOutsideAMatchStaysWhereItsFlightEnds()
    {
        TBallBound thrown = new SceneObject("Thrown").Add<TBallBound>();
        thrown.Arc.BuildBall(Vector3.Zero, 9.81f * BBMath.cfBallMass, 45, 90);
        BBDerbyBallObject derby = new SceneObject("Derby").Add<BBDerbyBallObject>();
        (derby.BForce, derby.BLHDegree, derby.BHitPos) = (100, 45, Vector3.UnitY);
        derby.BuildBall(BALL_UPDATE_TYPE.e_BUT_NORMAL);

        Play(1);
        Assert.True(thrown.Transform.Position.Y > 1 && derby.Transform.Position.Y > 1);
        Play(3);

        Near.Equal(new(9.81f, 0, 0), thrown.Transform.Position, 0.25f);
        Near.Equal(derby.GetFirstImpactPosition(), derby.Transform.Position, 0.25f);
        Assert.True(derby.IsImpact());
        Assert.Equal(derby.GetFirstImpactPosition().Z / 2, derby.BBall.GetHalfPosition().Z, 0.01f);

        thrown.Restart();
        Play(1);
        Assert.True(thrown.Transform.Position.Y > 1);
    }
}
