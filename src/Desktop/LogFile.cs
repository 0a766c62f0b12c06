using System.Collections.Concurrent;

namespace Longball.Desktop;

/// <summary>
/// Writes this run's log to the data folder, beside the last run's log. Gives up quietly if the disk cannot be written to. Writes
/// an error at once, as it may be the last line, and all other lines in the background.
/// </summary>
public sealed class LogFile : IDisposable
{
    public const string Name = "longball.log";

    private const int MostCharacters = 4_000_000;

    private readonly string _file = DataFiles.PathOf(Name);
    private readonly ConcurrentQueue<string> _lines = [];
    private readonly Lock _writing = new();
    private int _written;
    private string _unwritten = "";

    public LogFile()
    {
        Log.Written += Add;
        AppDomain.CurrentDomain.UnhandledException += (_, crash) =>
            Log.Error("The game crashed.", crash.ExceptionObject as Exception);
        Log.Info($"Longball {App.Version}");
    }

    public void Dispose()
    {
        Log.Written -= Add;
        Write();
    }

    private void Add(LogEntry entry)
    {
        _lines.Enqueue($"{Clock.Now.Text("yyyy-MM-dd HH:mm:ss.fff")} {entry}\n");
        if (entry.Level == LogLevel.Error)
        {
            Write();
        }
        else
        {
            Task.Run(Write);
        }
    }

    private void Write()
    {
        lock (_writing)
        {
            while (_lines.TryDequeue(out string? line))
            {
                _unwritten += _written + _unwritten.Length < MostCharacters ? line : "";
            }

            if (_unwritten.Length == 0)
            {
                return;
            }

            try
            {
                Append();
            }
            catch (Exception error) when (Disk.IsHeld(error))
            {
                // Another program is using the file. The next call writes these lines too.
            }
            catch (Exception error) when (Disk.IsFailure(error))
            {
                (_written, _unwritten) = (MostCharacters, "");
            }
        }
    }

    private void Append()
    {
        if (_written == 0 && File.Exists(_file))
        {
            KeepLastLog();
        }

        File.AppendAllText(_file, _unwritten);
        _written += _unwritten.Length;
        _unwritten = "";
    }

    private void KeepLastLog()
    {
        try
        {
            File.Move(_file, _file + ".old", overwrite: true);
        }
        catch (Exception error) when (Disk.IsHeld(error))
        {
            // The last log cannot be renamed while another program uses it. Append then tries to add this run's lines to it.
        }
    }
}
