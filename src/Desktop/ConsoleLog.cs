using System.Collections.Concurrent;

namespace Longball.Desktop;

/// <summary>Prints a server's log on a thread of its own, since a paused terminal must not hold up the server.</summary>
public sealed class ConsoleLog : IDisposable
{
    private const int MostWaiting = 1000;

    private static readonly TimeSpan s_closingTime = TimeSpan.FromSeconds(1);

    private readonly BlockingCollection<(TextWriter Output, string Line)> _waiting = new(MostWaiting);
    private readonly TextWriter _output;
    private readonly TextWriter _errors;
    private readonly Thread _printer;

    public ConsoleLog(TextWriter output, TextWriter errors)
    {
        _output = output;
        _errors = errors;
        _printer = new Thread(Print) { IsBackground = true, Name = "Log" };
        _printer.Start();
        Log.Written += Add;
    }

    /// <summary>Waits up to a second for the last lines.</summary>
    public void Dispose()
    {
        Log.Written -= Add;
        _waiting.CompleteAdding();
        _printer.Join(s_closingTime);
    }

    private void Add(LogEntry entry) => _waiting.TryAdd(
        (entry.Level == LogLevel.Info ? _output : _errors, $"{Clock.Now.Text("yyyy-MM-dd HH:mm:ss")} {entry}"));

    private void Print()
    {
        foreach ((TextWriter output, string line) in _waiting.GetConsumingEnumerable())
        {
            Log.Print(output, line);
        }
    }
}
