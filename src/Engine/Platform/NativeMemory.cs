using System.Runtime.InteropServices;

namespace Longball.Engine;

/// <summary>Gives back the memory that the C library keeps when pictures and parks have been freed.</summary>
public static class NativeMemory
{
    /// <summary>Returns freed memory to the system, which takes some milliseconds. Does nothing on Windows and macOS.</summary>
    public static void Trim()
    {
        if (OperatingSystem.IsLinux())
        {
            _ = malloc_trim(0);
        }
    }

    [DllImport("libc")]
    private static extern int malloc_trim(nuint keep);
}
