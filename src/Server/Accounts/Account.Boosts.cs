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

    /// <summary>The player's hearts for boosts that may still run, including those taken back.</summary>
    public List<HeartBlock> Hearts { get; set; } = [];
}

/// <summary>A boost for all players of a nation.</summary>
internal sealed record Buff(int Issue, int TableId, ushort Nation, DateTimeOffset Until)
{
    /// <summary>The original end of a running boost that ends earlier, as the clock had been ahead; otherwise null.</summary>
    public DateTimeOffset? SoldUntil { get; init; }
}
