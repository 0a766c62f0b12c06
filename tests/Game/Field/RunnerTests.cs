/*
 * Places runners and outs with Match.SetSituation, calls the attacking team's runner manager, lets
 * game time pass with Step, and then checks where the runners are and what they are doing. Where a
 * decision depends on the defence, Catch or Cover first records who has the ball or who holds a
 * base, since the runners read that from the fielding team. Runner states are sometimes written
 * directly to skip the run that would lead to them. Distances are in field units and times in
 * seconds, mostly checked as ranges so that small changes in speed do not break them.
 */
namespace Longball.Game.Tests;

public sealed class RunnerTests : NinePlayerTest
{
    /// <summary>
    /// One frame at 60 per second. Loops that must catch a brief state or motion step by this much,
    /// while tests that only look at the outcome take one longer step.
    /// </summary>
    private const float Frame = 1 / 60f;

    /// <summary>
    /// Looked up through Info at each use, so it follows whichever team is batting at that moment.
    /// </summary>
    private TBAERunnerManager Runners => Info.ATTACK_TEAM.ATTACK_RUNNER;

    private TBAETeam Fielding => Info.DEFENSE_TEAM;

    /// <summary>
    /// AllAdvance is called after each frame, so the batter is sent on again whenever he could
    /// stop, and one run covers all four bases.
    /// </summary>
    [Fact]
    public void ABatterWhoIsSentOnTouchesTheBasesInOrder()
    {
        TBAEPlayer batter = Runners.GetRunner(RUNNER_TYPE.eRT_BATTER)!;
        batter.SetAction(PROCESS_ROLE.ePR_TO_1B, PLAYER_STATUS.ePS_HIT_WAIT);
        Runners.BuildActionStatus();
        List<RUNNER_STATE> ways = [];
        float seconds = 0;
        float longestStep = 0;
        // The 30 second limit ends the loop if the batter never gets home; the state list and the
        // time range then fail instead of the test hanging.
        for (var place = batter.GetPosition(); batter.RUN_STATE != RUNNER_STATE.eRRE_HOME && seconds < 30; seconds += Frame)
        {
            Step(Frame);
            // Only a change of state is added, so hundreds of frames shrink to one entry per
            // stretch. The count is tested first because ways[^1] throws on an empty list.
            if (ways.Count == 0 || ways[^1] != batter.RUN_STATE)
            {
                ways.Add(batter.RUN_STATE);
            }

            // A frame that ends in the base stop motion counts as a step of 0, so the movement
            // made on arrival at a base is left out of the longest step.
            bool arrives = batter.LAST_MOTION is PLAYER_MOTION_TYPE.ePMT_R_BASE_STOP_R;
            longestStep = MathF.Max(longestStep, arrives ? 0 : Vector3.Distance(place, batter.GetPosition()));
            place = batter.GetPosition();
            Runners.AllAdvance();
        }

        Assert.Equal(
            [
                RUNNER_STATE.eRRE_TO_1B, RUNNER_STATE.eRRE_TO_2B, RUNNER_STATE.eRRE_TO_3B, RUNNER_STATE.eRRE_TO_HOME,
                RUNNER_STATE.eRRE_HOME,
            ],
            ways);
        // A full lap takes 12 to 18 seconds, or about 720 to 1080 frames. The longest step of 0.1
        // to 0.2 units per frame means a top speed of 6 to 12 units per second, so a jump between
        // two frames would fail.
        Assert.InRange(seconds, 12, 18);
        Assert.InRange(longestStep, 0.1f, 0.2f);
        Assert.Empty(Errors);
    }

    [Fact]
    public void ClearingTheBasesRemovesAllRunnersExceptTheBatter()
    {
        Match.SetSituation(0, RUNNER_TYPE.eRT_1ST_BASE, RUNNER_TYPE.eRT_3ST_BASE);
        TBAEPlayer batter = Runners.GetRunner(RUNNER_TYPE.eRT_BATTER)!;

        Runners.ClearRunnerListExceptBatter();

        // The list keeps its four slots: the batter stays in slot 0 and the slots of the bases
        // become null. Registering the batter on first then succeeds.
        Assert.Equal([batter, null, null, null], Runners.RUNNER_LIST);
        Assert.True(Runners.RegistBaseRunner(batter, RUNNER_TYPE.eRT_1ST_BASE));
    }

    /// <summary>
    /// With one out and the shortstop fielding, the limit lies at a depth of 38: at 37.9 the runner
    /// stays and at 38 he goes. At 20 he still goes if two are out, or if the second baseman has
    /// the ball.
    /// </summary>
    [Theory]
    [InlineData(SIPLAYER_ROLE.eSR_SSMAN, 37.9f, 1, false)]
    [InlineData(SIPLAYER_ROLE.eSR_SSMAN, 38, 1, true)]
    [InlineData(SIPLAYER_ROLE.eSR_SSMAN, 20, 2, true)]
    [InlineData(SIPLAYER_ROLE.eSR_SBMAN, 20, 1, true)]
    public void ARunnerStopsStealingThirdOnAShortGrounderToShortstopUnlessTwoAreOut(
        SIPLAYER_ROLE fielder, float depth, int outs, bool runs)
    {
        Match.SetSituation(outs, RUNNER_TYPE.eRT_2ST_BASE);
        Catch(fielder, new(0, 0, depth));

        Assert.Equal(runs, Runners.CalcBaseRunByHitEvent(
            Runners.GetRunner(RUNNER_TYPE.eRT_2ST_BASE)!, RUNNER_TYPE.eRT_2ST_BASE, BALL_RESULT.eBR_GROUND_RESULT));
    }

    /// <summary>
    /// On a grounder to shortstop with nobody out, the runner on first runs but the one on second
    /// goes back. On a fly to centre, the runner on third goes back with one out, while the runner
    /// on first runs with two out.
    /// </summary>
    [Theory]
    [InlineData(
        RUNNER_TYPE.eRT_1ST_BASE, BALL_RESULT.eBR_GROUND_RESULT, SIPLAYER_ROLE.eSR_SSMAN, 0,
        PLAYER_STATUS.ePS_RUNNER_BASE_RUN_START)]
    [InlineData(
        RUNNER_TYPE.eRT_2ST_BASE, BALL_RESULT.eBR_GROUND_RESULT, SIPLAYER_ROLE.eSR_SSMAN, 0,
        PLAYER_STATUS.ePS_RUNNER_LEAD_RETURN)]
    [InlineData(
        RUNNER_TYPE.eRT_2ST_BASE, BALL_RESULT.eBR_GROUND_RESULT, SIPLAYER_ROLE.eSR_SBMAN, 1,
        PLAYER_STATUS.ePS_RUNNER_BASE_RUN_START)]
    [InlineData(
        RUNNER_TYPE.eRT_3ST_BASE, BALL_RESULT.eBR_FLY_RESULT, SIPLAYER_ROLE.eSR_CFMAN, 1, PLAYER_STATUS.ePS_RUNNER_LEAD_RETURN)]
    [InlineData(
        RUNNER_TYPE.eRT_1ST_BASE, BALL_RESULT.eBR_FLY_RESULT, SIPLAYER_ROLE.eSR_CFMAN, 2,
        PLAYER_STATUS.ePS_RUNNER_BASE_RUN_START)]
    public void ARunnerDecidesByTheHitTheFielderAndTheOuts(
        RUNNER_TYPE who, BALL_RESULT result, SIPLAYER_ROLE fielder, int outs, PLAYER_STATUS expected)
    {
        Match.SetSituation(outs, who);
        // The depth follows the fielder: 95 for the centre fielder and 30 for an infielder, which
        // is inside the shortstop's limit of 38 for a runner on second.
        Catch(fielder, fielder == SIPLAYER_ROLE.eSR_CFMAN ? new(0, 0, 95) : new(0, 0, 30));
        var ball = KOV.BALL_MANAGER.CreateHitBall();
        KOV.TB_PARAM.HIT_LHVALUE = 40;
        KOV.TB_PARAM.HIT_POWER = 330;
        // The hit has to be built before its BBall is handed to BuildAction. All cases use the
        // same hit values, so only the runner, the result, the fielder and the outs can change the
        // decision.
        ball.BuildBall(KOV.TB_PARAM, BALL_UPDATE_TYPE.e_BUT_NORMAL);

        Runners.BuildAction(ball.BBall, result);

        Assert.Equal(expected, Runners.GetRunner(who)!.PSTATUS);
    }

    [Fact]
    public void ALeadGrowsAndShrinksStepByStep()
    {
        Match.SetSituation(0, RUNNER_TYPE.eRT_1ST_BASE);
        TBAEPlayer runner = Runners.GetRunner(RUNNER_TYPE.eRT_1ST_BASE)!;
        List<float> leads = [];
        // The same call both lengthens and shortens the lead: three calls add a step and the next
        // three take one away. The second of game time lets the runner walk to his new spot before
        // he is measured.
        for (int i = 0; i < 6; i++)
        {
            Runners.AddRunnerLeadDist(RUNNER_TYPE.eRT_1ST_BASE);
            Step(1);
            leads.Add(runner.CalcRunnerReachDist(BASE_ROLE.eBR_1BASE));
        }

        // The sixth call brings the lead back to its shortest and the first leaves it one step
        // longer, so their difference is the length of a step. With a shortest lead of 3 and a
        // step of 0.5, a lead of 4.5 rounds to 3 extra steps.
        float shortest = leads[5];
        float step = leads[0] - shortest;
        Assert.InRange(shortest, 2.5f, 4);
        Assert.InRange(step, 0.3f, 1);
        Assert.Equal([1, 2, 3, 2, 1, 0], leads.Select(lead => (int)MathF.Round((lead - shortest) / step)));
        // Nobody is on second, so the lead type there is none.
        Assert.Equal(RUNNER_LEAD_DIST.eRLD_NONE, Runners.GetRunnerLeadType(RUNNER_TYPE.eRT_2ST_BASE));
    }

    [Fact]
    public void ALeadHasAtMostThreeExtraSteps()
    {
        Match.SetSituation(0, RUNNER_TYPE.eRT_1ST_BASE, RUNNER_TYPE.eRT_2ST_BASE);
        // The spread runs the eight calls at once and in order. The fourth true leaves the lead at
        // 3 and the last false leaves it at 0, so both ends are held rather than passed.
        int[] steps = [.. new[] { true, true, true, true, false, false, false, false }.Select(longer =>
            Runners.RunnerLeadAddSub(RUNNER_TYPE.eRT_2ST_BASE, longer).Steps())];
        Assert.Equal([1, 2, 3, 3, 2, 1, 0, 0], steps);
        Assert.Equal(RUNNER_LEAD_DIST.eRLD_NONE, Runners.RunnerLeadAddSub(RUNNER_TYPE.eRT_3ST_BASE, bAdd: true));

        // A cut scene moves the runner on second a step closer to third, ready to run there.
        TBAEPlayer second = Runners.GetRunner(RUNNER_TYPE.eRT_2ST_BASE)!;
        // Measured before the shuffle because the move happens inside that call, with no Step in
        // between.
        float lead = second.CalcRunnerReachDist(BASE_ROLE.eBR_2BASE);
        Runners.DirectorRunnerLeadShuffle();
        Assert.InRange(second.CalcRunnerReachDist(BASE_ROLE.eBR_2BASE) - lead, 0.3f, 3);
        Assert.Equal(
            (RUNNER_STATE.eRRE_1B, RUNNER_STATE.eRRE_TO_3B),
            (Runners.GetRunner(RUNNER_TYPE.eRT_1ST_BASE)!.RUN_STATE, second.RUN_STATE));
    }

    [Fact]
    public void RunnersCanBeFoundByCardBaseAndState()
    {
        Match.SetSituation(0, RUNNER_TYPE.eRT_1ST_BASE, RUNNER_TYPE.eRT_3ST_BASE);
        TBAEPlayer first = Runners.GetRunner(RUNNER_TYPE.eRT_1ST_BASE)!;
        TBAEPlayer third = Runners.GetRunner(RUNNER_TYPE.eRT_3ST_BASE)!;
        // The runner on third is enough for the 2B3B check, and no base is reported while nobody
        // is on his way back.
        Assert.Equal((true, BASE_ROLE.eBR_NONE), (Runners.IsExistRunner2B3B(), Runners.FindBack2BasePlayer()));
        Assert.Equal(first, Runners.FindBasePlayerByTBL(first.PLAYER_CARD.TBL_CARD_ID));
        // A known unique id is written to the card so that the search by id has a definite match.
        third.PLAYER_CARD.m_UniqueID = 77;
        Assert.Equal(third, Runners.FindBasePlayerByUID(77));

        // The runner is given a role first; without it, a call that clears nothing could still
        // pass.
        first.SetAction(PROCESS_ROLE.ePR_BASE1, PLAYER_STATUS.ePS_RUNNER_BASE_WAIT);
        Runners.ClearRunnerProcessRole();
        Assert.Equal(PROCESS_ROLE.ePR_NONE, first.PR_ROLE);

        Runners.LeadReturnStart();
        // First base is the one reported, although third is occupied too.
        Assert.Equal(BASE_ROLE.eBR_1BASE, Runners.FindBack2BasePlayer());
        Assert.Equal(
            (first, third, null),
            (Runners.GetExistRunnerWithPickOff(BASE_ROLE.eBR_1BASE), Runners.GetExistRunnerWithPickOff(BASE_ROLE.eBR_3BASE),
                Runners.GetExistRunnerWithPickOff(BASE_ROLE.eBR_HOME_BASE)));
        Step(3);
        Assert.Equal((RUNNER_STATE.eRRE_1B, RUNNER_STATE.eRRE_3B), (first.RUN_STATE, third.RUN_STATE));

        // For the batter, IsForceOutRunnerWithTurnEnd is false until the runner from first base is put out at second.
        Assert.False(Runners.IsForceOutRunnerWithTurnEnd(RUNNER_TYPE.eRT_BATTER));
        // Writing the state puts the runner on his way to second without playing the run, so the
        // base out that follows is made there.
        first.RUN_STATE = RUNNER_STATE.eRRE_TO_2B;
        first.ProcessOut(PLAYER_OUT_TYPE.ePOT_BASE);
        Assert.True(Runners.IsForceOutRunnerWithTurnEnd(RUNNER_TYPE.eRT_BATTER));
        // The runner is shown as still on his way to third, and the end of the walk settles him on
        // the base without any game time passing.
        third.RUN_STATE = RUNNER_STATE.eRRE_TO_3B;
        Runners.UpdateRunners4WalkEnd();
        Assert.Equal(RUNNER_STATE.eRRE_3B, third.RUN_STATE);
    }

    [Fact]
    public void ARunnerOnFirstCanStealSecond()
    {
        Match.SetSituation(0, RUNNER_TYPE.eRT_1ST_BASE);
        TBAEPlayer runner = Runners.GetRunner(RUNNER_TYPE.eRT_1ST_BASE)!;
        // The steal is switched on for the base first and then started against the current
        // pitcher. Both calls only prepare it; the run takes place during Step.
        Assert.True(Runners.SetActiveStealBaseToggle(RUNNER_TYPE.eRT_1ST_BASE));
        Assert.True(Runners.ActiveStealBase(Fielding.CURR_PITCHER));
        Step(6);
        Assert.Equal(RUNNER_STATE.eRRE_2B, runner.RUN_STATE);
        Assert.Empty(Errors);
    }

    [Fact]
    public void ARunnerReturnsToFirstOnAPickOff()
    {
        Match.SetSituation(0, RUNNER_TYPE.eRT_1ST_BASE);
        TBAEPlayer runner = Runners.GetRunner(RUNNER_TYPE.eRT_1ST_BASE)!;
        // The pick-off result is set on the fielding team before the runners are told to return.
        // After 0.2 seconds the runner is still on his way back, and two seconds later he is on
        // the base.
        Fielding.DR_RESULT = DTEAM_RESULT.eDR_PICK_OFF_1B;
        Runners.PickOffLeadReturnWait();
        Step(0.2f);
        Assert.Equal(RUNNER_STATE.eRRE_BACK_TO_1B, runner.RUN_STATE);
        Step(2);
        Assert.Equal(RUNNER_STATE.eRRE_1B, runner.RUN_STATE);
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(NOTIFY_COMMAND.eNC_RUNNER_SLIDING1_ACTION, PLAYER_MOTION_TYPE.ePMT_R_SLIDING_1)]
    [InlineData(NOTIFY_COMMAND.eNC_RUNNER_SLIDING2_ACTION, PLAYER_MOTION_TYPE.ePMT_R_SLIDING_2)]
    public void ARunnerPerformsTheOrderedSlide(NOTIFY_COMMAND command, PLAYER_MOTION_TYPE slide)
    {
        Match.SetSituation(2, RUNNER_TYPE.eRT_1ST_BASE);
        TBAEPlayer runner = Runners.GetRunner(RUNNER_TYPE.eRT_1ST_BASE)!;
        runner.BaseRunStart();
        Step(1);
        // The slide is ordered while the runner is already under way, and the loop then looks for
        // the frame in which its motion begins.
        runner.NCommand = command;
        // Starts at 1 to count the second already run. A slide that never comes ends the loop at
        // about 6, outside the accepted 2 to 5, and so does one that starts at once.
        float seconds = 1;
        for (; runner.LAST_MOTION != slide && seconds < 6; seconds += Frame)
        {
            Step(Frame);
        }

        Assert.InRange(seconds, 2, 5);
        Step(2);
        Assert.Equal(RUNNER_STATE.eRRE_2B, runner.RUN_STATE);
        Assert.Equal(0, runner.CalcRunnerReachDist(BASE_ROLE.eBR_2BASE), 0.1f);
    }

    [Fact]
    public void ARunnerWhoStartedWithThePitchReturnsOnAFly()
    {
        Match.SetSituation(0, RUNNER_TYPE.eRT_1ST_BASE);
        TBAEPlayer runner = Runners.GetRunner(RUNNER_TYPE.eRT_1ST_BASE)!;
        runner.BaseRunStart();
        Step(1.5f);
        // Makes sure the runner has really left before the fly, or finding him on first at the end
        // would prove nothing.
        Assert.Equal(PLAYER_STATUS.ePS_RUNNER_BASE_RUN, runner.PSTATUS);
        Fielding.BallResult = BALL_RESULT.eBR_FLY_RESULT;
        Catch(SIPLAYER_ROLE.eSR_CFMAN, new(0, 0, 95));

        // BuildAction picks what the runner does and BuildActionStatus follows before time moves
        // on. The hit itself is empty here, so the return rests on the fly result and the recorded
        // catch.
        Runners.BuildAction(new BBHitBall(), BALL_RESULT.eBR_FLY_RESULT);
        Runners.BuildActionStatus();
        Step(4);

        Assert.Equal(RUNNER_STATE.eRRE_1B, runner.RUN_STATE);
        Assert.Equal(0, runner.CalcRunnerReachDist(BASE_ROLE.eBR_1BASE), 0.1f);
    }

    [Fact]
    public void ARunnerTagsUpAtThirdAndScoresAfterACaughtFly()
    {
        Match.SetSituation(1, RUNNER_TYPE.eRT_3ST_BASE);
        TBAEPlayer runner = Runners.GetRunner(RUNNER_TYPE.eRT_3ST_BASE)!;
        // Brings the runner back from his lead to third before the catch, so that his run home
        // starts from the base.
        runner.SetAction(PROCESS_ROLE.ePR_BASE3, PLAYER_STATUS.ePS_RUNNER_LEAD_RETURN);
        Runners.RunnerLeadResetPosition();
        Runners.BuildActionStatus();
        Step(2.5f);
        Assert.Equal(RUNNER_STATE.eRRE_3B, runner.RUN_STATE);

        Catch(SIPLAYER_ROLE.eSR_CFMAN, new(0, 0, 105));
        Assert.True(Runners.OnFlyBallJudge(Info.GetPlayer(SIPLAYER_ROLE.eSR_CFMAN)!));
        Step(6);

        Assert.Equal(RUNNER_STATE.eRRE_HOME, runner.RUN_STATE);
        // The one out at the start and the caught batter make two, so the inning is still open
        // when the run scores.
        Assert.Equal((2, SIPLAYER_ROLE.eSR_OUTER), (Info.OUT_COUNT, Runners.GetRunner(RUNNER_TYPE.eRT_BATTER)!.PLAYER_ROLE));
    }

    [Fact]
    public void RunnersReturnToTheirBasesWhenCalledBack()
    {
        Match.SetSituation(2, RUNNER_TYPE.eRT_1ST_BASE, RUNNER_TYPE.eRT_2ST_BASE);
        TBAEPlayer fromFirst = Runners.GetRunner(RUNNER_TYPE.eRT_1ST_BASE)!;
        TBAEPlayer fromSecond = Runners.GetRunner(RUNNER_TYPE.eRT_2ST_BASE)!;
        Assert.False(Runners.CalcPossibleAdvanceContinue(fromFirst));
        Assert.True(Runners.CalcPossibleAdvanceContinue(fromSecond));
        // With the third baseman holding both the ball and the base ahead, the runner from second
        // may no longer go on. The empty result afterwards removes that obstacle for the steal.
        Fielding.CalcResult = new() { tPlayer = Cover(SIPLAYER_ROLE.eSR_TBMAN, BASE_ROLE.eBR_3BASE) };
        Assert.False(Runners.CalcPossibleAdvanceContinue(fromSecond));
        Fielding.CalcResult = new();
        Runners.FullCountStealbase();
        // The checks up to AllBackBase need the runners between bases, and 1.5 seconds leaves them
        // partway, with 1.5 to 3 seconds still to run.
        Step(1.5f);
        Assert.Equal(fromSecond, Runners.StealBaseRecvProcessTag(Cover(SIPLAYER_ROLE.eSR_TBMAN, BASE_ROLE.eBR_3BASE)));
        Assert.Null(Runners.StealBaseRecvProcessTag(Cover(SIPLAYER_ROLE.eSR_SBMAN, BASE_ROLE.eBR_2BASE)));
        Assert.True(Runners.CalcRunnerTargetReachRate(RUNNER_STATE.eRRE_TO_3B, out float left));
        Assert.InRange(left, 0.3f, 0.8f);
        Assert.InRange(Runners.CalacReachRemainTimeBig(), 1.5f, 3);

        Runners.AllBackBase();
        Step(5);

        Assert.Equal((RUNNER_STATE.eRRE_1B, RUNNER_STATE.eRRE_2B), (fromFirst.RUN_STATE, fromSecond.RUN_STATE));
        Assert.Empty(Errors);
    }

    [Fact]
    public void RunnersReturnToTheirBasesAfterAPitchThatIsNotHit()
    {
        Match.SetSituation(0, RUNNER_TYPE.eRT_2ST_BASE);
        TBAEPlayer runner = Runners.GetRunner(RUNNER_TYPE.eRT_2ST_BASE)!;
        Runners.SetRunnerAllLeadDist(RUNNER_LEAD_DIST.eRLD_F_3ST);
        Runners.RunnerLeadSuffle();
        Step(1);
        // The lead towards third is 5 to 7 units, so the return afterwards has a real distance to
        // cover.
        Assert.InRange(runner.CalcRunnerReachDist(BASE_ROLE.eBR_2BASE), 5, 7);

        Runners.RunnerPThrowEndLeadReturn();
        Step(4);
        // The distance must be exactly 0 here, without the 0.1 tolerance used for other returns.
        Assert.Equal((RUNNER_STATE.eRRE_2B, 0), (runner.RUN_STATE, runner.CalcRunnerReachDist(BASE_ROLE.eBR_2BASE)));
    }

    /// <summary>
    /// The depth needed depends on the runner's state and on the fielder. From first, 92 is enough
    /// against the left fielder but not against the centre fielder, who needs 96. A runner already
    /// home does not advance, even at 110.
    /// </summary>
    [Theory]
    [InlineData(RUNNER_STATE.eRRE_1B, SIPLAYER_ROLE.eSR_LFMAN, 92, true)]
    [InlineData(RUNNER_STATE.eRRE_1B, SIPLAYER_ROLE.eSR_CFMAN, 92, false)]
    [InlineData(RUNNER_STATE.eRRE_1B, SIPLAYER_ROLE.eSR_CFMAN, 96, true)]
    [InlineData(RUNNER_STATE.eRRE_TO_2B, SIPLAYER_ROLE.eSR_RFMAN, 86, true)]
    [InlineData(RUNNER_STATE.eRRE_TO_2B, SIPLAYER_ROLE.eSR_LFMAN, 86, false)]
    [InlineData(RUNNER_STATE.eRRE_3B, SIPLAYER_ROLE.eSR_RFMAN, 76, true)]
    [InlineData(RUNNER_STATE.eRRE_HOME, SIPLAYER_ROLE.eSR_RFMAN, 110, false)]
    public void CalcNextRunnerAdvanceByOutFielderNeedsADeepBall(RUNNER_STATE state, SIPLAYER_ROLE fielder, float depth, bool goes)
    {
        Match.SetSituation(0, RUNNER_TYPE.eRT_1ST_BASE);
        TBAEPlayer runner = Runners.GetRunner(RUNNER_TYPE.eRT_1ST_BASE)!;
        // The runner is always the one from first; overwriting his state stands for the other
        // positions.
        runner.RUN_STATE = state;
        Catch(fielder, new(0, 0, depth));

        Assert.Equal(goes, runner.CalcNextRunnerAdvanceByOutFielder(Fielding.CatchPlayer!) == RUNNER_ADVANCE_TYPE.eRAT_ADVANCE);
        // A reach time of 10 is returned for a runner who is home, and the other states must give
        // something else.
        Assert.Equal(state == RUNNER_STATE.eRRE_HOME, runner.CalcNextBaseReachTime(out _) == 10);
    }

    [Fact]
    public void TheRunnersLeaveTheFieldAfterAnInning()
    {
        Match.SetSituation(2, RUNNER_TYPE.eRT_1ST_BASE, RUNNER_TYPE.eRT_3ST_BASE);
        TBAEPlayer first = Runners.GetRunner(RUNNER_TYPE.eRT_1ST_BASE)!;
        // After one second of running he is between first and second, so he is marked out on the
        // way to second and nobody is counted as a runner any more.
        first.BaseRunStart();
        Step(1);
        Runners.MarkAllDeadAction();
        Step(1);
        Assert.Equal((RUNNER_STATE.eRRE_OUT_T_2B, 0), (first.RUN_STATE, Runners.CalcRuunerCount()));

        Vector3 dugout = Info.ATTACK_TEAM.Dugout;
        float before = Vector3.Distance(first.GetPosition(), dugout);
        Runners.RunnerReturn2Dugout(dugout);
        Step(2);
        // Coming 6 to 9 units closer in two seconds is a pace of 3 to 4.5 units per second, slower
        // than a base run.
        Assert.InRange(before - Vector3.Distance(first.GetPosition(), dugout), 6, 9);
        Assert.Equal(first, Runners.GetPlayerNearBaseRunner4Dugout());
    }

    [Fact]
    public void TwoForceOutsMakeADoublePlay()
    {
        Match.SetSituation(0, RUNNER_TYPE.eRT_1ST_BASE);
        // Both runners are put on their way by hand, so a fielder on the base ahead is enough for
        // each out.
        Runners.GetRunner(RUNNER_TYPE.eRT_1ST_BASE)!.RUN_STATE = RUNNER_STATE.eRRE_TO_2B;
        Runners.GetRunner(RUNNER_TYPE.eRT_BATTER)!.RUN_STATE = RUNNER_STATE.eRRE_TO_1B;
        TBAEPlayer second = Cover(SIPLAYER_ROLE.eSR_SBMAN, BASE_ROLE.eBR_2BASE);
        TBAEPlayer first = Cover(SIPLAYER_ROLE.eSR_FBMAN, BASE_ROLE.eBR_1BASE);

        Assert.True(Runners.OnBaseJudge(second));
        Assert.False(Runners.DOUBLE_PLAY);
        Assert.True(Runners.OnBaseJudge(first));
        Assert.True(Runners.DOUBLE_PLAY);
        // Judging first base again finds nobody left to put out, so it returns false and the count
        // stays at 2.
        Assert.False(Runners.OnBaseJudge(first));
        Assert.Equal(2, Info.OUT_COUNT);
    }

    /// <summary>
    /// Records a fielder as having the ball at a spot without any ball flying there. Tests pass the
    /// depth as z.
    /// </summary>
    private void Catch(SIPLAYER_ROLE fielder, Vector3 place) => Fielding.CalcResult = new FElement
    {
        tPlayer = Info.GetPlayer(fielder), v3ResultPos = place, v3BallPos = place,
    };

    /// <summary>
    /// Registers the fielder on the base and returns him, so the call can be passed straight to a
    /// method that needs the player holding it.
    /// </summary>
    private TBAEPlayer Cover(SIPLAYER_ROLE role, BASE_ROLE place)
    {
        TBAEPlayer fielder = Info.GetPlayer(role)!;
        Fielding.BASE_MANAGER.RegistBasePlayer(place, fielder);
        return fielder;
    }
}
