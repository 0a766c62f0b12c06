namespace Longball.Game.Tests;

public sealed class CatchTests : NinePlayerTest
{
    private const int Fielders = 9;
    private const float Frame = 1 / 60f;

    private readonly Vector3[] _lastPlaces = new Vector3[Fielders];

    private TBAETeam Side => Info.DEFENSE_TEAM;

    private static TBAEPlayer? Holder => KOV.BALL_MANAGER.ATTACH_BALL?.AttachedPlayer;

    /// <summary>
    /// To film a failed catch, pass the three numbers at the start of the failure message to <c>./scene Catches</c>. The film
    /// always begins with empty bases.
    /// </summary>
    [Theory]
    [InlineData(60)]
    [InlineData(30)]
    public void EveryFairBallInsideTheFenceIsFieldedByAPlayerNearIt(int framesPerSecond)
    {
        var random = new Random(7);
        for (int i = 0; i < 150; i++)
        {
            float elevation = Between(-10, 65);
            float direction = Between(-44, 44);
            float force = Between(80, 380);
            Match.SetSituation(i % 2, i % 4 < 2 ? [] : [RUNNER_TYPE.eRT_1ST_BASE]);
            Match.Hit(elevation, direction, force);
            string ball = FormattableString.Invariant($"{elevation} {direction} {force}");
            bool leaves = Side.DR_RESULT is DTEAM_RESULT.eDR_HOME_RUN or DTEAM_RESULT.eDR_2BASE;
            bool fair = Side.DR_RESULT == DTEAM_RESULT.eDR_NORMAL;

            float? miss = FollowBall(1f / framesPerSecond, ball);
            Assert.True(miss is null || !leaves, $"{ball} left the field and was caught");
            Assert.True(miss < 1.3f || !fair, $"{ball} was {miss} m away from who caught it");
            if (Match.IsLive)
            {
                Match.EndPlay();
            }
        }

        Assert.Empty(Errors);

        float Between(float from, float to) => float.Lerp(from, to, random.NextSingle());
    }

    /// <summary>The figure of a left-handed thrower plays the fielding motions mirrored.</summary>
    [Theory]
    [InlineData(0.2f, PLAYER_MOTION_TYPE.ePMT_DI_CATCH_NORMALR_READY, PLAYER_MOTION_TYPE.ePMT_DI_CATCH_NORMALL_READY)]
    [InlineData(0.8f, PLAYER_MOTION_TYPE.ePMT_DI_RUNCATCH2R_READY, PLAYER_MOTION_TYPE.ePMT_DI_RUNCATCH2L_READY)]
    [InlineData(1.3f, PLAYER_MOTION_TYPE.ePMT_DI_RUNCATCH3R_READY, PLAYER_MOTION_TYPE.ePMT_DI_RUNCATCH3L_READY)]
    public void ALeftHandedThrowerCatchesWithTheMotionForTheOtherSide(
        float height, PLAYER_MOTION_TYPE rightHanded, PLAYER_MOTION_TYPE leftHanded)
    {
        TBAEPlayer man = Side.GetDefenceLineup(DEFENSE_ROLE.eDR_SSMAN);
        man.LookAt(man.GetPosition() - Vector3.UnitZ);
        Vector3 onHisRight = man.GetPosition() - (3 * Vector3.UnitX);
        PlayerCostumeData look = man.PLAYER_CARD.m_CostumeInfo;

        look.m_HandType = PLAYER_HAND.ePH_RTRH;
        Assert.Equal(rightHanded, man.DEFCalcGroundRunCatchReadyMotion(onHisRight, height));
        look.m_HandType = PLAYER_HAND.ePH_LTRH;
        Assert.Equal(leftHanded, man.DEFCalcGroundRunCatchReadyMotion(onHisRight, height));
    }

    /// <summary>The fielder who covers a base leaves room for a runner who has gone back to it.</summary>
    [Theory]
    [InlineData(24, -33, 159)]
    [InlineData(18, 8, 215)]
    [InlineData(24, -32, 177)]
    public void FieldersLeaveRoomForRunnersWhileAnInfielderCatchesAFly(float elevation, float direction, float force)
    {
        Match.SetSituation(1, RUNNER_TYPE.eRT_2ST_BASE, RUNNER_TYPE.eRT_3ST_BASE);
        Step(2.5f);
        var referee = new PlayReferee(Match);
        Match.Hit(elevation, direction, force);
        Assert.Null(referee.Watch(Frame));
    }

    [Theory]
    [InlineData(5, -10, 200)]
    [InlineData(4, 22, 330)]
    [InlineData(15, -25, 260)]
    [InlineData(12, 1, 300)]
    public void TheOtherFieldersCoverAllBasesAndRelayDeepBalls(float elevation, float direction, float force)
    {
        const float onHisWay = 2;
        Match.Hit(elevation, direction, force);
        var catcher = Side.CatchPlayer!;
        for (float time = 0; Holder is null; time += Frame)
        {
            Assert.True(time < 8);
            World.Step(Frame);
        }

        for (var place = BASE_ROLE.eBR_1BASE; place < BASE_ROLE.eBR_MAX; place++)
        {
            var cover = Side.BASE_MANAGER.GetBasePlayer(place)!;
            Assert.NotEqual(catcher, cover);
            Assert.InRange(cover.CalcRunTime2MyBase(), 0, onHisWay);
        }

        if (!catcher.IS_INFIELDER)
        {
            float whole = catcher.GetPosition().Length();
            Assert.InRange(Vector3.Distance(Side.BASE_MANAGER.RELEAY_PLAYER!.GetPosition(), catcher.GetPosition()), 5, whole);
        }
    }

    [Theory]
    [InlineData(66.8f, 97.2f, 106)]
    [InlineData(59.3f, -60.6f, 152)]
    [InlineData(52, 53.9f, 176)]
    public void ACaughtFoulFlyIsAnOut(float elevation, float direction, float force)
    {
        Match.Hit(elevation, direction, force);
        Assert.Equal(DTEAM_RESULT.eDR_FOUL_FLY_BALL, Side.DR_RESULT);
        Assert.True(PlayOut(12));
        Assert.Equal(1, Info.OUT_COUNT);
    }

    /// <summary>Plays until a fielder has the ball, and returns how far it was from him; null when nobody gets it.</summary>
    private float? FollowBall(float frame, string name)
    {
        for (int i = 0; i < Fielders; i++)
        {
            _lastPlaces[i] = PlaceOf(i);
        }

        for (float time = 0; time < 25 && Match.IsLive; time += frame)
        {
            // The ball may pass the fielder within a frame, so its positions before and after the frame both count.
            var flying = KOV.BALL_MANAGER.HIT_BALL;
            var from = flying?.GetPosition() ?? default;
            var to = flying?.GetPosition(MathF.Min(flying.BActionTime + frame, flying.BLiveTime)) ?? default;
            World.Step(frame);
            if (!Match.IsLive)
            {
                return null;
            }

            CheckRuns(frame, name);
            if (Holder is { } holder)
            {
                return MathF.Min(Apart(from, holder), Apart(to, holder));
            }
        }

        return null;
    }

    private void CheckRuns(float frame, string name)
    {
        const float longestLunge = 4;
        for (int i = 0; i < Fielders; i++)
        {
            var fielder = Side.GetDefenceLineup((DEFENSE_ROLE)i);
            var place = PlaceOf(i);
            float moved = Vector3.Distance(_lastPlaces[i], place);
            bool runs = fielder.LAST_MOTION is PLAYER_MOTION_TYPE.ePMT_DC_RUN or PLAYER_MOTION_TYPE.ePMT_DC_RUN_BLEND;
            float fastest = runs ? 1.4f * fielder.CalcRunDistByTime(frame) : longestLunge;
            Assert.True(moved <= fastest, $"{name}: {fielder.PLAYER_ROLE} moved {moved} m in {fielder.LAST_MOTION}");
            Assert.True(
                BallField.Scene.CastAtFence(new(0, 0, 40), place) is null, $"{name}: {fielder.PLAYER_ROLE} is beyond the fence");
            _lastPlaces[i] = place;
        }
    }

    private Vector3 PlaceOf(int role) => BBMath.Flat(Side.GetDefenceLineup((DEFENSE_ROLE)role).GetPosition());

    private static float Apart(Vector3 ball, TBAEPlayer player) => BBMath.Flat(ball - player.GetPosition()).Length();
}
