using RewardKind = Longball.Game.Tables.SI2HRDerbyRewardsTBL.E_RANK_REWARD_TYPE;

namespace Longball.Server;

/// <summary>The ranked derby, with a season of one week, and the practice derby.</summary>
internal static class Derby
{
    private const E_GAME_MODE Ranked = E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_RANK;
    private const E_GAME_MODE Practice = E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_PRACTICE;
    private const int ListLength = 100;
    private const double LastRivalScore = 12_000;
    private const double FirstToLast = 66;
    private const double ClimbingDays = 5;

    /// <summary>Limits the weekly shuffle: each rival stays within this many ranks of its place by strength.</summary>
    private const int BadLuck = 41;

    private static readonly int s_weekBeforeFirstSeason = (new DateOnly(2026, 1, 5).DayNumber / 7) - 1;

    public static A_HDERBY_GAME_START Start(Call call, R_HDERBY_GAME_START request)
    {
        SI_SINGLE_STAGE stage = call.Tables.Stage(request.StageUid);
        Refusal.Unless(call.Tables.Goals(request.StageUid).m_btMode == SI_SINGLE_TEAM.RankingMode
            && Stages.IsOpen(call.Player, stage));
        TicketBlock tickets = Games.Begin(call, Ranked, stage.m_usTeamID, stage.m_btOccupyStaminaCost, stage.m_NeedGold);
        return new(0, tickets, call.Player.Wallet.Gold);
    }

    [GameReport]
    public static A_HDERBY_GAME_END End(Call call, R_HDERBY_GAME_END report)
    {
        Account player = call.Player;
        int week = WeekOf(call, player.Game);
        Games.End(call, Ranked, report.Score);
        Games.Tally(call, report.Score.Counts, report.Achievements);
        int oldRank = OwnRow(call, week).Rank;
        SeasonRecord before = player.Seasons.GetValueOrDefault(week) ?? new(0, 0);
        player.Seasons[week] = new(Math.Max(before.BestScore, report.Score.TotalScore), before.Games + 1);

        RankRow own = OwnRow(call, week);
        if (own.Rank <= ListLength && (oldRank == 0 || own.Rank < oldRank))
        {
            call.Announce(E_BROAD_CAST_TYPE.E_BROAD_CAST_TYPE_HOMERUN_DERBY_RANKING, 0, own.Rank, player.Ace.Grade);
        }

        return new(
            0, Pay(player, DerbyPay.For(report.Score)), oldRank, own.Rank, own.BestScore, Ranking(call, week).Around(own));
    }

    public static void StartPractice(Call call, R_VEXIL_PRACTICE_START request) =>
        Games.Begin(call, Practice, stageUid: 0, tickets: 0, gold: 0);

    /// <summary>Pays a little gold for practice, which counts for neither the ranking nor achievements.</summary>
    [GameReport]
    public static A_VEXIL_PRACTICE_END EndPractice(Call call, R_VEXIL_PRACTICE_END report)
    {
        Games.End(call, Practice, report.Score);
        RankRow own = OwnRow(call, call.Week);
        RankRow[] neighbours = own.Rank > 0 ? Ranking(call, call.Week).Around(own) : [];
        int gold = Pay(call.Player, DerbyPay.ForPractice(report.Score));
        return new(0, own.BestScore, gold, own.Rank, [.. neighbours.Select(Blocks.Short)]);
    }

    /// <summary>Ends a game that the player has given up. Its price is not refunded.</summary>
    public static A_HOMERUN_DERBY_PRACTICE_GIVEUP GiveUp(Call call, R_HOMERUN_DERBY_PRACTICE_GIVEUP request)
    {
        if (call.Player.Game is { IsVersus: false })
        {
            Games.Continue(call);
            call.Player.Game = null;
        }

        return new(0);
    }

    public static A_VXROAD_RANK_LIST List(Call call, R_VXROAD_RANK_LIST request)
    {
        RankList ranking = Ranking(call, call.Week);
        RankRow own = OwnRow(call, call.Week);
        return new(0, new(
            own.Rank, own.BestScore, SeasonNumber(call), call.SecondsToMonday, ranking.Length, ranking.Top(ListLength)));
    }

    public static A_VXROAD_RANK_LIST List(Call call, R_HOMERUN_DERBY_RANK_LIST request) =>
        List(call, default(R_VXROAD_RANK_LIST));

    /// <summary>Returns no profiles, as the game does not use them.</summary>
    public static A_HOMERUN_DERBY_RANK_PROFILE Profiles(Call call, R_HOMERUN_DERBY_RANK_PROFILE request) => new(0);

    /// <summary>Returns the ranking by trophies, which last longer than a season. A player without any has no rank.</summary>
    public static A_VSPLAY_RANK_LIST VersusList(Call call, R_VSPLAY_RANK_LIST request)
    {
        Account player = call.Player;
        RankList ranking = new(
            call, ListId.Trophies, Enumerable.Range(0, Rivals.Count).Select(n => new RivalScore(n, Rivals.TrophiesOf(n))));
        int rank = player.Trophies > 0 ? ranking.RowOf(player, player.Trophies).Rank : 0;
        return new(0, new(
            rank, player.Trophies, SeasonNumber(call), call.SecondsToMonday, ranking.Length, ranking.Top(ListLength)));
    }

    public static A_VEXIL_RECV_REWARD CollectReward(Call call, R_VEXIL_RECV_REWARD request)
    {
        Account player = call.Player;
        int? week = UnrewardedWeek(call);
        Refusal.Unless(week is not null);
        player.Claimed.Add(RewardName(week.Value));
        player.PaidWeeks[week.Value] = new(player.GamesIn(week.Value));
        int rank = OwnRow(call, week.Value).Rank;
        HRDerbyRewarData group = Refusal.UnlessFound(call.Tables.Get<SI2HRDerbyRewardsTBL>().FindMyData(rank));

        var loot = new Loot(call);
        int packageId = ItemIds.MondayLetter;
        foreach (HDRewardData reward in group.m_RewardDP1)
        {
            int Amount(RewardKind kind) => reward.m_ItemID == (int)kind ? reward.m_ItemCount : 0;
            player.Wallet.Add(Amount(RewardKind.eRRT_GOLD), Amount(RewardKind.eRRT_GEM));
            loot.AddAceCards(Amount(RewardKind.eRRT_ACE_CARD));
            if (reward.m_ItemID >= (int)RewardKind.eRRT_EQUIP_PACK)
            {
                packageId = reward.m_ItemCount;
                loot.Open(packageId);
            }
        }

        Mailbox.SendMondayLetter(player, rank, TakeWins(player, week.Value));
        return new(0, new(packageId, player.Wallet.Gold, player.Wallet.Gems, player.Wallet.Rubies, 0, loot.Contents));
    }

    public static A_HOMERUN_DERBY_RECV_REWARD CollectReward(Call call, R_HOMERUN_DERBY_RECV_REWARD request) =>
        new(0, CollectReward(call, default(R_VEXIL_RECV_REWARD)).Reward);

    /// <summary>Sends letters for the versus wins of weeks that have no derby reward.</summary>
    public static void PayLoneWins(Call call)
    {
        Account player = call.Player;
        foreach (int week in player.VersusWins.Keys.Where(week => week < call.Week && !player.Seasons.ContainsKey(week)))
        {
            if (TakeWins(player, week) is > 0 and int wins)
            {
                player.PaidWeeks[week] = new(player.GamesIn(week));
                Mailbox.SendMondayLetter(player, rank: 0, wins);
            }
        }
    }

    public static DerbySeasonBlock Standing(Call call)
    {
        Account player = call.Player;
        int? past = UnrewardedWeek(call);
        RankRow own = OwnRow(call, call.Week);
        RankRow then = past is { } week ? OwnRow(call, week) : default;
        return new(
            own.Rank, SeasonNumber(call), call.SecondsToMonday, Ranking(call, call.Week).Length, then.Rank, then.BestScore,
            past is { } last ? Ranking(call, last).Length : 0, 0,
            player.Seasons.Values.Max(season => (int?)season.BestScore) ?? 0, player.Ace.Uid,
            player.Seasons.GetValueOrDefault(call.Week)?.Games ?? 0, PreviousRewardReceived: past is null ? 1 : 0,
            own.BestScore);
    }

    /// <summary>The ranking of a week. Rivals climb from half of their final score on Monday to all of it on Saturday.</summary>
    public static RankList Ranking(Call call, int week)
    {
        double days = call.Day - (week * 7) + call.Now.TimeOfDay.TotalDays;
        double share = 0.5 + (0.5 * Math.Min(1, days / ClimbingDays));
        int PlaceOf(int rival) => rival + (((rival * rival) + ((rival + 1) * week)) % BadLuck);
        int[] rivals = [.. Enumerable.Range(0, Rivals.Count).OrderBy(PlaceOf)];
        int ScoreAt(int place) =>
            (int)(share * LastRivalScore * Math.Pow(FirstToLast, (Rivals.Count - place) / (double)Rivals.Count));
        return new(call, ListId.Season(week), rivals.Select((number, place) => new RivalScore(number, ScoreAt(place))));
    }

    private static int SeasonNumber(Call call) => Math.Max(1, call.Week - s_weekBeforeFirstSeason);

    public static string RewardName(int week) => $"season {week}";

    public static string WinsName(int week) => $"wins {week}";

    /// <summary>Returns a week's versus wins and marks them as paid; 0 if they were paid before.</summary>
    private static int TakeWins(Account player, int week) =>
        player.Claimed.Add(WinsName(week)) ? player.VersusWins.GetValueOrDefault(week) : 0;

    /// <summary>The week in which the game began, if that was less than a day ago; otherwise the current one.</summary>
    private static int WeekOf(Call call, OpenGame? game) =>
        game is not null && call.Now - game.StartedAt < TimeSpan.FromDays(1) ? Call.WeekOf(game.StartedAt) : call.Week;

    private static int? UnrewardedWeek(Call call) => call.Player.Seasons.Keys
        .Where(week => week < call.Week && !call.Player.Claimed.Contains(RewardName(week))).Min(week => (int?)week);

    /// <summary>Returns the player's row of a week's ranking; all zeros if he has not played.</summary>
    private static RankRow OwnRow(Call call, int week) =>
        call.Player.Seasons.GetValueOrDefault(week) is { } season
            ? Ranking(call, week).RowOf(call.Player, season.BestScore)
            : default;

    private static int Pay(Account player, DerbyPay pay)
    {
        player.Wallet.Add(pay.Gold);
        return pay.Gold;
    }
}
