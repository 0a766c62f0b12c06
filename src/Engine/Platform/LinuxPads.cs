using System.Runtime.InteropServices;

namespace Longball.Engine;

/// <summary>
/// Keeps raylib from hearing of game pads that are plugged in, which the game has no use for. raylib 5.5 writes down the name of
/// each but has room for four: the twelfth device would end the program, and many a pad counts as three. Needless once its
/// JoystickCallback looks at the number first.
/// </summary>
internal static class LinuxPads
{
    /// <summary>Of the folder itself, which never happens.</summary>
    private const uint Moved = 0x800;

    /// <summary>More than are open by then. Whatever is no watch refuses the call.</summary>
    private const int MostFiles = 1024;

    /// <summary>Call as soon as the window is open. On other systems it does nothing.</summary>
    public static void Ignore()
    {
        if (OperatingSystem.IsLinux())
        {
            // Who watches a folder already hears only of what he has asked for last.
            for (int file = 0; file < MostFiles; file++)
            {
                _ = inotify_add_watch(file, "/dev/input", Moved);
            }
        }
    }

    [DllImport("libc")]
    private static extern int inotify_add_watch(int file, [MarshalAs(UnmanagedType.LPStr)] string folder, uint events);
}
