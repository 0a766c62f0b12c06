using System.Collections.Concurrent;

namespace Longball.Play;

/// <summary>
/// Runs <see cref="MonkeyScene"/> with many seeds, several at a time. All must pass, and together they must open every screen and
/// popup that a single player can open. Argument: the number of seeds.
/// </summary>
[ByHand]
internal sealed class MonkeysScene : TestScene
{
    private const int Moves = 1200;

    protected override void Run()
    {
        int count = Arguments is [var given] ? Fmt.Int(given) : 40;
        var runs = new ConcurrentBag<(bool Passed, string Output)>();
        Parallel.For(0, count, SceneRunner.SomeAtOnce, seed =>
        {
            (bool passed, string output) = SceneRunner.Spawn(null, NameOf(typeof(MonkeyScene)), seed.Text(), Moves.Text());
            Console.WriteLine(passed ? $"Seed {seed} passed" : $"Seed {seed} failed:\n{output}");
            runs.Add((passed, output));
        });

        // A run that restarts the game prints several lists of unopened screens, one for each start.
        string[] unseen = runs.SelectMany(run => run.Output.Split('\n'))
            .Where(line => line.StartsWith(MonkeyScene.NeverOpened, StringComparison.Ordinal))
            .Select(line => line[MonkeyScene.NeverOpened.Length..].Split(", "))
            .Aggregate<IEnumerable<string>>((all, more) => all.Intersect(more)).ToArray();
        Check($"at least one run opens {string.Join(", ", unseen)}", unseen is [] or [""]);
        Check("all runs pass", runs.All(run => run.Passed));
    }
}
