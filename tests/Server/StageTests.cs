namespace Longball.Server.Tests;

/// <summary>Starting and reporting games: stars, tickets and boosters.</summary>
public class StageTests : ServerTest
{
    [Fact]
    public void StarsAddUpAndEachPaysOnce()
    {
        Player player = NewTeam();
        A_VXROAD_GAME_END first = player.Play(1001, 1, 0, 0);
        Assert.Equal((400, 3, 3400, 103, 9), (first.AddedGold, first.AddedGems, first.Gold, first.Gems, first.Tickets));
        Assert.Equal((1, 0), (first.FirstClearCards, first.SuperClearCards));

        A_VXROAD_GAME_END second = player.Play(1001, 0, 1, 1);
        Assert.Equal([1, 1, 1], second.Stars);
        Assert.Equal([0, 1, 1, 1], second.Rewards);
        Assert.Equal((4 + 5 + 8, 0, 2), (second.AddedGems, second.FirstClearCards, second.SuperClearCards));

        player.Play(1002, 1, 0, 0);
        player.Start(1001);
        A_VXROAD_GAME_END again = player.End(1001, Poor(60_000), 1, 1, 1);
        Assert.Equal(900_000, again.BestScore);
        Assert.Equal((400, 0, 1, 2), (again.AddedGold, again.AddedGems, again.LastLevel, again.LastStage));
        Assert.Equal(4, player.Belongings().Roster.Cards[0].Count);
        Assert.Equal(6, player.Play(1003, 0, 0, 0).Result);
        Assert.Equal(2, player.Ask<A_VXROAD_SELECT_LIST>(new R_VXROAD_SELECT_LIST()).Stages.Length);
    }

    [Fact]
    public void ALostGameCanRaiseTheBestScoreOfAWonStage()
    {
        Player player = NewTeam();
        foreach ((int score, byte goal) in (ReadOnlySpan<(int, byte)>)[(60_000, 1), (61_000, 0), (59_000, 0)])
        {
            player.Start(1001);
            player.End(1001, Poor(score), goal, 0, 0);
        }

        StageBlock stage = Assert.Single(player.Ask<A_VXROAD_SELECT_LIST>(new R_VXROAD_SELECT_LIST()).Stages);
        Assert.Equal((61_000, 1), (stage.BestScore, stage.Stars[0]));
    }

    [Theory]
    [InlineData(0, new byte[] { 1, 1, 1 })]
    [InlineData(1, new byte[] { 0, 0, 0 })]
    public void AStarIsGivenOnlyIfTheReportedCountersMeetItsMission(int missing, byte[] stars)
    {
        Player player = NewTeam();
        player.Start(1001);
        SINGLE_GOAL_CONDITION goals = Tables.Get<SI2SingleTeamTBL>().GetTeam(1001)!.m_stCondition;
        var counts = new HitCounts(goals.m_Value2 - missing, goals.m_Value1 - missing, 1, 0, 0);
        ScoreBlock score = ScoreBlock.Of(goals.m_Value3 - missing, 1, 0, counts, 180);
        A_VXROAD_GAME_END end = player.End(1001, score, 1, 1, 1);
        Assert.Equal(stars, end.Stars);
    }

    [Fact]
    public void AStageReportPaysOnlyAfterAPaidStartAndOnlyOnce()
    {
        Player player = NewTeam();
        Assert.Equal(100, player.End(1001, Player.GreatGame, 1, 1, 1).Result);
        Assert.Equal(100, player.Start(1002).Result);
        player.Start(1001);
        StartAgain();
        player.Connect();
        player.LogIn();
        Assert.Equal(100, player.End(1002, Player.GreatGame, 1, 1, 1).Result);
        Assert.Equal(3400, player.End(1001, Player.GreatGame, 1, 1, 1).Gold);
        Assert.Equal(3400, player.End(1001, Player.GreatGame, 1, 1, 1).Gold);
        Assert.Equal(100, player.End(1001, Player.GreatGame, 1, 1, 0).Result);
        Assert.Equal(3400, player.Money.Gold);
    }

    [Fact]
    public void AGameCutShortIsRefundedButNotTwiceInARow()
    {
        Player player = NewTeam();
        player.Clear(2);
        Grant("Wallet.Tickets", 1);
        Grant("Wallet.Gold", 500);
        (int Tickets, int Gold, string Stocks) Play()
        {
            Assert.Equal(0, player.Ask<A_VEXIL_GAME_START>(new R_VEXIL_GAME_START(1, 1002)).Result);
            int[] stocks = player.Ask<A_BOOSTER_ITEM_USE>(new R_BOOSTER_ITEM_USE(new(5, 100, 0, [1000, 1002, -1]))).Stocks;
            return (player.Money.Tickets.Count, player.Money.Gold, string.Join(' ', stocks));
        }

        Assert.Equal((0, 300, "2 0 2"), Play());
        player.Return();
        Assert.Equal((1, 500), (player.Money.Tickets.Count, player.Money.Gold));
        Assert.Equal(
            [3, 3, 3], player.Ask<A_VXROAD_SELECT_LIST>(new R_VXROAD_SELECT_LIST()).Boosters.Select(stock => stock.Count));
        // A practice game in between does not make the next game refundable.
        player.Send(new R_VEXIL_PRACTICE_START());
        player.Return();
        Assert.Equal((0, 300, "2 0 2"), Play());
        player.Return();
        Assert.Equal((0, 300), (player.Money.Tickets.Count, player.Money.Gold));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AGameThatIsGivenUpIsNotRefunded(bool afterALostConnection)
    {
        Player player = NewTeam();
        player.Start(1001);
        if (afterALostConnection)
        {
            Assert.Equal(10, player.Return().Account.Tickets.Count);
        }

        player.Ask<A_HOMERUN_DERBY_PRACTICE_GIVEUP>(new R_HOMERUN_DERBY_PRACTICE_GIVEUP());
        player.Return();
        Assert.Equal(9, player.Money.Tickets.Count);
    }

    [Fact]
    public void ARefundedGameIsChargedAgainIfThePlayerFinishesIt()
    {
        Player player = NewTeam();
        int Boosters() => player.Ask<A_VXROAD_SELECT_LIST>(new R_VXROAD_SELECT_LIST()).Boosters[0].Count;
        player.Start(1001);
        player.Ask<A_BOOSTER_ITEM_USE>(new R_BOOSTER_ITEM_USE(new(3, 1, 1, [1000, -1, -1])));
        player.Return();
        Assert.Equal((10, 3), (player.Money.Tickets.Count, Boosters()));
        A_VXROAD_GAME_END end = player.End(1001, Player.GreatGame, 1, 0, 0);
        Assert.Equal((0, 9), (end.Result, end.Tickets));
        player.Return();
        Assert.Equal((9, 2), (player.Money.Tickets.Count, Boosters()));
    }

    [Fact]
    public void APracticeReportTooSoonAfterThePreviousOneIsRefused()
    {
        Player player = NewTeam();
        ScoreBlock good = ScoreBlock.Of(120_000, 1, 0, new(12, 12, 10, 6, 1), 140);

        // The server measures the time since the last accepted report, so the first report is never too early.
        Assert.Equal((0, 100, 0), (Try(good, 1), Try(good, 50), Try(good, 10)));

        // Even a game of thirteen fouls takes more than 30 seconds.
        ScoreBlock fouls = ScoreBlock.Of(0, 1, 0, default, 100);
        Assert.Equal((100, 0), (Try(fouls, 30), Try(fouls, 10)));

        byte Try(ScoreBlock score, double seconds) => Practise(player, score, seconds).Result;
    }

    /// <summary>Practice is free, so even a good game must pay less than a stage, which costs a ticket.</summary>
    [Fact]
    public void PracticePaysLessThanTheFirstStage()
    {
        Player player = NewTeam();
        int practice = Practise(player, ScoreBlock.Of(163_480, 1, 0, new(9, 12, 14, 8, 1), 152), 150).AddedGold;
        player.Start(1001);
        Assert.InRange(practice, 1, player.End(1001, Player.GreatGame, 1, 0, 0).AddedGold / 2);
    }

    [Fact]
    public void PracticeThatWasGivenUpPaysNothing()
    {
        Player player = NewTeam();
        player.Send(new R_VEXIL_PRACTICE_START());
        Assert.Equal(0, player.Ask<A_HOMERUN_DERBY_PRACTICE_GIVEUP>(new R_HOMERUN_DERBY_PRACTICE_GIVEUP()).Result);
        Time.Pass(seconds: 90);
        ScoreBlock score = ScoreBlock.Of(120_000, 1, 0, new(12, 12, 10, 6, 1), 140);
        Assert.Equal(100, player.Ask<A_VEXIL_PRACTICE_END>(new R_VEXIL_PRACTICE_END(score)).Result);
    }

    [Fact]
    public void ImplausibleReportsEarnNothing()
    {
        Player player = NewTeam();
        player.Start(1001);
        static ScoreBlock Report(int score, int homeRuns, int hits, int combo, int feverHits, int fevers) =>
            ScoreBlock.Of(score, 1, 0, new(homeRuns, hits, combo, feverHits, fevers), 255);
        ScoreBlock[] impossible =
        [
            Player.GreatGame with { TotalScore = 900_001 }, Report(-1, 1, 1, 0, 0, 0), Report(100, 9, 1, 0, 0, 0),
            Report(int.MaxValue, 1, 1, 0, 0, 0), Report(100, 1, int.MaxValue, 0, int.MaxValue, 0),
            Report(int.MaxValue, 500, 500, 499, 0, 0), Report(60_000, 0, 0, 0, 0, 2), Report(200_000, 13, 14, 13, 0, 0),
            Report(200_000, 13, 13, 13, 9, 1), Report(20_000_000, 60, 13, 60, 60, 8), Report(1, 0, 0, 0, 0, 0),
        ];
        Assert.All(impossible, score => Assert.Equal(100, player.End(1001, score, 1, 1, 1).Result));
        Assert.Equal(6, player.End(1001, ScoreBlock.Of(0, 1, 0, default), 1, 1, 1).Result);
    }

    [Fact]
    public void TicketsRunOutGrowBackAndCanBeBought()
    {
        Player player = NewTeam();
        Assert.All(Enumerable.Range(0, 10), used => Assert.Equal(9 - used, player.Start(1001).Tickets.Count));
        Assert.Equal(1, player.Start(1001).Result);
        Time.Pass(seconds: 2500);
        Assert.Equal(new TicketBlock(1, 100), player.Start(1001).Tickets);

        Assert.Equal(new TicketBlock(6, 100), player.Ask<A_STAMINA_ADS_OPEN>(new R_STAMINA_ADS_OPEN(8)).Tickets);
        Assert.NotEqual(0, player.Ask<A_STAMINA_ADS_OPEN>(new R_STAMINA_ADS_OPEN(8)).Result);
        var bought = player.Ask<A_STAMINA_BUY>(new R_STAMINA_BUY(8));
        Assert.Equal((15, 85, 16), (bought.GemsSpent, bought.Gems, bought.Tickets.Count));
        Time.Pass(days: 2);
        Assert.Equal(16, player.Money.Tickets.Count);
    }

    [Fact]
    public void TheChoiceOfBoughtBoostersCannotChangeDuringAGame()
    {
        Player player = NewTeam();
        BoosterPurchase bought = player.Ask<A_BOOSTER_ITEM_BUY>(new R_BOOSTER_ITEM_BUY(51004)).Purchase;
        Assert.Equal((1000, 8, 82), (bought.ItemId, bought.Stock, bought.Gems));
        Assert.NotEqual(0, player.Ask<A_BOOSTER_ITEM_BUY>(new R_BOOSTER_ITEM_BUY(41001)).Result);

        A_BOOSTER_ITEM_USE Use(params int[] ids) => player.Ask<A_BOOSTER_ITEM_USE>(new R_BOOSTER_ITEM_USE(new(3, 1, 1, ids)));
        player.Start(1001);
        Assert.All([77, 1000, 1003], second => Assert.NotEqual(0, Use(1000, second, -1).Result));
        A_BOOSTER_ITEM_USE used = Use(1000, 1002, -1);
        Assert.Equal([(1000, 7), (0, 0), (1002, 2)], used.Choice.ItemIds.Zip(used.Stocks));
        Assert.NotEqual(0, Use(1001, -1, -1).Result);
    }

    [Fact]
    public void EveryStageCanBeWonAndEveryTenthStarIsRewardedOnce()
    {
        Player player = NewTeam();
        Grant("Wallet.Tickets", 200);
        const int Legend = 5;
        ScoreBlock perfect = ScoreBlock.Of(1_000_000, 1, 0, new(50, 13, 50, 45, 6), 180);
        for (byte level = 1; level <= 10; level++)
        {
            A_SINGLE_LEVEL_REWARD Collect(byte slot) => player.Ask<A_SINGLE_LEVEL_REWARD>(new R_SINGLE_LEVEL_REWARD(level, slot));
            Assert.NotEqual(0, Collect(1).Result);
            foreach (int uid in Enumerable.Range((level * 1000) + 1, 10))
            {
                player.Start(uid);
                Assert.Equal([1, 1, 1], player.End(uid, perfect, 1, 1, 1).Stars);
            }

            A_SINGLE_LEVEL_REWARD ten = Collect(1);
            Assert.Equal((7200 + level, (1000 * level) + 500), (ten.PackageId, ten.AddedGold));
            Assert.Equal([2, 1, 1], ten.LevelReward.States);
            Assert.Equal(3, Collect(2).Contents.Items.Length);
            PackageContents thirty = Collect(3).Contents;
            Assert.Equal(4, thirty.Items.Length);
            Assert.Contains(thirty.Cards, card => card.Grade == Legend);
            Assert.NotEqual(0, Collect(1).Result);
        }

        Assert.Equal([7412, 7413], player.Mails.Select(mail => mail.ItemId).Where(id => id > 7000).Order());
    }

    [Fact]
    public void AHeldStageFillsTheGoldBoxAndCanBeLost()
    {
        Player player = NewTeam();
        player.Clear(1);
        player.Play(1002, 1, 1, 0);
        Assert.Equal(100, player.Ask<A_VEXIL_GAME_START>(new R_VEXIL_GAME_START(1, 1002)).Result);
        player.Clear(2);
        int gold = player.Money.Gold;
        BattleOutcome Battle(Player who, int score, byte place = 0)
        {
            Assert.Equal(0, who.Ask<A_VEXIL_GAME_START>(new R_VEXIL_GAME_START(1, 1002)).Result);
            return who.Ask<A_VEXIL_GAME_END>(
                new R_VEXIL_GAME_END(1002, 1, place, 0, score, 0, Player.GreatGame.Counts, [])).Outcome;
        }

        IEnumerable<RankRow> Rivals() => player.Ask<A_VEXIL_STAGE_RANKING>(new R_VEXIL_STAGE_RANKING(1002)).Rows
            .Where(row => row.TeamName is not ("Sluggers" or "Comets"));
        RankRow[] rivals = [.. Rivals()];
        int needed = Tables.Get<SI2SingleStageTBL>().GetStage(1002)!.m_OccupyPoint;
        Assert.Equal(0, Battle(player, needed - 1).Occupied);
        Assert.Equal(0, Battle(player, needed, SharedRules.NoPitcherSlot).Occupied);
        BattleOutcome won = Battle(player, needed);
        Assert.Equal((1, gold - 200 + 300), (won.Occupied, won.Gold));

        // The goal counts every battle won, also for a stage that nobody held.
        Assert.Contains(new AchievementBlock(6401, 1, 1, false), player.Belongings().Info.Achievements);
        Time.Pass(hours: 10);
        Assert.Equal(100, player.Ask<A_VEXIL_GOLDBOX_INFO>(new R_VEXIL_GOLDBOX_INFO()).BoxGold);
        Assert.All([1, 2], _ => Assert.Equal(won.Gold + 100, player.Ask<A_VEXIL_GOLDBOX_RECV>(new R_VEXIL_GOLDBOX_RECV()).Gold));
        Grant("GoldBoxGold", 995);
        Time.Pass(hours: 2);
        Assert.Equal(1000, player.Ask<A_VEXIL_GOLDBOX_INFO>(new R_VEXIL_GOLDBOX_INFO()).BoxGold);
        Grant("GoldBoxGold", 0);
        var larger = player.Ask<A_VEXIL_GOLDBOX_UPGRADE>(new R_VEXIL_GOLDBOX_UPGRADE());
        Assert.Equal((1, 1500, 20), (larger.Level, larger.Size, larger.GemsSpent));

        byte CanBeHeld(int uid) => player.Ask<A_VEXIL_STAGE_OCCUPY_INFO>(new R_VEXIL_STAGE_OCCUPY_INFO(uid)).Result;
        Assert.Equal((0, 100), (CanBeHeld(1002), CanBeHeld(1003)));

        Player challenger = NewTeam("Comets");
        challenger.Clear(2);
        OccupationBlock[] holders = challenger.Ask<A_VEXIL_OCCUPY_INFO>(new R_VEXIL_OCCUPY_INFO(1)).Occupations;
        Assert.Equal([1002, 1005], holders.Select(holder => holder.StageUid));
        Assert.All(holders, holder =>
            Assert.Equal(12, challenger.Ask<A_VEXIL_TEAM_INFO>(new R_VEXIL_TEAM_INFO(holder.TeamKey, 0)).Team.Cards.Length));
        Assert.Equal((0, 1), (Battle(challenger, needed).Occupied, Battle(challenger, needed + 1).Occupied));
        Assert.Equal([0, 0, 0], player.Ask<A_VXROAD_SELECT_LIST>(new R_VXROAD_SELECT_LIST()).OccupiedStages);
        Assert.Equal(1002, player.Hear(news => news.Text == "Comets").StringId2);
        Assert.EndsWith(",1002", player.Mails.Last().Title);

        Time.Pass(days: 100);
        OccupationBlock rival = player.Ask<A_VEXIL_OCCUPY_INFO>(new R_VEXIL_OCCUPY_INFO(1)).Occupations[0];
        Assert.Equal((1002, false), (rival.StageUid, holders.Any(holder => holder.UserIndex == rival.UserIndex)));
        Assert.Equal(rival.Points, player.Ask<A_VEXIL_STAGE_RANKING>(new R_VEXIL_STAGE_RANKING(1002)).Rows
            .Single(row => row.UserIndex == rival.UserIndex).BestScore);
        Assert.Equal(rivals.Select(row => row.BestScore), Rivals().Select(row => row.BestScore));
    }

    [Fact]
    public void ABetterPitcherHoldsAStageLongerOnAverage()
    {
        const int Battles = 40;
        Player player = NewTeam();
        player.Clear(2);
        Grant("Wallet.Tickets", 2 * Battles);
        Grant("Wallet.Gold", 100_000);
        int score = 300_000;
        CardBlock[] cards = player.Belongings().Roster.Cards;
        int posted = Array.FindIndex(cards, card => card.Head.Type == (byte)PLAYERCARD_SLOT_TYPE.ePCT_START_PITCHER);
        Assert.InRange(DaysHeld(grade: 5) / DaysHeld(grade: 1), 1.3, 3);

        double DaysHeld(int grade)
        {
            Grant($"Cards[{posted}].Grade", grade);
            return Enumerable.Range(0, Battles).Average(_ =>
            {
                player.Ask<A_VEXIL_GAME_START>(new R_VEXIL_GAME_START(1, 1002));
                var report = new R_VEXIL_GAME_END(1002, 1, 0, 0, ++score, 0, Player.GreatGame.Counts, []);
                Assert.Equal(1, player.Ask<A_VEXIL_GAME_END>(report).Outcome.Occupied);
                string until = $"{Sql("SELECT json_extract(state, '$.Holdings[0].Until') FROM accounts")}";
                return (DateTimeOffset.Parse(until, System.Globalization.CultureInfo.InvariantCulture) - Time.Now).TotalDays;
            });
        }
    }

    [Fact]
    public void ADerbyGamePaysAndItsSeasonIsRewardedOnce()
    {
        Player player = NewTeam();
        Assert.NotEqual(0, player.Ask<A_HDERBY_GAME_START>(new R_HDERBY_GAME_START(0, 901)).Result);
        player.Clear(4);
        Time.Pass(days: 3);
        player.Ask<A_HDERBY_GAME_START>(new R_HDERBY_GAME_START(0, 901));
        var end =
            player.Ask<A_HDERBY_GAME_END>(new R_HDERBY_GAME_END(ScoreBlock.Of(163_480, 1, 0, new(9, 12, 14, 8, 1), 152), []));
        Assert.Equal((1775, 0, 114), (end.AddedGold, end.OldRank, end.NewRank));
        Assert.Equal([112, 113, 114, 115, 116], end.Neighbours.Select(row => row.Rank));
        player.Ask<A_HDERBY_GAME_START>(new R_HDERBY_GAME_START(0, 901));
        var worse = player.Ask<A_HDERBY_GAME_END>(new R_HDERBY_GAME_END(Poor(60_000), []));
        Assert.Equal((163_480, 114, 114), (worse.BestScore, worse.OldRank, worse.NewRank));

        RankRow[] top = player.Ask<A_VXROAD_RANK_LIST>(new R_VXROAD_RANK_LIST()).List.Rows;
        Assert.Equal((792_000, 197_818), (top[0].BestScore, top[99].BestScore));
        Assert.Equal(100, top.DistinctBy(row => row.TeamName).Count());
        Assert.All(top, row => Assert.Matches(@"^\w{6} \w{4}s$", row.TeamName));
        Assert.All(top,
            row => Assert.Equal(
                row.TeamName, player.Ask<A_USER_PROFILE_2>(new R_USER_PROFILE_2(row.TeamIndex)).Team.Head.TeamName));

        Assert.NotEqual(0, player.Ask<A_VEXIL_RECV_REWARD>(new R_VEXIL_RECV_REWARD()).Result);
        Time.Pass(days: 20);
        Assert.Equal(114, player.Ask<A_LOGIN_SELECT_LIST>(new R_LOGIN_SELECT_LIST()).PreviousDerbyRank);
        Assert.Equal(player.Money.Gems + 50, player.Ask<A_VEXIL_RECV_REWARD>(new R_VEXIL_RECV_REWARD()).Reward.Gems);
        Assert.NotEqual(0, player.Ask<A_VEXIL_RECV_REWARD>(new R_VEXIL_RECV_REWARD()).Result);
        var letter = player.Ask<A_MAIL_RECV_SET_PACKAGE>(new R_MAIL_RECV { MailUid = player.Mails[0].Uid });
        Assert.Equal(new Balances(0, 0, 150, 6), letter.Added);
    }

    [Fact]
    public void ADerbyOverMidnightBelongsToTheWeekInWhichItBegan()
    {
        Player player = NewTeam();
        player.Clear(4);
        Time.Now = new(2027, 3, 7, 23, 58, 0, TimeSpan.Zero);     // a Sunday
        player.Ask<A_HDERBY_GAME_START>(new R_HDERBY_GAME_START(0, 901));
        Time.Pass(seconds: 240);
        player.Ask<A_HDERBY_GAME_END>(new R_HDERBY_GAME_END(Poor(60_000), []));
        Assert.Equal(0, player.Ask<A_VXROAD_RANK_LIST>(new R_VXROAD_RANK_LIST()).List.MyRank);
        Assert.Equal(0, player.Ask<A_VEXIL_RECV_REWARD>(new R_VEXIL_RECV_REWARD()).Result);
    }

    [Fact]
    public void TheAnswerToADerbysReportShowsTheNeighboursInTheRanking()
    {
        RankRow[] Play(Player player, int score)
        {
            player.Ask<A_HDERBY_GAME_START>(new R_HDERBY_GAME_START(0, 901));
            ScoreBlock report = ScoreBlock.Of(score, 1, 0, new(9, 12, 14, 8, 1), 152);
            return player.Ask<A_HDERBY_GAME_END>(new R_HDERBY_GAME_END(report, [])).Neighbours;
        }

        Player first = NewTeam();
        first.Clear(4);
        RankRow[] rivals = Play(first, 163_480);
        Player second = NewTeam("Comets");
        second.Clear(4);
        Play(second, 163_470);
        Assert.Equal(
            [rivals[0].TeamName, rivals[1].TeamName, "Comets", "Sluggers", rivals[3].TeamName],
            Play(second, 163_490).Select(row => row.TeamName));

        // With equal scores, the older account is ranked higher.
        foreach (string name in (string[])["Hawks", "Bears"])
        {
            Player other = NewTeam(name);
            other.Clear(4);
            Play(other, 163_500);
        }

        Assert.Equal(["Hawks", "Bears", "Comets"], Play(second, 163_490).Take(3).Select(row => row.TeamName));
    }

    private A_VEXIL_PRACTICE_END Practise(Player player, ScoreBlock score, double seconds)
    {
        player.Send(new R_VEXIL_PRACTICE_START());
        player.LogIn();
        Time.Pass(seconds: seconds);
        return player.Ask<A_VEXIL_PRACTICE_END>(new R_VEXIL_PRACTICE_END(score));
    }

    private static ScoreBlock Poor(int score) => ScoreBlock.Of(score, 1, 0, new(6, 12, 6, 0, 0), 150);
}
