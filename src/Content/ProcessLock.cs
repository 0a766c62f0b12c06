namespace Longball.Content;

/// <summary>A lock between processes. The system releases it when the process ends.</summary>
internal static class ProcessLock
{
    /// <summary>Waits until no other process holds the file. Disposing the result releases it.</summary>
    public static IDisposable Acquire(string file)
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
