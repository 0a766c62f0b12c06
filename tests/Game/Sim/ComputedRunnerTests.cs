using static Longball.Game.Players.SIPLAYER_ROLE;
using static Longball.Game.Sim.TBE_MSG;

namespace Longball.Game.Tests;

/// <summary>The runners of a computed play: their decisions, and whether they are safe.</summary>
public sealed class ComputedRunnerTests : SimulationTest
{
    /// <summary>A thief is a runner who steals. Occupied bases are written as digits: "13" is first and third.</summary>
    [Theory]
    [InlineData("shuffles with the pitch", 12, -5, 300, eSR_NONE, "2", eSR_2ST_RUNNER, eTMSG_LEAD_SHUFFLE_END, 0, "13")]
    [InlineData("holds when third base has the ball", -8, -34, 260, eSR_NONE, "2", eSR_2ST_RUNNER, eTMSG_LEAD_BACK_END, 1, "2")]
    [InlineData(
        "goes half way under a fly, and turns", 22, 8, 300, eSR_NONE, "1", eSR_1ST_RUNNER, eTMSG_FLYLEAD_TURN_END, 1, "1")]
    [InlineData("tags up", 50, -10, 285, eSR_NONE, "2", eSR_2ST_RUNNER, eTMSG_BASE_RUN_CAST, 1, "3")]
    [InlineData("jogs until the fly has dropped", 34, -30, 230, eSR_NONE, "1", eSR_BATTER, eTMSG_BASE_SLOW_RUN, 1, "1")]
    [InlineData(
        "takes two bases with a start", 16, 38, 260, eSR_1ST_RUNNER, "1", eSR_1ST_RUNNER, eTMSG_RUN_STEALBASE_WAIT, 0, "13")]
    [InlineData("gets back from his start", 40, 0, 250, eSR_1ST_RUNNER, "1", eSR_1ST_RUNNER, eTMSG_BACKBASE_TURN_END, 1, "1")]
    [InlineData(
        "is caught off base by a line drive", 8, 44, 300, eSR_1ST_RUNNER, "1", eSR_1ST_RUNNER, eTMSG_BACKBASE_TURN_END, 2, "")]
    public void RunnersAdvanceHoldOrTurnBackDependingOnTheBattedBall(
        string what, float elevation, float direction, float force, SIPLAYER_ROLE thief,
        string bases, SIPLAYER_ROLE runner, TBE_MSG action, int outs, string basesAfter)
    {
        TBAEPlayInfo match = Start(new ScriptedHit(elevation, direction, force, thief), bases);

        Engine.PlayTurn();

        Assert.Equal((what, outs, basesAfter), (what, match.OUT_COUNT, Occupied(match)));
        Assert.Contains(Recorder.PlayMessages, message => message.eTMsg == action && message.RoleIndex == (int)runner);
        Assert.Empty(Errors);
    }

    [Fact]
    public void SomeStealsOfSecondBaseSucceedAndSomeFail()
    {
        const uint firstClub = 10000101;
        int safe = 0;
        const int games = 6;
        for (uint game = 0; game < games; game++)
        {
            Rng.Seed(1);
            SimulatedMatch started = SimulatedMatch.Start(OrderedPlay.Steal, firstClub + game, firstClub + game + 1);
            started.SetSituation(outs: 0, "1");
            TBAEPlayInfo match = started.TPLAY_INFO;

            Engine.PlayTurn();

            bool isSafe = Occupied(match) == "2";
            safe += isSafe ? 1 : 0;
            Assert.Equal((isSafe ? 0 : 1, isSafe ? "2" : "", 1), (match.OUT_COUNT, Occupied(match), match.BALL_COUNT));
            Assert.Single(Recorder.PlayMessages, static message => message.eTMsg == eTMSG_DEF_CREATE_THROW_BALL);
            KOV.TMATCH_MANAGER.DestoryCurrMatch();
        }

        Assert.InRange(safe, 1, games - 1);
    }

    [Theory]
    [InlineData(RUNNER_LEAD_DIST.eRLD_B_NONE, 330, 0)]
    [InlineData(RUNNER_LEAD_DIST.eRLD_F_3ST, 250, 0)]
    [InlineData(RUNNER_LEAD_DIST.eRLD_F_3ST, 330, 1)]
    public void OnAPickOffTheRunnerDivesForHisBaseAndNoPitchIsCounted(RUNNER_LEAD_DIST lead, float arm, int outs)
    {
        TBAEPlayInfo match = Start(new OrderedPlay(engine => PickOff(engine, lead)), "1");
        match.DEFENSE_TEAM.CURR_PITCHER.TBD_PLAYER.AI_STAT.SetAIStat(SI_PLAYER_AI_STAT.E_IF_THROW_POWER, arm);
        TBAEPlayer runner = match.ATTACK_TEAM.ATTACK_RUNNER.GetRunner(eSR_1ST_RUNNER)!;

        Assert.Equal(TURN_RESULT.eTR_NEXT_BALL, Engine.PlayTurn());

        Assert.Equal(
            (outs, 0, 0, outs == 0 ? "1" : ""), (match.OUT_COUNT, match.BALL_COUNT, match.STRIKE_COUNT, Occupied(match)));
        Assert.DoesNotContain(Recorder.PlayMessages, static message => message.eTMsg == eTMSG_PIT_THROW);
        Assert.Equal(0, match.DEFENSE_TEAM.CURR_PITCHER_PLAYER_CARD.m_PitchingCount);
        TBEMessage dive = Recorder.PlayMessages.Single(static message => message.eTMsg == eTMSG_PICKOFF_LEAD_BACK);
        float length = MOTION_CONVERT.GetMotionTime(runner, dive.MOTION);
        Assert.Equal(lead == RUNNER_LEAD_DIST.eRLD_F_3ST ? 0.62f : 0.37f, dive.fDur / length, 0.01f);
    }

    [Fact]
    public void ARunnerWhoStealsOnAPickOffIsOut()
    {
        TBAEPlayInfo match = Start(
            new OrderedPlay(static engine => Steal(engine, PickOff(engine, RUNNER_LEAD_DIST.eRLD_F_3ST))), "1");

        Engine.PlayTurn();

        Assert.Equal((1, ""), (match.OUT_COUNT, Occupied(match)));
    }

    [Fact]
    public void TheCatcherTagsARunnerWhoStealsHome()
    {
        TBAEPlayInfo match = Start(OrderedPlay.Steal, "3");

        Engine.PlayTurn();

        Assert.Equal((1, ""), (match.OUT_COUNT, Occupied(match)));
        Assert.Contains(
            Recorder.PlayMessages, static message => message is { eTMsg: eTMSG_DEF_TAG_START, RoleIndex: (int)eSR_CATCHER });
        Assert.DoesNotContain(Recorder.PlayMessages, static message => message.eTMsg == eTMSG_DEF_CREATE_THROW_BALL);
    }

    [Fact]
    public void ARunnerWhoSetsOffLetsTheOneBehindHimRunToo()
    {
        TBAERunnerManager runners = Start(new ModelPitches(), "12").ATTACK_TEAM.ATTACK_RUNNER;
        TBAEPlayer ahead = runners.GetRunner(eSR_2ST_RUNNER)!;
        ahead.ProcessAdvance();

        runners.RunnerRunStartEvent(ahead);

        TBAEPlayer behind = runners.GetRunner(eSR_1ST_RUNNER)!;
        Assert.Equal((RUNNER_STATE.eRRE_TO_2B, false), (behind.RUN_STATE, behind.TBE_PLAYER!.Advance));
    }

    [Fact]
    public void AStrikeoutForTheThirdOutStopsTheRunnerWhoSteals()
    {
        TBAEPlayInfo match = Start(new OrderedPlay(static engine => Steal(engine, SI_RESULT.eSI_HUTSWING)), "13", outs: 2);
        match.SetBallCount(2, 0);
        TBAEPlayer thief = match.ATTACK_TEAM.ATTACK_RUNNER.GetRunner(eSR_1ST_RUNNER)!;

        Assert.Equal(TURN_RESULT.eTR_CHANGE_INNING, Engine.PlayTurn());

        Assert.Equal((3, RUNNER_STATE.eRRE_OUT_T_2B), (match.OUT_COUNT, thief.RUN_STATE));
        Assert.Contains(Recorder.PlayMessages, static message => message.eTMsg == eTMSG_BASE_RUN_STOP);
    }

    [Fact]
    public void ACopyOfTheRunnersCanBeUpdatedWithTheResultOfAPlay()
    {
        TBAERunnerManager after = Start(new ScriptedHit(-8, -18, 260), "13").ATTACK_TEAM.ATTACK_RUNNER;
        Engine.PlayTurn();
        TBAERunnerManager before = Engine.CAPTURE_PLAY_INFO!.ATTACK_TEAM.ATTACK_RUNNER;
        uint[] gone = [.. before.MakeRunner().Except(after.MakeRunner())];
        Assert.False(before.CompareRunner(after.MakeRunner()));

        before.AdjustRunner(gone, after.MakeRunner());

        Assert.True(before.CompareRunner(after.MakeRunner()));
        Assert.True(before.CompareDeadPlayer(gone));
        Assert.NotEmpty(before.MakeDeadPlayer());
        Assert.False(after.CompareDeadPlayer(gone));
    }

    [Fact]
    public void ARunnerToldToLeadTakesAnotherStepOffHisBase()
    {
        TBAEPlayInfo match = Start(new ModelPitches(), "2");
        TBAEPlayer runner = match.ATTACK_TEAM.ATTACK_RUNNER.GetRunner(eSR_2ST_RUNNER)!;
        Vector3 third = PlayRules.Of(BASE_ROLE.eBR_3BASE);
        float left = Vector3.Distance(runner.GetPosition(), third);
        runner.PSTATUS = PLAYER_STATUS.ePS_RUNNER_LEAD_SURFFLE;

        match.BuildMessage(0);
        Recorder.ProcessMessage(match);

        Assert.True(Vector3.Distance(runner.GetPosition(), third) < left - 0.3f);
    }

    [Fact]
    public void ARunnerWithoutSkillsIsAsFastToFirstAndThirdAsToHome()
    {
        TBAEPlayer runner = Start(new ModelPitches(), "1").ATTACK_TEAM.ATTACK_RUNNER.GetRunner(eSR_1ST_RUNNER)!;

        foreach (BASE_ROLE goal in (BASE_ROLE[])[BASE_ROLE.eBR_1BASE, BASE_ROLE.eBR_3BASE, BASE_ROLE.eBR_HOME_BASE])
        {
            runner.RUN_STATE = RunnerWays.RunningTo(goal);
            Assert.Equal(runner.CalcRunTime(10), PLAYER_AI.CalcRunTime_Skill(runner, Vector3.Zero, new(10, 0, 0)), 0.001f);
        }
    }

    private static SI_RESULT Steal(TBEEngine engine, SI_RESULT pitch)
    {
        engine.ActiveStealBase(eSR_1ST_RUNNER);
        return pitch;
    }

    private static SI_RESULT PickOff(TBEEngine engine, RUNNER_LEAD_DIST lead)
    {
        engine.TPLAY_INFO.ATTACK_TEAM.ATTACK_RUNNER.SetRunnerAllLeadDist(lead);
        engine.PickOff(BASE_ROLE.eBR_1BASE);
        return SI_RESULT.eSI_PICKOFF;
    }
}
