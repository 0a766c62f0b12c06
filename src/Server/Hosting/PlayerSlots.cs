using System.Collections.Concurrent;
using System.Net;

namespace Longball.Server;

/// <summary>
/// The players who have a slot on the server. An account keeps its slot while its connection changes. When all slots are
/// taken, a newcomer replaces an account that has fallen silent. If no account is silent, the address with the most accounts
/// (counting the newcomer's) loses its youngest account that is not busy. If that is the newcomer's account, he gets no slot.
/// </summary>
/// <remarks>
/// Replacing an account that is not silent spreads the accounts more evenly over the addresses, or leaves an older account at one
/// of them. So players who keep coming back cannot replace each other for ever. This needs two rules: the newcomer never counts
/// as busy, and if two addresses have equally many accounts, the newcomer's address loses one. If all accounts of the address are
/// busy, the youngest is replaced all the same: otherwise, games that never end would hold every slot.
/// </remarks>
internal sealed class PlayerSlots(int count, TimeProvider time)
{
    private readonly ConcurrentDictionary<int, Guest> _guests = [];

    private TimeSpan Now => time.GetElapsedTime(0);

    /// <summary>
    /// Returns the account that has to give up its slot: 0 if none has to, and the newcomer's own if there is no slot for it.
    /// </summary>
    /// <param name="account">The newcomer's. Numbers go up, so the youngest account has the highest.</param>
    public int FindAccountToEvict(int account, IPAddress from, Predicate<int> isBusy)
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
        int evicted = Array.Find(crowd, other => other == account || !isBusy(other));
        return evicted == 0 ? crowd[0] : evicted;
    }

    public void Take(int account, IPAddress from, int evicted)
    {
        Leave(evicted);
        _guests[account] = new(account, from) { HeardAt = Now };
    }

    public void Leave(int account) => _guests.TryRemove(account, out _);

    /// <summary>Records that an account is alive. Connections call this at any time, from any thread.</summary>
    public void Hear(int account) => _guests.GetValueOrDefault(account)?.HeardAt = Now;

    private sealed record Guest(int Account, IPAddress From)
    {
        public TimeSpan HeardAt { get; set; }
    }
}
