using System.Text.Json.Serialization;

namespace Longball.Server;

/// <summary>
/// Everything the server keeps about one player, a file a feature. The names of the properties, and those of the enumerators
/// that are keys, are the format of the saved game.
/// </summary>
internal sealed partial class Account
{
    /// <summary>Also the key and the index of the team.</summary>
    [JsonIgnore]
    public int UserIndex { get; set; }

    public Credentials Credentials { get; set; } = new();
    public int LastUid { get; set; }

    /// <summary>The lists in which others find this account, and the score that gives its place there.</summary>
    [JsonIgnore]
    public IEnumerable<(ListId List, int Score)> Listings =>
    [
        (ListId.Name(Credentials.Name), 0),
        .. Credentials.Listings,
        .. HasTeam ? TeamListings : [(ListId.Teamless, 0)],
    ];

    [JsonIgnore]
    private IEnumerable<(ListId List, int Score)> TeamListings =>
    [
        (ListId.Team(TeamName), 0),
        .. Seasons.Select(season => (ListId.Season(season.Key), season.Value.BestScore)),
        .. BattleBests.Select(best => (ListId.Battle(best.Key), best.Value)),
        .. Trophies > 0 ? [(ListId.Trophies, Trophies)] : Array.Empty<(ListId, int)>(),
        .. Holdings.Where(held => !held.IsLost).Select(held => (ListId.Holder(held.StageUid), held.Points)),
        .. Buffs.Select(buff => (ListId.Boosts, buff.Issue)),
        .. Buffs.Select(buff => (ListId.BoostsOf(buff.Nation), buff.Issue)),
    ];

    /// <summary>Cards, items and letters are numbered together.</summary>
    public int NextUid() => ++LastUid;
}
