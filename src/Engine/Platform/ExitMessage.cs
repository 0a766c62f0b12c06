using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Longball.Engine;

/// <summary>
/// Tells the player why the program ends, in the terminal or in a message box. Does without SDL's message box, as SDL itself may
/// be damaged.
/// </summary>
public static class ExitMessage
{
    private const uint ErrorIcon = 0x10;

    /// <summary>Programs that show a message on macOS and Linux, and the options before its text.</summary>
    private static readonly (string Program, string[] Options)[] s_boxes =
    [
        ("osascript", ["-e", "on run argv", "-e", "display alert \"Longball\" message (item 1 of argv)", "-e", "end run"]),
        ("zenity", ["--error", "--no-markup", "--text"]), ("kdialog", ["--error"]), ("xmessage", ["-center"]),
    ];

    public static void Show(string reason)
    {
        Log.Print(Console.Error, reason);
        if (WindowsConsole.IsMissing)
        {
            _ = MessageBoxW(0, reason, "Longball", ErrorIcon);
        }
        else if (!OperatingSystem.IsWindows() && Console.IsErrorRedirected)
        {
            _ = Array.Exists(s_boxes, box => TryShow(box.Program, [.. box.Options, reason]));
        }
    }

    /// <summary>The box stays open after this program has ended.</summary>
    private static bool TryShow(string program, string[] words)
    {
        try
        {
            using Process? box = Process.Start(program, words);
            return true;
        }
        catch (Win32Exception)
        {
            return false;
        }
    }

    [DllImport("user32.dll", CharSet = CharSet.Unicode)]
    private static extern int MessageBoxW(nint owner, string text, string title, uint kind);
}
