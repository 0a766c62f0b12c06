using System.Runtime.InteropServices;

namespace Longball.Engine;

/// <summary>The console that a program has to itself when it was double-clicked. Other systems open none.</summary>
public static class WindowsConsole
{
    /// <summary>Whoever looks at the desktop sees nothing that is written.</summary>
    internal static bool IsMissing => OperatingSystem.IsWindows() && CountPrograms() == 0;

    /// <summary>It would stand behind the game. Windows opens none from version 11 24H2 on.</summary>
    public static void CloseOwn()
    {
        if (OperatingSystem.IsWindows() && CountPrograms() == 1)
        {
            FreeConsole();
        }
    }

    /// <summary>For a program that has no other window. Call before anything is written.</summary>
    public static void OpenOwn()
    {
        if (IsMissing)
        {
            AllocConsole();
        }
    }

    /// <returns>How many share this one's console; 0 without one.</returns>
    private static uint CountPrograms() => GetConsoleProcessList(new uint[1], 1);

    [DllImport("kernel32.dll")]
    private static extern uint GetConsoleProcessList(uint[] processes, uint length);

    [DllImport("kernel32.dll")]
    private static extern bool FreeConsole();

    [DllImport("kernel32.dll")]
    private static extern bool AllocConsole();
}
