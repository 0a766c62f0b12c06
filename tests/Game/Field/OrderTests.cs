/*
 * Gives single orders to pitchers, batters, runners and fielders, and checks the status, motion,
 * command or position that results. A test builds its situation by hand: it places players,
 * registers basemen or a relay man with BASE_MANAGER, sets RUN_STATE or attaches the ball, and
 * then calls the method that decides. Where the result needs time, Step advances the game in
 * amounts chosen just before and just after the expected moment. CatchDeep prepares the deep ball
 * shared by the tests of runners who follow one another.
 */
namespace Longball.Game.Tests;

/// <summary>Tests orders to individual players, without a complete play.</summary>
public sealed class OrderTests : NinePlayerTest
{
    /// <summary>
    /// Looked up on every access, so after a change of sides it names the other team, and Pitcher
    /// and Batter change with it. Keep a player in a local where a test must follow the same man.
    /// </summary>
    private TBAETeam Side => Info.DEFENSE_TEAM;

    private TBAERunnerManager Runners => Info.ATTACK_TEAM.ATTACK_RUNNER;

    private TBAEPlayer Pitcher => Side.CURR_PITCHER;

    private TBAEPlayer Batter => Runners.GetRunner(RUNNER_TYPE.eRT_BATTER)!;

    /// <summary>
    /// Null while no ball is attached to a player, for example when it is in the air.
    /// </summary>
    private static TBAEPlayer? Holder => KOV.BALL_MANAGER.ATTACH_BALL?.AttachedPlayer;

    [Theory]
    [InlineData(TBA_STATUS.eTBA_DEF_CATCH_MOVE_PIT, AI_COMMAND.eAC_MID_GROUND_CATCH_RUN)]
    [InlineData(TBA_STATUS.eTBA_DEF_CATCH, AI_COMMAND.eAC_FLY_CATCH_STAND)]
    [InlineData(TBA_STATUS.eTBA_DEF_CATCH, AI_COMMAND.eAC_FLY_CATCH_RUN)]
    [InlineData(TBA_STATUS.eTBA_DEF_CATCH, AI_COMMAND.eAC_GROUND_TRACE)]
    [InlineData(TBA_STATUS.eTBA_DEF_CATCH, AI_COMMAND.eAC_NONE)]
    public void APitcherWhoRunsOffTheMoundCatchesTheBallOnTime(TBA_STATUS action, AI_COMMAND command)
    {
        // With the existing balls gone, Holder can name the pitcher only through the catch under
        // test.
        KOV.BALL_MANAGER.DestroyAllBall();
        Vector3 start = Pitcher.GetPosition(), end = new(1, 0, 14);
        bool fly = command == AI_COMMAND.eAC_FLY_CATCH_STAND;
        // The move itself lasts 1 s. For a standing fly catch and for eTBA_DEF_CATCH_MOVE_PIT the
        // ball comes after 2 s, so he arrives first and has to wait; in the other rows man and
        // ball arrive together.
        float comes = fly || action == TBA_STATUS.eTBA_DEF_CATCH_MOVE_PIT ? 2 : 1;
        // The reach time is a moment on the game's clock, not a duration, hence FIXED_TIME plus
        // the delay.
        Side.CalcResult = new()
        {
            tPlayer = Pitcher, eAICommand = command, v3ResultPos = end, v3BallPos = end, fBallReachTime = KOV.FIXED_TIME + comes,
        };
        Pitcher.TBA_PLAYER!.PushStatus(action, 1).Carry(
            new TBE_MOTION_MOVE(start, end, end, default, PLAYER_MOTION_TYPE.ePMT_DI_CATCH_NORMAL_READY, command));

        // The two steps enclose the catch: with a delay of 2 s he must not hold the ball at 1.9 s
        // and must hold it at 2.1 s.
        Step(comes - 0.1f);
        Assert.NotEqual(Pitcher, Holder);
        Step(0.2f);
        Assert.Equal(Pitcher, Holder);
        Near.Equal(end, BBMath.Flat(Pitcher.GetPosition()), 0.3f);
        // Gives the action time to run out, to show that he becomes idle again and does not stay
        // stuck in the catch.
        Step(3);
        Assert.Equal(TBA_STATUS.eTBA_NONE, Pitcher.TBA_PLAYER.CURR_STATUS);
        Assert.Empty(Errors);
    }

    [Fact]
    public void ForcingASwingWorksOnHomeBattersOnlyIfASwingWasChosen()
    {
        BBPithcerThrowBall ball = KOV.BALL_MANAGER.CreatePitcherThrowBall();
        Pitcher.CalcPitcherThrowPos(PLAYER_MOTION_TYPE.ePMT_P_THROW_1);
        // The throw is worked out in KOV.TB_PARAM before the ball is initialized from it.
        // SwingTime reads the same parameters for its time limit.
        KOV.TB_PARAM.CalcThrow(Info, new Vector2(0, 0.75f), bUseCornerRandom: false, CALC_THROW_METHOD.eCTM_AUTO);
        ball.Initialize(KOV.TB_PARAM, BALL_UPDATE_TYPE.e_BUT_OUTSIDE);
        // The lower bound excludes a batter who is in the swing motion from the first sample, the
        // upper bound one who swings too late.
        Assert.InRange(SwingTime(), 0.1f, KOV.TB_PARAM.ZTIME);

        // No swing was chosen for the home team's batter.
        Info.SetOutCount(3);
        // Ending the play with three outs changes the sides, which brings the home team to bat.
        Match.EndPlay();
        Assert.True(Info.HOME_TEAM.IS_ATTACK_TEAM);
        // The first measurement moved the ball, so the same pitch is started again from its
        // beginning.
        ball.Initialize(KOV.TB_PARAM, BALL_UPDATE_TYPE.e_BUT_OUTSIDE);
        Assert.Equal(float.PositiveInfinity, SwingTime());

        // Returns the time within the pitch at which the batter's motion becomes the swing, or
        // infinity if the whole pitch passes without one. Only the ball is moved, by 0.01 s at a
        // time; the rest of the game stands still. The batter is looked up on each pass, so the
        // function also works after the sides have changed.
        float SwingTime()
        {
            TBAEPlayer batter = Info.ATTACK_TEAM.CURR_BATTER!;
            for (float time = 0; time < KOV.TB_PARAM.SPEED; time += 0.01f)
            {
                // The batter is asked before the ball moves, so the first sample is taken at time
                // 0.
                batter.TBA_PLAYER!.ForceUpdateBatterSwingTiming(Info, ball);
                if (batter.LAST_MOTION == PLAYER_MOTION_TYPE.ePMT_B_HIT_BLEND)
                {
                    return time;
                }

                ball.ForceUpdate(0.01f);
            }

            return float.PositiveInfinity;
        }
    }

    [Fact]
    public void ABunterTakesTheBatBackBeforeAFullSwing()
    {
        Batter.BatterBuntStart();
        Batter.BatterSlahSwingStart(new(0, 0.75f, 0));
        // The swing order does not replace the bunt at once: the cancel motion comes first, and
        // the swing follows within the second stepped below.
        Assert.Equal(PLAYER_MOTION_TYPE.ePMT_B_BUNT_CANCEL, Batter.LAST_MOTION);
        Step(1);
        Assert.Equal(PLAYER_MOTION_TYPE.ePMT_B_HIT_BLEND, Batter.LAST_MOTION);

        Batter.BatterBuntStart();
        // Cancelling the bunt directly plays the same motion, without a swing order.
        Batter.TBA_PLAYER!.BatterBuntModeCancel();
        Assert.Equal(PLAYER_MOTION_TYPE.ePMT_B_BUNT_CANCEL, Batter.LAST_MOTION);
    }

    [Fact]
    public void ABatterCanStopBuntingAfterAGivenDelay()
    {
        Batter.Batter4BallThrowReady();
        Step(0.1f);
        Assert.Equal(PLAYER_MOTION_TYPE.ePMT_B_READY, Batter.LAST_MOTION);

        Batter.BatterBuntStart();
        // The delay is 0.5 s: at 0.4 s he must still be in the bunt motion, at 0.6 s in the cancel
        // motion.
        Batter.BatterBuntCancelWait(0.5f);
        Step(0.4f);
        Assert.Equal(PLAYER_MOTION_TYPE.ePMT_B_BUNT_START, Batter.LAST_MOTION);
        Step(0.2f);
        Assert.Equal(PLAYER_MOTION_TYPE.ePMT_B_BUNT_CANCEL, Batter.LAST_MOTION);
    }

    [Fact]
    public void ABatterRunsOnAFoulToo()
    {
        Batter.SetAction(PROCESS_ROLE.ePR_TO_1B, PLAYER_STATUS.ePS_FOUL_HIT_WAIT);
        // BuildAction turns the role and the status set above into an action. He has to show the
        // foul swing and the run to first at the same time.
        Batter.TBA_PLAYER!.BuildAction();
        Step(0.1f);
        Assert.Equal(
            (TBA_STATUS.eTBA_HIT_FOUL_SWING, RUNNER_STATE.eRRE_TO_1B), (Batter.TBA_PLAYER.CURR_STATUS, Batter.RUN_STATE));
        Batter.ForceClearStatus();
        Step(0.1f);
        Assert.Equal(TBA_STATUS.eTBA_NONE, Batter.TBA_PLAYER.CURR_STATUS);
    }

    [Theory]
    [InlineData(
        TBA_STATUS.eTBA_DEF_CATCH_START_MOTION, PLAYER_MOTION_TYPE.ePMT_DC_RUNCATCH1L_READY,
        PLAYER_MOTION_TYPE.ePMT_DC_RUNCATCH1L_STOP)]
    [InlineData(
        TBA_STATUS.eTBA_DEF_CATCH_START_MOTION, PLAYER_MOTION_TYPE.ePMT_DC_RUNCATCH1_READY,
        PLAYER_MOTION_TYPE.ePMT_DC_RUNCATCH_STOP)]
    [InlineData(
        TBA_STATUS.eTBA_DEF_CATCH_LASTMOTION, PLAYER_MOTION_TYPE.ePMT_DC_WAIT_00, PLAYER_MOTION_TYPE.ePMT_DI_CATCH_NORMAL_END)]
    public void AnInfielderComesToAStopAfterACatch(TBA_STATUS action, PLAYER_MOTION_TYPE last, PLAYER_MOTION_TYPE stands)
    {
        TBAEPlayer shortstop = Side.GetDefenceLineup(DEFENSE_ROLE.eDR_SSMAN);
        // The motion he was in decides how he stops, so it is set before the action is pushed. The
        // first two rows use the same action and differ only in this motion, yet expect different
        // stops.
        shortstop.PlayAnimationForce(last);
        shortstop.TBA_PLAYER!.PushStatus(action);
        // The stop motion is soon followed by others, so the motions are sampled every 0.1 s for 4
        // s; a look at the end alone could miss it.
        HashSet<PLAYER_MOTION_TYPE> seen = [];
        for (float time = 0; time < 4; time += 0.1f)
        {
            Step(0.1f);
            seen.Add(shortstop.LAST_MOTION);
        }

        Assert.Contains(stands, seen);
        // The test attaches no ball to him: the action itself has to put it in his hand.
        Assert.Equal(shortstop, Holder);
        Assert.Equal(TBA_STATUS.eTBA_NONE, shortstop.TBA_PLAYER.CURR_STATUS);
    }

    [Fact]
    public void AFielderNearABaseReplacesTheTeammateStandingOnTheBase()
    {
        Vector3 place = PlayRules.Of(BASE_ROLE.eBR_2BASE);
        TBAEPlayer shortstop = Side.GetDefenceLineup(DEFENSE_ROLE.eDR_SSMAN);
        TBAEPlayer second = Side.GetDefenceLineup(DEFENSE_ROLE.eDR_SBMAN);
        shortstop.SetPosition(place - 3 * Vector3.UnitX);
        second.SetPosition(place);
        Side.BASE_MANAGER.RegistBasePlayer(BASE_ROLE.eBR_2BASE, second);
        // The second baseman is registered and stands on the base, but has not reported his
        // arrival, so he can't be replaced yet. The command set next is the only change before the
        // second call.
        Assert.False(shortstop.CheckAndReplaceBaseman(BASE_ROLE.eBR_2BASE));

        second.NCommand = NOTIFY_COMMAND.eNC_DEF_BASE_REACHED;
        Assert.True(shortstop.CheckAndReplaceBaseman(BASE_ROLE.eBR_2BASE));
        Step(2);
        Assert.Equal(shortstop, Side.BASE_MANAGER.GetBasePlayer(BASE_ROLE.eBR_2BASE));
        // CalcRunnerReachDist serves here as the distance of a fielder from a base. The shortstop
        // must be exactly on it, and the second baseman, rounded to whole metres, 4 m away.
        Assert.Equal(
            (0, 4),
            (shortstop.CalcRunnerReachDist(BASE_ROLE.eBR_2BASE), MathF.Round(second.CalcRunnerReachDist(BASE_ROLE.eBR_2BASE))));
    }

    [Fact]
    public void AFielderCarriesTheBallWhileTheBaseIsNotYetCovered()
    {
        Vector3 place = PlayRules.Of(BASE_ROLE.eBR_1BASE);
        TBAEPlayer second = Side.GetDefenceLineup(DEFENSE_ROLE.eDR_SBMAN);
        TBAEPlayer first = Side.GetDefenceLineup(DEFENSE_ROLE.eDR_FBMAN);
        second.SetPosition(place + new Vector3(-4, 0, 14));
        // The first baseman is registered for the base but stands 10 m from it, while the batter
        // has half of his way left. A throw to the base now would find nobody there.
        first.SetPosition(place + 10 * Vector3.UnitZ);
        Side.BASE_MANAGER.RegistBasePlayer(BASE_ROLE.eBR_1BASE, first);
        Batter.RUN_STATE = RUNNER_STATE.eRRE_TO_1B;
        Batter.SetPosition(0.5f * place);
        KOV.BALL_MANAGER.DestroyAndAttachBall(second, E_ATTACH_TYPE.eAT_NORMAL);

        // True means that an action was found, not that the ball has left the hand: 0.2 s later he
        // still holds it, under a command to move and throw.
        Assert.True(second.CalcThrowInfielder());
        Step(0.2f);
        Assert.Equal((NOTIFY_COMMAND.eNC_DEF_MOVE_THROW_1B, second), (second.NCommand, Holder));
        // Within three more seconds the first baseman must have both reached his base and received
        // the ball.
        Step(3);
        Assert.Equal(first, Holder);
        Near.Equal(place, first.GetPosition(), 1);
        Assert.Empty(Errors);
    }

    [Fact]
    public void ARelayManWaitsToSeeWhetherTheRunnerGoesOn()
    {
        TBAEPlayer relay = Side.GetDefenceLineup(DEFENSE_ROLE.eDR_SSMAN);
        relay.SetPosition(new(0, 0, 60));
        relay.PR_ROLE = PROCESS_ROLE.ePR_RELAY_2B;
        KOV.BALL_MANAGER.DestroyAndAttachBall(relay, E_ATTACH_TYPE.eAT_NORMAL);
        Batter.RUN_STATE = RUNNER_STATE.eRRE_TO_1B;
        // At nine tenths of the way the batter is nearly on first, so the open question is whether
        // he runs on to second.
        Batter.SetPosition(0.9f * PlayRules.Of(BASE_ROLE.eBR_1BASE));
        Side.BASE_MANAGER.RegistBasePlayer(BASE_ROLE.eBR_1BASE, Side.GetDefenceLineup(DEFENSE_ROLE.eDR_FBMAN));

        Assert.True(relay.CalcThrowInfielder());
        Step(0.1f);
        // As in the previous test, true does not mean a throw. The relay man keeps the ball in a
        // waiting status from which the throw is worked out later.
        Assert.Equal((TBA_STATUS.eTBA_DEF_WAIT_THROW_CALC, relay), (relay.TBA_PLAYER!.CURR_STATUS, Holder));
    }

    [Fact]
    public void OnADeepHitTheRunnerOnSecondAdvancesIfTheRunnerOnThirdGoesHome()
    {
        Match.SetSituation(0, RUNNER_TYPE.eRT_2ST_BASE, RUNNER_TYPE.eRT_3ST_BASE);
        TBAEPlayer ahead = Runners.GetRunner(RUNNER_TYPE.eRT_3ST_BASE)!;
        TBAEPlayer follower = Runners.GetRunner(RUNNER_TYPE.eRT_2ST_BASE)!;
        CatchDeep();
        // The man on third has not set off, so the event must leave the runner behind him alone.
        // The second call differs only in his RUN_STATE.
        Runners.ActionBaseAdvanceEvent(ahead);
        Assert.Equal(NOTIFY_COMMAND.eNC_NONE, follower.NCommand);

        ahead.RUN_STATE = RUNNER_STATE.eRRE_TO_HOME;
        Runners.ActionBaseAdvanceEvent(ahead);
        Assert.Equal(NOTIFY_COMMAND.eNC_ACTIVE_ADVANCE, follower.NCommand);

        // Reaching home has to end the runner's action, or he would stay busy after scoring.
        ahead.RunnerHomeReach();
        Step(0.1f);
        Assert.Equal(TBA_STATUS.eTBA_NONE, ahead.TBA_PLAYER!.CURR_STATUS);
    }

    [Fact]
    public void ARunnerGoesOnOnlyWhenTheManAheadDoes()
    {
        Match.SetSituation(0, RUNNER_TYPE.eRT_1ST_BASE, RUNNER_TYPE.eRT_2ST_BASE);
        TBAEPlayer ahead = Runners.GetRunner(RUNNER_TYPE.eRT_2ST_BASE)!;
        TBAE_BBPlayer follower = Runners.GetRunner(RUNNER_TYPE.eRT_1ST_BASE)!.TBA_PLAYER!;
        CatchDeep();

        // The answer for the follower changes only because the man ahead first advances and then
        // turns back; nothing else is altered between the two checks.
        ahead.AdvanceNextBase();
        Assert.True(follower.CalcAIRunnerAdvance());
        ahead.ReturnToMyBase();
        Assert.False(follower.CalcAIRunnerAdvance());
    }

    [Fact]
    public void AHomeRunTrotCanStartBetweenTwoBases()
    {
        Batter.RunnerHomeRunAdvance(
            TBA_STATUS.eTBA_BATTER_HOMERUN_RUN2, BASE_ROLE.eBR_1BASE, BASE_ROLE.eBR_2BASE, bNewAction: false);
        // The RUN2 trot starts with 30% of the way from first to second already done, so 70% is
        // left.
        Assert.Equal(0.7f * BBMath.cfBaseDist, Batter.CalcRunnerReachDist(BASE_ROLE.eBR_2BASE), 0.3f);
        // This is the time for a whole base distance, more than the remaining 70% needs. He must
        // therefore have arrived and stayed within 0.3 m of second, without trotting past it.
        Step(TBAEPlayer.CalcSlowRunTime(BBMath.cfBaseDist));
        Assert.Equal(0, Batter.CalcRunnerReachDist(BASE_ROLE.eBR_2BASE), 0.3f);
    }

    [Theory]
    [InlineData(true, PLAYER_MOTION_TYPE.ePMT_DC_RELAYCATCH_END)]
    [InlineData(false, PLAYER_MOTION_TYPE.ePMT_DC_RELAYCATCH_WALKEND)]
    public void ARelayManWalksOffWhenNoRunnerIsLeft(bool runner, PLAYER_MOTION_TYPE motion)
    {
        TBAEPlayer relay = Side.GetDefenceLineup(DEFENSE_ROLE.eDR_SSMAN);
        // With the role eSR_OUTER the batter no longer counts as a runner, which decides between
        // the two motions.
        Batter.PLAYER_ROLE = runner ? SIPLAYER_ROLE.eSR_BATTER : SIPLAYER_ROLE.eSR_OUTER;
        relay.PlayAnimationForce(PLAYER_MOTION_TYPE.ePMT_DC_RELAYCATCH);
        relay.TBA_PLAYER!.RecvFinActionComplete();
        Assert.Equal(motion, relay.LAST_MOTION);
    }

    [Fact]
    public void TheRelayPositionIsHalfWayBetweenTheCatchAndABase()
    {
        // Without a runner on first the relay stands between the catch and third base. With one,
        // the target becomes home plate at the origin, so a catch at 100 m gives a relay at 50 m.
        Side.CalcResult = new() { v3ResultPos = new(0, 0, 100) };
        Near.Equal(
            Vector3.Lerp(PlayRules.Of(BASE_ROLE.eBR_3BASE), new(0, 0, 100), 0.5f), Pitcher.TBA_PLAYER!.CalcRelayPosition(),
            0.01f);
        Match.SetSituation(0, RUNNER_TYPE.eRT_1ST_BASE);
        // Set again, so that the second result does not depend on what SetSituation leaves in
        // place.
        Side.CalcResult = new() { v3ResultPos = new(0, 0, 100) };
        Near.Equal(new(0, 0, 50), Pitcher.TBA_PLAYER!.CalcRelayPosition(), 0.01f);
    }

    [Fact]
    public void TheReceivingMotionDependsOnTheThrowAndTheRunners()
    {
        TBAEPlayer second = Side.GetDefenceLineup(DEFENSE_ROLE.eDR_SBMAN);
        // For the same base, 2.1 selects a different ready motion from 1.3. With 1.3 kept, the
        // role then selects the relay motion, and a batter on his way to first turns the catch at
        // second into the start of a double play.
        Assert.Equal(PLAYER_MOTION_TYPE.ePMT_DI_BASECATCH_READY_3, second.CalcRecvMotion(2.1f, PROCESS_ROLE.ePR_BASE2));
        Assert.Equal(PLAYER_MOTION_TYPE.ePMT_DI_BASECATCH_READY_2, second.CalcRecvMotion(1.3f, PROCESS_ROLE.ePR_BASE2));
        Assert.Equal(PLAYER_MOTION_TYPE.ePMT_DC_RELAYCATCH_READY, second.CalcRecvMotion(1.3f, PROCESS_ROLE.ePR_RELAY));
        Batter.RUN_STATE = RUNNER_STATE.eRRE_TO_1B;
        Assert.Equal(PLAYER_MOTION_TYPE.ePMT_DI_2B_DOUBLEPLAY_READY, second.CalcRecvMotion(1.3f, PROCESS_ROLE.ePR_BASE2));

        Assert.True(second.CalcThrow2Player(DEFENSE_ROLE.eDR_FBMAN));
        // From 120 m the catcher is out of reach, and the method has to refuse instead of starting
        // a throw.
        second.SetPosition(new(0, 0, 120));
        Assert.False(second.CalcThrow2Player(DEFENSE_ROLE.eDR_CATCHER));
    }

    [Theory]
    [InlineData(true, PLAYER_MOTION_TYPE.ePMT_P_3OUT_CHANGE_3D)]
    [InlineData(false, PLAYER_MOTION_TYPE.ePMT_P_3OUT_CHANGE_1D)]
    public void AfterTheThirdOutThePitcherWalksToHisDugout(bool away, PLAYER_MOTION_TYPE motion)
    {
        Pitcher.TBA_PLAYER!.PitcherReturn_Dout(away);
        Step(5);
        Assert.Equal(motion, Pitcher.LAST_MOTION);
    }

    [Fact]
    public void RunningIsFasterThanJoggingAndWalking()
    {
        // Listed from the shortest time to the longest for the same 10 m, so the array must equal
        // its own sorted copy.
        float[] seconds = [
            Batter.CalcRunTime(10), TBAEPlayer.CalcMidSlowRunTime(10), TBAEPlayer.CalcSlowRunTime(10),
            TBAEPlayer.CalcWalkTime(10)];
        Assert.Equal(seconds.Order(), seconds);
    }

    [Fact]
    public void AnActionEndsAtItsTargetTime()
    {
        TBAStatus status = Batter.TBA_PLAYER!.PushStatus(TBA_STATUS.eTBA_RUNNER_WAIT);
        status.m_fTargetTime = 0.5f;
        // The duration has to be rebuilt after the target time is changed. The action must then
        // last beyond 0.4 s and be over at 0.6 s.
        status.RebuildDuration();
        Step(0.4f);
        Assert.Equal(TBA_STATUS.eTBA_RUNNER_WAIT, Batter.TBA_PLAYER.CURR_STATUS);
        Step(0.2f);
        Assert.NotEqual(TBA_STATUS.eTBA_RUNNER_WAIT, Batter.TBA_PLAYER.CURR_STATUS);
    }

    [Theory]
    [InlineData(TMATCHPLAYER_STATE.eTPS_NONE, PLAYER_MOTION_TYPE.ePMT_DC_WAIT_00_C)]
    [InlineData(TMATCHPLAYER_STATE.eTPS_QRZ7_RTPLAY_START, PLAYER_MOTION_TYPE.ePMT_DC_RUN_SLOW)]
    public void AFielderWaitsAfterAJogUnlessTheMatchStateIsRtplayStart(TMATCHPLAYER_STATE state, PLAYER_MOTION_TYPE motion)
    {
        TBAEPlayer fielder = Side.GetDefenceLineup(DEFENSE_ROLE.eDR_CFMAN);
        // The state is pushed before the run starts. His goal is just 1 m away, so after half a
        // second the jog has normally given way to waiting; in the RTPLAY_START state the jog
        // motion stays.
        KOV.TMATCH_MANAGER.CURR_MATCH!.PushState(state);
        fielder.TBA_PLAYER!.DefenderSlowRun(fielder.GetPosition() + Vector3.UnitX);
        Step(0.5f);
        Assert.Equal(motion, fielder.LAST_MOTION);
    }

    [Fact]
    public void AMotionCanKeepAPlayerBusyOrLeaveHimFree()
    {
        // The free case comes first, because the busy one leaves a status behind that could still
        // be there in a later check.
        foreach (bool busy in new[] { false, true })
        {
            Pitcher.TBA_PLAYER!.PlayerMotionStatus(PLAYER_MOTION_TYPE.ePMT_P_RETURN_1, bForce: true, busy);
            Step(0.3f);
            Assert.Equal(busy, Pitcher.TBA_PLAYER.CURR_STATUS == TBA_STATUS.eTBA_PLAYER_MOTION);
        }
    }

    [Theory]
    [InlineData(RUNNER_STATE.eRRE_TO_2B, PLAYER_MOTION_TYPE.ePMT_DI_BASECATCH_1, true)]
    [InlineData(RUNNER_STATE.eRRE_TO_2B, PLAYER_MOTION_TYPE.ePMT_C_TAG_END, false)]
    [InlineData(RUNNER_STATE.eRRE_TO_3B, PLAYER_MOTION_TYPE.ePMT_DI_BASECATCH_1, false)]
    public void TheCatcherKeepsTheBallIfTheRunnerIsOnThirdOrEscapedHisTag(RUNNER_STATE way, PLAYER_MOTION_TYPE last, bool throws)
    {
        TBAEPlayer catcher = Side.CURR_CATHER;
        // Home, second and third are all covered, so a refusal can't come from a missing receiver.
        Side.BASE_MANAGER.RegistBasePlayer(BASE_ROLE.eBR_HOME_BASE, catcher);
        Side.BASE_MANAGER.RegistBasePlayer(BASE_ROLE.eBR_2BASE, Side.GetDefenceLineup(DEFENSE_ROLE.eDR_SBMAN));
        Side.BASE_MANAGER.RegistBasePlayer(BASE_ROLE.eBR_3BASE, Side.GetDefenceLineup(DEFENSE_ROLE.eDR_TBMAN));
        // The second row differs from the first only in the catcher's last motion, the third only
        // in the runner's goal, so each shows one reason to keep the ball.
        Batter.RUN_STATE = way;
        Batter.SetPosition(PlayRules.Of(way.Goal()));
        catcher.PlayAnimationForce(last);

        Assert.Equal(throws, catcher.CalcThrowBasePlayer());
    }

    [Fact]
    public void TheTimeOfARelayedThrowDependsOnTheRelayMansPosition()
    {
        TBAEPlayer outfielder = Side.GetDefenceLineup(DEFENSE_ROLE.eDR_CFMAN);
        Vector3 deep = new(0, 0, 115);
        // Without a registered relay man no time can be given, even though a relay position is
        // passed in.
        Assert.False(Throw(new(0, 0, 60), out _));
        Side.BASE_MANAGER.RegistRelayPlayer(Side.GetDefenceLineup(DEFENSE_ROLE.eDR_SSMAN));
        Assert.True(Throw(new(0, 0, 60), out float straight));
        Assert.True(Throw(new(40, 0, 60), out float roundabout));
        // The relay in line makes a path of 55 + 60 = 115 m. The one 40 m to the side makes about
        // 68 + 72 = 140 m, which must cost at least 0.2 s more.
        Assert.InRange(straight, 2, roundabout - 0.2f);
        // With eBR_MAX as the goal the time covers the throw to the relay man alone, so it is at
        // least a second shorter than the whole way home. With eBR_NONE there is no result.
        Assert.True(Throw(new(0, 0, 60), out float toRelay, BASE_ROLE.eBR_MAX));
        Assert.InRange(toRelay, 1, straight - 1);
        Assert.False(Throw(new(0, 0, 60), out _, BASE_ROLE.eBR_NONE));

        bool Throw(Vector3 relay, out float seconds, BASE_ROLE goal = BASE_ROLE.eBR_HOME_BASE) =>
            outfielder.CalcThrowTime2BaseFromOutFielderBeforeCatch(deep, relay, goal, out seconds);
    }

    [Theory]
    [InlineData(35, SIPLAYER_ROLE.eSR_CATCHER)]
    [InlineData(110, SIPLAYER_ROLE.eSR_SBMAN)]
    public void AnInfielderTooFarFromThePlateMayThrowToSecondInstead(float depth, SIPLAYER_ROLE receiver)
    {
        Match.SetSituation(0, RUNNER_TYPE.eRT_1ST_BASE, RUNNER_TYPE.eRT_3ST_BASE);
        TBAEPlayer shortstop = Side.GetDefenceLineup(DEFENSE_ROLE.eDR_SSMAN);
        // The depth is the only difference between the rows: from 35 m he throws home, from 110 m
        // to second.
        shortstop.SetPosition(new(0, 0, depth));
        Side.BASE_MANAGER.RegistBasePlayer(BASE_ROLE.eBR_HOME_BASE, Side.CURR_CATHER);
        Side.BASE_MANAGER.RegistBasePlayer(BASE_ROLE.eBR_2BASE, Side.GetDefenceLineup(DEFENSE_ROLE.eDR_SBMAN));
        Arrive(RUNNER_TYPE.eRT_1ST_BASE, RUNNER_STATE.eRRE_TO_2B);
        Arrive(RUNNER_TYPE.eRT_3ST_BASE, RUNNER_STATE.eRRE_TO_HOME);

        Assert.True(shortstop.CalcThrowInfielder());
        // The receiver is fixed during the call above, so he can be read without stepping the
        // game.
        Assert.Equal(receiver, Side.LAST_RECVPLAYER!.PLAYER_ROLE);

        // Puts a runner on the base he is heading for while his state still says that he is
        // running.
        void Arrive(RUNNER_TYPE who, RUNNER_STATE way)
        {
            TBAEPlayer runner = Runners.GetRunner(who)!;
            runner.RUN_STATE = way;
            runner.SetPosition(PlayRules.Of(way.Goal()));
        }
    }

    /// <summary>Sets up a rolling ball that an outfielder picks up in six seconds, far from the plate.</summary>
    private void CatchDeep()
    {
        const float depth = 118;
        TBAEPlayer outfielder = Info.GetPlayer(SIPLAYER_ROLE.eSR_CFMAN)!;
        outfielder.SetPosition(new(0, 0, depth));
        // The relay man has to be registered, since the time of a throw from the outfield can't be
        // worked out without him.
        Side.BASE_MANAGER.RegistRelayPlayer(Info.GetPlayer(SIPLAYER_ROLE.eSR_SSMAN)!);
        Side.CalcResult = new()
        {
            tPlayer = outfielder, eAICommand = AI_COMMAND.eAC_GROUND_TRACE, v3ResultPos = new(0, 0, depth),
            fBallReachTime = KOV.FIXED_TIME + 6,
        };
    }
}
