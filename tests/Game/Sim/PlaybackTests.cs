namespace Longball.Game.Tests;

/// <summary>Computed turns that are stored, loaded into another match, and played on the figures.</summary>
public sealed class PlaybackTests : SimulationTest
{
    private const float Frame = 1 / 60f;

    [Fact]
    public void AStoredTurnIsPlayedToTheSameEnd()
    {
        Rng.Seed(7);
        TBEEngine engine = SimulatedMatch.Start(new ModelPitches()).Engine;
        List<StoredTurn> turns = [];
        while (turns.Count < 40)
        {
            if (engine.PlayTurn() != TURN_RESULT.eTR_CHANGE_INNING)
            {
                turns.Add(Store(engine));
            }
        }

        KOV.TMATCH_MANAGER.DestoryCurrMatch();
        SimulatedMatch match = SimulatedMatch.Start();
        foreach (StoredTurn turn in turns)
        {
            Play(match, turn);
            Assert.Equal(turn.Runners, Runners(match.Shown!, static (_, runner) => BaseOf(runner.RUN_STATE)));

            Assert.All(turn.Fielders.Zip(Fielders(match.Shown!)), static pair => Near.Equal(pair.First, pair.Second, 1));
        }

        Assert.Contains(turns, static turn => turn.Runners.Length > 0);
        Assert.Empty(Errors);
    }

    [Fact]
    public void ADamagedTurnIsRefusedAndTheOneToBePlayedStays()
    {
        TBEEngine engine = SimulatedMatch.Start(new ScriptedHit(-10, 5, 300)).Engine;
        engine.PlayTurn();
        byte[] stored = Store(engine).Messages;
        int count = Recorder.PlayMessages.Count;

        Assert.False(Recorder.LoadMsg(new MemoryStream(stored[..^1])));
        Assert.Equal(count, Recorder.PlayMessages.Count);

        Assert.True(Recorder.LoadMsg(new MemoryStream(stored)));
        Assert.Equal(stored, Store(engine).Messages);

        string file = Path.GetTempFileName();
        Recorder.SaveMsgText(file);
        Assert.Equal(count, File.ReadAllLines(file).Length);
        Recorder.SaveMsg(file);
        Recorder.ClearPlayMsg();
        Assert.True(Recorder.LoadMsg(file));
        Assert.Equal(stored, Store(engine).Messages);
        File.Delete(file);
    }

    [Fact]
    public void APlaybackBeginsAtTheHitAndHoldsStill()
    {
        Rng.Seed(7);
        SimulatedMatch match = SimulatedMatch.Start(new ScriptedHit(12, 5, 330));
        match.Engine.PlayTurn();
        var start = new TBAEPlayInfoSave();
        start.BuildSaveData(match.Engine.CAPTURE_PLAY_INFO!);
        match.Play(start);
        TBE_Recorder playback = KOV.TBE_RECORDER;

        playback.AdjustActionTime2Hit();
        Assert.InRange(playback.PLAYER.ActionTime, 1, 5);
        playback.Update(0);
        Assert.NotNull(KOV.BALL_MANAGER.HIT_BALL);
        Vector3 ball = KOV.BALL_MANAGER.HIT_BALL.GetPosition();
        playback.PAUSE = true;
        playback.Update(1);
        Assert.Equal(ball, KOV.BALL_MANAGER.HIT_BALL.GetPosition());
        playback.PAUSE = false;
        playback.Update(2);
        Assert.NotEqual(ball, KOV.BALL_MANAGER.HIT_BALL?.GetPosition());
        Assert.Equal(SIPLAYER_ROLE.eSR_BATTER, playback.PLAYER.GetExistRunner(BASE_ROLE.eBR_1BASE)?.PLAYER.PLAYER_ROLE);

        playback.PLAYER.AttackWait();
        playback.PLAYER.DefenseChangeOtherPlayer(SIPLAYER_ROLE.eSR_SSMAN);
        Assert.Equal(PLAYER_MOTION_TYPE.ePMT_B_STEPBACK, match.Shown!.GetPlayer(SIPLAYER_ROLE.eSR_BATTER)!.LAST_MOTION);
        Assert.Equal(PLAYER_MOTION_TYPE.ePMT_DC_WAIT_01, match.Shown.GetPlayer(SIPLAYER_ROLE.eSR_SBMAN)!.LAST_MOTION);
        Assert.Empty(Errors);
    }

    [Fact]
    public void AMatchIsBuiltAnewFromItsDescription()
    {
        SimulatedMatch match = SimulatedMatch.Start();
        var rebuilt = new SaveDataInfo(match.TPLAY_INFO.MATCH_INFO);

        Assert.True(rebuilt.BuildSaveData());
        Assert.Equal(Cards(match.TPLAY_INFO), Cards(rebuilt.PLAY_INFO!));
        Assert.True(rebuilt.PLAY_INFO!.USE_TBE);

        static IEnumerable<uint> Cards(TBAEPlayInfo play) => play.AWAY_TEAM.GetCurrentDefenseLineup().Select(card => card.TBL_CARD_ID);
    }

    private static StoredTurn Store(TBEEngine engine)
    {
        var start = new TBAEPlayInfoSave();
        start.BuildSaveData(engine.CAPTURE_PLAY_INFO!);
        using var messages = new MemoryStream();
        Recorder.SaveMsg(messages);
        engine.TPLAY_INFO.UpdateAllPositions(Recorder.PlayMessages.Last().tLine);
        return new(
            start.BuildBinary(), messages.ToArray(), Runners(engine.TPLAY_INFO, static (list, runner) => Array.IndexOf(list, runner)),
            Fielders(engine.TPLAY_INFO));
    }

    private static void Play(SimulatedMatch match, StoredTurn turn)
    {
        Assert.True(Recorder.LoadMsg(new MemoryStream(turn.Messages)));
        Assert.True(match.Play(TBAEPlayInfoSave.LoadBinary(new MemoryStream(turn.Start))!));
        for (int frame = 0; Recorder.PlayMessages.Count > 0 && frame < 3600; frame++)
        {
            World.Step(Frame);
            KOV.TBE_RECORDER.Update(Frame);
        }

        Assert.True(KOV.TBE_RECORDER.IS_PLAYED);
    }

    /// <summary>Who holds a base in the end.</summary>
    private static (int Base, uint Card)[] Runners(TBAEPlayInfo play, Func<TBAEPlayer?[], TBAEPlayer, int> placeOf)
    {
        TBAEPlayer?[] list = play.ATTACK_TEAM.ATTACK_RUNNER.RUNNER_LIST;
        return [.. list.OfType<TBAEPlayer>().Select(runner => (placeOf(list, runner), runner.PLAYER_CARD.TBL_CARD_ID))
            .Where(static runner => runner.Item1 > 0).Order()];
    }

    private static Vector3[] Fielders(TBAEPlayInfo play) =>
        [.. Enumerable.Range(0, 9).Select(role => BBMath.Flat(play.GetPlayer((SIPLAYER_ROLE)role)!.GetPosition()))];

    private static int BaseOf(RUNNER_STATE state) => state switch
    {
        RUNNER_STATE.eRRE_1B => 1,
        RUNNER_STATE.eRRE_2B => 2,
        RUNNER_STATE.eRRE_3B => 3,
        _ => 0,
    };

    private sealed record StoredTurn(byte[] Start, byte[] Messages, (int Base, uint Card)[] Runners, Vector3[] Fielders);
}
