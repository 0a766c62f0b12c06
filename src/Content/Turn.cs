namespace Longball.Content;

/// <summary>Lets one process at a time do something. The system ends a turn with its process.</summary>
internal static class Turn
{
    /// <summary>Waits until nobody else holds the file. Whoever disposes the answer lets the next one in.</summary>
    public static IDisposable Take(string file)
    {
        while (true)
        {
            try
            {
                return new FileStream(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException) when (File.Exists(file))
            {
                Thread.Sleep(TimeSpan.FromMilliseconds(100));
            }
        }
    }
}
