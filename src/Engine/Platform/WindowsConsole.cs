using System.Runtime.InteropServices;

namespace Longball.Engine;

/// <summary>The console that Windows opens for a program that was double-clicked. Other systems open none.</summary>
public static class WindowsConsole
{
    /// <summary>Whether there is no console, so that nobody sees what is printed.</summary>
    internal static bool IsMissing => OperatingSystem.IsWindows() && CountPrograms() == 0;

    /// <summary>
    /// Closes a console that only this program uses, as it would stay open behind the game. Windows 11 24H2 and later versions
    /// open none, as the program's manifest asks.
    /// </summary>
    public static void CloseOwn()
    {
        if (OperatingSystem.IsWindows() && CountPrograms() == 1)
        {
            FreeConsole();
        }
    }

    /// <summary>Opens a console if there is none, for a program without a window. Call it before anything is printed.</summary>
    public static void OpenOwn()
    {
        if (IsMissing)
        {
            AllocConsole();
        }
    }

    /// <returns>How many programs share this one's console; 0 if it has none.</returns>
    private static uint CountPrograms() => GetConsoleProcessList(new uint[1], 1);

    [DllImport("kernel32.dll")]
    private static extern uint GetConsoleProcessList(uint[] processes, uint length);

    [DllImport("kernel32.dll")]
    private static extern bool FreeConsole();

    [DllImport("kernel32.dll")]
    private static extern bool AllocConsole();
}
