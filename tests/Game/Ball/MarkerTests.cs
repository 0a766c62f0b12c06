/*
 * Checks when the landing mark and the strike-zone parts are shown. The constructor prepares the
 * game state and then builds the pitch track, and both tests read the result through the shared
 * marker manager. One test builds a hit from the shared launch parameters and hands it to the
 * manager; the other leads the manager through its batter and pitcher displays.
 */
namespace Longball.Game.Tests;

/// <summary>The markers round the plate, and the one where a ball will land.</summary>
public sealed class MarkerTests : GameTest
{
    public MarkerTests()
    {
        KOV.Initialize();
        KOV.BuildPitchTrack();
    }

    private static GObjectManager Markers => KOV.OBJ_MANAGER;

    [Theory]
    [InlineData(120, false)]
    [InlineData(200, true)]
    [InlineData(340, false)]
    public void NearAndVeryFarBallsGetNoLandingMark(float power, bool marked)
    {
        KOV.TB_PARAM.HIT_POWER = power;
        KOV.TB_PARAM.HIT_LHVALUE = 35;
        KOV.TB_PARAM.HIT_POS = new Vector3(0, 0.8f, 0);
        BBHitBallObject ball = KOV.BALL_MANAGER.CreateHitBall();
        ball.BuildBall(KOV.TB_PARAM, BALL_UPDATE_TYPE.e_BUT_NORMAL);

        Markers.UpdateMarkStatus(ball);

        Assert.Equal(marked, Markers.IsActiveSelf(GOB.Mark));
        // A ball without a mark must also leave the mark's position away from its first impact, so
        // visibility and placement have to agree.
        Assert.Equal(marked, Vector3.Distance(ball.GetFirstImpactPosition(), Markers.GetObjectPosition(GOB.Mark)) < 0.01f);
        Markers.UpdateMarkStatus(null);
        Assert.False(Markers.IsActiveSelf(GOB.Mark));
    }

    [Fact]
    public void ThePitcherSeesTheStrikeZoneAndHisAimButNoBat()
    {
        Markers.ActivePlayObject(true);
        Markers.OnEnterBatterApp();
        Markers.SetBatterPredictPosition(new Vector2(0.1f, 0.9f));
        // The aim lies in the plane of the plate: (0.1, 0.9) becomes (0.1, 0.9, 0).
        Near.Equal(new Vector3(0.1f, 0.9f, 0), KOV.PITCH_TRACK!.GetObjectPosition(E_SZONE_OBJECT.BContact));

        Markers.ActivePitcherObject(true);
        Assert.True(Shows("StrikeZone") && Shows("PitcherBallPos") && Markers.IsActiveSelf(GOB.IKPicker) && !Shows("BContact"));
        Markers.OnEnter4BallThrowEnd();
        Assert.False(Shows("StrikeZone") || Shows("PitcherBallPos"));

        static bool Shows(string part) => World.Find($"Plate/{part}") is not null;
    }
}
