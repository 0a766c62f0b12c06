/*
 * Computes turns with the engine, plays them back through the recorder and checks that the shown
 * match ends as computed. The usual path is a seeded random generator, a started match, PlayTurn,
 * then Play with the start state that StartOf takes from the engine, then PlayOn, which steps the
 * world until the messages are used up. Store and Play add a round trip through bytes. The tests
 * share the global recorder, match manager and error list, so a turn must be computed before its
 * start is taken, and its messages must be loaded before they are played.
 */
using static Longball.Game.Actions.UMPIRE_TYPE;
using static Longball.Game.Core.PLAY_EVENT;
using static Longball.Game.Players.PLAYER_MOTION;
using static Longball.Game.Sim.TBE_MSG;

namespace Longball.Game.Tests;

/// <summary>The playback of computed turns, and how turns and matches are stored.</summary>
public sealed class PlaybackTests : SimulationTest
{
    /// <summary>
    /// Seconds per playback step unless a test asks for another. The jump limit in NobodyJumps is
    /// measured per step of this length: 0.8 metres in 1/60 s allows up to 48 metres a second.
    /// </summary>
    private const float Frame = 1 / 60f;

    /// <summary>The umpire's motion that must be shown for each call.</summary>
    private static readonly Dictionary<TBE_MSG, PLAYER_MOTION> s_calls = new()
    {
        [eTMSG_NOTIFY_CALL_STRIKE] = CU_call_strike_1,
        [eTMSG_NOTIFY_CALL_BALL] = CU_call_ball,
        [eTMSG_NOTIFY_FOUL_BALL] = CU_call_foul,
        [eTMSG_NOTIFY_RUNNER_OUT] = U_call_out_1,
        [eTMSG_NOTIFY_RUNNER_SAFE] = U_call_safe_1,
    };

    /// <summary>
    /// Eighty turns are computed and stored first and only then played, so no playback can lean on
    /// state the engine still holds from its own turn.
    /// </summary>
    [Fact]
    public void AStoredTurnPlaysBackToItsComputedResult()
    {
        // The seed fixes the random turns, so a failure can be repeated.
        Rng.Seed(7);
        TBEEngine engine = SimulatedMatch.Start().Engine;
        List<StoredTurn> turns = [];
        while (turns.Count < 80)
        {
            // A call that only changes the inning is neither stored nor counted, so the loop may
            // call PlayTurn more than eighty times.
            if (engine.PlayTurn() != TURN_RESULT.eTR_CHANGE_INNING)
            {
                turns.Add(Store(engine));
            }
        }

        // The computing match is dropped and a new one started, so that the playback has to
        // rebuild each situation from the stored bytes.
        KOV.TMATCH_MANAGER.DestoryCurrMatch();
        SimulatedMatch match = SimulatedMatch.Start();
        foreach (StoredTurn turn in turns)
        {
            Play(match, turn);
        }

        // Without a runner left on base in at least one turn, the comparison of runners in Play
        // would only ever compare empty lists.
        Assert.Contains(turns, static turn => turn.Runners.Length > 0);
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Each row holds a name for the failure message, the source of the pitch and the occupied
    /// bases as digits: "13" puts runners on first and third, "" leaves the bases empty. The
    /// numbers of a ScriptedHit are elevation, direction and force, so (22, 8, 300) rises at 22 and
    /// goes 8 to one side.
    /// </summary>
    public static TheoryData<string, PitchSource, string> RarePlays => new()
    {
        { "a dive back from a lead", OrderedPlay.PickOff, "1" },
        { "half way under a fly, and back", new ScriptedHit(22, 8, 300), "1" },
        { "back from a start", new ScriptedHit(40, 0, 250, SIPLAYER_ROLE.eSR_1ST_RUNNER), "1" },
        { "a steal of home", OrderedPlay.Steal, "3" },
        { "home and third are held", new ScriptedHit(-8, -34, 260), "23" },
        { "hit by a pitch", new OrderedPlay(static _ => SI_RESULT.eSI_DEAD_BALL), "1" },
        { "a ball that is carried to the bag", new ScriptedHit(2, 18, 160), "" },
        { "an out without a throw", new ScriptedHit(0.4f, 4.1f, 273), "1" },
        { "a drive into the pitcher's glove", new ScriptedHit(-10, 0, 280), "" },
        { "a drive over the pitcher's head", new ScriptedHit(2, 6, 280), "13" },
    };

    /// <summary>
    /// Enumeration during discovery is switched off because the rows hold live pitch sources, some
    /// with delegates, which the test runner cannot serialize.
    /// </summary>
    [Theory]
    [MemberData(nameof(RarePlays), DisableDiscoveryEnumeration = true)]
    public void RarePlaysPlayBackToTheirComputedResults(string play, PitchSource source, string bases)
    {
        Rng.Seed(1);
        SimulatedMatch match = SimulatedMatch.Start(source);
        match.SetSituation(outs: 0, bases);
        match.Engine.PlayTurn();

        // Store runs in full before Play starts, so the expected result is read from the engine
        // before the playback touches the match.
        Play(match, Store(match.Engine));

        Assert.True(Errors.Count == 0, $"{play}: {Errors.FirstOrDefault()}");
    }

    /// <summary>
    /// Each row gives the pitch source, the occupied bases, an event that must be reported, the
    /// umpire who answers for it and the motion he must show at some time in the turn.
    /// </summary>
    public static TheoryData<PitchSource, string, PLAY_EVENT, UMPIRE_TYPE, PLAYER_MOTION> Calls => new()
    {
        { new OrderedPlay(static _ => SI_RESULT.eSI_LOOKING), "", ePE_TBO_BALL, eUPT_MAIN, CU_call_ball },
        { OrderedPlay.Walk, "1", ePE_TBO_BASE_ON_BALLS, eUPT_MAIN, CU_call_ball },
        { OrderedPlay.Steal, "1", ePE_TBO_STEALBASE_FAIL, eUPT_2B, U_call_out_1 },
        { new ScriptedHit(10, 70, 200), "1", ePE_TBO_FOUL_BALL, eUPT_MAIN, CU_call_foul },
        { new ScriptedHit(-8, -18, 260), "", ePE_TBO_BASE_OUT, eUPT_1B, U_call_out_1 },
        { new ScriptedHit(12, -12, 260), "2", ePE_TBO_FLYBALL_CATCH_OUT, eUPT_1B, U_call_out_1 },
        { new ScriptedHit(12, -40, 290), "", ePE_TBA_NEW_BALL_BOUND, eUPT_2B, U_call_fair_L },
        { new ScriptedHit(25, 5, 410), "13", ePE_TBO_HOMERUN, eUPT_1B, U_run },
        { PlannedBunt.Bunt, "1", ePE_TBO_BASE_OUT, eUPT_1B, U_call_out_1 },
        { new PlannedBunt(SI_RESULT.eSI_SUDDEN_BUNT_HIT), "1", ePE_TBO_BASE_OUT, eUPT_1B, U_call_out_1 },
        { PlannedBunt.Slash, "1", ePE_TBO_HITBALL_CREATE, eUPT_MAIN, CU_stand },
    };

    [Theory]
    [MemberData(nameof(Calls), DisableDiscoveryEnumeration = true)]
    public void EachCallInThePlaybackIsMadeByTheUmpireResponsible(
        PitchSource source, string bases, PLAY_EVENT told, UMPIRE_TYPE umpire, PLAYER_MOTION call)
    {
        Rng.Seed(1);
        SimulatedMatch match = SimulatedMatch.Start(source);
        match.SetSituation(outs: 0, bases);
        match.Engine.PlayTurn();
        // Both are sets because the order and number of events and motions do not matter, only
        // that the expected ones occur.
        HashSet<PLAY_EVENT> events = [];
        HashSet<PLAYER_MOTION> calls = [];
        // The witness is attached before the match is played, so that events from the very start
        // of the playback are collected too.
        match.Witness = (playEvent, _) => events.Add(playEvent);
        match.Play(StartOf(match.Engine));

        // LAST_MOTION holds just the latest motion, and a later one replaces the call. It is
        // therefore sampled after each update and not once at the end.
        PlayOn(() => calls.Add(match.UP_MANAGER![umpire].LAST_MOTION));

        Assert.Contains(told, events);
        Assert.Contains(call, calls);
        Assert.Empty(Errors);
    }

    [Fact]
    public void TheCameraShowsThePlateUmpireWhenHeCallsAPitch()
    {
        SimulatedMatch match = SimulatedMatch.Start(new OrderedPlay(static _ => SI_RESULT.eSI_LOOKING));
        match.Engine.PlayTurn();
        match.Play(StartOf(match.Engine));
        // Starting from a batter camera makes the test meaningful: after one frame the umpire is
        // hidden, so his being visible at the end, under the pitcher camera, must come from the
        // playback.
        KOV.GAME_CAMERA.ActiveCamera(E_CAMERA_TYPE2.eCT_BATTER_R);
        KOV.TBE_RECORDER.Update(Frame);
        SceneObject umpire = match.UP_MANAGER!.MAIN_UMPIRE.GetBaseObject()!;
        Assert.False(umpire.ActiveSelf);

        PlayOn();

        Assert.True(umpire.ActiveSelf);
        Assert.Equal(E_CAMERA_TYPE2.eCT_PITCHER, KOV.GAME_CAMERA.CAMERA_TYPE);
    }

    /// <summary>Shows each message by itself, since computed turns do not send most of them.</summary>
    [Theory]
    [InlineData(eTMSG_SETUP, SIPLAYER_ROLE.eSR_SSMAN, SIPLAYER_ROLE.eSR_SSMAN, PLAYER_MOTION_TYPE.ePMT_NONE)]
    [InlineData(eTMSG_DEF_PICKOFF_SET_POSITION, SIPLAYER_ROLE.eSR_TBMAN, SIPLAYER_ROLE.eSR_TBMAN, PLAYER_MOTION_TYPE.ePMT_NONE)]
    [InlineData(eTMSG_DEF_TAG_WAIT, SIPLAYER_ROLE.eSR_TBMAN, SIPLAYER_ROLE.eSR_TBMAN, PLAYER_MOTION_TYPE.ePMT_DI_BASECATCH_WAIT)]
    [InlineData(
        eTMSG_DEF_CATCHTRY_GROUND_MOTION_MOVE_FIN_END, SIPLAYER_ROLE.eSR_SSMAN, SIPLAYER_ROLE.eSR_SSMAN,
        PLAYER_MOTION_TYPE.ePMT_DC_WAIT_00_C)]
    [InlineData(
        eTMSG_NOTIFY_DEF_RECV_MOTION, SIPLAYER_ROLE.eSR_SBMAN, SIPLAYER_ROLE.eSR_SBMAN, PLAYER_MOTION_TYPE.ePMT_DC_RUNSTOP)]
    [InlineData(
        eTMSG_NOTIFY_PITCH_OUT_THROW, SIPLAYER_ROLE.eSR_PITCHER, SIPLAYER_ROLE.eSR_CATCHER,
        PLAYER_MOTION_TYPE.ePMT_C_PITCHOUT_L_READY)]
    [InlineData(
        eTMSG_NOTIFY_BATTER_ACTION_END, SIPLAYER_ROLE.eSR_BATTER, SIPLAYER_ROLE.eSR_BATTER, PLAYER_MOTION_TYPE.ePMT_B_STEPBACK)]
    public void PlaybackMessagesMovePlayersOrStartAnimations(
        TBE_MSG kind, SIPLAYER_ROLE told, SIPLAYER_ROLE who, PLAYER_MOTION_TYPE motion)
    {
        // The computed steal only supplies a running playback with players in place. The message
        // under test is built by hand below.
        SimulatedMatch match = SimulatedMatch.Start(OrderedPlay.Steal);
        match.Engine.PlayTurn();
        match.Play(StartOf(match.Engine));
        match.Shown!.DEFENSE_TEAM.DR_RESULT = DTEAM_RESULT.eDR_STEAL_BASE;
        // The player who reacts need not be the one addressed: the pitch-out message goes to the
        // pitcher, but the catcher must show the motion.
        TBAEPlayer player = match.Shown.GetPlayer(who)!;
        var message = new TBEMessage { eTMsg = kind, RoleIndex = (int)told };
        Vector3 place = PlayRules.Of(BASE_ROLE.eBR_3BASE);
        // The payload type has to suit the message: a setup carries a TBE_SETINFO, the others a
        // TBE_TARGET. Both point to third base, so one expected place serves all rows.
        if (kind == eTMSG_SETUP)
        {
            message.Carry(new TBE_SETINFO(PLAYER_MOTION_TYPE.ePMT_DC_RUNSTOP, place, Vector3.UnitX));
        }
        else
        {
            message.Carry(new TBE_TARGET((int)BASE_ROLE.eBR_3BASE, PLAYER_MOTION_TYPE.ePMT_DC_RUNSTOP, false, place));
        }

        KOV.TBE_RECORDER.PLAYER.ShowMessage(message);

        // ePMT_NONE in a row means that the message moves the player, so his place is checked to
        // within a centimetre of third base. Any other value is the motion he must have started.
        if (motion == PLAYER_MOTION_TYPE.ePMT_NONE)
        {
            Near.Equal(place, BBMath.Flat(player.GetPosition()), 0.01f);
        }
        else
        {
            Assert.Equal(motion, player.LAST_MOTION);
        }
    }

    /// <summary>
    /// A runner must return to his base because a fly was caught. His turning animation steps to the right, so the base must be
    /// on his right.
    /// </summary>
    [Theory]
    [InlineData(SIPLAYER_ROLE.eSR_1ST_RUNNER, RUNNER_STATE.eRRE_TO_2B)]
    [InlineData(SIPLAYER_ROLE.eSR_2ST_RUNNER, RUNNER_STATE.eRRE_TO_3B)]
    [InlineData(SIPLAYER_ROLE.eSR_3ST_RUNNER, RUNNER_STATE.eRRE_TO_HOME)]
    public void ARunnerWhoTurnsBackOnACaughtFlyStepsTowardsHisBase(SIPLAYER_ROLE role, RUNNER_STATE way)
    {
        SimulatedMatch match = SimulatedMatch.Start(new OrderedPlay(static _ => SI_RESULT.eSI_LOOKING));
        // All bases are filled so that the runner of each row exists.
        match.SetSituation(outs: 0, "123");
        match.Engine.PlayTurn();
        match.Play(StartOf(match.Engine));
        TBAEPlayer runner = match.Shown!.GetPlayer(role)!;
        Vector3 held = PlayRules.Of(way.LastBase());
        // The runner stands 30% of the way to his goal. For the runner from first that is nearer
        // to first than to second, and the direction back to his base is well defined.
        Vector3 place = Vector3.Lerp(held, PlayRules.Of(way.Goal()), 0.3f);
        var turn = new TBEMessage { eTMsg = eTMSG_FLYLEAD_TURN_START, RoleIndex = (int)role };
        turn.Carry(new TBE_RSTATE(place, way));

        KOV.TBE_RECORDER.PLAYER.ShowMessage(turn);

        // With Y up, the cross product of up and forward points to the right: forward (0, 0, 1)
        // gives (1, 0, 0). A dot product of 0.7 or more keeps the base within about 45 degrees of
        // that side, and 1.01 leaves room for rounding.
        Vector3 toHisRight = Vector3.Cross(Vector3.UnitY, runner.GetForward());
        Assert.InRange(Vector3.Dot(toHisRight, (held - place).Normalized()), 0.7f, 1.01f);
    }

    /// <summary>
    /// Two kinds of missing player are tried: a valid role that nobody fills, since no runner was
    /// put on third, and an index that is no role at all. Each must give its own log entry, in
    /// order, and no exception.
    /// </summary>
    [Fact]
    public void AMessageForAMissingPlayerIsLoggedAndIgnored()
    {
        SimulatedMatch match = SimulatedMatch.Start(OrderedPlay.Walk);
        match.Engine.PlayTurn();
        match.Play(StartOf(match.Engine));

        KOV.TBE_RECORDER.PLAYER.ShowMessage(
            new TBEMessage { eTMsg = eTMSG_BASE_RUN, RoleIndex = (int)SIPLAYER_ROLE.eSR_3ST_RUNNER });
        KOV.TBE_RECORDER.PLAYER.ShowMessage(new TBEMessage { eTMsg = eTMSG_BASE_RUN, RoleIndex = 99 });

        Assert.Equal(
            [
                "TBEPlayer SHowMessage Player == null, Role = eSR_3ST_RUNNER, Msg = eTMSG_BASE_RUN",
                "TBEPlayer Index오류 메세지 = eTMSG_BASE_RUN인덱스 = 99",
            ],
            Errors);
    }

    /// <summary>
    /// Where the batter and the runner from first end up. For the batter null means his box, for the runner the dugout.
    /// </summary>
    [Theory]
    [InlineData("walk", BASE_ROLE.eBR_1BASE, BASE_ROLE.eBR_2BASE)]
    [InlineData("home run", BASE_ROLE.eBR_HOME_BASE, null)]
    [InlineData("foul", null, BASE_ROLE.eBR_1BASE)]
    [InlineData("bounce over the fence", BASE_ROLE.eBR_2BASE, BASE_ROLE.eBR_3BASE)]
    public void TheResultOfAPlayDecidesWhereBatterAndRunnerGo(string play, BASE_ROLE? batter, BASE_ROLE? runner)
    {
        // The home run row is the default case of the switch, so a misspelt play name would
        // silently run as a home run.
        Rng.Seed(1);
        SimulatedMatch match = SimulatedMatch.Start(play switch
        {
            "walk" => OrderedPlay.Walk,
            "foul" => new ScriptedHit(10, 70, 200),
            "bounce over the fence" => new OrderedPlay(static _ => SI_RESULT.eSI_LOOKING),
            _ => new ScriptedHit(25, 5, 410),
        });
        match.SetSituation(outs: 0, "1");
        match.Engine.PlayTurn();
        // No pitch source here yields this play. A plain looking pitch is computed, then the
        // bounce is added to the recorded messages and flushed, which has to happen before the
        // playback begins.
        if (play == "bounce over the fence")
        {
            BounceOverFence();
            Recorder.FlushMessage();
        }

        match.Play(StartOf(match.Engine));
        // The two men are looked up before the playback, so the checks afterwards follow the same
        // players wherever the play has sent them.
        TBAEPlayer[] men =
            [match.Shown!.GetPlayer(SIPLAYER_ROLE.eSR_BATTER)!, match.Shown.GetPlayer(SIPLAYER_ROLE.eSR_1ST_RUNNER)!];

        PlayOn();

        // Two metres of tolerance is enough to tell the bases, the box and the dugout apart
        // without asking for an exact stopping point.
        Near.Equal(batter is null ? men[0].BattersBox : PlayRules.Of(batter.Value), BBMath.Flat(men[0].GetPosition()), 2);
        Near.Equal(runner is null ? men[1].PLAYER_TEAM.Dugout : PlayRules.Of(runner.Value), BBMath.Flat(men[1].GetPosition()), 2);
    }

    /// <summary>
    /// Only the first row is good. The others fail for one reason each: -8 drives the ball into the
    /// ground, 50 sends up a fly that is caught, and a direction of 70 is foul.
    /// </summary>
    [Theory]
    [InlineData(12, -5, 300, true)]
    [InlineData(-8, -18, 260, false)]
    [InlineData(50, -10, 285, false)]
    [InlineData(10, 70, 200, false)]
    public void OnlyUncaughtFairBallsToTheOutfieldAreGoodHits(float elevation, float direction, float force, bool good)
    {
        SimulatedMatch match = SimulatedMatch.Start(new ScriptedHit(elevation, direction, force));
        match.Engine.PlayTurn();
        match.Play(StartOf(match.Engine));

        // The playback jumps to the hit and advances a hundredth of a second, so the hit is judged
        // when it happens and not from how the play ended.
        KOV.TBE_RECORDER.AdjustActionTime2Hit();
        KOV.TBE_RECORDER.Update(0.01f);

        Assert.Equal(good, KOV.TBE_RECORDER.PLAYER.CheckGoodHit());
    }

    [Fact]
    public void AnIncompleteTurnIsRefusedAndTheCurrentOneIsKept()
    {
        TBEEngine engine = SimulatedMatch.Start(new ScriptedHit(-10, 5, 300)).Engine;
        engine.PlayTurn();
        // This is the reference for all comparisons below: each successful load is stored again
        // and must give the same bytes.
        byte[] stored = Store(engine).Messages;
        int count = Recorder.PlayMessages.Count;

        // One missing byte at the end must be enough for a refusal, and the equal count shows that
        // the old messages were not cleared first.
        Assert.False(Recorder.LoadMsg(new MemoryStream(stored[..^1])));
        Assert.Equal(count, Recorder.PlayMessages.Count);

        Assert.True(Recorder.LoadMsg(new MemoryStream(stored)));
        Assert.Equal(stored, Store(engine).Messages);

        string file = Path.GetTempFileName();
        // The text form has one line per message. The same file is then overwritten with the
        // binary form, which is the one LoadMsg reads.
        Recorder.SaveMsgText(file);
        Assert.Equal(count, File.ReadAllLines(file).Length);
        Recorder.SaveMsg(file);
        // The list is emptied first, otherwise the comparison would also succeed if LoadMsg had
        // loaded nothing.
        Recorder.ClearPlayMsg();
        Assert.True(Recorder.LoadMsg(file));
        Assert.Equal(stored, Store(engine).Messages);
        File.Delete(file);
    }

    [Fact]
    public void ComputedResultsCanBeCopiedToTheShownRunners()
    {
        SimulatedMatch match = SimulatedMatch.Start(new OrderedPlay(static _ => SI_RESULT.eSI_LOOKING));
        match.SetSituation(outs: 0, "1");
        match.Engine.PlayTurn();
        match.Play(StartOf(match.Engine));
        TBAERunnerManager shown = match.Shown!.ATTACK_TEAM.ATTACK_RUNNER;
        // The shown runner is given a wrong state on purpose. The batter only looked at the pitch,
        // so the computed runner is still on first, and UpdateResult must restore that.
        shown.GetRunner(RUNNER_TYPE.eRT_1ST_BASE)!.RUN_STATE = RUNNER_STATE.eRRE_TO_2B;

        match.Engine.UpdateResult(shown);

        Assert.Equal(RUNNER_STATE.eRRE_1B, shown.GetRunner(RUNNER_TYPE.eRT_1ST_BASE)!.RUN_STATE);
    }

    /// <summary>
    /// A hundred damaged copies of one turn are tried. Each must be turned down by one of the three
    /// loading steps or play to its end without an exception.
    /// </summary>
    [Fact]
    public void ADamagedRecordingIsEitherRefusedOrPlayedToItsEnd()
    {
        Rng.Seed(7);
        SimulatedMatch match = SimulatedMatch.Start(new ScriptedHit(-8, -18, 300));
        match.SetSituation(outs: 0, "13");
        match.Engine.PlayTurn();
        StoredTurn turn = Store(match.Engine);
        int played = 0;
        for (int file = 0; file < 100; file++)
        {
            // Messages and start state are damaged independently. The checks stop at the first
            // refusal, so a match is played only if both could be read.
            if (Recorder.LoadMsg(new MemoryStream(Damage(turn.Messages)))
                && TBAEPlayInfoSave.LoadBinary(new MemoryStream(Damage(turn.Start))) is { } start && match.Play(start))
            {
                // Steps of 0.1 s keep this cheap: the 70 s limit in PlayOn is then about 700 steps
                // instead of 4200.
                PlayOn(frame: 0.1f);
                played++;
            }
        }

        // The range shows that both outcomes occur: at least five copies were played and at least
        // five refused.
        Assert.InRange(played, 5, 95);

        static byte[] Damage(byte[] bytes)
        {
            byte[] damaged = [.. bytes];
            // Between none and four bytes are overwritten, as the upper bound is excluded. A copy
            // may thus stay intact, also when a byte happens to get its old value.
            for (int i = Rng.Range(0, 5); i > 0; i--)
            {
                damaged[Rng.Range(0, damaged.Length)] = (byte)Rng.Range(0, 256);
            }

            return damaged;
        }
    }

    [Fact]
    public void APlaybackCanStartAtTheHitAndBePaused()
    {
        Rng.Seed(7);
        SimulatedMatch match = SimulatedMatch.Start(new ScriptedHit(12, 5, 330));
        match.Engine.PlayTurn();
        match.Play(StartOf(match.Engine));
        TBE_Recorder playback = KOV.TBE_RECORDER;

        playback.AdjustActionTime2Hit();
        Assert.InRange(playback.PLAYER.ActionTime, 1, 5);
        // An update of zero seconds shows what is due at the moment of the hit, which creates the
        // ball, without moving time on.
        playback.Update(0);
        Assert.NotNull(KOV.BALL_MANAGER.HIT_BALL);
        Vector3 ball = KOV.BALL_MANAGER.HIT_BALL.GetPosition();
        playback.PAUSE = true;
        // A whole second passes while paused, and the ball must not move. The same ball has to
        // move once the pause is lifted, or be gone, which also counts as a change.
        playback.Update(1);
        Assert.Equal(ball, KOV.BALL_MANAGER.HIT_BALL.GetPosition());
        playback.PAUSE = false;
        playback.Update(2);
        Assert.NotEqual(ball, KOV.BALL_MANAGER.HIT_BALL?.GetPosition());
        Assert.Equal(SIPLAYER_ROLE.eSR_BATTER, playback.PLAYER.GetExistRunner(BASE_ROLE.eBR_1BASE)?.PLAYER.PLAYER_ROLE);

        playback.PLAYER.AttackWait();
        // The role passed is the one that takes the play. The second baseman, who does not, is the
        // one checked for the waiting motion.
        playback.PLAYER.DefenseChangeOtherPlayer(SIPLAYER_ROLE.eSR_SSMAN);
        Assert.Equal(PLAYER_MOTION_TYPE.ePMT_B_STEPBACK, match.Shown!.GetPlayer(SIPLAYER_ROLE.eSR_BATTER)!.LAST_MOTION);
        Assert.Equal(PLAYER_MOTION_TYPE.ePMT_DC_WAIT_01, match.Shown.GetPlayer(SIPLAYER_ROLE.eSR_SBMAN)!.LAST_MOTION);
        Assert.Empty(Errors);
    }

    [Fact]
    public void APlaybackCanSkipToAStealAndStopTheRunnerOnHisWay()
    {
        Rng.Seed(1);
        SimulatedMatch match = SimulatedMatch.Start(OrderedPlay.Steal);
        match.SetSituation(outs: 0, "1");
        match.Engine.PlayTurn();
        match.Play(StartOf(match.Engine));
        TBE_Recorder playback = KOV.TBE_RECORDER;
        TBE_BOPlayer thief = playback.PLAYER.GetPlayer(SIPLAYER_ROLE.eSR_1ST_RUNNER)!;

        playback.AdjustActionTime2StealBase();
        playback.Update(0.01f);

        Assert.Equal(DTEAM_RESULT.eDR_STEAL_BASE, match.Shown!.DEFENSE_TEAM.DR_RESULT);
        Vector3 place = thief.GetPosition();
        // At least 3 metres shows that he has left first, and 25 is still short of second, since
        // regulation bases are about 27.4 metres apart.
        Assert.InRange(Vector3.Distance(place, PlayRules.Of(BASE_ROLE.eBR_1BASE)), 3, 25);

        // His messages are cleared before the time moves on. With half a second more on the clock
        // he would otherwise have run further.
        playback.PLAYER.ClearPlayerMsg();
        playback.PLAYER.ActionTime += 0.5f;
        playback.PLAYER.UpdatePlayer();
        Assert.Equal(place, thief.GetPosition());
    }

    [Fact]
    public void ABatterWhoShowsABuntKeepsHisStanceUntilThePitch()
    {
        SimulatedMatch match = SimulatedMatch.Start(PlannedBunt.Bunt);
        match.SetSituation(outs: 0, "1");
        match.Engine.PlayTurn();
        match.Play(StartOf(match.Engine));

        // Message times are in milliseconds and Update takes seconds, hence the factor 0.001. A
        // single update goes straight to the moment of the throw.
        KOV.TBE_RECORDER.Update(Recorder.FindMessageTimeLine(eTMSG_PIT_THROW) * 0.001f);

        Assert.Equal(PLAYER_MOTION_TYPE.ePMT_B_BUNT_START, match.Shown!.GetPlayer(SIPLAYER_ROLE.eSR_BATTER)!.LAST_MOTION);
    }

    [Fact]
    public void OnlyACompleteStoredMatchOfKnownTeamsBecomesTheCurrentOne()
    {
        TMatchManager matches = KOV.TMATCH_MANAGER;
        MATCH_INFO stored = SimulatedMatch.Start().TPLAY_INFO.MATCH_INFO;
        TMatch before = matches.CURR_MATCH!;
        // The good bytes are taken before the team is changed below, because that change is made
        // to the same object.
        byte[] bytes = Bytes(stored);
        Assert.False(matches.LoadMatch(new MemoryStream(bytes[..^1])));
        // 7 is not the id of a known team, so this file is complete but must still be refused.
        stored.HOME_TEAM.m_TeamTableUID = 7;
        Assert.False(matches.LoadMatch(new MemoryStream(Bytes(stored))));
        Assert.Same(before, matches.CURR_MATCH);

        Assert.True(matches.LoadMatch(new MemoryStream(bytes)));
        Assert.Equal(bytes, Bytes(matches.CURR_MATCH!.MINFO));
        Assert.NotEmpty(matches.CURR_MATCH.GINFO!.HOME_TEAM.m_PlayerList);
        // Loading puts the new match on top of the old one: destroying it makes the earlier match
        // current again.
        matches.DestoryCurrMatch();
        Assert.Same(before, matches.CURR_MATCH);

        static byte[] Bytes(MATCH_INFO info)
        {
            var stream = new MemoryStream();
            info.SaveBinary(stream);
            return stream.ToArray();
        }
    }

    /// <summary>
    /// Rebuilding is judged by the away lineup, card by card and in order, and by the flag that the
    /// engine is in use.
    /// </summary>
    [Fact]
    public void AMatchCanBeRebuiltFromItsMatchInfo()
    {
        SimulatedMatch match = SimulatedMatch.Start();
        var rebuilt = new SaveDataInfo(match.TPLAY_INFO.MATCH_INFO);

        Assert.True(rebuilt.BuildSaveData());
        Assert.Equal(Cards(match.TPLAY_INFO), Cards(rebuilt.PLAY_INFO!));
        Assert.True(rebuilt.PLAY_INFO!.USE_TBE);

        static IEnumerable<uint> Cards(TBAEPlayInfo play) =>
            play.AWAY_TEAM.GetCurrentDefenseLineup().Select(card => card.TBL_CARD_ID);
    }

    /// <summary>
    /// The start comes from CAPTURE_PLAY_INFO, whereas Store reads the result from TPLAY_INFO.
    /// PlayTurn must have run before, or there is no captured state to save.
    /// </summary>
    private static TBAEPlayInfoSave StartOf(TBEEngine engine)
    {
        var start = new TBAEPlayInfoSave();
        start.BuildSaveData(engine.CAPTURE_PLAY_INFO!);
        return start;
    }

    /// <summary>
    /// Keeps a turn as bytes together with the result its playback must reach. The recorder must
    /// hold at least one message, since the time of the last one is needed.
    /// </summary>
    private static StoredTurn Store(TBEEngine engine)
    {
        using var messages = new MemoryStream();
        Recorder.SaveMsg(messages);
        // Moves the computed players to where they are at the last message, so that the fielders
        // are recorded at their final places.
        engine.TPLAY_INFO.UpdateAllPositions(Recorder.PlayMessages.Last().tLine);
        // In the computed match a runner's index in the list is his base. The playback side
        // derives the base from his state instead, so index 2 must match eRRE_2B.
        return new(
            StartOf(engine).BuildBinary(), messages.ToArray(),
            Runners(engine.TPLAY_INFO, static (list, runner) => Array.IndexOf(list, runner)),
            Fielders(engine.TPLAY_INFO));
    }

    private static void Play(SimulatedMatch match, StoredTurn turn)
    {
        Assert.True(Recorder.LoadMsg(new MemoryStream(turn.Messages)));
        Assert.True(match.Play(TBAEPlayInfoSave.LoadBinary(new MemoryStream(turn.Start))!));
        // The calls due are collected before the playback, which uses the messages up. A message
        // without a call yields the default motion, and seen starts with that value so that it is
        // never reported as missing.
        PLAYER_MOTION[] due =
            [.. Recorder.PlayMessages.Select(static message => s_calls.GetValueOrDefault(message.eTMsg)).Distinct()];
        HashSet<PLAYER_MOTION> seen = [default];
        Dictionary<SIPLAYER_ROLE, Vector3> places = [];

        PlayOn(
            () => seen.UnionWith(
                Enumerable.Range(0, (int)eUPT_MAX).Select(umpire => match.UP_MANAGER![(UMPIRE_TYPE)umpire].LAST_MOTION)),
            drawn: () => NobodyJumps(places));

        Assert.Empty(due.Except(seen));
        Assert.Equal(turn.Runners, Runners(match.Shown!, static (_, runner) => BaseOf(runner.RUN_STATE)));
        Assert.All(turn.Fielders.Zip(Fielders(match.Shown!)), static pair => Near.Equal(pair.First, pair.Second, 1));
    }

    /// <summary>Checks that no player's hips move 0.8 metres or more in a frame.</summary>
    private static void NobodyJumps(Dictionary<SIPLAYER_ROLE, Vector3> places)
    {
        // The limit is per step and not per second, so it only suits playbacks run at the default
        // frame length.
        const float step = 0.8f;
        for (var role = SIPLAYER_ROLE.eSR_CATCHER; role <= SIPLAYER_ROLE.eSR_3ST_RUNNER; role++)
        {
            if (KOV.TBE_RECORDER.PLAYER.GetPlayer(role)?.PLAYER is { } player)
            {
                Vector3 place = BBMath.Flat(player.GetFootStepPosition());
                // A player seen for the first time is compared with his own place, which gives a
                // distance of zero. Roles without a player are skipped.
                float moved = Vector3.Distance(place, places.GetValueOrDefault(role, place));
                Assert.True(moved < step, $"{role} jumps {moved:0.0} m with {player.LAST_MOTION}");
                places[role] = place;
            }
        }
    }

    /// <summary>Plays until the turn has ended and no player is jogging or walking.</summary>
    private static void PlayOn(Action? watch = null, float frame = Frame, Action? drawn = null)
    {
        // Used-up messages are not enough, because players may still be on their way. The limit of
        // 70 seconds keeps a stuck playback from running forever.
        for (float time = 0; (Recorder.PlayMessages.Count > 0 || KOV.TBE_RECORDER.PLAYER.IsJogging) && time < 70; time += frame)
        {
            World.Step(frame);
            // The drawn action sees the players after the world has moved them and before the next
            // messages apply, while watch sees the motions those messages have just started.
            drawn?.Invoke();
            KOV.TBE_RECORDER.Update(frame);
            watch?.Invoke();
        }

        Assert.True(KOV.TBE_RECORDER.IS_PLAYED);
    }

    /// <summary>The runners who hold a base at the end.</summary>
    private static (int Base, uint Card)[] Runners(TBAEPlayInfo play, Func<TBAEPlayer?[], TBAEPlayer, int> placeOf)
    {
        TBAEPlayer?[] list = play.ATTACK_TEAM.ATTACK_RUNNER.RUNNER_LIST;
        // Place 0 means no base and is dropped. Sorting by base and then card makes the result
        // independent of the order in the list.
        return [.. list.OfType<TBAEPlayer>().Select(runner => (placeOf(list, runner), runner.PLAYER_CARD.TBL_CARD_ID))
            .Where(static runner => runner.Item1 > 0).Order()];
    }

    /// <summary>
    /// Roles 0 to 8 are the nine fielders, and each must be present. Heights are flattened away, so
    /// a jump or a dive does not count as a difference.
    /// </summary>
    private static Vector3[] Fielders(TBAEPlayInfo play) =>
        [.. Enumerable.Range(0, 9).Select(role => BBMath.Flat(play.GetPlayer((SIPLAYER_ROLE)role)!.GetPosition()))];

    /// <summary>
    /// A runner between bases, out or home gives 0, which Runners leaves out.
    /// </summary>
    private static int BaseOf(RUNNER_STATE state) => state switch
    {
        RUNNER_STATE.eRRE_1B => 1,
        RUNNER_STATE.eRRE_2B => 2,
        RUNNER_STATE.eRRE_3B => 3,
        _ => 0,
    };

    /// <summary>
    /// Start and Messages are what gets played. Runners and Fielders are the expected result and
    /// never reach the playback.
    /// </summary>
    private sealed record StoredTurn(byte[] Start, byte[] Messages, (int Base, uint Card)[] Runners, Vector3[] Fielders);
}
