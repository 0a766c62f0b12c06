namespace Longball.Engine;

/// <summary>How serious an entry of the log is. An unexpected error fails a test scene.</summary>
public enum LogLevel { Info, Warning, Error }

/// <summary>One entry of the log. An error may come with the exception that caused it.</summary>
public readonly record struct LogEntry(LogLevel Level, string Message, Exception? Exception = null)
{
    public override string ToString() => Exception is null ? $"{Level}: {Message}" : $"{Level}: {Message}\n{Exception}";
}

/// <summary>The program's log. It stores nothing itself: the log file, the consoles and tests subscribe to it.</summary>
public static class Log
{
    /// <summary>Raised on the thread that wrote the line.</summary>
    public static event Action<LogEntry>? Written;

    public static void Info(string message) => Written?.Invoke(new(LogLevel.Info, message));

    public static void Warning(string message) => Written?.Invoke(new(LogLevel.Warning, message));

    /// <summary>
    /// Prints a line for the person who started the program. Ignores errors: the terminal may be closed, or the disk full.
    /// </summary>
    public static void Print(TextWriter output, string line)
    {
        try
        {
            output.WriteLine(line);
        }
        catch (Exception error) when (Disk.IsFailure(error))
        {
        }
    }

    public static void Error(string message, Exception? exception = null) =>
        Written?.Invoke(new(LogLevel.Error, message, exception));
}
