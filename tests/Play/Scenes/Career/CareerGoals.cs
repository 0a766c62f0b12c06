namespace Longball.Play;

/// <summary>What a regular has at the end of a day. Ace is the overall; pitchers and gear are different ones.</summary>
internal sealed record Progress(int Ace, int Stars, int Pitchers, int Gear)
{
    public int Sum => Ace + Stars + Pitchers + Gear;

    public override string ToString() => $"ace {Ace,3}  stars {Stars,3}  pitchers {Pitchers,2}  gear {Gear,2}";
}

/// <summary>How far a player of five games a day is meant to be, and how near to it counts as kept.</summary>
internal static class CareerGoals
{
    /// <summary>The ace may be so many points off.</summary>
    private const int AcePoints = 5;

    /// <summary>Anything else may be off by this share, or by <see cref="FewThings"/>.</summary>
    private const float Share = 0.25f;
    private const int FewThings = 4;

    /// <summary>More in hand than this means that there is nothing to spend it on.</summary>
    public const uint MostGold = 45_000;
    public const uint MostGems = 990;

    /// <summary>Days without anything new.</summary>
    public const int LongestWait = 2;

    public static readonly IReadOnlyDictionary<int, Progress> ByDay = new Dictionary<int, Progress>
    {
        [1] = new(65, 10, 10, 7),
        [7] = new(77, 46, 44, 13),
        [14] = new(87, 89, 70, 17),
        [30] = new(100, 171, 89, 40),
    };

    /// <summary>The day on which each area opens, from the second on. It may be a quarter of the time off, or two days.</summary>
    public static readonly IReadOnlyList<int> AreaDays = [3, 7, 10, 13, 16, 19, 24];
}
