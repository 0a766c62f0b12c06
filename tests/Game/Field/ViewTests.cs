namespace Longball.Game.Tests;

/// <summary>The game camera's view of a play.</summary>
public sealed class ViewTests : NinePlayerTest
{
    [Theory]
    [InlineData(20, 16, 320)]
    [InlineData(53, 8, 290)]
    [InlineData(18, -38, 280)]
    public void TheCameraShowsAnOutfielderBeforeHeCatchesTheBall(float elevation, float direction, float force)
    {
        const float before = 0.8f;
        Match.SetSituation(0);
        Match.Hit(elevation, direction, force);
        int seen = 0;
        while (KOV.BALL_MANAGER.HIT_BALL is { } ball)
        {
            if (KOV.FIXED_TIME > Info.DEFENSE_TEAM.BallCatchTime - before)
            {
                seen++;
                AssertInPicture(ball.GetPosition());
                AssertInPicture(Info.DEFENSE_TEAM.CatchPlayer!.GetPosition());
            }

            Step(1 / 60f);
        }

        Assert.True(seen > 30);
    }

    [Fact]
    public void TheCameraFollowsTheBatterRoundTheBasesAfterAHomeRun()
    {
        Match.SetSituation(0);
        TBAEPlayer batter = Info.GetPlayer(SIPLAYER_ROLE.eSR_BATTER)!;
        Match.Hit(35, 0, 430);
        Step(7);
        int seconds = 0;
        for (; Match.IsLive; seconds++)
        {
            AssertInPicture(batter.POBJECT!.GetDummyPosition(DUMMY_TYPE.eDT_FOOTSTEP, bLeft: false));
            Step(1);
        }

        Assert.InRange(seconds, 15, 40);
    }

    private static void AssertInPicture(Vector3 point)
    {
        Vector3 place = KOV.GAME_CAMERA.MAIN_CAMERA.WorldToViewport(point);
        Assert.InRange(place.X, 0, 1);
        Assert.InRange(place.Y, 0, 1);
        Assert.True(place.Z > 0);
    }
}
