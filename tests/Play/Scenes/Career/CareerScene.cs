using System.Text.Json;

namespace Longball.Play;

/// <summary>
/// Plays the first month of an average player, with five games an evening and a new start of the program each day. The player
/// must never get stuck, and must progress as <see cref="CareerGoals"/> says. Argument: the number of days. With a data folder,
/// the scene continues where the diary in it ends.
/// </summary>
[ByHand]
internal sealed class CareerScene : TestScene
{
    private const int Month = 30;

    protected override void Run()
    {
        int days = Arguments is [var given] ? Fmt.Int(given) : Month;
        for (int day = Diary.Read().Count + 1; day <= days; day++)
        {
            (bool passed, string output) = SceneRunner.Spawn(App.DataFolder, NameOf(typeof(CareerDayScene)), day.Text());
            Check($"day {day} passes:\n{output}", passed);
            Console.WriteLine(Diary.Read()[^1]);
        }

        Difference[] differences = CareerGoals.Compare(Diary.Read());
        Array.ForEach(differences, Console.WriteLine);
        Check("every difference from the goals has a known reason", differences.All(difference => difference.Reason is not null));
    }
}

/// <summary>The purse and progress at the end of a day, the furthest open area, and the number of areas with all stars.</summary>
internal sealed record DiaryPage(int Day, Purse Purse, Progress Progress, int Area, int CompleteAreas)
{
    public override string ToString() => $"day {Day,2}  {Purse}  {Progress}  area {Area,2}  complete {CompleteAreas}";
}

internal sealed record Purse(uint Gold, uint Gems, uint Rubies, uint RankBalls)
{
    public override string ToString() => $"gold {Gold,6}  gems {Gems,4}  rubies {Rubies,4}  rank balls {RankBalls,2}";
}

/// <summary>Stores a <see cref="DiaryPage"/> for each day, in a file beside the saved game.</summary>
internal static class Diary
{
    private static string Place => Path.Combine(App.DataFolder, "diary.json");

    public static List<DiaryPage> Read() =>
        File.Exists(Place) ? JsonSerializer.Deserialize<List<DiaryPage>>(File.ReadAllText(Place))! : [];

    public static void Write(DiaryPage page) =>
        File.WriteAllText(Place, JsonSerializer.Serialize<List<DiaryPage>>([.. Read(), page]));
}
