namespace Longball.Game.Tests;

/// <summary>Where fielders meet a ball, the paths of hits and throws, and field geometry.</summary>
public sealed class FieldingTests : FieldTest
{
    private static readonly Vector3 s_thirdBase = new(-17, 0, 25);
    private static readonly Vector3 s_firstBase = new(17, 0, 25);

    [Theory]
    [InlineData(250, -5, -30)]    // a grounder past third
    [InlineData(250, 10, -44)]    // a line drive down the line
    [InlineData(200, 5, 20)]      // to the other side
    public void ThePointWhereABallPassesNearestToAFielderIsFound(float force, float elevation, float direction)
    {
        BBHitBall ball = new RoundPark().Hit(force, elevation, direction);

        Assert.True(BBMath.GetNearestPosition(ball, s_thirdBase, out Vector3 meeting, out float time));

        Near.Equal(meeting, BBMath.Flat(ball.GetPosition(time)));
        float nearest = Enumerable.Range(0, 400).Min(tick => FromThird(ball.GetPosition(tick * ball.BLiveTime / 400)));
        Assert.Equal(nearest, FromThird(meeting), 0.05f);

        static float FromThird(Vector3 point) => Vector3.Distance(s_thirdBase, BBMath.Flat(point));
    }

    [Fact]
    public void ADribblerDoesNotReachTheOutfield()
    {
        BBHitBall ball = new RoundPark().Hit(60, -20, 45);

        Assert.False(BBMath.GetNearestPosition(ball, new(30, 0, 78), out Vector3 meeting, out _));
        Assert.Equal(meeting.X, meeting.Z, 0.01f);
        Near.Equal(-Vector3.One, BBMath.GetFirstNearestPosition(ball, new(30, 0, 78), out float time));
        Assert.Equal(0, time);
    }

    [Fact]
    public void AThrowArrivesAtTheCalculatedTime()
    {
        Vector3 hand = new(-9, 1.7f, 40);
        float distance = BBMath.Flat(s_firstBase - hand).Length();
        float force = BBMath.ConvertForce(300);
        float elevation = BBMath.CalcThrowAngle(hand, s_firstBase with { Y = 1.5f }, force, 30);

        Assert.True(Balls.CalcTBallReachTime2(s_firstBase - BBMath.Flat(hand), hand, elevation, force, distance, out float time));
        Assert.False(Balls.CalcTBallReachTime2(Vector3.UnitX, hand, elevation, force, 300, out _));
        Assert.True(Balls.CalcBBallReachDist(Vector3.UnitX, hand, elevation, force, distance));

        BBThrowBallObject ball = Balls.CreateThrowBall(null);
        (ball.BBall.BHitPos, ball.BBall.BForce, ball.BBall.BLHDegree) = (hand, force, elevation);
        ball.BBall.BLRDegree = BBMath.XZAngle360(hand, s_firstBase);
        ball.BuildBall(bApplyVornStandard: true, BBMath.BALL_RATE, BALL_UPDATE_TYPE.e_BUT_TBAPLAYER);
        Play(1);
        Assert.Equal(0, ball.BActionTime);
        ball.ForceUpdate(time);

        Near.Equal(s_firstBase, BBMath.Flat(ball.Transform.Position));
        Assert.InRange(ball.Transform.Position.Y, 1, 2);

        // The ball comes down to knee height at the calculated time.
        Vector3 atKnee = ball.BBall.GetFirstReachYPosition(0.5f, out float kneeTime);
        Assert.Equal(0.5f, atKnee.Y, 0.001f);
        Near.Equal(atKnee, ball.GetPosition(kneeTime));
        Assert.True(ball.BBall.CalcBoundIndex(kneeTime, out int bound) && bound == 0);
        Assert.Equal(BBALL_TYPE.eBBT_THROW_BALL_BOUND, ball.BBall.GetCurrentBallItem(kneeTime)!.GetBallItemType());
        Assert.Equal(BBALL_TYPE.eBBT_THROW_BALL_ROLL, ball.BBall.GetCurrentBallItem(ball.BLiveTime)!.GetBallItemType());
        Near.Equal(s_firstBase, BBMath.GetFirstNearestPosition(ball.BBall, s_firstBase, out float nearest));
        Assert.Equal(time, nearest, 0.001f);
        Assert.False(ball.BBall.CalcBoundIndex(60, out _));
    }

    [Fact]
    public void APitchersStatLowersAFactorBelow1AndLeavesAFactorOf1Unchanged()
    {
        int fastball = Pitcher.GetPitcherPitchType(PLAYER_PITCH.eP_PITCH1_4SEAM);

        Assert.Equal(1, BBMath.CalcPitcherRate(Pitcher, fastball, 1));
        Assert.InRange(BBMath.CalcPitcherRate(Pitcher, fastball, 0.5f), 0.2f, 0.49f);
        Assert.Equal(1.5f, BBMath.CalcPitcherRate(Pitcher, 0, 1.5f));
    }

    [Fact]
    public void QueriesOnABallsPathAgreeWithItsPositions()
    {
        BBHitBall ball = RoundPark.Fenced.Hit(250, -5);
        ball.CREATE_TIME_4SIMUL = 3000;
        float rolling = ball.GetRollItem(0).BStartTime + 0.5f;

        Assert.Equal(ball.GetPosition(1.25f), ball.GetPositionAtTick(4250));
        Assert.True(ball.IsBouncing(0.1f) && !ball.IsBouncing(rolling));
        Assert.Equal(BBALL_TYPE.eBBT_HIT_BALL_BOUND, ball.GetCurrentBallItem(0.1f)!.GetBallItemType());
        Assert.Equal(BBALL_TYPE.eBBT_HIT_BALL_ROLL, ball.GetCurrentBallItem(rolling)!.GetBallItemType());
        Assert.True(ball.CalcRollIndex(rolling, out int roll) && roll == 0);
        Assert.False(ball.CheckOverFence(out _) || ball.CalcFenseImpactPosition(out _));
        Assert.True(RoundPark.Fenced.Hit(350, 30).CheckOverFence(out int over) && over == 0);

        BBHitBallBound arc = ball.GetBoundItem(1);
        Assert.Equal([false, true], new[] { arc.BStartTime, arc.BImpactTime }.Select(arc.CheckOverRange));
        Vector3 top = arc.CalcBoundMaxY(out float rise);
        Assert.Equal(0, arc.GetTangentialVelocity(rise).Y, 0.001f);
        Assert.Equal(2, arc.GetQECalc(top.Y - 0.1f, out float up, out float down));
        Assert.Equal(rise, (up + down) / 2, 0.001f);
        Assert.True(arc.GetXPositionForAGivenZ(top.Z, out float x));
        Assert.Equal(top.X, x, 0.001f);
        Assert.False(arc.GetZPositionForAGivenX(5, out _));
        Assert.Equal(arc.CalcImpactDistance(), arc.GetDistance(arc.Duration), 0.001f);

        BBHitBallRoll slowing = ball.GetRollItem(0);
        float stop = slowing.GetTimeAtSpeed(0);
        Assert.Equal(slowing.Duration, stop, 0.001f);
        Assert.Equal(float.PositiveInfinity, slowing.GetTimeAtSpeed(100));
        Assert.True(slowing.Calc(slowing.GetDistance(stop / 2), out float half));
        Assert.Equal(stop / 2, half, 0.001f);
        Assert.False(slowing.Calc(slowing.GetDistance(stop) + 0.1f, out _));
        Near.Equal(new(0, 0, slowing.GetSpeed(half)), slowing.GetTangentialVelocity(half));
        Assert.Equal(slowing.BImpactPosition.Z, slowing.GetPosition2D(stop).Y, 0.001f);
    }

    [Fact]
    public void ABallsHeadingCanBeSetAsAnAngleOrARotation()
    {
        var ball = new BBThrowBall(new RoundPark()) { BRotate = BBMath.Yaw(90) };
        Assert.Equal(90, ball.BLRDegree, 0.01f);
        ball.BLRDegree = -90;
        Near.Equal(-Vector3.UnitX, Vector3.Transform(Vector3.UnitZ, ball.BRotate));
    }

    [Fact]
    public void AThrowPastTheHomeRunWallIsReportedOnce()
    {
        BuildFence();
        BBThrowBallObject ball = Balls.CreateThrowBall(null);
        (ball.BForce, ball.BLHDegree, ball.BHitPos) = (40 * BBMath.cfBallMass, 40, new(0, 1.8f, 0));
        ball.BuildBall(bApplyVornStandard: true, 1, BALL_UPDATE_TYPE.e_BUT_NORMAL);

        Play(ball.CalcHomeRunTime() - 1.15f);
        Assert.Empty(Events);
        Play(0.1f);
        Assert.Equal(PLAY_EVENT.ePE_TBA_HOMERUN_END, Assert.Single(Events).Event);
        Play(20);
        Assert.Single(Events, entry => entry.Event == PLAY_EVENT.ePE_TBA_HOMERUN_END);
        Assert.Equal(PLAY_EVENT.ePE_TBA_BALL_END, Events[^1].Event);
    }

    [Fact]
    public void ABallReachesItsTargetDespiteTheHorizontalSpeedLimit()
    {
        (Vector3 hand, Vector3 glove) = (new(0, 1.8f, 40), new(17, 1, 25));
        float distance = BBMath.Flat(glove - hand).Length();
        Vector3 quick = BallArc.GetLaunchVelocity(hand, glove, fMinTime: 0.2f, fMaxSpeed: 30);
        Vector3 slow = BallArc.GetLaunchVelocity(hand, glove, fMinTime: 2, fMaxSpeed: 30);

        Assert.Equal(30, BBMath.Flat(quick).Length(), 0.001f);
        Assert.Equal(distance / 2, BBMath.Flat(slow).Length(), 0.001f);
        foreach (Vector3 velocity in new[] { quick, slow })
        {
            float time = distance / BBMath.Flat(velocity).Length();
            Near.Equal(glove, hand + velocity * time - BBMath.cfGravity / 2 * time * time * Vector3.UnitY);
        }

        Assert.Equal(2 * BBMath.cfGravity, MathF.Pow(BallArc.LimitToMaximumHeight(slow, 1).Y, 2), 0.001f);
        Assert.Equal(-5, BallArc.LimitToMaximumHeight(new(1, -5, 0), 1).Y);
    }

    [Fact]
    public void ABattedBallCanBeToldNotToReportItsHomeRun()
    {
        BuildFence();
        BBHitBallObject ball = Balls.CreateHitBall();
        (ball.BForce, ball.BLHDegree, ball.BHitPos) = (350, 30, new(0, 0.8f, 0));
        ball.BuildBall(BALL_UPDATE_TYPE.e_BUT_NORMAL);
        Assert.True(ball.BBall.CheckHomeRun());
        ball.SetNotHomeRun();
        ball.SetBallSize(3);
        ball.ShowTrailRender(true);
        Assert.True(ball.IsShowTailRender());

        Play(1);
        Assert.True(Balls.GetBallDistance(out Vector3 place) && place.Y > 5);
        Assert.False(ball.IsImpact() || ball.CheckUpdateImpact());
        Assert.Equal(ball.BLiveTime - 1, ball.GetRemainLiveTime(), 0.01f);
        Assert.Equal(ball.CalcHomeRunTime() + 1, ball.Calc2BaseRunTime());
        Assert.Equal(5, ball.GetFirstImpactDistance(ball.GetFirstImpactPosition() + 5 * Vector3.UnitX), 0.001f);
        Play(5);

        Assert.True(ball.IsImpact());
        Assert.Equal([PLAY_EVENT.ePE_TBA_BALL_END], Events.Select(entry => entry.Event));
        Assert.Equal(0, ball.GetRemainLiveTime());
        Balls.DestroyAllBall();
        Assert.False(ball.IsShowTailRender());
        Assert.Equal(Vector3.One, Balls.CreateHitBall().Transform.LocalScale);
    }

    [Fact]
    public void RaysHitFenceWallAndMoundAtTheirHeights()
    {
        BuildFence();
        Wall(18, 0, 0.25f, SCENE_LAYER.eSL_MOUND, MESH_TYPE.eMT_MOUND);
        Vector3 far = new(0, 0, 200);

        Assert.Equal(MESH_TYPE.eMT_FENCE, BBMath.CalcJustFenceInterSection(Vector3.Zero, far, 0.2f)?.Type);
        Assert.Null(BBMath.CalcJustFenceInterSection(Vector3.Zero, far, 20));
        Assert.Equal(MESH_TYPE.eMT_HOMERUN_WALL, BBMath.CalcFenseInterSection(Vector3.Zero, far, 20)?.Type);
        Assert.Equal(MESH_TYPE.eMT_MOUND, BBMath.CalcGroundInterSection(Vector3.Zero, far, 0.2f)?.Type);
        Assert.Equal(MESH_TYPE.eMT_HOMERUN_WALL, BBMath.CalcGroundInterSection(Vector3.UnitY, far with { Y = 40 }, 0)?.Type);
    }

    [Fact]
    public void AnglesPositionsAndFlightTimesMatchKnownValues()
    {
        Transform fielder = new SceneObject("Fielder").Transform;
        fielder.Position = new Vector3(0, 0, 10);

        Assert.Equal(90, BBMath.CalcRelativeAngle(fielder, new(5, 0, 10)), 0.01f);
        Assert.True(Vector2.Distance(new(10), BBMath.CalcCrossPosition(new(0, 1, 10), 90)) < 0.01f);
        Near.Equal(new(10, 0, 10), BBMath.GetPositionFromZero(new(20, 0, 0), new(5, 0, 5)));
        var toss = new BallBoundCalc();
        toss.BuildBall(Vector3.Zero, 20 * BBMath.cfBallMass, fLHDegree: 30, fLRDegree: 0);
        Near.Equal(toss.CalcBallPosition(0.7f), BBMath.CalcPositionNoWind(0.7f, 20, 30 * BBMath.cfRadian));
        Assert.Equal(toss.BImpactTime, BBMath.CalcImpactTime(0, 0, 20, 30 * BBMath.cfRadian), 0.001f);
        Assert.Equal(300, BBMath.RevertedForce(BBMath.ConvertForce(300)), 0.01f);
        Assert.Equal(4, BBMath.CalcRateFloat(1, 3, 1.5f));
        Assert.Equal(315, BBMath.Vector2Angle(Vector2.One, new(2, 0)), 0.001f);
        Assert.True(BBMath.CalcCircleInside(Vector2.One, 5, new(4, 5)) && !BBMath.CalcCircleInside(Vector2.One, 4.9f, new(4, 5)));
        Vector2 corner = PlateArea.StrikeZone.Max;
        Assert.Equal((corner, Vector2.UnitY), (BBMath.CropStrikeZone(new(5, 5)), BBMath.CropStrikeZone(Vector2.UnitY)));
        Assert.True(BBMath.CalcInSideStrikeZoneByScale(1.01f, corner) && !BBMath.CalcInSideStrikeZoneByScale(1, corner));
    }
}
