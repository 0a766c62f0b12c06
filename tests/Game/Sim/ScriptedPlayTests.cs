namespace Longball.Game.Tests;

/// <summary>Computed plays and half innings, and the outs, bases and runs after them.</summary>
public sealed class ScriptedPlayTests : SimulationTest
{
    /// <summary>Occupied bases are written as digits. After the third out they do not matter.</summary>
    [Theory]
    [InlineData("grounder to short", -8, -18, 260, "", 0, 1, "", 0)]
    [InlineData("double play", -8, 14, 360, "1", 0, 2, "", 0)]
    [InlineData("a run before a force for the third out", -8, -18, 260, "13", 2, 3, null, 0)]
    [InlineData("line drive into the glove", 12, -12, 260, "2", 0, 1, "2", 0)]
    [InlineData("fly, and a runner tags up", 50, -10, 285, "2", 0, 1, "3", 0)]
    [InlineData("sacrifice fly", 50, -10, 285, "3", 0, 1, "", 1)]
    [InlineData("fly for the third out", 50, -10, 285, "3", 2, 3, null, 0)]
    [InlineData("foul that is caught", 70, 60, 230, "", 0, 1, "", 0)]
    [InlineData("foul", 60, 65, 200, "1", 0, 0, "1", 0)]
    [InlineData("single", 12, -5, 300, "2", 0, 0, "13", 0)]
    [InlineData("double into the corner", 12, -41, 290, "2", 0, 0, "2", 1)]
    [InlineData("the first baseman carries a slow ball to the bag", 2, 18, 160, "", 0, 1, "", 0)]
    [InlineData("the second baseman does the first out himself", 0.4f, 4.1f, 273, "1", 0, 2, "", 0)]
    [InlineData("grand slam", 25, 5, 410, "123", 0, 0, "", 4)]
    public void BattedBallsLeadToTheCorrectOutsRunnersOnBaseAndRuns(
        string play, float elevation, float direction, float force, string bases, int outs, int outsAfter, string? basesAfter,
        int runs)
    {
        TBAEPlayInfo match = Start(new ScriptedHit(elevation, direction, force), bases, outs);

        Engine.PlayTurn();

        string? left = outsAfter < 3 ? Occupied(match) : null;
        Assert.Equal((play, outsAfter, basesAfter, runs), (play, match.OUT_COUNT, left, match.ATTACK_TEAM.TOTAL_SCORE));
        Assert.Empty(Errors);
    }

    [Fact]
    public void AWalkWithTheBasesLoadedScoresARun()
    {
        TBAEPlayInfo match = Start(OrderedPlay.Walk, "123");

        Assert.Equal(TURN_RESULT.eTR_GET_POINT, Engine.PlayTurn());

        Assert.Equal((1, "123"), (match.ATTACK_TEAM.TOTAL_SCORE, Occupied(match)));

        // In an intentional walk the catcher steps aside before the pitch is thrown.
        int ready = Recorder.FindMessageTimeLine(TBE_MSG.eTMSG_CAT_ITN_4BALL_STAND_END);
        Assert.InRange(Recorder.FindMessageTimeLine(TBE_MSG.eTMSG_PIT_THROW), ready + 300, ready + 3000);
    }

    /// <summary>A batter who shows a bunt may swing, and one who stands to swing may bunt.</summary>
    [Theory]
    [InlineData(SI_RESULT.eSI_HIT_BUNT, TBE_MSG.eTMSG_BAT_BUNT_START, SI_RESULT.eSI_BUNT_1B_HIT, 1, "2")]
    [InlineData(SI_RESULT.eSI_BUNT_SLASH_HIT, TBE_MSG.eTMSG_BUNT_CANCEL, SI_RESULT.eSI_HIT, 0, "12")]
    [InlineData(SI_RESULT.eSI_SUDDEN_BUNT_HIT, TBE_MSG.eTMSG_SUDDEN_BUNT, SI_RESULT.eSI_BUNT_1B_HIT, 1, "2")]
    public void ABuntOrASwingFromABuntStanceAdvancesTheRunner(
        SI_RESULT plan, TBE_MSG stance, SI_RESULT result, int outs, string basesAfter)
    {
        TBAEPlayInfo match = Start(new PlannedBunt(plan), "1");

        Engine.PlayTurn();

        Assert.Equal((result, outs, basesAfter), (Engine.MD_RESULT, match.OUT_COUNT, Occupied(match)));
        int shown = Recorder.FindMessageTimeLine(stance);
        Assert.InRange(Recorder.FindMessageTimeLine(TBE_MSG.eTMSG_HITBALL_CREATE), shown + 300, 4000);
        Assert.Empty(Errors);
    }

    [Fact]
    public void ABallThatBouncesOverTheFenceIsWorthTwoBases()
    {
        TBAEPlayInfo match = Start(new ModelPitches(), "1");

        BounceOverFence();

        RUNNER_STATE[] reached =
            [.. match.ATTACK_TEAM.ATTACK_RUNNER.RUNNER_LIST.OfType<TBAEPlayer>().Select(runner => runner.RUN_STATE)];
        Assert.Equal([RUNNER_STATE.eRRE_2B, RUNNER_STATE.eRRE_3B], reached);
        Assert.Single(Recorder.FinalMessages, static message => message.eTMsg == TBE_MSG.eTMSG_TURN_END);
    }

    [Fact]
    public void AFoulFlyThatDropsIsNotAnOut()
    {
        TBAEPlayInfo match = Start(new ModelPitches(), "1");

        Land(DTEAM_RESULT.eDR_FOUL_FLY_BALL, TBE_MSG.eTMSG_HITBALL_IMPACT);

        Assert.Equal((1, 0, "1"), (match.STRIKE_COUNT, match.OUT_COUNT, Occupied(match)));
        Assert.Single(Recorder.FinalMessages, static message => message.eTMsg == TBE_MSG.eTMSG_TURN_END);
    }

    [Fact]
    public void TheGameEndsWhenTheHomeTeamTakesTheLeadInTheNinth()
    {
        const int topOfTheNinth = 16;
        TBAEPlayInfo match = Start(new ScriptedHit(25, 5, 410), "", outs: 3);
        match.SetCurrInning(topOfTheNinth);

        Assert.Equal(TURN_RESULT.eTR_GAME_END, Engine.PlayTurn());

        Assert.Equal(1, match.HOME_TEAM.TOTAL_SCORE);
    }

    [Fact]
    public void OneCallComputesAWholeHalfInning()
    {
        Rng.Seed(3);
        SimulatedMatch match = SimulatedMatch.Start();
        TBEEngine engine = match.Engine;
        bool bounced = false;
        match.Witness = (playEvent, _) => bounced |= playEvent == PLAY_EVENT.ePE_TBE_HITBALL_IMPACT && engine.CheckHitBallExist();

        Assert.Equal(TURN_RESULT.eTR_CHANGE_INNING, engine.InstanceUpdate());

        Assert.Equal((true, false), (bounced, engine.CheckHitBallExist()));
        Assert.Equal((1, 0), (engine.TPLAY_INFO.CURR_INNING, engine.TPLAY_INFO.OUT_COUNT));
        Assert.Empty(Errors);
    }

    [Fact]
    public void AHalfInningCanBeComputedWithTheDerbysTables()
    {
        TBAEPlayInfo match = Start(new PitchSource(), "");

        Assert.Equal(TURN_RESULT.eTR_CHANGE_INNING, Engine.InstanceUpdate());

        Assert.Equal(1, match.CURR_INNING);
        Assert.Empty(Errors);
    }
}
