namespace Longball.Game.Tests;

/// <summary>Single actions of the pitcher and the catcher.</summary>
public sealed class CatcherTests : NinePlayerTest
{
    private TBAEPlayer Pitcher => Info.DEFENSE_TEAM.CURR_PITCHER;

    private TBAEPlayer Catcher => Info.DEFENSE_TEAM.GetDefenceLineup(DEFENSE_ROLE.eDR_CATCHER);

    [Fact]
    public void AWarmUpPitchIsThrownAfterADelayAndCaught()
    {
        Pitcher.TBA_PLAYER!.PitcherPracticeThrowWait(0.2f, PLAYER_MOTION_TYPE.ePMT_P_THROW_1);
        Run(0.1f);
        Assert.NotEqual(PLAYER_MOTION_TYPE.ePMT_P_THROW_1, Pitcher.LAST_MOTION);
        Run(0.2f);
        Assert.Equal(PLAYER_MOTION_TYPE.ePMT_P_THROW_1, Pitcher.LAST_MOTION);
        Run(5);
        Assert.Same(Catcher, KOV.BALL_MANAGER.ATTACH_BALL?.AttachedPlayer);
        Pitcher.TBA_PLAYER.PitcherPracticeThrowReturn();
        Assert.Equal(PLAYER_MOTION_TYPE.ePMT_P_RETURN_1, Pitcher.LAST_MOTION);
    }

    [Fact]
    public void APitchingMachineThrowsAfterTheGivenTime()
    {
        Pitcher.TBA_PLAYER!.PitchingMachineThrowStart(0.5f);
        Run(0.4f);
        Assert.NotEqual(PLAYER_MOTION_TYPE.ePMT_P_THROW_END1, Pitcher.LAST_MOTION);
        Run(0.2f);
        Assert.Equal(PLAYER_MOTION_TYPE.ePMT_P_THROW_END1, Pitcher.LAST_MOTION);
    }

    [Fact]
    public void TheCatcherGivesASign()
    {
        Catcher.TBA_PLAYER!.CatcherSighReady();
        Run(3);
        Assert.InRange(Catcher.LAST_MOTION, PLAYER_MOTION_TYPE.ePMT_C_SIGN_1, PLAYER_MOTION_TYPE.ePMT_C_SIGN_3);
    }

    [Fact]
    public void TheCatcherStandsUpForAnIntentionalWalk()
    {
        Catcher.TBA_PLAYER!.Catcher4BallWait(bLeft: true, 0.5f);
        Run(1);
        Assert.Equal(PLAYER_MOTION_TYPE.ePMT_C_BASEONBALL_L_READY, Catcher.LAST_MOTION);
        Assert.False(Catcher.CatcherCatchMotion());
        Assert.Equal(PLAYER_MOTION_TYPE.ePMT_C_BASEONBALL_L_CATCH, Catcher.LAST_MOTION);
    }

    [Theory]
    [InlineData(PLAYER_MOTION_TYPE.ePMT_C_CATCH_READY_5, PLAYER_MOTION_TYPE.ePMT_C_STEEL_STAND)]
    [InlineData(PLAYER_MOTION_TYPE.ePMT_C_PITCHOUT_L_CATCH, PLAYER_MOTION_TYPE.ePMT_C_PITCHOUT_L_CATCH)]
    public void ACatcherGetsUpAgainstAStealUnlessHeAlreadyStands(PLAYER_MOTION_TYPE before, PLAYER_MOTION_TYPE after)
    {
        Catcher.PlayAnimationForce(before);
        Catcher.TBA_PLAYER!.CatcherStealbaseThrow();
        Assert.Equal(after, Catcher.LAST_MOTION);
    }

    private static void Run(float seconds)
    {
        for (float time = 0; time < seconds; time += 0.02f)
        {
            World.Step(0.02f);
        }
    }
}
