using System.Runtime.InteropServices;

namespace Longball.Engine;

/// <summary>Opens and closes the program's own console on Windows.</summary>
public static class WindowsConsole
{
    /// <summary>Whether Windows shows no console, so that nobody sees what is printed.</summary>
    internal static bool IsMissing => OperatingSystem.IsWindows() && CountPrograms() == 0;

    /// <summary>
    /// Closes a console of the program's own, which would stay behind the game. Windows 11 24H2 and later open none.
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

    /// <returns>The number of programs that use this program's console, including itself; 0 if it has no console.</returns>
    private static uint CountPrograms() => GetConsoleProcessList(new uint[1], 1);

    [DllImport("kernel32.dll")]
    private static extern uint GetConsoleProcessList(uint[] processes, uint length);

    [DllImport("kernel32.dll")]
    private static extern bool FreeConsole();

    [DllImport("kernel32.dll")]
    private static extern bool AllocConsole();
}
