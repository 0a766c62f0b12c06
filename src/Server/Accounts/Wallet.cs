using System.Text.Json.Serialization;

namespace Longball.Server;

/// <summary>A player's money and play tickets. Amounts never fall below 0 or exceed what a packet can hold.</summary>
internal sealed class Wallet
{
    private const int FullTickets = SharedRules.FullTickets;
    private const int RechargeSeconds = SharedRules.TicketRechargeSeconds;

    public int Gold { get; set; }
    public int Gems { get; set; }
    public int Rubies { get; set; }
    public int RankBalls { get; set; }

    /// <summary>The tickets at <see cref="TicketsCountedAt"/>. Those recharged since are not included.</summary>
    public int Tickets { get; set; }
    public DateTimeOffset TicketsCountedAt { get; set; }

    [JsonIgnore]
    public Balances Totals => new(Gold, Gems, Rubies, RankBalls);

    public static int Sum(int held, long added) => (int)Math.Clamp(held + added, 0, int.MaxValue);

    public void Add(Balances amounts)
    {
        Gold = Sum(Gold, amounts.Gold);
        Gems = Sum(Gems, amounts.Gems);
        Rubies = Sum(Rubies, amounts.Rubies);
        RankBalls = Sum(RankBalls, amounts.RankBalls);
    }

    public void Add(int gold = 0, int gems = 0, int rubies = 0, int rankBalls = 0) =>
        Add(new Balances(gold, gems, rubies, rankBalls));

    public bool TrySpend(SHOP_SELL_TYPE currency, long price)
    {
        int cost = (int)price;
        (int held, Balances change) = currency switch
        {
            SHOP_SELL_TYPE.E_GOLD => (Gold, new Balances { Gold = -cost }),
            SHOP_SELL_TYPE.E_GEM => (Gems, new Balances { Gems = -cost }),
            SHOP_SELL_TYPE.E_RUBY => (Rubies, new Balances { Rubies = -cost }),
            SHOP_SELL_TYPE.E_RANKBALL => (RankBalls, new Balances { RankBalls = -cost }),
            SHOP_SELL_TYPE.E_FREE => (int.MaxValue, default),
            _ => (-1, default),
        };
        if (price < 0 || price > held)
        {
            return false;
        }

        Add(change);
        return true;
    }

    public TicketBlock TicketsAt(DateTimeOffset now)
    {
        long seconds = Math.Max(0, (long)(now - TicketsCountedAt).TotalSeconds);
        long count = Tickets + (seconds / RechargeSeconds);
        return count >= FullTickets ? new(Math.Max(Tickets, FullTickets), 0) : new((int)count, (int)(seconds % RechargeSeconds));
    }

    /// <summary>Adds or removes tickets, without losing the time that has already passed towards the next one.</summary>
    public TicketBlock AddTickets(int amount, DateTimeOffset now)
    {
        int count = TicketsAt(now).Count;
        DateTimeOffset lastGrown = TicketsCountedAt.AddSeconds((count - Tickets) * RechargeSeconds);
        TicketsCountedAt = count < FullTickets && lastGrown < now ? lastGrown : now;
        Tickets = Sum(count, amount);
        return TicketsAt(now);
    }
}
