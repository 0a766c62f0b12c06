namespace Longball.Server.Tests;

/// <summary>Versus against the computer: its price, rewards and opponents, and what leaving it costs.</summary>
public sealed class VersusTests : ServerTest
{
    private const byte Win = 0;
    private const byte Loss = 1;
    private const byte ModeWithComputer = 6;

    [Fact]
    public void AGameAndItsRematchAreEachPaidForAndRewardedOnlyOnce()
    {
        Player player = NewTeam();
        A_BATTLE_SERVER_INFO channel = player.Ask<A_BATTLE_SERVER_INFO>(new R_BATTLE_SERVER_INFO(0));
        Assert.Equal(("127.0.0.1", Server.Port), (channel.Address.ToString(), channel.Port));
        EnterChannel(player);
        int uid = FindRival(player, out A_BSERVER_CHANGE_QUICK_AI_MATCH rival);
        Assert.Equal((12, 8), (rival.Team.Cards.Length, rival.Team.Items.Length));
        Assert.InRange(rival.Trophies, 0, 149);
        Assert.NotEqual("", rival.Team.Head.TeamName);

        var entry = player.Ask<A_BSERVER_VSPLAY_AI_GAME_START>(new R_BSERVER_VSPLAY_AI_GAME_START(uid));
        Assert.Equal((0, 3000, 9), (entry.Result, entry.Gold, entry.Tickets.Count));
        Assert.Equal(entry, player.Ask<A_BSERVER_VSPLAY_AI_GAME_START>(new R_BSERVER_VSPLAY_AI_GAME_START(uid)));
        var choice = new BoosterChoice(ModeWithComputer, 100, 0, [1000, -1, -1]);
        var used = player.Ask<A_BSERVER_RTPLAY_BOOSTER_ITEM_USE>(new R_BSERVER_RTPLAY_BOOSTER_ITEM_USE(choice));
        Assert.Equal((0, 2), (used.Result, used.Stocks[0]));

        Time.Pass(seconds: 60);
        Assert.Equal(new StandingBlock(1, 30, 3400, 1), End(player, uid, 900, 800).Standing);
        Assert.Equal(new StandingBlock(1, 30, 3400, 1), End(player, uid, 900, 800).Standing);

        Assert.All(Enumerable.Range(0, 2), _ => Assert.Equal(8, Rematch(player).Tickets.Count));
        Time.Pass(hours: -1);
        Assert.Equal(new StandingBlock(1, 18, 3500, 0), End(player, uid, 100, 800).Standing);
        Assert.NotEqual(0, Rematch(player).Result);
        Assert.Equal(3500, player.Money.Gold);
    }

    [Fact]
    public void AClosedOrUnaffordableLeagueIsRefused()
    {
        Player player = NewTeam();
        Assert.Equal(VersusResult.Closed, Search(player, 7).Result);
        Assert.Equal(VersusResult.Closed, Search(player, 2).Result);
        Grant("TeamLevel", 2);
        Grant("Wallet.Gold", 99);
        Assert.Equal(VersusResult.NotEnoughGold, Search(player, 2).Result);
        Grant("Wallet.Tickets", 0);
        Sql($"UPDATE accounts SET state = json_set(state, '$.Wallet.TicketsCountedAt', '{Time.Now:O}')");
        Assert.Equal(VersusResult.NoTickets, Search(player, 1).Result);
    }

    /// <summary>Without a seed, each request has its own random generator. Otherwise match numbers could predict packs.</summary>
    [Fact]
    public void MatchNumbersCannotBePredictedFromEarlierOnes()
    {
        using var server = new LocalServer(Path.Combine(Folder, "unseeded"));
        server.Start();
        using var player = new Player(server.Port);
        player.Register("code of Sluggers");
        Assert.Equal(0, player.Ask<A_TEAM_CREATE>(Player.Founding("Sluggers")).Result);
        long[] numbers = [.. Enumerable.Range(0, 100).Select(_ => (long)Search(player, 1).MatchUid)];
        Assert.DoesNotContain(Enumerable.Range(55, 45), n =>
        {
            long foretold = (numbers[n - 55] - numbers[n - 34] + int.MaxValue) % int.MaxValue;
            return Math.Abs(foretold - numbers[n]) < 5;
        });
    }

    [Fact]
    public void ImplausibleVersusResultsAreRefusedAndClaimedHomeRunsLimited()
    {
        Player player = NewTeam();
        int uid = FindRival(player, out _);
        Assert.NotEqual(0, End(player, uid, 900, 800).Result);
        player.Ask<A_BSERVER_VSPLAY_AI_GAME_START>(new R_BSERVER_VSPLAY_AI_GAME_START(uid));
        Assert.NotEqual(0, End(player, uid, 900, 800).Result);
        Time.Pass(seconds: 60);
        Assert.NotEqual(0, End(player, uid + 1, 900, 800).Result);
        Assert.NotEqual(0, End(player, uid, 800, 900, Win).Result);
        Assert.NotEqual(0, End(player, uid, -1, -2).Result);
        AchievementBlock HomeRuns() => player.Belongings().Info.Achievements.Single(goal => goal.Uid == 6301);
        Assert.Equal(0, End(player, uid, 900, 800, Win, new AchievementCount(6301, int.MaxValue)).Result);
        Assert.Equal(HomeRuns().Goal, HomeRuns().Count);
        Assert.Equal(500L, Sql("SELECT json_extract(state, '$.Tallies.E_A_HOMERUN') FROM accounts"));
    }

    [Theory]
    [InlineData("give up")]
    [InlineData("close the window")]
    [InlineData("start a stage")]
    public void LeavingAMatchIsADefeatWithoutReward(string way)
    {
        Player player = NewTeam();
        Grant("Trophies", 100);
        Grant("Streak", 3);
        int uid = FindRival(player, out _);
        player.Ask<A_BSERVER_VSPLAY_AI_GAME_START>(new R_BSERVER_VSPLAY_AI_GAME_START(uid));
        if (way == "give up")
        {
            var standing = player.Ask<A_BSERVER_VSPLAY_GAME_GIVEUP>(new R_BSERVER_VSPLAY_GAME_GIVEUP()).Standing;
            Assert.Equal(new StandingBlock(1, 88, 3000, 0), standing);
        }
        else if (way == "start a stage")
        {
            player.Start(1001);
        }

        A_GAMEACCOUNT_LOGIN_THIRD_PARTY login = player.Return();
        A_GAME_BASEINFO team = player.Belongings().Team;
        Assert.Equal((88, 0, 3000), (team.Trophies, team.Streak, login.Account.Gold));
        Assert.NotEqual(0, End(player, uid, 900, 800).Result);
        player.Belongings();
        Assert.Equal(way == "give up" ? 0 : 1, player.News.Count(news => news is E_BSERVER_MATCH_LOST));
    }

    [Fact]
    public void AMatchCanBeLostOnlyOnce()
    {
        Player player = NewTeam();
        Grant("Trophies", 100);
        A_BSERVER_VSPLAY_GAME_GIVEUP GiveUp() => player.Ask<A_BSERVER_VSPLAY_GAME_GIVEUP>(new R_BSERVER_VSPLAY_GAME_GIVEUP());
        player.Ask<A_BSERVER_VSPLAY_AI_GAME_START>(new R_BSERVER_VSPLAY_AI_GAME_START(FindRival(player, out _)));
        Assert.All([1, 2], _ => Assert.Equal(88, GiveUp().Standing.Trophies));
        player.Ask<A_BSERVER_VSPLAY_AI_GAME_START>(new R_BSERVER_VSPLAY_AI_GAME_START(FindRival(player, out _)));
        player.Ask<A_BSERVER_LOGIN>(new R_BSERVER_LOGIN { Name = player.Name, Key = player.Key });
        Assert.NotEqual(0, GiveUp().Result);
    }

    [Fact]
    public void AMatchCanBeReportedAfterAReconnection()
    {
        Player player = NewTeam();
        int uid = FindRival(player, out _);
        player.Ask<A_BSERVER_VSPLAY_AI_GAME_START>(new R_BSERVER_VSPLAY_AI_GAME_START(uid));
        Time.Pass(seconds: 60);
        player.Return();
        Assert.Equal(30, End(player, uid, 900, 800).Standing.Trophies);
    }

    [Fact]
    public void WinsInVersusOpenTheNextLeagueAndEarnAWeeklyReward()
    {
        Player player = NewTeam();
        Assert.Equal(0, Ranking(player).MyRank);
        int rank = int.MaxValue;
        for (int win = 1; win <= 12; win++)
        {
            int uid = FindRival(player, out _);
            player.Ask<A_BSERVER_VSPLAY_AI_GAME_START>(new R_BSERVER_VSPLAY_AI_GAME_START(uid));
            Time.Pass(seconds: 1200);
            StandingBlock standing = End(player, uid, 1, 0).Standing;
            Assert.Equal((win * 30, win >= 5 ? 2 : 1, win), (standing.Trophies, standing.TeamLevel, standing.Streak));
            Assert.InRange(Ranking(player).MyRank, 1, rank - 1);
            rank = Ranking(player).MyRank;
        }

        Assert.Equal(0, Search(player, 2).Result);
        player.Clear(4);
        player.Ask<A_HDERBY_GAME_START>(new R_HDERBY_GAME_START(0, 901));
        player.Ask<A_HDERBY_GAME_END>(new R_HDERBY_GAME_END(ScoreBlock.Of(163_480, 1, 0, new(9, 12, 14, 8, 1), 152), []));
        Time.Pass(days: 7);
        player.Ask<A_HOMERUN_DERBY_RECV_REWARD>(new R_HOMERUN_DERBY_RECV_REWARD());
        var letter = player.Ask<A_MAIL_RECV_SET_PACKAGE>(new R_MAIL_RECV { MailUid = player.Mails[0].Uid });
        Assert.Equal(new Balances(0, 0, 150 + 200, 6 + 20), letter.Added);
    }

    [Fact]
    public void TheWeeklyRewardForVersusWinsNeedsNoDerbyGame()
    {
        Player player = NewTeam();
        int uid = FindRival(player, out _);
        player.Ask<A_BSERVER_VSPLAY_AI_GAME_START>(new R_BSERVER_VSPLAY_AI_GAME_START(uid));
        Time.Pass(seconds: 60);
        End(player, uid, 900, 800);
        int LettersAfter(int days)
        {
            Time.Pass(days);
            player.Ask<A_DAILY_REWARD_SELECT>(new R_DAILY_REWARD_SELECT());
            return player.Mails.Count(mail => mail.ItemId == 7401);
        }

        Assert.Equal((0, 1, 1), (LettersAfter(days: 4), LettersAfter(days: 1), LettersAfter(days: 7)));
        int letter = player.Mails.Single(mail => mail.ItemId == 7401).Uid;
        Assert.Equal(
            new Balances(0, 0, 20, 2), player.Ask<A_MAIL_RECV_SET_PACKAGE>(new R_MAIL_RECV { MailUid = letter }).Added);
    }

    [Fact]
    public void ComputerOpponentsMatchThePlayerAndAreWeakerAfterTwoDefeats()
    {
        Player player = NewTeam();
        const int Own = 22;
        TrainAce(Own);
        Grant("TeamLevel", 3);
        int[] Strengths() => [.. Enumerable.Range(0, 40).Select(_ =>
        {
            FindRival(player, out A_BSERVER_CHANGE_QUICK_AI_MATCH rival, league: 3);
            return (int)rival.Team.Cards.Single(card => card.Head.TableId == rival.Team.AceTableId).LevelStats[0].Value;
        })];
        Assert.All(Strengths(), strength => Assert.InRange(strength, Own - 6, Own + 6));
        Grant("Defeats", 2);
        Assert.All(Strengths(), strength => Assert.InRange(strength, Own - 6, Own));
    }

    /// <summary>Strengths that <c>./feel versus</c> assumes: the player's own, and his opponents'.</summary>
    [Theory]
    [InlineData(1, 2, 2)]
    [InlineData(1, 60, 6)]
    [InlineData(2, 7, 10)]
    [InlineData(3, 16, 19)]
    [InlineData(4, 28, 31)]
    [InlineData(5, 40, 43)]
    [InlineData(6, 53, 57)]
    [InlineData(6, 60, 61)]
    public void ComputerOpponentsHaveTheStrengthExpectedInTheirLeague(byte league, int own, int others)
    {
        Player player = NewTeam();
        TrainAce(own);
        Grant("TeamLevel", 6);
        for (int i = 0; i < 20; i++)
        {
            FindRival(player, out A_BSERVER_CHANGE_QUICK_AI_MATCH rival, league);
            Assert.Equal(league, Tables.Get<SI2QuickMatchTBL>().GetDataWithTrophyCount(rival.Trophies)!.m_Level);
            OtherCardBlock ace = rival.Team.Cards.Single(card => card.Head.TableId == rival.Team.AceTableId);
            Assert.InRange(ace.LevelStats.Sum(points => points.Value) / 3, others - 3, others + 3);
            OtherCardBlock pitcher =
                rival.Team.Cards.First(card => card.Head.Type == (byte)PLAYERCARD_SLOT_TYPE.ePCT_START_PITCHER);
            Assert.Equal((ace.Grade, ace.Level), (pitcher.Grade, pitcher.Level));
        }
    }

    private static void EnterChannel(Player player)
    {
        player.Connect();
        Assert.Equal(0, player.Ask<A_BSERVER_LOGIN>(new R_BSERVER_LOGIN { Name = player.Name, Key = player.Key }).Result);
        int team = int.Parse(player.Name["player".Length..], System.Globalization.CultureInfo.InvariantCulture);
        Assert.Equal("Sluggers", player.Ask<A_BSERVER_GAME_BASEINFO>(new R_BSERVER_GAME_BASEINFO(team)).TeamName);
        player.Next<N_BSERVER_GAME_PLAYINFO>();
    }

    [Fact]
    public void TheSameRivalNeverComesTwiceInARow()
    {
        Player player = NewTeam();
        EnterChannel(player);
        List<int> met = [0];
        for (int i = 0; i < 60; i++)
        {
            FindRival(player, out A_BSERVER_CHANGE_QUICK_AI_MATCH rival);
            Assert.NotEqual(met[^1], rival.Team.Head.UserIndex);
            met.Add(rival.Team.Head.UserIndex);
        }

        Assert.InRange(met.Distinct().Count(), 10, 40);
    }

    private void TrainAce(int points)
    {
        foreach (int stat in (int[])[(int)NMPLAYER_STAT.E_CONTACT, (int)NMPLAYER_STAT.E_POWER, (int)NMPLAYER_STAT.E_MENTAL])
        {
            Grant($"Cards[0].Points[{stat}]", points);
        }
    }

    private static A_BSERVER_QUICK_MATCH_JOIN_CREATE Search(Player player, byte league) =>
        player.Ask<A_BSERVER_QUICK_MATCH_JOIN_CREATE>(new R_BSERVER_QUICK_MATCH_JOIN_CREATE(0, league, new int[3]));

    private static int FindRival(Player player, out A_BSERVER_CHANGE_QUICK_AI_MATCH rival, byte league = 1)
    {
        int uid = Search(player, league).MatchUid;
        rival = player.Ask<A_BSERVER_CHANGE_QUICK_AI_MATCH>(new R_BSERVER_CHANGE_QUICK_AI_MATCH(uid, 60, 1));
        Assert.Equal(0, rival.Result);
        return uid;
    }

    private static A_BSERVER_VSPLAY_AI_REMATCH_REQUEST Rematch(Player player) =>
        player.Ask<A_BSERVER_VSPLAY_AI_REMATCH_REQUEST>(new R_BSERVER_VSPLAY_AI_REMATCH_REQUEST());

    private static A_BSERVER_VSPLAY_AI_GAME_END End(
        Player player, int uid, int own, int other, byte? outcome = null, params AchievementCount[] achievements) =>
        player.Ask<A_BSERVER_VSPLAY_AI_GAME_END>(new R_BSERVER_VSPLAY_AI_GAME_END(
            uid, outcome ?? (own > other ? Win : Loss), ModeWithComputer, own, other, achievements));

    private static RankListBlock Ranking(Player player) => player.Ask<A_VSPLAY_RANK_LIST>(new R_VSPLAY_RANK_LIST()).List;
}
