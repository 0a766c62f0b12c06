using static Longball.Game.Actions.SI_RESULT;
using static Longball.Game.Sim.TBE_MSG;

namespace Longball.Game.Tests;

/// <summary>Pitches that nobody hits, from the wind-up to the call.</summary>
public sealed class TakenPitchTests : SimulationTest
{
    [Theory]
    [InlineData(eSI_LOOKING, true, 0, 0, eSI_STRIKE, eTMSG_NOTIFY_CALL_STRIKE, TURN_RESULT.eTR_NEXT_BALL)]
    [InlineData(eSI_LOOKING, true, 2, 0, eSI_LOOKING_OUT, eTMSG_NOTIFY_BATTER_OUT, TURN_RESULT.eTR_NEXT_BATTER)]
    [InlineData(eSI_LOOKING, false, 0, 2, eSI_BALL, eTMSG_NOTIFY_CALL_BALL, TURN_RESULT.eTR_NEXT_BALL)]
    [InlineData(eSI_LOOKING, false, 0, 3, eSI_BASE_ON_BALLS, eTMSG_NOTIFY_THROW_FIN, TURN_RESULT.eTR_NEXT_BATTER)]
    [InlineData(eSI_DEAD_BALL, false, 0, 0, eSI_DEAD_BALL, eTMSG_NOTIFY_CALL_HIT_BY_PITCH, TURN_RESULT.eTR_NEXT_BATTER)]
    public void TheCallOfATakenPitchDependsOnItsZoneAndTheCount(
        SI_RESULT pitch, bool inZone, int strikes, int balls, SI_RESULT call, TBE_MSG told, TURN_RESULT next)
    {
        TBEEngine engine = SimulatedMatch.Start(new OnePitch(pitch, inZone)).Engine;
        engine.TPLAY_INFO.SetBallCount(strikes, balls);

        Assert.Equal((next, call), (engine.PlayTurn(), engine.MD_RESULT));

        Assert.Single(Recorder.PlayMessages, message => message.eTMsg == told);
        Assert.Single(Recorder.PlayMessages, static message => message.eTMsg == eTMSG_TURN_END);
        int release = Recorder.FindMessageTimeLine(eTMSG_PIT_THROW);
        Assert.InRange(release, 300, 3000);
        Assert.InRange(Recorder.FindMessageTimeLine(eTMSG_PIT_THROW_END) - release, 900, 1500);
        Assert.Equal(0, Recorder.PendingCount);
        Assert.Empty(Errors);
    }

    private sealed class OnePitch(SI_RESULT result, bool inZone) : PitchSource
    {
        public override SI_RESULT Pitch(TBEEngine engine)
        {
            ModelPitches.Throw(engine, inZone);
            return result;
        }
    }
}
