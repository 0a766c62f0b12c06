namespace Longball.Game.Tests;

/// <summary>Balls in the scene, and the play events that they report.</summary>
public sealed class BallSceneTests : FieldTest
{
    public BallSceneTests() => BuildFence();

    [Fact]
    public void AHomeRunIsReportedJustBeforeTheWallAndAgainBeforeLanding()
    {
        BBHitBallObject ball = Hit(350, 30);

        Play(5);

        AssertEvents(
            (PLAY_EVENT.ePE_TBA_HOMERUN_START, 2.82f),
            (PLAY_EVENT.ePE_TBA_HOMERUN_END, 3.97f),
            (PLAY_EVENT.ePE_TBA_BALL_END, 4.07f),
            (PLAY_EVENT.ePE_TBA_DERBY_BALL_DELETE, 4.07f));
        Assert.False(ball.Owner.ActiveSelf);
    }

    [Fact]
    public void AHomeRunReportsItsLandingAsItVanishesIntoScenery()
    {
        Wall(115, 0, 30, SCENE_LAYER.eSL_3D, MESH_TYPE.eMT_NORMAL);
        BBHitBallObject ball = Hit(350, 30);

        Play(3.5f);

        AssertEvents(
            (PLAY_EVENT.ePE_TBA_HOMERUN_START, 2.82f),
            (PLAY_EVENT.ePE_TBA_NEW_BALL_BOUND, 3.36f),
            (PLAY_EVENT.ePE_TBA_BALL_BOUND_END, 3.38f));
        Assert.Equal(4.07f, ball.BLiveTime, 0.02f);
    }

    [Fact]
    public void ABounceOverTheFenceIsNoHomeRun()
    {
        Assert.True(Hit(300, 25).BBall.Check2BaseRun());

        Play(5);

        AssertEvents(
            (PLAY_EVENT.ePE_TBA_NEW_BALL_BOUND, 2.98f),
            (PLAY_EVENT.ePE_TBA_BALL_BOUND_END, 3),
            (PLAY_EVENT.ePE_TBA_BALL_END, 4.1f),
            (PLAY_EVENT.ePE_TBA_DERBY_BALL_DELETE, 4.1f));
    }

    [Fact]
    public void ATargetBehindTheWallIsReportedBeforeTheHomeRun()
    {
        MeshType target = Wall(115, 10, 14, SCENE_LAYER.eSL_DERBY_OBJECT, MESH_TYPE.eMT_HDERBY_OBJECT);
        BBHitBallObject ball = Hit(350, 30);

        Play(3.5f);

        AssertEvents((PLAY_EVENT.ePE_TBA_DERBYBALL_IMPACT, 3.36f), (PLAY_EVENT.ePE_TBA_HOMERUN_START, 3.38f));
        Assert.Same(target, ball.GetDeryBallImpactMeshTYpe());
    }

    [Fact]
    public void ADerbyBallIsReusedOnlyAfterItsReturnToThePool()
    {
        BBHitBallObject first = Hit(350, 30);
        Balls.DestroyAllBallForHomerunDerby();
        BBHitBallObject second = Hit(350, 30);
        Play(1);
        Assert.True(first.IsActive && second.IsActive && first != second);

        Balls.AddtBackupDerbyHitBall(second);
        Balls.MatchClear();

        Assert.False(first.Owner.ActiveSelf || second.Owner.ActiveSelf);
        BBHitBallObject[] next = [Hit(350, 30), Hit(350, 30), Hit(350, 30)];
        Assert.Equal(3, next.Distinct().Count());
        Assert.Superset(new HashSet<BBHitBallObject> { first, second }, next.ToHashSet());
    }

    [Fact]
    public void DestroyingTheBallManagerDestroysItsBalls()
    {
        Hit(350, 30);
        Balls.Destroy();
        Step(0.05f);
        Assert.Empty(World.Roots.SelectMany(root => root.GetAllInChildren<FlyingBall>()));
    }

    [Fact]
    public void TheCatchersReturnThrowReachesThePitcher()
    {
        Pitcher.CreateObject(PITCHER_HAND.ePH_RP_OVER);
        Pitcher.SetPosition(new Vector3(0, 0, BBMath.MoundDistance));

        Batter.CatcherThrowBall(Pitcher);

        Near.Equal(new(0, 1.62f, -2), Balls.THROW_BALL!.Transform.Position);
        Assert.InRange(Balls.THROW_BALL.BBall.GetPositionFromDistance(20.44f).Y, 1.2f, 2);
    }

    private BBHitBallObject Hit(float force, float elevation)
    {
        Calculator.HIT_POWER = force;
        Calculator.HIT_LHVALUE = elevation;
        Calculator.HIT_POS = new Vector3(0, 0.8f, 0);
        BBHitBallObject ball = Balls.CreateDerbyHitBall();
        ball.BuildBall(Calculator, BALL_UPDATE_TYPE.e_BUT_NORMAL);
        return ball;
    }

    private void AssertEvents(params (PLAY_EVENT Event, float Time)[] expected)
    {
        Assert.Equal(expected.Select(entry => entry.Event), Events.Select(entry => entry.Event));
        Assert.All(expected, (entry, i) => Assert.Equal(entry.Time, Events[i].Time, 0.035f));
    }
}
