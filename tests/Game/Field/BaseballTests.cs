namespace Longball.Game.Tests;

/// <summary>What everybody expects of a ball. When a case fails, tune spots, arms and the lengths of motions first.</summary>
public sealed class BaseballTests : NinePlayerTest
{
    /// <summary>The bases are written as their numbers; "least" is the base that the batter reaches, 0 when he is out.</summary>
    [Theory]
    [InlineData("a grounder to short", -10, -12, 260, 0, 0)]
    [InlineData("a grounder to second", -10, 12, 260, 0, 0)]
    [InlineData("a grounder to third", -10, -36, 260, 0, 0)]
    [InlineData("a fly to centre", 40, 0, 290, 0, 0)]
    [InlineData("a line drive over second", 12, -5, 300, 1, 1)]
    [InlineData("to the wall in left-centre", 20, -16, 345, 2, 3)]
    [InlineData("to the wall in right-centre", 20, 16, 320, 2, 3)]
    public void ABallBringsTheBatterAsFarAsItShould(string ball, float elevation, float direction, float force, int least, int most)
    {
        Match.SetSituation(0);
        Match.Hit(elevation, direction, force);
        Assert.True(PlayOut(20));

        int reached = Enumerable.Range(1, 3).FirstOrDefault(place => Info.ATTACK_TEAM.ATTACK_RUNNER.IsExistRunner((RUNNER_TYPE)place));
        Assert.True(reached >= least && reached <= most, $"{ball}: {reached}");
        Assert.Equal(least == 0 ? 1 : 0, Info.OUT_COUNT);
    }

    [Fact]
    public void WhereASlowBatterIsSafeAFasterOneIsNotOut()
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

    /// <summary>Nine innings of batted balls and steals, and a new pitcher: the board and the players' records tell the same story.</summary>
    [Fact]
    public void TheRecordsOfAPlayedGameAddUp()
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
            bool steals = random.Next(4) == 0 && Info.GetPlayer(SIPLAYER_ROLE.eSR_1ST_RUNNER) is not null
                && Info.GetPlayer(SIPLAYER_ROLE.eSR_2ST_RUNNER) is null;
            if (steals)
            {
                Match.Steal(RUNNER_TYPE.eRT_1ST_BASE);
            }
            else
            {
                Match.Hit(random.Next(-12, 40), random.Next(-46, 47), random.Next(180, 360));
            }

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
