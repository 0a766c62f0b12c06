namespace Longball.Desktop;

/// <summary>Keeps two programs from working on the same files. The system lets go of a lock when its process ends.</summary>
public static class FolderLock
{
    public const string Game = "game.lock";
    public const string Server = "server.lock";

    /// <exception cref="StartUpException">The lock is taken, or the data folder cannot be used.</exception>
    public static IDisposable Take(string name)
    {
        string file = DataFiles.PathOf(name);
        try
        {
            Directory.CreateDirectory(App.DataFolder);
            return new FileStream(file, FileMode.OpenOrCreate, FileAccess.Read, FileShare.None);
        }
        catch (IOException) when (File.Exists(file))
        {
            throw new StartUpException(SystemTexts.AlreadyRunning, App.DataFolder);
        }
        catch (Exception error) when (DataFiles.IsDiskTrouble(error))
        {
            throw new StartUpException(SystemTexts.FolderClosed, App.DataFolder, error.Message);
        }
    }
}
