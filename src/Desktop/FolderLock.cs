namespace Longball.Desktop;

/// <summary>Keeps two programs from working on the same files. The system releases a lock when its process ends.</summary>
public static class FolderLock
{
    public const string Game = "game.lock";
    public const string Server = "server.lock";

    /// <summary>Long enough for a game that is just closing, or for a virus scanner that reads the file.</summary>
    private static readonly TimeSpan s_patience = TimeSpan.FromSeconds(1);

    /// <param name="taken">The message to the player if the lock is taken, with a placeholder for the data folder.</param>
    /// <exception cref="StartUpException">The lock is taken, or the data folder cannot be used.</exception>
    public static IDisposable Take(string name, SystemTextId taken) =>
        TryTake(name) ?? throw new StartUpException(taken, App.DataFolder);

    /// <summary>Returns null if the lock is taken.</summary>
    /// <exception cref="StartUpException">The data folder cannot be used.</exception>
    public static IDisposable? TryTake(string name) => TryTake(name, s_patience);

    /// <inheritdoc cref="TryTake(string)"/>
    public static IDisposable? TryTake(string name, TimeSpan patience)
    {
        string file = DataFiles.PathOf(name);
        try
        {
            Directory.CreateDirectory(App.DataFolder);

            // A file on a network drive is only locked if it is opened for writing too.
            return Disk.WhenFree(
                () => new FileStream(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None), patience);
        }
        catch (IOException error) when (Disk.IsHeld(error))
        {
            return null;
        }
        catch (Exception error) when (Disk.IsFailure(error))
        {
            throw new StartUpException(SystemTexts.FolderClosed, App.DataFolder, error.Message);
        }
    }
}
