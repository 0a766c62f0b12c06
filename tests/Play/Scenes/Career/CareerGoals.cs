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

    public static IEnumerable<string> FaultsOf(IReadOnlyList<DiaryPage> diary)
    {
        foreach (DiaryPage page in diary)
        {
            if (ByDay.TryGetValue(page.Day, out Progress? goal) && !IsNear(page.Progress, goal))
            {
                yield return $"{page}, and not {goal}";
            }

            if (page.Purse is { Gold: > MostGold } or { Gems: > MostGems })
            {
                yield return $"{page}: nothing to spend it on";
            }
        }

        foreach ((DiaryPage page, DiaryPage later) in diary.Zip(diary.Skip(LongestWait + 1)))
        {
            if (later.Progress.Sum <= page.Progress.Sum)
            {
                yield return $"nothing new between day {page.Day} and day {later.Day}";
            }
        }

        foreach ((int index, int goal) in AreaDays.Index())
        {
            int area = index + 2;
            int? day = diary.FirstOrDefault(page => page.Area >= area)?.Day;
            float room = Math.Max(2, goal * Share);
            if (day < goal - room || (day ?? diary.Count + 1) > goal + room)
            {
                yield return $"area {area} opened on day {day?.ToString() ?? "none"}, and not on day {goal}";
            }
        }
    }

    private static bool IsNear(Progress found, Progress goal) =>
        Math.Abs(found.Ace - goal.Ace) <= AcePoints
        && IsNear(found.Stars, goal.Stars) && IsNear(found.Pitchers, goal.Pitchers) && IsNear(found.Gear, goal.Gear);

    private static bool IsNear(int found, int goal) => Math.Abs(found - goal) <= Math.Max(FewThings, goal * Share);
}
