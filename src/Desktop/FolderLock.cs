namespace Longball.Desktop;

/// <summary>Keeps two programs from working on the same files. The system lets go of a lock when its process ends.</summary>
public static class FolderLock
{
    public const string Game = "game.lock";
    public const string Server = "server.lock";

    /// <param name="taken">What to tell the player of a taken lock, and of the data folder.</param>
    /// <exception cref="StartUpException">The lock is taken, or the data folder cannot be used.</exception>
    public static IDisposable Take(string name, SystemTextId taken) =>
        TryTake(name) ?? throw new StartUpException(taken, App.DataFolder);

    /// <summary>Null when the lock is taken.</summary>
    /// <exception cref="StartUpException">The data folder cannot be used.</exception>
    public static IDisposable? TryTake(string name)
    {
        string file = DataFiles.PathOf(name);
        try
        {
            Directory.CreateDirectory(App.DataFolder);
            return new FileStream(file, FileMode.OpenOrCreate, FileAccess.Read, FileShare.None);
        }
        catch (IOException) when (File.Exists(file))
        {
            return null;
        }
        catch (Exception error) when (DataFiles.IsDiskTrouble(error))
        {
            throw new StartUpException(SystemTexts.FolderClosed, App.DataFolder, error.Message);
        }
    }
}
