namespace Longball.Server;

internal sealed partial class Account
{
    /// <summary>By the stage's uid.</summary>
    public Dictionary<int, int> BattleBests { get; set; } = [];
    public List<Holding> Holdings { get; set; } = [];
    public int GoldBoxLevel { get; set; }
    public double GoldBoxGold { get; set; }
}

/// <summary>A stage that one of the player's pitchers holds, at most until a rival club takes it back.</summary>
internal sealed record Holding(int StageUid, int Points, byte PitcherSlot, DateTimeOffset Until)
{
    public DateTimeOffset TakenAt { get; init; }

    /// <summary>Up to this moment, the stage's income is in the gold box.</summary>
    public DateTimeOffset PaidUpTo { get; set; }
    public double Earned { get; set; }
    public int Attacks { get; set; }

    /// <summary>The player has lost the stage and got a letter. Reset if only a wrong clock had ended the hold.</summary>
    public bool IsLost { get; set; }

    public bool LastsAt(DateTimeOffset now) => !IsLost && Until > now;
}
