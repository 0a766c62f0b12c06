namespace Longball.Play;

/// <summary>
/// A user's progress at the end of a day. Ace is the overall rating of his own player. Pitchers counts his pitchers, Legends
/// those of grade Legend or above, and Gear his items except emblems.
/// </summary>
internal sealed record Progress(int Ace, int Stars, int Pitchers, int Gear, int Legends = 0)
{
    public int Sum => Ace + Stars + Pitchers + Gear;

    public override string ToString() =>
        $"ace {Ace,3}  stars {Stars,3}  pitchers {Pitchers,2}  legends {Legends,2}  gear {Gear,2}";
}

/// <summary>A departure from the goals. The scene fails unless there is a reason to accept it.</summary>
internal sealed record Difference(string What, string? Reason = null)
{
    public override string ToString() => Reason is null ? What : $"{What}. {Reason}";
}

/// <summary>
/// The progress expected of a player of five games a day, and the tolerances. Each run plays the same month until a change to the
/// game alters the random numbers. The tolerances are so wide that chance alone breaks a goal in fewer than one month of a
/// hundred.
/// </summary>
internal static class CareerGoals
{
    /// <summary>Accepted difference between the overall rating of the user's own player and its goal, in points.</summary>
    private const int AcePoints = 5;

    /// <summary>Tolerance of stars, pitchers and gear, as a fraction of the goal, but at least <see cref="FewThings"/>.</summary>
    private const float Share = 0.25f;
    private const int FewThings = 4;

    /// <summary>Tolerance of an area's opening day, as a fraction of the goal, but at least <see cref="FewDays"/> days.</summary>
    private const float ShareOfDays = 1 / 3f;
    private const int FewDays = 2;

    /// <summary>A player with more gold or gems than this has too little to spend them on.</summary>
    private const uint MostGold = 45_000;
    private const uint MostGems = 990;

    /// <summary>Days in a row that may pass without any progress.</summary>
    private const int LongestWait = 2;

    /// <summary>
    /// From this day on, at most <see cref="LongestLateWait"/> days may pass without a new star, Legend or area.
    /// </summary>
    private const int GrownDay = 15;
    private const int LongestLateWait = 3;

    /// <summary>
    /// By this day the player must have all stars of one area, which always bring a Legend. Usually he has them on day 18.
    /// </summary>
    private const int LastDayToCompleteArea = 24;

    private static readonly Dictionary<int, Progress> s_byDay = new()
    {
        [1] = new(65, 10, 10, 7),
        [7] = new(77, 46, 44, 13),
        [14] = new(87, 89, 70, 17),
        [30] = new(100, 171, 89, 40),
    };

    /// <summary>
    /// The planned opening days of areas 2 to 7. The later areas take longer, since the lobby often suggests a star in an earlier
    /// area.
    /// </summary>
    private static readonly int[] s_areaDays = [3, 7, 10, 14, 19, 24];

    /// <summary>Accepted reasons for exceeding a goal.</summary>
    private static readonly Dictionary<(int Day, string What), string> s_reasons = new()
    {
        [(1, "pitchers")] =
            "The pack for ten stars and the first Gold Pack, together 14 pitchers, come on the first evening, not the second",
        [(7, "stars")] =
            "Other missions replaced the planned ones, and each stage's third mission is easier in the first areas",
        [(7, "pitchers")] = "More stars bring the areas' packs sooner",
        [(14, "stars")] = "The player keeps the lead of the first week",
        [(14, "gear")] =
            "Twenty stars in three areas bring two more bags, and a high rank in the derby brings another",
        [(30, "gear")] = "The bags of the first two weeks brought a dozen more pieces; after that, the gear grows as planned",
    };

    public static Difference[] Compare(IReadOnlyList<DiaryPage> diary) =>
    [
        .. diary.SelectMany(Compare), .. Waits(diary, LongestWait, page => page.Progress.Sum),
        .. Waits([.. diary.Skip(GrownDay - 2)], LongestLateWait, page => page.Progress.Stars + page.Progress.Legends + page.Area),
        .. Areas(diary), .. LateCompletion(diary),
    ];

    private static IEnumerable<Difference> Compare(DiaryPage page)
    {
        if (page.Purse is { Gold: > MostGold } or { Gems: > MostGems })
        {
            yield return new($"day {page.Day}: {page.Purse}, and nothing to spend it on");
        }

        if (!s_byDay.TryGetValue(page.Day, out Progress? goal))
        {
            yield break;
        }

        (string What, int Found, int Goal, float Room)[] figures =
        [
            ("ace", page.Progress.Ace, goal.Ace, AcePoints),
            ("stars", page.Progress.Stars, goal.Stars, Math.Max(FewThings, goal.Stars * Share)),
            ("pitchers", page.Progress.Pitchers, goal.Pitchers, Math.Max(FewThings, goal.Pitchers * Share)),
            ("gear", page.Progress.Gear, goal.Gear, Math.Max(FewThings, goal.Gear * Share)),
        ];
        foreach ((string what, int found, int wanted, float room) in figures)
        {
            if (Math.Abs(found - wanted) > room)
            {
                string? reason = found > wanted ? s_reasons.GetValueOrDefault((page.Day, what)) : null;
                yield return new($"day {page.Day}: {what} {found}, not {wanted}", reason);
            }
        }
    }

    private static IEnumerable<Difference> Waits(
        IReadOnlyList<DiaryPage> diary, int longest, Func<DiaryPage, int> news) =>
        from days in diary.Zip(diary.Skip(longest + 1))
        where news(days.Second) <= news(days.First)
        select new Difference($"nothing new from day {days.First.Day} to day {days.Second.Day}");

    /// <summary>Reports areas that open too early or too late. One that is not due yet may still be closed.</summary>
    private static IEnumerable<Difference> Areas(IReadOnlyList<DiaryPage> diary)
    {
        foreach ((int index, int goal) in s_areaDays.Index())
        {
            int area = index + 2;
            int day = diary.FirstOrDefault(page => page.Area >= area)?.Day ?? diary.Count + 1;
            float room = Math.Max(FewDays, goal * ShareOfDays);
            if (day > goal + room || (day < goal - room && day <= diary.Count))
            {
                yield return new($"area {area} opens on day {day}, not {goal}");
            }
        }
    }

    private static IEnumerable<Difference> LateCompletion(IReadOnlyList<DiaryPage> diary) =>
        from page in diary
        where page is { Day: LastDayToCompleteArea, CompleteAreas: 0 }
        select new Difference($"no area complete until day {page.Day}");
}
