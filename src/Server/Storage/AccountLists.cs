namespace Longball.Server;

/// <summary>Names a list of accounts.</summary>
internal readonly record struct ListId(string Kind, int Number = 0, string Text = "")
{
    /// <summary>The accounts that somebody has taken the key of, and the others.</summary>
    public static readonly ListId Confirmed = new("confirmed");
    public static readonly ListId Unconfirmed = new("unconfirmed");

    /// <summary>The buyers of boosts; the latest comes first.</summary>
    public static readonly ListId Boosts = new("boosts");

    public static ListId BoostsOf(int nation) => new("boosts", nation);

    public static ListId Name(string accountName) => new("name", Text: accountName);

    public static ListId PlayerCode(string hash) => new("code", Text: hash);

    /// <summary>By the hash of the device's id.</summary>
    public static ListId Device(string hash) => new("device", Text: hash);

    /// <summary>By the name of the player's own account. Letters may be small or large, here and in team names.</summary>
    public static ListId Member(string name) => new("member", Text: name.ToUpperInvariant());

    public static ListId Team(string name) => new("team", Text: name.ToUpperInvariant());

    public static ListId Season(int week) => new("season", week);

    public static ListId Battle(int stageUid) => new("battle", stageUid);

    public static ListId Holder(int stageUid) => new("holder", stageUid);
}

/// <summary>A line of a list: the best score comes first, and of equal ones the older account.</summary>
internal readonly record struct Place(int Score, int UserIndex) : IComparable<Place>
{
    public int CompareTo(Place other) => (other.Score, UserIndex).CompareTo((Score, other.UserIndex));
}

/// <summary>
/// Finds accounts without reading them. The lists follow from the accounts (<see cref="Account.Listings"/>): they are made when
/// the server starts, and show what has been saved.
/// </summary>
internal sealed class AccountLists
{
    private static readonly Place s_end = new(int.MinValue, int.MaxValue);

    private readonly Dictionary<ListId, SortedSet<Place>> _lists = [];
    private readonly Dictionary<int, (ListId List, int Score)[]> _listings = [];
    private readonly Dictionary<int, Nameplate> _nameplates = [];

    public int Count(ListId list) => _lists.GetValueOrDefault(list)?.Count ?? 0;

    public IEnumerable<Place> From(ListId list) => _lists.GetValueOrDefault(list) ?? [];

    /// <summary>Those who are ahead of this place, the nearest first.</summary>
    public IEnumerable<Place> Above(ListId list, Place place) =>
        _lists.GetValueOrDefault(list)?.GetViewBetween(new(int.MaxValue, int.MinValue), place).Reverse()
            .Where(other => other.UserIndex != place.UserIndex) ?? [];

    public IEnumerable<Place> Below(ListId list, Place place) =>
        _lists.GetValueOrDefault(list)?.GetViewBetween(place, s_end).Where(other => other.UserIndex != place.UserIndex) ?? [];

    public Nameplate Nameplate(int userIndex) => _nameplates[userIndex];

    public bool IsFrom(int userIndex, ushort nation) => _nameplates.GetValueOrDefault(userIndex)?.Nation == nation;

    public void Put(Account account)
    {
        (ListId List, int Score)[] listings = [.. account.Listings];
        if (!listings.AsSpan().SequenceEqual(_listings.GetValueOrDefault(account.UserIndex)))
        {
            Remove(account.UserIndex);
            _listings[account.UserIndex] = listings;
            foreach ((ListId list, int score) in listings)
            {
                if (!_lists.TryGetValue(list, out SortedSet<Place>? places))
                {
                    _lists[list] = places = [];
                }

                places.Add(new(score, account.UserIndex));
            }
        }

        if (account.HasTeam)
        {
            _nameplates[account.UserIndex] = account.Nameplate;
        }
    }

    public void Remove(int userIndex)
    {
        _nameplates.Remove(userIndex);
        _listings.Remove(userIndex, out (ListId List, int Score)[]? listings);
        foreach ((ListId list, int score) in listings ?? [])
        {
            _lists[list].Remove(new(score, userIndex));
            if (_lists[list].Count == 0)
            {
                _lists.Remove(list);
            }
        }
    }
}
