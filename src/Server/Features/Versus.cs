namespace Longball.Server;

/// <summary>The battle channel: finding an opponent, the entry to a match, and what its result is worth.</summary>
internal static class Versus
{
    private const E_GAME_MODE WithComputer = E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_VSBATTLE_AI;
    private const int ShortestSeconds = 30;
    private const int MostTallied = 500;

    /// <summary>Points by which the next ace is weaker after two defeats.</summary>
    private const int Comfort = 3;

    [BeforeLogin]
    public static A_BSERVER_LOGIN LogIn(Call call, R_BSERVER_LOGIN request)
    {
        Forfeit(call, Logins.Enter(call, request.Name, request.Key));
        return new(0);
    }

    public static A_BSERVER_GAME_BASEINFO BaseInfo(Call call, R_BSERVER_GAME_BASEINFO request)
    {
        Account player = call.Player;
        Refusal.Unless(request.TeamKey == player.UserIndex);
        call.Pushes.Add(new N_BSERVER_GAME_PLAYINFO());
        return new(
            player.UserIndex, player.UserIndex, player.TeamTableId, player.TeamName, player.TeamLevel, player.Trophies,
            player.Nation, player.Ace.TableId, player.Streak);
    }

    public static A_BSERVER_QUICK_MATCH_JOIN_CREATE Search(Call call, R_BSERVER_QUICK_MATCH_JOIN_CREATE request) =>
        new(0, Announce(call, request.Level));

    public static A_BSERVER_VSPLAY_MATCH_LEAVE_AND_JOIN SearchAgain(Call call, R_BSERVER_VSPLAY_MATCH_LEAVE_AND_JOIN request) =>
        new(0, Announce(call, request.Level));

    public static A_BSERVER_QUICK_MATCH_LEAVE Leave(Call call, R_BSERVER_QUICK_MATCH_LEAVE request)
    {
        call.Player.Fixture = null;
        return new(0);
    }

    public static A_BSERVER_CHANGE_QUICK_AI_MATCH FindRival(Call call, R_BSERVER_CHANGE_QUICK_AI_MATCH request)
    {
        Account player = call.Player;
        Fixture fixture = Refusal.UnlessFound(player.Fixture);
        Refusal.Unless(fixture.MatchUid == request.MatchUid && fixture is { HasOpponent: false, IsRematch: false });
        player.Fixture = fixture with { HasOpponent = true };
        Account rival = Rivals.Opponent(call, player.Ace.Strength - (player.Defeats < 2 ? 0 : Comfort));
        return new(
            0, rival.Trophies, rival.Streak, NationBuffId: 0, WorldBuffId: 0, Boosters: new int[3],
            Blocks.Lineup(call.Tables, rival));
    }

    /// <summary>Who asks again has lost the answer; he gets it, and pays nothing.</summary>
    public static A_BSERVER_VSPLAY_AI_GAME_START Enter(Call call, R_BSERVER_VSPLAY_AI_GAME_START request)
    {
        Account player = call.Player;
        if (player.Game?.MatchUid != request.MatchUid)
        {
            Fixture fixture = Refusal.UnlessFound(player.Fixture);
            Refusal.Unless(fixture.MatchUid == request.MatchUid && fixture is { HasOpponent: true, IsRematch: false });
            Pay(call, player, WithComputer, fixture);
        }

        return new(0, player.Wallet.Gold, player.Wallet.TicketsAt(call.Now));
    }

    public static A_BSERVER_VSPLAY_AI_REMATCH_REQUEST EnterRematch(Call call, R_BSERVER_VSPLAY_AI_REMATCH_REQUEST request)
    {
        Account player = call.Player;
        Fixture fixture = Refusal.UnlessFound(player.Fixture);
        Refusal.Unless(fixture.IsRematch);
        Pay(call, player, WithComputer, fixture);
        return new(0, player.Wallet.Gold, player.Wallet.TicketsAt(call.Now));
    }

    [GameReport]
    public static A_BSERVER_VSPLAY_AI_GAME_END End(Call call, R_BSERVER_VSPLAY_AI_GAME_END report)
    {
        Account player = call.Player;
        OpenGame game = Refusal.UnlessFound(player.Game);
        var outcome = (GAME_RESULT_TYPE)report.Outcome;
        Refusal.Unless(game.MatchUid == report.MatchUid && game.Mode == (E_GAME_MODE)report.GameMode);
        Refusal.Unless(report is { MyScore: >= 0, OtherScore: >= 0 } && outcome == OutcomeOf(report.MyScore, report.OtherScore));
        Refusal.Unless((call.Now - game.StartedAt).TotalSeconds >= ShortestSeconds);
        Settle(call, player, outcome);
        Tally(call, report.Achievements);
        player.Fixture = game.IsRematch ? null : new(game.MatchUid, game.StageUid, HasOpponent: true, IsRematch: true);
        return new(0, Standing(player));
    }

    [GameReport]
    public static A_BSERVER_VSPLAY_GAME_GIVEUP GiveUp(Call call, R_BSERVER_VSPLAY_GAME_GIVEUP request)
    {
        Refusal.Unless(call.Player.Game is { IsVersus: true });
        Forfeit(call, call.Player);
        return new(0, Standing(call.Player));
    }

    /// <summary>
    /// An open match that its player does not come back to is lost. It has no price to give back, or closing the window would undo
    /// every defeat.
    /// </summary>
    public static void Forfeit(Call call, Account player)
    {
        if (player.Game is { IsVersus: true })
        {
            Settle(call, player, GAME_RESULT_TYPE.eGRT_LOSE, isPlayed: false);
        }
    }

    private static GAME_RESULT_TYPE OutcomeOf(int own, int other) => own.CompareTo(other) switch
    {
        > 0 => GAME_RESULT_TYPE.eGRT_WIN,
        < 0 => GAME_RESULT_TYPE.eGRT_LOSE,
        _ => GAME_RESULT_TYPE.eGRT_DRAW,
    };

    private static StandingBlock Standing(Account player) =>
        new(player.TeamLevel, player.Trophies, player.Wallet.Gold, player.Streak);

    /// <summary>Answers the uid of the match that now waits for an opponent.</summary>
    private static int Announce(Call call, int league)
    {
        Account player = call.Player;
        CheckEntry(call, player, league);
        player.Fixture = new(call.Random.Next(1, int.MaxValue), league);
        return player.Fixture.MatchUid;
    }

    private static SIQuickMatchData CheckEntry(Call call, Account player, int league)
    {
        SIQuickMatchData row = Refusal.UnlessFound(call.Tables.Get<SI2QuickMatchTBL>().GetData(league), VersusResult.Closed);
        Refusal.Unless(league <= player.TeamLevel, VersusResult.Closed);
        Refusal.Unless(player.Wallet.Gold >= row.m_CostGold, VersusResult.NotEnoughGold);
        Refusal.Unless(player.Wallet.TicketsAt(call.Now).Count >= row.m_btCostTicket, VersusResult.NoTickets);
        return row;
    }

    private static void Pay(Call call, Account player, E_GAME_MODE mode, Fixture fixture)
    {
        SIQuickMatchData row = CheckEntry(call, player, fixture.League);
        Games.Begin(call, mode, fixture.League, row.m_btCostTicket, row.m_CostGold);
        player.Game = player.Game! with { MatchUid = fixture.MatchUid, IsRematch = fixture.IsRematch };
        player.Fixture = null;
    }

    /// <summary>The one place where a match moves trophies, streak and league. Who has left is not paid.</summary>
    private static void Settle(Call call, Account player, GAME_RESULT_TYPE outcome, bool isPlayed = true)
    {
        var leagues = call.Tables.Get<SI2QuickMatchTBL>();
        SIQuickMatchData row = Refusal.UnlessFound(leagues.GetData(player.Game!.StageUid));
        (int gold, int trophies) = outcome switch
        {
            GAME_RESULT_TYPE.eGRT_WIN => (row.m_RewardGold_Win, row.m_sWinTrophy),
            GAME_RESULT_TYPE.eGRT_DRAW => (row.m_RewardGold_Draw, row.m_sDrawTrophy),
            _ => (row.m_RewardGold_Lose, row.m_sLoseTrophy),
        };
        player.Game = null;
        player.Wallet.Add(isPlayed ? gold : 0);
        player.Trophies = Wallet.Sum(player.Trophies, trophies);
        player.Streak = outcome == GAME_RESULT_TYPE.eGRT_WIN ? player.Streak + 1 : 0;
        player.Defeats = outcome == GAME_RESULT_TYPE.eGRT_LOSE ? player.Defeats + 1 : 0;
        if (outcome == GAME_RESULT_TYPE.eGRT_WIN)
        {
            player.VersusWins[call.Week] = player.VersusWins.GetValueOrDefault(call.Week) + 1;
        }

        int reached = leagues.GetDataWithTrophyCount(player.Trophies)?.m_Level ?? 0;
        player.TeamLevel = (ushort)Math.Max(player.TeamLevel, reached);
    }

    /// <summary>The report has no counters to check the claims by, so only what a match can bring is believed.</summary>
    private static void Tally(Call call, AchievementCount[] claims)
    {
        var goals = call.Tables.Get<SI2AchievementTBL>();
        foreach (var claim in claims.GroupBy(claim => goals.GetAchievementData((uint)claim.Uid)?.m_Condition))
        {
            if (claim.Key is { } condition and (E_ACHIEVEMENT_CONDITION_TYPE.E_A_HOMERUN
                or E_ACHIEVEMENT_CONDITION_TYPE.E_A_FEVER_HIT or E_ACHIEVEMENT_CONDITION_TYPE.E_A_VXOBJECT_DESTORY))
            {
                call.Player.Tally(condition, (int)Math.Clamp(claim.Sum(count => (long)count.Added), 0, MostTallied));
            }
        }
    }
}
