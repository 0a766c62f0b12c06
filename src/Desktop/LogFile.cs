namespace Longball.Desktop;

/// <summary>Writes the log of this run into the data folder, beside that of the run before. It gives up quietly.</summary>
public sealed class LogFile : IDisposable
{
    public const string Name = "longball.log";

    private const int MostCharacters = 4_000_000;

    private readonly string _file = DataFiles.PathOf(Name);
    private readonly Lock _turn = new();
    private int _written;

    public LogFile()
    {
        Log.Written += Write;
        AppDomain.CurrentDomain.UnhandledException += (_, crash) =>
            Log.Error("The game crashed.", crash.ExceptionObject as Exception);
        Log.Info($"Longball {App.Version}");
    }

    public void Dispose() => Log.Written -= Write;

    private void Write(LogEntry entry)
    {
        string line = $"{Clock.Now.Text("yyyy-MM-dd HH:mm:ss.fff")} {entry}\n";
        lock (_turn)
        {
            try
            {
                Append(line);
            }
            catch (Exception error) when (DataFiles.IsDiskTrouble(error))
            {
                _written = MostCharacters;
            }
        }
    }

    private void Append(string line)
    {
        if (_written == 0 && File.Exists(_file))
        {
            File.Move(_file, _file + ".old", overwrite: true);
        }
        if (_written < MostCharacters)
        {
            _written += line.Length;
            File.AppendAllText(_file, line);
        }
    }
}
