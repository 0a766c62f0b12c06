using System.Diagnostics;
using Longball.Desktop;

namespace Longball.Play;

/// <summary>Starts the real program a few times and reads from its log when the window and the title are there.</summary>
[ByHand]
internal sealed class StartSpeedScene : TestScene
{
    private const int Starts = 3;

    private static readonly TimeSpan s_patience = TimeSpan.FromMinutes(1);

    protected override void Run()
    {
        string load = File.Exists("/proc/loadavg") ? $", load {File.ReadAllText("/proc/loadavg").Split(' ')[0]}" : "";
        Console.WriteLine($"{Quality.Driver}, {Environment.ProcessorCount} cores{load}, {Window.Width} x {Window.Height}\n");
        var table = new MarkdownTable("Program start", "To the window, s", "To the title, s", "Processor, s");
        for (int i = 0; i < Starts; i++)
        {
            table.Add([i == 0 ? "first ever" : "again", .. MeasureStart()]);
        }
        table.Print();
    }

    private string[] MeasureStart()
    {
        string log = DataFiles.PathOf(LogFile.Name);
        File.Delete(log);
        var start = new ProcessStartInfo(Arguments[0], ["--data", App.DataFolder])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        var watch = Stopwatch.StartNew();
        using Process game = Process.Start(start)!;
        try
        {
            // The log is begun after the window's first picture.
            return [Await(() => File.Exists(log)), Await(TitleIsUp), $"{game.TotalProcessorTime.TotalSeconds:0.00}"];
        }
        finally
        {
            game.Kill();
            game.WaitForExit();
        }

        bool TitleIsUp()
        {
            using var reader = new StreamReader(new FileStream(log, FileMode.Open, FileAccess.Read, FileShare.ReadWrite));
            return reader.ReadToEnd().Contains(LongballGame.TitleShown);
        }

        string Await(Func<bool> condition)
        {
            while (!condition())
            {
                Check("the program to reach its title", !game.HasExited && watch.Elapsed < s_patience);
                Thread.Sleep(TimeSpan.FromMilliseconds(5));
            }
            return $"{watch.Elapsed.TotalSeconds:0.00}";
        }
    }
}
