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
            throw new StartUpException(
                $"Longball is already running with the saved game in {App.DataFolder}.\n\n"
                + "Close the other copy, or give this one a folder of its own with --data FOLDER.");
        }
        catch (Exception error) when (DataFiles.IsDiskTrouble(error))
        {
            throw new StartUpException(
                $"The game cannot be saved in {App.DataFolder}: {error.Message}\n\nName another folder with --data FOLDER.");
        }
    }
}
