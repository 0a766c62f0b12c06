using System.Diagnostics;

namespace Longball.Game.Tests;

/// <summary>Computed games: whether every pitch follows the rules of baseball, and how turns, innings and games end.</summary>
public sealed class ComputedGameTests : SimulationTest
{
    private const int LongestGame = 1500;

    /// <summary>Prints the average box score beside the usual one, to compare by eye. Run with <c>./feel games</c>.</summary>
    [Fact(Explicit = true)]
    public void AverageBoxScoreIsPrinted()
    {
        const int games = 300;
        List<BoxScore> teams = [];
        var watch = Stopwatch.StartNew();
        for (int seed = 1; seed <= games; seed++)
        {
            TBAEPlayInfo play = PlayGame(seed).Play;
            foreach (TBAETeam side in (TBAETeam[])[play.AWAY_TEAM, play.HOME_TEAM])
            {
                teams.Add(BoxScore.Of(side));
                if (seed <= 5)
                {
                    Print($"{seed}  {LineScore(side, play)}  {teams[^1]}");
                }
            }

            KOV.TMATCH_MANAGER.DestoryCurrMatch();
        }

        Print($"measured  {BoxScore.Average(teams)}");
        Print($"usual     {BoxScore.Usual}");
        Print($"a game takes {watch.ElapsedMilliseconds / games} ms");
    }

    [Theory]
    [InlineData(7)]
    [InlineData(77)]
    [InlineData(105)]
    public void EveryPitchOfAGameFollowsTheRules(int seed)
    {
        WatchedGame game = PlayGame(seed);

        Assert.Equal(game.Play.AWAY_TEAM.TOTAL_SCORE, game.Play.AWAY_TEAM.TEAM_DATA.GetInningScore().Sum());
        Assert.Equal(game.Play.HOME_TEAM.TOTAL_SCORE, game.Play.HOME_TEAM.TEAM_DATA.GetInningScore().Sum());
        Assert.Equal(game.Fingerprint, PlayGame(seed).Fingerprint);
    }

    [Fact]
    public void AGameWithTheDerbysPitchesAndSwingsReachesTheSecondInning()
    {
        TBAEPlayInfo match = Start(new PitchSource(), "");
        HashSet<SI_RESULT> seen = [];
        for (int pitch = 0; match.CURR_INNING < 2 && pitch < 300; pitch++)
        {
            Engine.PlayTurn();
            seen.Add(Engine.MD_RESULT);
        }

        Assert.Equal(2, match.CURR_INNING);
        Assert.Contains(SI_RESULT.eSI_HIT, seen);
        Assert.Empty(Errors);
    }

    [Fact]
    public void TheSidesChangeEvenIfTurnsAreNotRecordedForPlayback()
    {
        TBAEPlayInfo match = Start(new ModelPitches(), "");
        List<TURN_RESULT> turns = [];
        while (match.CURR_INNING < 2 && turns.Count < 300)
        {
            KOV.TBE_RECORDER.Clear();
            Recorder.Initialize();
            match.StartNextPitch();
            match.PreparePitch();
            turns.Add(Engine.UpdateInstaceCalc());
        }

        Assert.Equal(2, match.CURR_INNING);
        Assert.Equal(2, turns.Count(turn => turn == TURN_RESULT.eTR_CHANGE_INNING));
        Assert.Null(Engine.CAPTURE_PLAY_INFO);
        Assert.Empty(Errors);
    }

    [Fact]
    public void ATurnWithoutAnEndIsAbortedAndLogged()
    {
        TBAEPlayInfo match = Start(new ModelPitches(), "");
        Recorder.Send(TBE_MSG.eTMSG_DEF_WAIT, 70_000, (int)SIPLAYER_ROLE.eSR_SSMAN);

        Assert.False(Recorder.ProcessMessage(match));

        Assert.Equal((0, 1), (Recorder.PendingCount, Errors.Count));
    }

    [Fact]
    public void AFinishedGameReturnsItsObjectsToTheirPool()
    {
        int[] afterOne = PlayAndCount(1);

        Assert.DoesNotContain(0, afterOne);
        Assert.Equal(afterOne, PlayAndCount(2));

        int[] PlayAndCount(int seed)
        {
            PlayGame(seed);
            KOV.TMATCH_MANAGER.DestoryCurrMatch();
            TBAECache pool = KOV.TBAE_CACHE;
            return
            [
                pool.GetCacheSize<TBAEPlayer>(), pool.GetCacheSize<TBAEAIObject>(), pool.GetCacheSize<TBE_BBPlayer>(),
                pool.GetCacheSize<TBDPlayer>(), pool.GetCacheSize<PlayerCard>(),
            ];
        }
    }

    private static string Describe(TBEMessage message) =>
        $"{message.tLine,6} {(SIPLAYER_ROLE)message.RoleIndex,-14} {message.eTMsg} "
        + $"{message.fDur:0.00} {message.D.moveData.v3End}";

    private static void Print(string line) => TestContext.Current.SendDiagnosticMessage("game " + line);

    private static string LineScore(TBAETeam side, TBAEPlayInfo play)
    {
        int innings = Math.Max(9, play.CURR_INNING / 2 + 1);
        string runs = string.Join(' ', side.TEAM_DATA.GetInningScore().Take(innings));
        return $"{side.TEAM_TYPE.ToString()["eTM_".Length..]} {runs}".PadRight(26);
    }

    private WatchedGame PlayGame(int seed)
    {
        var game = new WatchedGame(seed);
        while (!game.IsOver)
        {
            string? fault = game.PlayTurn() ?? Errors.FirstOrDefault();
            Assert.True(
                fault is null,
                $"pitch {game.Pitches} of game {seed}: {fault}\n{string.Join('\n', Recorder.PlayMessages.Select(Describe))}");
            Assert.True(game.Pitches < LongestGame, $"game {seed} does not end");
        }

        return game;
    }
}
