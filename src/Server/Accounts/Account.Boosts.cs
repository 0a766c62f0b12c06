using System.Text.Json.Serialization;

namespace Longball.Server;

internal sealed partial class Account
{
    /// <summary>The boost that the player bought last.</summary>
    public Buff? Buff { get; set; }

    /// <summary>Earlier boosts that may still run, each for another nation.</summary>
    public List<Buff> OlderBuffs { get; set; } = [];

    [JsonIgnore]
    public IEnumerable<Buff> Buffs => Buff is null ? OlderBuffs : OlderBuffs.Append(Buff);

    /// <summary>The hearts that the player has given to buyers of recent boosts, also those that he has taken back.</summary>
    public List<HeartBlock> Hearts { get; set; } = [];
}

/// <summary>A boost for all players of a nation.</summary>
internal sealed record Buff(int Issue, int TableId, ushort Nation, DateTimeOffset Until)
{
    /// <summary>A running boost's original end, if that is now too far away, as the clock was set back. Otherwise null.</summary>
    public DateTimeOffset? SoldUntil { get; init; }
}
