namespace Longball.Desktop;

/// <summary>Writes the log of this run into the data folder, beside that of the run before. It gives up quietly.</summary>
public sealed class LogFile : IDisposable
{
    public const string Name = "longball.log";

    private const int MostCharacters = 4_000_000;

    private readonly string m_File = DataFiles.PathOf(Name);
    private readonly Lock m_Turn = new();
    private int m_Written;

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
        lock (m_Turn)
        {
            try
            {
                Append(line);
            }
            catch (Exception error) when (DataFiles.IsDiskTrouble(error))
            {
                m_Written = MostCharacters;
            }
        }
    }

    private void Append(string line)
    {
        if (m_Written == 0 && File.Exists(m_File))
        {
            File.Move(m_File, m_File + ".old", overwrite: true);
        }
        if (m_Written < MostCharacters)
        {
            m_Written += line.Length;
            File.AppendAllText(m_File, line);
        }
    }
}
