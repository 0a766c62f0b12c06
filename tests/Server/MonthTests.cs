namespace Longball.Server.Tests;

/// <summary>
/// Thirty days of play against the real server. To see the figures of each day, run the suite with
/// <c>-class '*MonthTests' -showLiveOutput</c>.
/// </summary>
public sealed class MonthTests(ITestOutputHelper output) : ServerTest
{
    private const int Days = 30;
    private const int LongestWait = 3;

    private static readonly Dictionary<string, (Habits Habits, Dictionary<int, Standing> Intended)> s_players = new()
    {
        ["beginner"] = (new(1, 30_000, [[93, 65, 15, 9], [39, 18, 8, 5], [22, 4, 0, 1]]), new()
        {
            [1] = new(new(2400, 385, 0, 0), 62, 1, 6, 7),
            [7] = new(new(3150, 450, 0, 0), 65, 8, 21, 10),
            [14] = new(new(4064, 149, 0, 0), 73, 13, 41, 14),
            [30] = new(new(3926, 378, 100, 4), 78, 26, 74, 22),
        }),
        ["regular"] = (new(5, 85_000, [[99, 94, 69, 45], [82, 63, 53, 28], [78, 43, 24, 7]]), new()
        {
            [1] = new(new(3250, 468, 0, 0), 65, 10, 10, 7),
            [7] = new(new(4586, 395, 0, 0), 77, 46, 44, 13),
            [14] = new(new(4483, 353, 110, 8), 87, 89, 70, 17),
            [30] = new(new(9014, 439, 410, 12), 100, 171, 89, 40),
        }),
    };

    public static TheoryData<string> Names => [.. s_players.Keys];

    [Theory]
    [MemberData(nameof(Names))]
    public void AMonthOfPlayStaysNearTheIntendedFigures(string name)
    {
        (Habits habits, Dictionary<int, Standing> intended) = s_players[name];
        var player = new ScriptedPlayer(NewTeam(), Tables, habits, seconds => Time.Pass(seconds: seconds));
        DateTimeOffset firstMorning = Time.Now.AddHours(-3);
        List<Standing> diary = [];
        for (int day = 1; day <= Days; day++)
        {
            Time.Now = firstMorning.AddDays(day - 1);
            diary.Add(player.SpendDay());
            output.WriteLine($"{name} day {day,2}: {diary[^1]}  area {player.Area,2}");
            if (intended.TryGetValue(day, out Standing? wanted))
            {
                output.WriteLine($"{"intended".PadLeft(name.Length + 7)}: {wanted}");
            }
        }

        Standing last = diary[^1];
        Standing goal = intended[Days];
        Assert.All(diary.Zip(diary.Skip(LongestWait)), days => Assert.True(days.Second.Progress > days.First.Progress));

        // Allows more above the intended figures than below: missions are easier than planned, and the player never plays versus.
        Assert.InRange(last.Ace, goal.Ace - 5, goal.Ace + 12);
        Assert.InRange(last.Stars, goal.Stars * 0.8, goal.Stars + 60);
        Assert.InRange(last.Pitchers, goal.Pitchers - 10, goal.Pitchers + 20);
        Assert.InRange(diary.Max(day => day.Money.Gold), 0, 45_000);
        Assert.InRange(diary.Max(day => day.Money.Gems), 0, 1000);
    }
}
