namespace Longball.Server;

/// <summary>A ranking of players and rival clubs. With equal scores, rival clubs come first.</summary>
internal sealed class RankList(Call call, ListId players, IEnumerable<RivalScore> rivals)
{
    private const int Neighbours = 2;

    private readonly Dictionary<int, int> _hearts = Hearts.Count(call);
    private readonly RivalScore[] _rivals = [.. rivals.OrderByDescending(rival => rival.Score)];

    public int Length => _rivals.Length + Lists.Count(players);

    private AccountLists Lists => call.Accounts.Lists;

    public RankRow[] Top(int count) => Number(Rows(_rivals.Take(count), Lists.From(players).Take(count)).Take(count), 1);

    /// <summary>Returns a player's row, ranked by the given score.</summary>
    public RankRow RowOf(Account player, int score)
    {
        int ahead = _rivals.Count(rival => rival.Score >= score) + Lists.CountAbove(players, new(score, player.UserIndex));
        return Blocks.Row(player.UserIndex, player.Nameplate, score) with
        {
            Rank = ahead + 1,
            Hearts = _hearts.GetValueOrDefault(player.UserIndex),
        };
    }

    /// <summary>Returns a player's row with up to two rows above and two below it.</summary>
    public RankRow[] Around(RankRow own)
    {
        var place = new Place(own.BestScore, own.UserIndex);
        int ahead = _rivals.Count(rival => rival.Score >= own.BestScore);
        IEnumerable<Place> playersAbove = Lists.Above(players, place).Take(Neighbours).Reverse();
        RankRow[] above = [.. Rows(_rivals[..ahead].TakeLast(Neighbours), playersAbove).TakeLast(Neighbours)];
        IEnumerable<RankRow> below =
            Rows(_rivals.Skip(ahead).Take(Neighbours), Lists.Below(players, place).Take(Neighbours)).Take(Neighbours);
        return Number([.. above, own, .. below], own.Rank - above.Length);
    }

    private static RankRow[] Number(IEnumerable<RankRow> rows, int firstRank) =>
        [.. rows.Select((row, i) => row with { Rank = firstRank + i })];

    private IEnumerable<RankRow> Rows(IEnumerable<RivalScore> rivals, IEnumerable<Place> places) => rivals
        .Select(rival => Rivals.Row(call.Tables, rival))
        .Concat(places.Select(place => Blocks.Row(place.UserIndex, Lists.Nameplate(place.UserIndex), place.Score)))
        .Select(row => row with { Hearts = _hearts.GetValueOrDefault(row.UserIndex) })
        .OrderByDescending(row => row.BestScore);
}
