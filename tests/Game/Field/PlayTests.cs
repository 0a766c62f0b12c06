using System.Diagnostics;
using System.Reflection;

namespace Longball.Game.Tests;

public sealed class PlayTests : NinePlayerTest
{
    [Fact]
    public void FieldersAndRunnersStartAtTheirPositions()
    {
        Near.Equal(new(0, 0, BBMath.MoundDistance), BBMath.Flat(Info.GetPlayer(SIPLAYER_ROLE.eSR_PITCHER)!.GetPosition()), 0.01f);
        Match.SetSituation(1, RUNNER_TYPE.eRT_3ST_BASE);
        for (var role = SIPLAYER_ROLE.eSR_CATCHER; role <= SIPLAYER_ROLE.eSR_RFMAN; role++)
        {
            Near.Equal(TBAETeam.GetDefencePosition(role), BBMath.Flat(Info.GetPlayer(role)!.GetPosition()), 0.01f);
        }

        Near.Equal(PlayRules.Of(BASE_ROLE.eBR_3BASE), Info.GetPlayer(SIPLAYER_ROLE.eSR_3ST_RUNNER)!.GetPosition(), 0.01f);
        Assert.Null(Info.GetPlayer(SIPLAYER_ROLE.eSR_2ST_RUNNER));

        Match.Hit(20, 10, 300);
        Assert.True(PlayOut(30));
        Assert.NotNull(Info.GetPlayer(SIPLAYER_ROLE.eSR_BATTER));
        Assert.Empty(Errors);
    }

    [Fact]
    public void ALeftHandedBattersAnimationsAreMirroredExceptForRunning()
    {
        Info.ATTACK_TEAM.CURR_BATTER!.PLAYER_CARD.m_BaseInfo.m_Hand = PLAYER_HAND.ePH_RTLH;
        Info.ATTACK_TEAM.BattingOrderStatus = BATTING_ORDER_STATUS.eBOS_CURR_BATTER;
        Info.NextBatter();
        TBAEPlayer batter = Info.GetPlayer(SIPLAYER_ROLE.eSR_BATTER)!;
        batter.PlayAnimationForce(PLAYER_MOTION_TYPE.ePMT_B_SWING);
        Assert.True(batter.POBJECT!.ANIMATOR!.LeftHanded);

        batter.PlayAnimation(PLAYER_MOTION_TYPE.ePMT_R_RUN);
        Assert.False(batter.POBJECT.ANIMATOR.LeftHanded);

        batter.PlayAnimationForce(PLAYER_MOTION_TYPE.ePMT_B_SWING);
        Assert.True(batter.POBJECT.ANIMATOR.LeftHanded);
    }

    [Fact]
    public void TheThirdBasemanStandsIdleWhileTheCameraShowsTheRunners()
    {
        Info.DEFENSE_TEAM.StartRunnerViewAnimation();
        Info.DEFENSE_TEAM.SetdefaultThrowRecvPlayer();

        Assert.Equal(PLAYER_MOTION_TYPE.ePMT_DC_IDLE_01, Info.GetPlayer(SIPLAYER_ROLE.eSR_TBMAN)!.LAST_MOTION);
        Assert.Equal(SIPLAYER_ROLE.eSR_CATCHER, Info.DEFENSE_TEAM.LAST_RECVPLAYER!.PLAYER_ROLE);
        Assert.Equal(9, Info.DEFENSE_TEAM.GetCurrentDefenseLineup().Distinct().Count());
    }

    [Fact]
    public void AHomeRunBringsAllRunnersHome()
    {
        Match.SetSituation(2, RUNNER_TYPE.eRT_1ST_BASE, RUNNER_TYPE.eRT_3ST_BASE);
        Match.Hit(35, 0, 430);

        Assert.True(PlayOut(50));
        Assert.Equal(3, Info.AWAY_TEAM.TOTAL_SCORE);
        Assert.Equal(TURN_RESULT.eTR_GET_POINT, Match.Result);
        Assert.Equal(0, Info.ATTACK_TEAM.ATTACK_RUNNER.CalcRunnerCountExceptBatter());
        Assert.Equal((1, 2), (Info.ATTACK_TEAM.BATTING_ORDER, Info.OUT_COUNT));
        Assert.Empty(Errors);
    }

    [Fact]
    public void AFoulIsNeverTheThirdStrikeWithoutABunt()
    {
        Match.SetSituation(0, RUNNER_TYPE.eRT_2ST_BASE);
        for (int strikes = 1; strikes <= 3; strikes++)
        {
            Match.Hit(10, 70, 200);
            Assert.True(PlayOut(15));
            Assert.Equal((Math.Min(strikes, 2), 0, 0), (Info.STRIKE_COUNT, Info.OUT_COUNT, Info.ATTACK_TEAM.BATTING_ORDER));
            Assert.Equal(RUNNER_STATE.eRRE_2B, Info.GetPlayer(SIPLAYER_ROLE.eSR_2ST_RUNNER)!.RUN_STATE);
        }

        Assert.Empty(Errors);
    }

    [Fact]
    public void AFoulBuntWithTwoStrikesIsAStrikeout()
    {
        TBAETeam batting = Info.ATTACK_TEAM;
        Info.SetBallCount(2, 0);
        Info.BSWING_TYPE = BATTER_SWING_TYPE.eBST_BUNT_SWING;
        Match.Hit(10, 70, 80);

        Assert.True(PlayOut(15));
        Assert.Equal((1, 1, 1), (Info.OUT_COUNT, Info.KKK_COUNT, batting.BATTING_ORDER));
        Assert.Equal(
            (1, 1),
            (Sum(batting, PLAYER_RECORD_TYPE.ePRT_B_STRIKEOUTS), Sum(Info.DEFENSE_TEAM, PLAYER_RECORD_TYPE.ePRT_P_STRIKEOUTS)));
    }

    [Fact]
    public void AfterAFoulWithoutAnOutTheBatterStandsInTheBoxAgain()
    {
        Match.SetSituation(0);
        TBAEPlayer batter = Info.GetPlayer(SIPLAYER_ROLE.eSR_BATTER)!;
        Match.Hit(25, 60, 250);
        Assert.True(PlayOut(15));

        Assert.Equal((batter, PLAYER_MOTION_TYPE.ePMT_B_WAIT), (Info.GetPlayer(SIPLAYER_ROLE.eSR_BATTER), batter.LAST_MOTION));
    }

    [Theory]
    [InlineData(25, 5, 330, 2)]
    [InlineData(-10, -12, 260, 4)]
    public void APlayRunsWithoutAllocatingMemory(float elevation, float direction, float force, float seconds)
    {
        Assert.SkipWhen(
            typeof(KOV).Assembly.GetCustomAttribute<DebuggableAttribute>() is { IsJITOptimizerDisabled: true },
            "A debug build takes some of its own.");

        // The first play fills the pools.
        Start();
        PlayOut(10);
        Start();
        Step(0.5f);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Step(seconds);

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.True(Match.IsLive);

        void Start()
        {
            Match.SetSituation(0, RUNNER_TYPE.eRT_1ST_BASE);
            Match.Hit(elevation, direction, force);
        }
    }
}
