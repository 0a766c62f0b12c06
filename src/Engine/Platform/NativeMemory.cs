using System.Runtime.InteropServices;

namespace Longball.Engine;

/// <summary>What the system's own allocator keeps of pictures and parks that are gone.</summary>
public static class NativeMemory
{
    /// <summary>Returns it to the system, in some milliseconds. Only Linux keeps it; elsewhere this does nothing.</summary>
    public static void GiveBack()
    {
        if (OperatingSystem.IsLinux())
        {
            _ = malloc_trim(0);
        }
    }

    [DllImport("libc")]
    private static extern int malloc_trim(nuint keep);
}
