/*
 * Plays a complete pitch that is hit and compares the moments just before and after contact. Both
 * tests step frame by frame until Match.IsLive turns true, recording a position before each step,
 * so the last record belongs to the frame before the hit.
 */
namespace Longball.Game.Tests;

/// <summary>A pitch that is hit.</summary>
public sealed class HitPitchTests : NinePlayerTest
{
    private const float Frame = 1 / 60f;

    [Fact]
    public void ThePitcherStaysWhereHisDeliveryEndsWhenThePitchIsHit()
    {
        TBAEPlayer pitcher = Info.DEFENSE_TEAM.CURR_PITCHER;
        Transform hips = pitcher.GetBaseObject()!.FindDeep("Bip001 Pelvis")!.Transform;
        Match.Pitch(14, 0, 210);
        Vector3 place = default;
        for (float time = 0; !Match.IsLive && time < 5; time += Frame)
        {
            place = hips.Position;
            World.Step(Frame);
        }

        Assert.True(Match.IsLive);
        // He must have left the mound by more than a metre; otherwise a pitcher put back on it
        // would pass the next check unnoticed.
        Assert.True(place.Z < BBMath.MoundDistance - 1);
        for (float time = 0; time < 0.4f; time += Frame)
        {
            World.Step(Frame);
            Assert.InRange(Vector3.Distance(place, hips.Position), 0, 0.3f);
        }

        Assert.Empty(Errors);
    }

    [Fact]
    public void ARunnerWhoStartsWithThePitchReachesThirdOnAHit()
    {
        Match.SetSituation(0, RUNNER_TYPE.eRT_1ST_BASE);
        Step(2);
        TBAEPlayer runner = Info.GetPlayer(SIPLAYER_ROLE.eSR_1ST_RUNNER)!;
        Match.Pitch(12, 28, 260, RUNNER_TYPE.eRT_1ST_BASE);
        float left = 0;
        for (float time = 0; !Match.IsLive && time < 5; time += Frame)
        {
            left = runner.CalcRunnerReachDist(BASE_ROLE.eBR_2BASE);
            World.Step(Frame);
        }

        Assert.InRange(left, 5, 22);
        // The frame of the hit may bring him at most a metre closer and must not set him back
        // towards first.
        Assert.InRange(runner.CalcRunnerReachDist(BASE_ROLE.eBR_2BASE), left - 1, left);
        Assert.True(PlayOut(15));
        Assert.Equal(SIPLAYER_ROLE.eSR_3ST_RUNNER, runner.PLAYER_ROLE);
        Assert.Empty(Errors);
    }
}
