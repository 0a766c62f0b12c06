namespace Longball.Game.Tests;

/// <summary>Plays end as in real baseball. If a case fails, first tune positions, throwing speeds and motions.</summary>
public sealed class BaseballTests : NinePlayerTest
{
    /// <summary><c>least</c> and <c>most</c> are the lowest and highest base that the batter may reach; 0 for an out.</summary>
    [Theory]
    [InlineData("a grounder to short", -10, -12, 260, 0, 0)]
    [InlineData("a grounder to second", -10, 12, 260, 0, 0)]
    [InlineData("a grounder to third", -10, -36, 260, 0, 0)]
    [InlineData("a fly to centre", 40, 0, 290, 0, 0)]
    [InlineData("a line drive over second", 12, -5, 300, 1, 1)]
    [InlineData("to the wall in left-centre", 20, -16, 345, 2, 3)]
    [InlineData("to the wall in right-centre", 20, 16, 320, 2, 3)]
    public void ATypicalBattedBallEndsInAnOutOrAtTheExpectedBase(
        string ball, float elevation, float direction, float force, int least, int most)
    {
        Match.SetSituation(0);
        Match.Hit(elevation, direction, force);
        Assert.True(PlayOut(20));

        int reached = Enumerable.Range(1, 3)
            .FirstOrDefault(place => Info.ATTACK_TEAM.ATTACK_RUNNER.IsExistRunner((RUNNER_TYPE)place));
        Assert.True(reached >= least && reached <= most, $"{ball}: {reached}");
        Assert.Equal(least == 0 ? 1 : 0, Info.OUT_COUNT);
    }

    /// <summary>
    /// Nine men try to steal third, and a runner tries to score on flies of different depths. Only some of the tries succeed.
    /// </summary>
    [Fact]
    public void StealsAndSacrificeFliesSucceedOnlySometimes()
    {
        int stolen = 0;
        for (int man = 0; man < TBDTeam.LineupSize; man++)
        {
            Match.SetSituation(0);
            Info.NextBatter();
            Match.SetSituation(0, RUNNER_TYPE.eRT_2ST_BASE);
            Match.Steal(RUNNER_TYPE.eRT_2ST_BASE);
            Assert.True(PlayOut(15));
            stolen += 1 - Info.OUT_COUNT;
        }

        Assert.InRange(stolen, 2, 7);

        int scored = 0;
        int outAtHome = 0;
        for (int force = 230; force < 260; force += 2)
        {
            Match.SetSituation(0, RUNNER_TYPE.eRT_3ST_BASE);
            int before = Info.ATTACK_TEAM.TOTAL_SCORE;
            Match.Hit(53, 20, force);
            Assert.True(PlayOut(30));
            bool home = Info.ATTACK_TEAM.TOTAL_SCORE > before;
            scored += home ? 1 : 0;
            outAtHome += !home && Info.OUT_COUNT == 2 ? 1 : 0;
        }

        Assert.InRange(outAtHome, 1, scored);
    }

    /// <summary>After a sacrifice fly, a run scores before the runner from second base is put out.</summary>
    [Fact]
    public void ARunBeforeTheThirdOutCounts()
    {
        Match.SetSituation(1, RUNNER_TYPE.eRT_2ST_BASE, RUNNER_TYPE.eRT_3ST_BASE);
        Step(2, frame: 0.1f);
        Step(0.5f);
        var referee = new PlayReferee(Match);
        Match.Hit(55, 23, 257);

        Assert.Null(referee.Watch(1 / 60f));
        Assert.Equal((TURN_RESULT.eTR_CHANGE_INNING, 1), (Match.Result, Info.AWAY_TEAM.TOTAL_SCORE));
    }

    [Fact]
    public void AFasterBatterIsSafeWhereverASlowerOneIs()
    {
        var random = new Random(9);
        for (int i = 0; i < 12; i++)
        {
            var (direction, force) = (random.Next(-42, 43), random.Next(90, 280));
            bool slowerSafe = false;
            for (float pace = 14; pace >= 11; pace--)
            {
                Match.SetSituation(0);
                Info.GetPlayer(SIPLAYER_ROLE.eSR_BATTER)!.TBD_PLAYER.AI_STAT.SetAIStat(SI_PLAYER_AI_STAT.E_MOVESPEED_TIME, pace);
                Match.Hit(-5, direction, force);
                Assert.True(PlayOut(20));
                bool safe = Info.OUT_COUNT == 0;
                Assert.True(safe || !slowerSafe, $"-5 {direction} {force} at {pace} s per 100 m");
                slowerSafe = safe;
            }
        }
    }

    /// <summary>
    /// Plays a whole game of random hits, bunts, steals and pick-offs, with a change of pitcher. The score and the players'
    /// records must agree.
    /// </summary>
    [Fact]
    public void ScoresAndPlayerRecordsAgreeAfterAPlayedGame()
    {
        const int fifthInning = 8;
        var random = new Random(21);
        bool relieved = false;
        for (int play = 0; Match.Result != TURN_RESULT.eTR_GAME_END; play++)
        {
            Assert.True(play < 250, "the game does not end");
            if (!relieved && Info.CURR_INNING == fifthInning)
            {
                relieved = true;
                BringRelief(Info.DEFENSE_TEAM);
            }

            Step(0.2f, frame: 0.1f);
            PlayAnything(random);
            Assert.True(PlayOut(60));
        }

        SD_MATCH_RESULT_INFO result = KOV.TMATCH_MANAGER.CURR_MATCH!.MATCH_RESULT;
        foreach (var (team, other) in new[] { (Info.AWAY_TEAM, Info.HOME_TEAM), (Info.HOME_TEAM, Info.AWAY_TEAM) })
        {
            var line = result.m_TeamMatchResult[team.IS_AWAY_TEAM ? 0 : 1];
            Assert.Equal((team.TOTAL_SCORE, team.TOTAL_SCORE), (line.m_TotalScore, line.m_InningScore.Sum()));
            Assert.Equal(
                (team.TOTAL_SCORE, team.TOTAL_SCORE),
                (Sum(team, PLAYER_RECORD_TYPE.ePRT_B_RUNS), Sum(other, PLAYER_RECORD_TYPE.ePRT_P_RUNS)));
            int hits = Sum(team, PLAYER_RECORD_TYPE.ePRT_B_HIT1) + Sum(team, PLAYER_RECORD_TYPE.ePRT_B_HIT2)
                + Sum(team, PLAYER_RECORD_TYPE.ePRT_B_HIT3) + Sum(team, PLAYER_RECORD_TYPE.ePRT_B_HOMERUN);
            Assert.Equal(hits, Sum(other, PLAYER_RECORD_TYPE.ePRT_P_HITS));
            Assert.InRange(hits, 3, 30);
        }

        Assert.Equal(3 * (Info.CURR_INNING / 2 + 1), Sum(Info.HOME_TEAM, PLAYER_RECORD_TYPE.ePRT_P_OUTS));
        Assert.Empty(Errors);
    }
}
