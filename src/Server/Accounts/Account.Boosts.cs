namespace Longball.Server;

internal sealed partial class Account
{
    public Buff? Buff { get; set; }

    /// <summary>Thanks given for boosts that still run.</summary>
    public List<HeartBlock> Hearts { get; set; } = [];
}

/// <summary>A boost that a player has bought for a nation.</summary>
internal sealed record Buff(int Issue, int TableId, ushort Nation, DateTimeOffset Until);
