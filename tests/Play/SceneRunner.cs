using System.Collections.Concurrent;
using System.Diagnostics;

namespace Longball.Play;

/// <summary>Finds the test scenes, and runs one in this process or several in processes of their own.</summary>
internal static class SceneRunner
{
    private const string DataVariable = "LONGBALL_SCENE_DATA";

    private static readonly Lock s_keyboard = new();

    /// <summary>Only ends scenes that hang, as all others give up by themselves. A busy machine needs minutes for some.</summary>
    private static readonly TimeSpan s_patience = TimeSpan.FromMinutes(30);

    private static readonly Type[] s_scenes =
    [
        .. typeof(TestScene).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(TestScene)) && !type.IsAbstract)
            .OrderBy(TestScene.NameOf),
    ];

    /// <summary>Limits parallel scenes to as many as the machine can run at full speed.</summary>
    public static ParallelOptions SomeAtOnce { get; } = new()
    {
        MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount * 3 / 4),
    };

    /// <summary>Lists the scenes and shows the one whose number the user types, until he types anything else.</summary>
    public static int Browse()
    {
        while (true)
        {
            foreach ((int index, Type scene) in s_scenes.Index())
            {
                Console.WriteLine($"{index + 1,3}  {TestScene.NameOf(scene)}");
            }

            Console.Write("Number of the scene to watch (Enter ends): ");
            if (!int.TryParse(Console.ReadLine(), out int choice) || choice < 1 || choice > s_scenes.Length)
            {
                return 0;
            }

            Console.WriteLine(Spawn(null, "--watch", TestScene.NameOf(s_scenes[choice - 1])).Output);
        }
    }

    /// <summary>Runs the named scenes; without names, all but those marked <see cref="ByHandAttribute"/>.</summary>
    public static int RunAll(string[] names)
    {
        if (Array.Find(names, name => Find(name) is null) is { } unknown)
        {
            return Miss(unknown);
        }

        Type[] scenes = names.Length > 0
            ? Array.ConvertAll(names, name => Find(name)!)
            : Array.FindAll(s_scenes, scene => !scene.IsDefined(typeof(ByHandAttribute), inherit: false));
        int failed = 0;
        OrderablePartitioner<Type> longestFirst = Partitioner.Create(
            scenes.OrderByDescending(scene => scene.IsDefined(typeof(LongAttribute), inherit: false)),
            EnumerablePartitionerOptions.NoBuffering);
        Parallel.ForEach(longestFirst, SomeAtOnce, scene =>
        {
            if (!scene.IsDefined(typeof(KeyboardAttribute), inherit: false))
            {
                Test(scene);
                return;
            }

            lock (s_keyboard)
            {
                Test(scene);
            }
        });
        Console.WriteLine($"Total: {scenes.Length}, Errors: 0, Failed: {failed}, Skipped: 0, Not Run: 0");
        return failed == 0 ? 0 : 1;

        void Test(Type scene)
        {
            if (Spawn(null, TestScene.NameOf(scene)) is (false, var output))
            {
                Interlocked.Increment(ref failed);
                Console.WriteLine($"Scene {TestScene.NameOf(scene)} failed:\n{output}");
            }
        }
    }

    public static int Run(string name, string[] arguments, bool watch)
    {
        if (Find(name) is not { } type)
        {
            return Miss(name);
        }

        // Scenes expect English texts, whatever the desktop's language is.
        Environment.SetEnvironmentVariable("LC_ALL", "C.UTF-8");
        string? givenFolder = Environment.GetEnvironmentVariable(DataVariable);
        App.DataFolder = givenFolder ?? Directory.CreateTempSubdirectory("longball-scene-").FullName;
        Template.Register(typeof(KOV).Assembly);
        Window.Open(name, (Window.ReferenceWidth, Window.ReferenceHeight), hidden: !watch);
        var scene = (TestScene)Activator.CreateInstance(type)!;
        try
        {
            scene.IsWatched = watch;
            scene.Arguments = arguments;
            scene.Play();
            if (watch)
            {
                App.Run();
            }

            Console.WriteLine($"{name} passed");
            return 0;
        }
        catch (Exception exception)
        {
            Console.WriteLine(exception);
            return 1;
        }
        finally
        {
            World.Quit();
            Window.Close();
            scene.End();
            if (givenFolder is null)
            {
                Directory.Delete(App.DataFolder, recursive: true);
            }
        }
    }

    /// <summary>
    /// Runs this program in another process. If a data folder is given, its scene continues with the files there.
    /// </summary>
    public static (bool Passed, string Output) Spawn(string? dataFolder, params string[] arguments)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!, arguments) { RedirectStandardOutput = true };
        start.Environment[DataVariable] = dataFolder;
        using Process process = Process.Start(start)!;
        Task<string> output = process.StandardOutput.ReadToEndAsync();
        if (!process.WaitForExit(arguments is ["--watch", ..] ? Timeout.InfiniteTimeSpan : s_patience))
        {
            process.Kill(entireProcessTree: true);
            return (false, $"Ended, as it still ran after {s_patience.TotalMinutes} minutes");
        }

        return (process.ExitCode == 0, output.GetAwaiter().GetResult());
    }

    private static Type? Find(string name) =>
        Array.Find(s_scenes, scene => TestScene.NameOf(scene).Equals(name, StringComparison.OrdinalIgnoreCase));

    private static int Miss(string name)
    {
        Console.WriteLine($"There is no scene {name}. There are: {string.Join(", ", s_scenes.Select(TestScene.NameOf))}");
        return 2;
    }
}
