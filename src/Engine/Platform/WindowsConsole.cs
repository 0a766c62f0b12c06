using System.Runtime.InteropServices;

namespace Longball.Engine;

/// <summary>
/// The console that Windows opens for a program that was double-clicked. It would stand behind the game, and close before anybody
/// has read why there is none.
/// </summary>
public static class WindowsConsole
{
    private const uint ErrorIcon = 0x10;

    private static bool s_isClosed;

    /// <summary>Does nothing where the program was started from a console, and on other systems.</summary>
    public static void CloseOwn()
    {
        if (OperatingSystem.IsWindows() && GetConsoleProcessList(new uint[1], 1) == 1)
        {
            s_isClosed = FreeConsole();
        }
    }

    /// <summary>Says why the program ends: in the console, or in a box where that was closed.</summary>
    public static void SayLast(string reason)
    {
        Console.Error.WriteLine(reason);
        if (s_isClosed)
        {
            _ = MessageBoxW(0, reason, "Longball", ErrorIcon);
        }
    }

    /// <returns>How many programs share this one's console.</returns>
    [DllImport("kernel32.dll")]
    private static extern uint GetConsoleProcessList(uint[] processes, uint length);

    [DllImport("kernel32.dll")]
    private static extern bool FreeConsole();

    [DllImport("user32.dll", CharSet = CharSet.Unicode)]
    private static extern int MessageBoxW(nint owner, string text, string title, uint kind);
}
