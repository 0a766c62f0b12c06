namespace Longball.Server;

/// <summary>
/// Rules that all derby games share. An unfinished game is stored with the account. The report of its end removes it, so nothing
/// is paid twice.
/// </summary>
internal static class Games
{
    /// <summary>The shortest time for a pitch, hit or not.</summary>
    private const double SecondsPerPitch = 3;

    public static TicketBlock Begin(Call call, E_GAME_MODE mode, int stageUid, int tickets, int gold) =>
        Begin(call, call.Player, mode, stageUid, tickets, gold);

    public static TicketBlock Begin(Call call, Account player, E_GAME_MODE mode, int stageUid, int tickets, int gold)
    {
        Versus.Forfeit(call, player);
        Refusal.Unless(!call.Arena.IsPlaying(player.UserIndex));
        Refusal.Unless(player.Wallet.TicketsAt(call.Now).Count >= tickets, GameResult.NoTickets);
        player.Pay(SHOP_SELL_TYPE.E_GOLD, gold, GameResult.NotEnoughGold);
        player.Game = new(
            mode, stageUid, call.Connection, Tickets: tickets, Gold: gold, IsSecondTry: player.WasPaidBack, StartedAt: call.Now);

        // Deletes the stored answer to the last game's report, so that no report on the new game can get it.
        player.Receipt = null;

        // An earlier refund counts only against the next paid game, so that game clears the flag. Free practice does not.
        player.WasPaidBack &= tickets == 0;
        return player.Wallet.AddTickets(-tickets, call.Now);
    }

    /// <summary>
    /// Refunds a game that a crash or a lost connection has cut short, unless it was a versus match. Does not refund two games in
    /// a row: otherwise players could break off every game that goes badly.
    /// </summary>
    public static void PayBack(Call call, Account player)
    {
        if (player.Game is { IsPaidBack: false, IsSecondTry: false, IsVersus: false } game && game.Connection != call.Connection)
        {
            Return(call, player, game);
            player.Game = game with { IsPaidBack = true };
            player.WasPaidBack = game.Tickets > 0;
        }
    }

    /// <summary>Gives back everything that was paid for a game.</summary>
    public static void Return(Call call, Account player, OpenGame game)
    {
        player.Wallet.Add(gold: game.Gold);
        player.Wallet.AddTickets(game.Tickets, call.Now);
        Array.ForEach(game.Boosters ?? [], id => player.Boosters[id]++);
    }

    /// <summary>Returns the open game. If it was refunded and goes on after all, takes its price again.</summary>
    public static OpenGame Continue(Call call)
    {
        Account player = call.Player;
        OpenGame game = Refusal.UnlessFound(player.Game);
        if (game.IsPaidBack)
        {
            Refusal.Unless(player.Wallet.TicketsAt(call.Now).Count >= game.Tickets);
            Refusal.Unless(player.Wallet.TrySpend(SHOP_SELL_TYPE.E_GOLD, game.Gold));
            player.Wallet.AddTickets(-game.Tickets, call.Now);
            Array.ForEach(game.Boosters ?? [], player.TakeBooster);
            player.Game = game = game with { IsPaidBack = false, IsSecondTry = true };
            player.WasPaidBack = false;
        }

        return game;
    }

    /// <summary>Ends a game. Returns the stage on which it was started.</summary>
    public static int End(Call call, E_GAME_MODE mode, int score, HitCounts counts)
    {
        OpenGame game = Continue(call);
        Refusal.Unless(game.Mode == mode);
        Refusal.Unless(PerfectGame.Allows(counts));
        Refusal.Unless(score >= 0 && score <= PerfectGame.Score(call.Tables, counts));

        if (game.Tickets == 0)
        {
            // Practice, which costs no tickets, is refused if it was too short for its pitches. Its time counts from the last
            // practice report, as the start may be reported late.
            int pitches = SharedRules.DerbyPitches + counts.FeverHits;
            Refusal.Unless(pitches * SecondsPerPitch <= (call.Now - call.Player.PractisedAt).TotalSeconds);
            call.Player.PractisedAt = call.Now;
        }

        call.Player.Game = null;
        return game.StageUid;
    }

    public static int End(Call call, E_GAME_MODE mode, ScoreBlock score)
    {
        Refusal.Unless(score.IsIntact);
        return End(call, mode, score.TotalScore, score.Counts);
    }

    /// <summary>Counts a game's events for achievements. Of <paramref name="claims"/>, only the hit targets are used.</summary>
    public static void Tally(Call call, HitCounts counts, AchievementCount[] claims)
    {
        const E_ACHIEVEMENT_CONDITION_TYPE Targets = E_ACHIEVEMENT_CONDITION_TYPE.E_A_VXOBJECT_DESTORY;
        var rows = call.Tables.Get<SI2AchievementTBL>();
        long targets = claims.Where(claim => rows.GetAchievementData((uint)claim.Uid)?.m_Condition == Targets)
            .Sum(claim => (long)claim.Added);
        call.Player.Tally(Targets, (int)Math.Clamp(targets, 0, FairBalls(counts)));
        call.Player.Tally(E_ACHIEVEMENT_CONDITION_TYPE.E_A_HOMERUN, counts.HomeRuns);
        call.Player.Tally(E_ACHIEVEMENT_CONDITION_TYPE.E_A_FEVER_HIT, counts.FeverHits);
    }

    /// <summary>Whether a game with these counters can have met this goal.</summary>
    public static bool Allows(ScoreBlock score, E_SINGLE_GOAL_TYPE goal, int value) => value <= goal switch
    {
        E_SINGLE_GOAL_TYPE.eCGT_HDERBY_SCORE => score.TotalScore,
        E_SINGLE_GOAL_TYPE.eCGT_HDERBY_COMBO => score.Counts.MaxCombo,
        E_SINGLE_GOAL_TYPE.eCGT_HDERBY_HOMERUN => score.Counts.HomeRuns,
        E_SINGLE_GOAL_TYPE.eCGT_HDERBY_FEVER => score.Counts.Fevers,
        E_SINGLE_GOAL_TYPE.eCGT_HDERBY_FEVER_HIT => score.Counts.FeverHits,
        E_SINGLE_GOAL_TYPE.eCGT_HDERBY_DIST => score.LongestMetres,
        _ when goal.IsCounted() => FairBalls(score.Counts),
        _ => 0,
    };

    private static int FairBalls(HitCounts counts) => counts.Hits + counts.FeverHits;
}
