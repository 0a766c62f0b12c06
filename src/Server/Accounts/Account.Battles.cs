namespace Longball.Server;

internal sealed partial class Account
{
    /// <summary>The player's best battle score on each stage, by the stage's uid.</summary>
    public Dictionary<int, int> BattleBests { get; set; } = [];
    public List<Holding> Holdings { get; set; } = [];
    public int GoldBoxLevel { get; set; }
    public double GoldBoxGold { get; set; }
}

/// <summary>A stage that one of the player's pitchers holds or has lost.</summary>
internal sealed record Holding(int StageUid, int Points, byte PitcherSlot, DateTimeOffset Until)
{
    public DateTimeOffset TakenAt { get; init; }

    /// <summary>The time up to which the stage's income has been added to the gold box.</summary>
    public DateTimeOffset PaidUpTo { get; set; }
    public double Earned { get; set; }
    public int Attacks { get; set; }

    /// <summary>
    /// Set when a letter tells the player about the loss. <see cref="LastsAt"/> tells whether he still holds the stage.
    /// </summary>
    public bool IsLost { get; set; }

    public bool LastsAt(DateTimeOffset now) => !IsLost && Until > now;
}
