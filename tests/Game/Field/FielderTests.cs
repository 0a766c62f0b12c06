/*
 * Checks single fielders inside a started match: running to a goal, meeting a bouncing ball,
 * answering a throw notice, job positions and the accuracy of throws. The movement tests push a
 * status on the shortstop, attach the move with Carry and advance the game with Step. The notice
 * test calls UpdateStatusList itself, so that the status list reacts without more game time. The
 * remaining tests ask the shortstop, PLAYER_AI or the thrown ball for a result and compare it
 * without stepping the game.
 */
namespace Longball.Game.Tests;

/// <summary>How fielders run, react to a throw, take their positions and throw.</summary>
public sealed class FielderTests : NinePlayerTest
{
    private TBAEPlayer Shortstop => Info.GetPlayer(SIPLAYER_ROLE.eSR_SSMAN)!;

    [Fact]
    public void AFielderReachesHisGoalOnTimeAndCanRunInACurve()
    {
        Vector3 start = Shortstop.GetPosition(), end = new(10, 0, 60);
        // The 2 is the length of the move in seconds, so after one second he is half way and
        // MoveRemain is 1.
        Shortstop.TBA_PLAYER!.PushStatus(TBA_STATUS.eTBA_DEF_MOVE, 2).Carry(new TBE_MOVE(start, end, default));
        Step(1);
        Near.Equal(Vector3.Lerp(start, end, 0.5f), Shortstop.GetPosition(), 0.5f);
        Assert.Equal(1, Shortstop.MoveRemain, 0.05f);
        Near.Equal((end - start).Normalized(), Shortstop.GetForward(), 0.01f);
        // This makes 2.05 s in total, slightly past the end, so that rounding of frames can't
        // leave him short of his goal.
        Step(1.05f);
        Near.Equal(end, Shortstop.GetPosition(), 0.5f);

        // He now stands at the end point, so the curve leads back to the start. The move pushed
        // next has no points of its own; the path comes from B4SPLINE. Half way he must be 3 to 7
        // m off the straight line, where a straight run would give about 0.
        Shortstop.B4SPLINE = B4Spline.Bowed(end, start, 6, 6, bLeft: true);
        Shortstop.TBA_PLAYER.PushStatus(TBA_STATUS.eTBA_DEF_OTF_CATCH_MOTION_MOVE, 2).Carry(new TBE_MOTION_MOVE());
        Step(1);
        Assert.InRange(Vector3.Distance(Shortstop.GetPosition(), Vector3.Lerp(start, end, 0.5f)), 3, 7);
    }

    [Theory]
    [InlineData(60)]
    [InlineData(100)]
    [InlineData(150)]
    public void AFielderRunsToABouncingBallInsteadOfWaitingForIt(float force)
    {
        (KOV.TB_PARAM.HIT_LHVALUE, KOV.TB_PARAM.HIT_LRVALUE, KOV.TB_PARAM.HIT_POWER) = (30, 0, force);
        var hit = KOV.BALL_MANAGER.CreateHitBall();
        hit.BuildBall(KOV.TB_PARAM, BALL_UPDATE_TYPE.e_BUT_NORMAL);
        Shortstop.SetPosition(hit.BBall.GetLastPosition());

        FElement meeting = Shortstop.CalcMiddleCatchingBoundBall(hit.BBall);
        // He stands where the ball comes to rest, so he could simply wait there. A reach time
        // below the bouncing time shows that he goes to meet it.
        Assert.Equal(
            (AI_COMMAND.eAC_MID_GROUND_CATCH_RUN, true),
            (meeting.eAICommand, meeting.fBallReachTime < hit.BBall.GetBouncingTime()));
    }

    [Theory]
    [InlineData(TBA_STATUS.eTBA_NONE, NOTIFY_COMMAND.eNC_NONE, TBA_STATUS.eTBA_DEF_RECV_CALC)]
    [InlineData(TBA_STATUS.eTBA_DEF_RECV_FIN, NOTIFY_COMMAND.eNC_DEF_BASE_REACHED, TBA_STATUS.eTBA_DEF_RECV_CALC)]
    [InlineData(TBA_STATUS.eTBA_DEF_SLOW_MOVE, NOTIFY_COMMAND.eNC_SLOW_MOVE, TBA_STATUS.eTBA_DEF_RECV_CALC)]
    [InlineData(TBA_STATUS.eTBA_DEF_MOVE, NOTIFY_COMMAND.eNC_NONE, TBA_STATUS.eTBA_DEF_MOVE)]
    public void AFielderTurnsToAThrowAtOnceUnlessHeRuns(TBA_STATUS doing, NOTIFY_COMMAND command, TBA_STATUS then)
    {
        Step(0.1f);
        TBAE_BBPlayer actions = Shortstop.TBA_PLAYER!;
        Shortstop.NCommand = command;
        if (doing != TBA_STATUS.eTBA_NONE)
        {
            actions.PushStatus(doing, 5).Carry(new TBE_MOVE(Vector3.Zero, Vector3.One, default));
            actions.UpdateStatusList();
        }

        var notice = KOV.TBAE_CACHE.PopTBAECache<TBAStatus>();
        notice.m_eStatus = TBA_STATUS.eTBA_NOTIFY_DEF_RECV;
        actions.PushNotify(notice);
        actions.UpdateStatusList();

        Assert.Equal(then, actions.CURR_STATUS);
        // For eTBA_DEF_MOVE both sides are true: he keeps running, and the notice survives as
        // eNC_RECV_BALL. In the other rows he has already turned to the throw, so that command
        // must not be left over.
        Assert.Equal(then == doing, Shortstop.NCommand == NOTIFY_COMMAND.eNC_RECV_BALL);
    }

    [Theory]
    [InlineData(PROCESS_ROLE.ePR_BASE3, -18.8f, 19)]
    [InlineData(PROCESS_ROLE.ePR_SUB_RELAY_HOME, 0, 15)]
    [InlineData(PROCESS_ROLE.ePR_INFIELDER_BACKUP, 0, 58)]
    [InlineData(PROCESS_ROLE.ePR_DEF_COVER_HOME, 2, -6)]
    public void EachFieldingJobHasItsOwnPosition(PROCESS_ROLE job, float x, float z)
    {
        Info.DEFENSE_TEAM.CalcResult = new() { v3ResultPos = new(0, 1, 50) };
        Shortstop.PR_ROLE = job;

        Assert.True(PLAYER_AI.DefenceMoveStartPos(Shortstop, Info.DEFENSE_TEAM, out Vector3 target));
        Near.Equal(new(x, 0, z), target, 0.1f);
    }

    [Theory]
    [InlineData(SIPLAYER_ROLE.eSR_SSMAN, SIPLAYER_ROLE.eSR_FBMAN)]
    [InlineData(SIPLAYER_ROLE.eSR_SBMAN, SIPLAYER_ROLE.eSR_SSMAN)]
    [InlineData(SIPLAYER_ROLE.eSR_CFMAN, SIPLAYER_ROLE.eSR_SBMAN)]
    [InlineData(SIPLAYER_ROLE.eSR_CATCHER, SIPLAYER_ROLE.eSR_SBMAN)]
    public void AThrowComesWithinReachOfTheReceiver(SIPLAYER_ROLE from, SIPLAYER_ROLE to)
    {
        TBAEPlayer thrower = Info.GetPlayer(from)!, receiver = Info.GetPlayer(to)!;
        var ball = new BBThrowBall();
        for (int i = 0; i < 50; i++)
        {
            float distance = PLAYER_AI.BuildThrowBall(
                ball, thrower, THROW_TYPE.eTT_PLAYER, receiver, THROW_BALL_SPEED_TYPE.eTBS_NORMAL);

            // The returned distance is measured along the ball's path; the place and the time of
            // the catch are both looked up from it.
            Vector3 caught = ball.GetPositionFromDistance(distance);
            Assert.InRange(Vector3.Distance(BBMath.Flat(caught), BBMath.Flat(receiver.GetPosition())), 0, 2.6f);
            Assert.InRange(caught.Y, 0, 2.8f);
            Assert.InRange(ball.GetReachTime(distance), 0.2f, 3.5f);
        }
    }
}
