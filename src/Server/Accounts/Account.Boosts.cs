using System.Text.Json.Serialization;

namespace Longball.Server;

internal sealed partial class Account
{
    /// <summary>The latest that he has bought.</summary>
    public Buff? Buff { get; set; }

    /// <summary>Those that may still run for nations whose flag he has given up since.</summary>
    public List<Buff> OlderBuffs { get; set; } = [];

    [JsonIgnore]
    public IEnumerable<Buff> Buffs => Buff is null ? OlderBuffs : OlderBuffs.Append(Buff);

    /// <summary>Thanks given for boosts that still run.</summary>
    public List<HeartBlock> Hearts { get; set; } = [];
}

/// <summary>A boost that a player has bought for a nation.</summary>
internal sealed record Buff(int Issue, int TableId, ushort Nation, DateTimeOffset Until)
{
    /// <summary>Its end as it was sold, while the clock stands before the sale; otherwise null.</summary>
    public DateTimeOffset? SoldUntil { get; init; }
}
