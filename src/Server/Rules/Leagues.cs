namespace Longball.Server;

/// <summary>The versus leagues: who may enter them, and what a result is worth.</summary>
internal static class Leagues
{
    private const int MostTallied = 500;

    /// <summary>Returns 0, or the reason why the player may not enter this league.</summary>
    public static byte CheckEntry(Call call, Account player, int league) =>
        call.Tables.Get<SI2QuickMatchTBL>().GetData(league) is not { } row || league > player.TeamLevel ? VersusResult.Closed
        : player.Wallet.Gold < row.m_CostGold ? VersusResult.NotEnoughGold
        : player.Wallet.TicketsAt(call.Now).Count < row.m_btCostTicket ? VersusResult.NoTickets
        : (byte)0;

    public static void Pay(Call call, Account player, E_GAME_MODE mode, Fixture fixture)
    {
        byte refusal = CheckEntry(call, player, fixture.League);
        Refusal.Unless(refusal == 0, refusal);
        SIQuickMatchData row = call.Tables.Get<SI2QuickMatchTBL>().GetData(fixture.League)!;
        Games.Begin(call, player, mode, fixture.League, row.m_btCostTicket, row.m_CostGold);

        // After a lost connection, the game may report the start late. So the match counts from the time when the opponent was
        // found, or a rematch offered.
        player.Game = player.Game! with
        {
            MatchUid = fixture.MatchUid,
            IsRematch = fixture.IsRematch,
            StartedAt = fixture.MetAt ?? call.Now,
        };
        player.Fixture = null;
    }

    /// <summary>Applies a result to trophies, streak and league. A player who has left gets no gold.</summary>
    public static void Settle(Call call, Account player, int league, GAME_RESULT_TYPE outcome, bool isPlayed = true)
    {
        var leagues = call.Tables.Get<SI2QuickMatchTBL>();
        SIQuickMatchData row = Refusal.UnlessFound(leagues.GetData(league));
        (int gold, int trophies) = row.RewardFor(outcome);
        player.Wallet.Add(isPlayed ? gold : 0);
        player.Trophies = Wallet.Sum(player.Trophies, trophies);
        player.Streak = outcome == GAME_RESULT_TYPE.eGRT_WIN ? player.Streak + 1 : 0;
        player.HasUntoldDefeat |= !isPlayed;
        player.Defeats = outcome == GAME_RESULT_TYPE.eGRT_LOSE ? player.Defeats + 1 : 0;
        if (outcome == GAME_RESULT_TYPE.eGRT_WIN)
        {
            player.VersusWins[call.Week] = player.VersusWins.GetValueOrDefault(call.Week) + 1;
        }

        int reached = leagues.GetDataWithTrophyCount(player.Trophies)?.m_Level ?? 0;
        player.TeamLevel = (ushort)Math.Max(player.TeamLevel, reached);
    }

    public static StandingBlock Standing(Account player) =>
        new(player.TeamLevel, player.Trophies, player.Wallet.Gold, player.Streak);

    /// <summary>Counts a match for achievements. Its report cannot be checked, so the claims are clamped.</summary>
    public static void Tally(Call call, AchievementCount[] claims)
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
