namespace Longball.Server;

/// <summary>
/// Puts right what a clock has left in an account while it was ahead. Nothing that is past may lie ahead, and nothing to come
/// further than a wait that begins now; otherwise the player would be shut out until that day.
/// </summary>
internal static class Moments
{
    /// <summary>By so much a clock is put right all the time, and nobody notices.</summary>
    private static readonly TimeSpan s_usualCorrection = TimeSpan.FromMinutes(1);

    public static void PutRight(Account account, TBLManager2 tables, DateTimeOffset now)
    {
        if (account.PutRightAt != account.Visits.Stamps && PutWaitsRight(account, tables, now))
        {
            account.PutRightAt = account.Visits.Stamps;
        }

        account.Buff = ToRun(account.Buff);
        account.OlderBuffs = [.. account.OlderBuffs.Select(ToRun).OfType<Buff>()];

        // Whoever has been paid for a week on Monday can come back into it: by a clock that was ahead, or by a flight. The games
        // that he then adds are paid when it is over, though only once.
        foreach ((int week, PaidWeek paid) in account.PaidWeeks)
        {
            bool isOver = week < Call.WeekOf(now);
            paid.WasEarly |= !isOver;
            if (isOver && paid.WasEarly && paid.Games < account.GamesIn(week))
            {
                PayAgain(account, Derby.RewardName(week));
                PayAgain(account, Derby.WinsName(week));
            }
        }

        // How long a game has lasted is then not known. It is taken for long enough.
        account.PractisedAt = account.PractisedAt > now ? default : account.PractisedAt;
        account.Game = account.Game?.StartedAt > now ? account.Game with { StartedAt = default } : account.Game;

        Buff? ToRun(Buff? buff)
        {
            if (buff is null)
            {
                return null;
            }

            DateTimeOffset soldUntil = buff.SoldUntil ?? buff.Until;
            DateTimeOffset latest = now.AddSeconds(Buffs.Duration(tables, buff));
            if (soldUntil <= latest)
            {
                return buff with { Until = soldUntil, SoldUntil = null };
            }

            // Once it has run its time before the sale, it does not come back on that day.
            return buff.Until <= now
                ? buff with { SoldUntil = null }
                : buff with { Until = Earlier(buff.Until, latest), SoldUntil = soldUntil };
        }
    }

    private static void PayAgain(Account account, string reward)
    {
        if (account.Claimed.Contains(reward) && account.Claimed.Add($"early {reward}"))
        {
            account.Claimed.Remove(reward);
        }
    }

    /// <summary>
    /// All that is paid for waiting. It happens once between two stamps on the daily board, so nobody is paid again and again
    /// for setting his clock to and fro. Answers whether a clock had been ahead.
    /// </summary>
    private static bool PutWaitsRight(Account account, TBLManager2 tables, DateTimeOffset now)
    {
        bool wasAhead = false;
        account.Wallet.TicketsCountedAt = NoLater(account.Wallet.TicketsCountedAt);
        account.FreePackAt = NoLater(account.FreePackAt, tables.Timer(PACKAGE_SLOT_TYPE.E_FREE).m_ConditionValue);
        account.FreeTicketsAt = NoLater(account.FreeTicketsAt, tables.Timer(PACKAGE_SLOT_TYPE.E_STAMINA_ADS).m_ConditionValue);
        wasAhead |= account.Ladder.Day > Call.DayOf(now);
        account.Ladder = account.Ladder with
        {
            Day = Math.Min(account.Ladder.Day, Call.DayOf(now)),
            NextAt = NoLater(account.Ladder.NextAt, Pauses.SecondsBetween),
        };
        foreach (Holding held in account.Holdings)
        {
            held.PaidUpTo = NoLater(held.PaidUpTo);
            wasAhead |= held.IsLost && held.Until > now;
            held.IsLost &= held.Until <= now;
        }

        return wasAhead;

        DateTimeOffset NoLater(DateTimeOffset moment, double wait = 0)
        {
            DateTimeOffset latest = now.AddSeconds(wait);
            wasAhead |= moment > latest + s_usualCorrection;
            return Earlier(moment, latest);
        }
    }

    private static DateTimeOffset Earlier(DateTimeOffset one, DateTimeOffset other) => one < other ? one : other;
}
