using static Longball.Game.Players.RUNNER_STATE;

namespace Longball.Game.Tests;

/// <summary>Runs, outs and innings, from results that are given and not played.</summary>
public sealed class RuleTests : NinePlayerTest
{
    private TBAERunnerManager Runners => Info.ATTACK_TEAM.ATTACK_RUNNER;

    private int Batting => Info.ATTACK_TEAM.BATTING_ORDER;

    [Theory]
    [InlineData(0, "12", "1B 2B HOME", "12", 1)] // a single
    [InlineData(0, "1", "OUT_T_1B 2B", "2", 0)] // a bunt that moves him up
    [InlineData(1, "3", "OUT_T_1B HOME", "", 1)] // a sacrifice
    [InlineData(2, "3", "OUT_T_1B HOME", "", 0)] // the batter's out is the third
    [InlineData(2, "13", "1B OUT_T_2B HOME", "", 0)] // so is a forced one's
    [InlineData(2, "23", "1B OUT_T_3B HOME", "", 1)] // nobody forced him
    [InlineData(0, "1", "TO_1B 1B", "1", 0)] // two men for one base: he who stands there keeps it
    public void EverybodyKeepsWhatHeHasReached(int outs, string before, string states, string after, int runs)
    {
        Match.SetSituation(outs, [.. before.Select(place => (RUNNER_TYPE)(place - '0'))]);
        var men = Runners.RUNNER_LIST.OfType<TBAEPlayer>().Zip(states.Split(' '));
        foreach (var (man, state) in men)
        {
            man.RUN_STATE = Enum.Parse<RUNNER_STATE>("eRRE_" + state.Replace("OUT_T_", "TO_", StringComparison.Ordinal));
            if (state.StartsWith("OUT", StringComparison.Ordinal))
            {
                man.ProcessOut(PLAYER_OUT_TYPE.ePOT_BASE);
            }
        }

        Match.EndPlay();

        Assert.Equal(runs, Info.AWAY_TEAM.TOTAL_SCORE);
        Assert.Equal(after, Occupied());
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData("", "1")]
    [InlineData("2", "12")]
    [InlineData("13", "123")]
    [InlineData("123", "123")]
    public void AWalkMovesOnlyThoseWhoMustMakeRoom(string before, string after)
    {
        Match.SetSituation(0, [.. before.Select(place => (RUNNER_TYPE)(place - '0'))]);
        Runners.UpdateRunnersFrom4Ball();
        Match.EndPlay();

        Assert.Equal((after, before == "123" ? 1 : 0), (Occupied(), Info.AWAY_TEAM.TOTAL_SCORE));
    }

    [Theory]
    [InlineData(9, 16, 3, 2, 3, true)] // the home side leads and need not bat
    [InlineData(9, 17, 2, 2, 3, true)] // it wins with the winning run
    [InlineData(9, 17, 3, 3, 3, false)]
    [InlineData(9, 17, 3, 3, 2, true)]
    [InlineData(9, 18, 3, 4, 3, false)] // the home side still bats
    [InlineData(9, 19, 3, 3, 3, true)]
    [InlineData(3, 5, 3, 3, 3, true)]
    [InlineData(3, 4, 3, 2, 3, true)]
    [InlineData(3, 4, 2, 2, 3, false)]
    [InlineData(9, 7, 3, 0, 9, false)]
    public void AGameEndsWhenItIsDecided(int innings, int halfInning, int outs, int away, int home, bool over)
    {
        Info.MATCH_INFO.m_PlayInningCount = (byte)innings;
        while (Info.CURR_INNING < halfInning)
        {
            Info.ChangeInning();
        }

        Info.SetOutCount(outs);
        Info.AWAY_TEAM.TOTAL_SCORE = away;
        Info.HOME_TEAM.TOTAL_SCORE = home;

        Assert.Equal(over, PLAYER_AI.CheckGameEnd(Info));
    }

    [Fact]
    public void AWholeGameAddsUp()
    {
        int turns = 0;
        int[] next = [0, 0];
        while (Match.Result != TURN_RESULT.eTR_GAME_END)
        {
            int side = Info.CURR_INNING % 2;
            Assert.Equal((next[side], side == 0), (Batting, Info.AWAY_TEAM.IS_ATTACK_TEAM));
            next[side] = (next[side] + 1) % 9;
            int before = Runners.CalcRunnerCountBeforeRun() + Info.OUT_COUNT + Info.ATTACK_TEAM.TOTAL_SCORE;
            bool lastOut = Take(Rng.Range(0, 100));
            TBAETeam batted = Info.ATTACK_TEAM;
            Match.EndPlay();
            if (!lastOut && Match.Result != TURN_RESULT.eTR_GAME_END)
            {
                Assert.Equal(before + 1, Runners.CalcRunnerCountBeforeRun() + Info.OUT_COUNT + batted.TOTAL_SCORE);
            }

            Assert.True(++turns < 200);
        }

        var result = new SD_MATCH_RESULT_INFO();
        Info.EndGameReady(result);
        Assert.All(result.m_TeamMatchResult, line => Assert.Equal(line.m_TotalScore, line.m_InningScore.Sum()));
        Assert.Equal(Info.AWAY_TEAM.TOTAL_SCORE, result.m_TeamMatchResult[0].m_TotalScore);
        Assert.InRange(turns, 51, 200);
        Assert.Empty(Errors);
    }

    [Fact]
    public void ASubstituteTakesTheOtherOnesPlaceEverywhere()
    {
        Match.SetSituation(0, RUNNER_TYPE.eRT_2ST_BASE);
        TBAEPlayer pitcher = Info.DEFENSE_TEAM.CURR_PITCHER;
        uint relief = Info.DEFENSE_TEAM.TEAM_DATA.m_PlayerList.Keys.First(card =>
            card != pitcher.PLAYER_CARD.TBL_CARD_ID && Info.DEFENSE_TEAM.FindBatterLineUp(card) is null);

        Assert.False(Info.DEFENSE_TEAM.ChangePlayer(Info, relief, relief));
        Assert.True(Info.DEFENSE_TEAM.ChangePlayer(Info, pitcher.PLAYER_CARD.TBL_CARD_ID, relief));
        Assert.Equal(relief, Info.DEFENSE_TEAM.CURR_PITCHER_PLAYER_CARD.TBL_CARD_ID);
        Assert.Equal(CHANGED_PLAYER_TYPE.eCPT_PITCHER2, Info.DEFENSE_TEAM.CHECK_CHANGE_PLAYER);
        Assert.Equal(relief, Info.ATTACK_TEAM.CURR_BATTER!.PLAYER_CARD.m_OpponentPitcherUID);

        uint bench = Info.ATTACK_TEAM.TEAM_DATA.m_PlayerList.Keys.First(card =>
            Info.ATTACK_TEAM.FindBatterLineUp(card) is null && Info.ATTACK_TEAM.FindDefenseLineUp(card) is null);
        uint tired = Runners.GetRunnerInfo(RUNNER_TYPE.eRT_2ST_BASE)!.TBL_CARD_ID;
        Assert.True(Info.ATTACK_TEAM.ChangePlayer(Info, tired, bench));
        Assert.Equal(bench, Runners.GetRunnerInfo(RUNNER_TYPE.eRT_2ST_BASE)!.TBL_CARD_ID);
        Assert.Equal(CHANGED_PLAYER_TYPE.eCPT_RUNNER_2B, Info.ATTACK_TEAM.CHECK_CHANGE_PLAYER);
        Assert.Null(Info.ATTACK_TEAM.FindBatterLineUp(tired));
        Near.Equal(PlayRules.Of(BASE_ROLE.eBR_2BASE), Info.GetPlayer(SIPLAYER_ROLE.eSR_2ST_RUNNER)!.GetPosition(), 0.01f);
        Assert.Empty(Errors);
    }

    private string Occupied() => string.Concat(
        "123".Where(place => Runners.IsExistRunner((RUNNER_TYPE)(place - '0'))));

    /// <summary>One turn at bat; true when it ends the inning.</summary>
    private bool Take(int chance)
    {
        switch (chance)
        {
            case < 68:
                Runners.ProcessBatterOut(SI_RESULT.eSI_HUTSWING_OUT);
                break;
            case < 88:
                Runners.UpdateRunnersFrom4Ball();
                break;
            case < 96:
                Runners.UpdateRunnersFrom2Base();
                break;
            default:
                Runners.UpdateRunnersFromHomeRun();
                break;
        }

        return Info.OUT_COUNT >= 3;
    }
}
