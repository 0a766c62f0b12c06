namespace Longball.Game.Tests;

/// <summary>Whole games, held against the rules of baseball after every pitch.</summary>
public sealed class ComputedGameTests : SimulationTest
{
    [Fact]
    public void AGameComesToItsEnd()
    {
        Rng.Seed(7);
        TBEEngine engine = SimulatedMatch.Start(new ModelPitches()).Engine;
        TURN_RESULT result;
        int pitches = 0;
        do
        {
            result = engine.PlayTurn();
            pitches++;
            Assert.Empty(Errors);
        }
        while (result != TURN_RESULT.eTR_GAME_END && pitches < 2000);

        TBAEPlayInfo play = engine.TPLAY_INFO;
        TestContext.Current.SendDiagnosticMessage($"{pitches} {play.CURR_INNING} {play.AWAY_TEAM.TOTAL_SCORE} {play.HOME_TEAM.TOTAL_SCORE}");
        Assert.Equal(TURN_RESULT.eTR_GAME_END, result);
    }
}
