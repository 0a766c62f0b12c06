using System.Diagnostics;
using Longball.Desktop;

namespace Longball.Play;

/// <summary>Runs the game's program as a player starts it, with this scene's data folder.</summary>
internal sealed class GameProgram : IDisposable
{
    private static readonly TimeSpan s_patience = TimeSpan.FromMinutes(2);

    private readonly string _log = DataFiles.PathOf(LogFile.Name);
    private readonly Process _process;

    public GameProgram(string file)
    {
        File.Delete(_log);
        var start = new ProcessStartInfo(file, ["--data", App.DataFolder])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        Age = Stopwatch.StartNew();
        _process = Process.Start(start)!;
    }

    public Stopwatch Age { get; }

    public TimeSpan ProcessorTime => _process.TotalProcessorTime;

    /// <summary>Waits for the window's first picture, after which the log file appears.</summary>
    public void AwaitWindow() => Await("first picture", () => ReadLog() != "");

    public void AwaitTitle() => Await("title", () => ReadLog().Contains(LongballGame.TitleShown));

    /// <summary>Returns the exit code, or null if the program still runs after two minutes.</summary>
    public int? AwaitEnd() => _process.WaitForExit(s_patience) ? _process.ExitCode : null;

    public string ReadLog()
    {
        if (!File.Exists(_log))
        {
            return "";
        }

        using var reader = new StreamReader(new FileStream(_log, FileMode.Open, FileAccess.Read, FileShare.ReadWrite));
        return reader.ReadToEnd();
    }

    public void Dispose()
    {
        _process.Kill();
        _process.WaitForExit();
        _process.Dispose();
    }

    private void Await(string what, Func<bool> hasCome)
    {
        while (!hasCome())
        {
            if (_process.HasExited || Age.Elapsed > s_patience)
            {
                throw new SceneFailedException($"expected: the program's {what}\n{ReadLog()}");
            }

            Thread.Sleep(TimeSpan.FromMilliseconds(5));
        }
    }
}
