namespace Longball.Engine;

/// <summary>How grave an entry of the log is. An error fails a test scene.</summary>
public enum LogLevel { Info, Warning, Error }

/// <summary>One line of the log; <see cref="Exception"/> is set when something was thrown and caught.</summary>
public readonly record struct LogEntry(LogLevel Level, string Message, Exception? Exception = null)
{
    public override string ToString() => Exception is null ? $"{Level}: {Message}" : $"{Level}: {Message}\n{Exception}";
}

/// <summary>The program's log. It keeps nothing itself: the log file, error reports and tests listen to it.</summary>
public static class Log
{
    /// <summary>Raised on the thread that wrote the line.</summary>
    public static event Action<LogEntry>? Written;

    public static void Info(string message) => Written?.Invoke(new(LogLevel.Info, message));

    public static void Warning(string message) => Written?.Invoke(new(LogLevel.Warning, message));

    /// <summary>
    /// Prints a line for whoever started the program. His terminal may be closed, and the disk behind a file be full: then there
    /// is nowhere to say it.
    /// </summary>
    public static void Print(TextWriter output, string line)
    {
        try
        {
            output.WriteLine(line);
        }
        catch (Exception error) when (Disk.IsTrouble(error))
        {
        }
    }

    /// <summary>Something that must not happen. The player plays on; a test scene fails.</summary>
    public static void Error(string message, Exception? exception = null) =>
        Written?.Invoke(new(LogLevel.Error, message, exception));
}
