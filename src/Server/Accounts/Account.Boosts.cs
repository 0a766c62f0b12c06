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

    /// <summary>The hearts that the player has given to boosts that may still run.</summary>
    public List<HeartBlock> Hearts { get; set; } = [];
}

/// <summary>A boost that a player has bought for a nation.</summary>
internal sealed record Buff(int Issue, int TableId, ushort Nation, DateTimeOffset Until)
{
    /// <summary>The original end, if <see cref="Until"/> was moved because the clock had been ahead; otherwise null.</summary>
    public DateTimeOffset? SoldUntil { get; init; }
}
