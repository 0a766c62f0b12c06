using System.Text.Json.Serialization;

namespace Longball.Server;

/// <summary>
/// A player's account and team, with a source file for each feature. The names of properties, and of enum values used as
/// keys, are part of the saved game's format.
/// </summary>
internal sealed partial class Account
{
    /// <summary>The account's id, which packets also use as the id of the player's team.</summary>
    [JsonIgnore]
    public int UserIndex { get; set; }

    public Credentials Credentials { get; set; } = new();
    public int LastUid { get; set; }

    /// <summary>The lists by which the server finds or ranks this account, each with the account's score in it.</summary>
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

    /// <summary>Returns a new id. Cards, items and letters share one sequence.</summary>
    public int NextUid() => ++LastUid;
}
