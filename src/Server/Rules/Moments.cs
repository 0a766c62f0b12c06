namespace Longball.Server;

/// <summary>
/// Puts right what a clock has left in an account while it was ahead. Nothing that is past may lie ahead, and nothing to come
/// further than a wait that begins now; otherwise the player would be shut out until that day.
/// </summary>
internal static class Moments
{
    public static void PutRight(Account account, TBLManager2 tables, DateTimeOffset now)
    {
        int today = Call.DayOf(now);
        account.Wallet.TicketsCountedAt = Earlier(account.Wallet.TicketsCountedAt, now);
        account.FreePackAt = Earlier(account.FreePackAt, Ready(PACKAGE_SLOT_TYPE.E_FREE));
        account.FreeTicketsAt = Earlier(account.FreeTicketsAt, Ready(PACKAGE_SLOT_TYPE.E_STAMINA_ADS));
        account.Ladder = account.Ladder with
        {
            Day = Math.Min(account.Ladder.Day, today),
            NextAt = Earlier(account.Ladder.NextAt, now.AddSeconds(Pauses.SecondsBetween)),
        };
        foreach (Holding held in account.Holdings)
        {
            held.PaidUpTo = Earlier(held.PaidUpTo, now);
            held.IsLost &= held.Until <= now;
        }

        account.Buff = ToRun(account.Buff);
        account.OlderBuffs = [.. account.OlderBuffs.Select(ToRun).OfType<Buff>()];

        // A week that still runs was paid too early, and then its last games would not count. That is made good only once.
        IEnumerable<int> early = account.Seasons.Keys.Concat(account.VersusWins.Keys).Where(week => week >= today / 7);
        foreach (string reward in early.SelectMany(week => new[] { Derby.RewardName(week), Derby.WinsName(week) }))
        {
            if (account.Claimed.Contains(reward) && account.Claimed.Add($"early {reward}"))
            {
                account.Claimed.Remove(reward);
            }
        }

        // How long a game has lasted is then not known. It is taken for long enough.
        account.PractisedAt = account.PractisedAt > now ? default : account.PractisedAt;
        account.Game = account.Game?.StartedAt > now ? account.Game with { StartedAt = default } : account.Game;

        DateTimeOffset Ready(PACKAGE_SLOT_TYPE slot) => now.AddSeconds(tables.Timer(slot).m_ConditionValue);
        Buff? ToRun(Buff? buff) =>
            buff?.Until > now ? buff with { Until = Earlier(buff.Until, now.AddSeconds(Buffs.Duration(tables, buff))) } : buff;
    }

    private static DateTimeOffset Earlier(DateTimeOffset one, DateTimeOffset other) => one < other ? one : other;
}
