using System.Collections.Concurrent;
using System.Net;

namespace Longball.Server;

/// <summary>
/// Who has a place on the server. It belongs to an account as long as that is heard of, and a while longer, so whoever changes
/// lines keeps it. When all are taken, somebody gives way to a newcomer: first whoever is heard of no more, and then, at the
/// address with the most players, the newcomer counted with his, the youngest account that is not busy. If that is the
/// newcomer's, the server is full.
/// </summary>
/// <remarks>
/// Each change makes the addresses more even, or somebody at one of them older. So it ends by itself, however often everybody
/// comes back. That is why of equal addresses the newcomer's own gives way, and why he never counts as busy. Where all are, the
/// youngest goes nevertheless, or games that are begun and never ended would hold every place.
/// </remarks>
internal sealed class Places(int count, TimeProvider time)
{
    private readonly ConcurrentDictionary<int, Guest> _guests = [];

    private TimeSpan Now => time.GetElapsedTime(0);

    /// <summary>
    /// Answers the account that has to give way: 0 if none has to, and the newcomer's own if there is no place.
    /// </summary>
    /// <param name="account">Accounts count up, so the highest number is the youngest.</param>
    public int FindLoser(int account, IPAddress from, Predicate<int> isBusy)
    {
        if (_guests.Count < count || _guests.ContainsKey(account))
        {
            return 0;
        }

        Guest mostSilent = _guests.Values.MinBy(guest => guest.HeardAt)!;
        if (Now - mostSilent.HeardAt > Limits.Patience)
        {
            return mostSilent.Account;
        }

        int[] crowd =
        [
            .. _guests.Values.Append(new(account, from)).GroupBy(guest => guest.From, guest => guest.Account)
                .MaxBy(accounts => (accounts.Count(), accounts.Key.Equals(from)))!.OrderDescending(),
        ];
        int loser = Array.Find(crowd, other => other == account || !isBusy(other));
        return loser == 0 ? crowd[0] : loser;
    }

    public void Take(int account, IPAddress from, int loser)
    {
        Leave(loser);
        _guests[account] = new(account, from) { HeardAt = Now };
    }

    public void Leave(int account) => _guests.TryRemove(account, out _);

    /// <summary>A sign of life. It comes from the line itself, at any time.</summary>
    public void Hear(int account) => _guests.GetValueOrDefault(account)?.HeardAt = Now;

    private sealed record Guest(int Account, IPAddress From)
    {
        public TimeSpan HeardAt { get; set; }
    }
}
