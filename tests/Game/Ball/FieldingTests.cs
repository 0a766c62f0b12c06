namespace Longball.Game.Tests;

/// <summary>Where fielders meet a ball, and how long their throws take.</summary>
public sealed class FieldingTests : FieldTest
{
    private static readonly Vector3 s_thirdBase = new(-17, 0, 25);
    private static readonly Vector3 s_firstBase = new(17, 0, 25);

    [Theory]
    [InlineData(250, -5, -30)]    // a grounder past third
    [InlineData(250, 10, -44)]    // a line drive down the line
    [InlineData(200, 5, 20)]      // to the other side
    public void AFielderMeetsABallWhereItPassesNearestToHim(float force, float elevation, float direction)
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
    public void AThrowArrivesWhenItWasSaidTo()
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
        ball.BuildBall(bApplyVornStandard: true, BBMath.BALL_RATE, BALL_UPDATE_TYPE.e_BUT_OUTSIDE);
        Play(1);
        Assert.Equal(0, ball.BActionTime);
        ball.ForceUpdate(time);

        Near.Equal(s_firstBase, BBMath.Flat(ball.Transform.Position));
        Assert.InRange(ball.Transform.Position.Y, 1, 2);

        // The height that a receiver waits for, on the same clock.
        Vector3 atKnee = ball.BBall.GetFirstReachYPosition(0.5f, out float kneeTime);
        Assert.Equal(0.5f, atKnee.Y, 0.001f);
        Near.Equal(atKnee, ball.GetPosition(kneeTime));
        Assert.True(ball.BBall.CalcBoundIndex(kneeTime, out int bound) && bound == 0);
        Assert.False(ball.BBall.CalcBoundIndex(60, out _));
    }

    [Fact]
    public void AFastPitchStretchesARateAndNoneMovesAnEvenOne()
    {
        int fastball = Pitcher.GetPitcherPitchType(PLAYER_PITCH.eP_PITCH1_4SEAM);

        Assert.Equal(1, BBMath.CalcPitcherRate(Pitcher, fastball, 1));
        Assert.InRange(BBMath.CalcPitcherRate(Pitcher, fastball, 0.5f), 0.2f, 0.49f);
        Assert.Equal(1.5f, BBMath.CalcPitcherRate(Pitcher, 0, 1.5f));
    }
}
