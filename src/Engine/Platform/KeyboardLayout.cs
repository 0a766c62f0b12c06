using System.Runtime.InteropServices;
using Raylib_cs;

namespace Longball.Engine;

/// <summary>Which letters the keys have. raylib names each after its place on an American keyboard.</summary>
internal static unsafe class KeyboardLayout
{
    private const uint ScanCodeToLetter = 1;
    private const int FirstX11Code = 8;
    private const uint MainKeyboard = 0x100;

    /// <summary>The rows, from the scan code of their first key on.</summary>
    private static readonly (int Code, string Keys)[] s_rows = [(16, "QWERTYUIOP"), (30, "ASDFGHJKL;'"), (44, "ZXCVBNM,./")];

    /// <summary>Answers the key itself if its letter is not Latin, and on macOS.</summary>
    public static KeyboardKey LetterOn(KeyboardKey key)
    {
        foreach ((int first, string keys) in s_rows)
        {
            if (keys.IndexOf((char)key) is >= 0 and int place && Ask(first + place) is >= 'A' and <= 'Z' and nint letter)
            {
                return (KeyboardKey)letter;
            }
        }

        return key;
    }

    private static nint Ask(int code)
    {
        if (OperatingSystem.IsWindows())
        {
            return (nint)MapVirtualKeyW((uint)code, ScanCodeToLetter);
        }

        if (X11.Display is not (var display and not 0))
        {
            return 0;
        }

        // The first byte of the answer is the layout that is chosen.
        byte* state = stackalloc byte[32];
        _ = XkbGetState(display, MainKeyboard, state);
        return XkbKeycodeToKeysym(display, (byte)(code + FirstX11Code), state[0], withShift: 1);
    }

    [DllImport("user32.dll")]
    private static extern uint MapVirtualKeyW(uint code, uint kind);

    [DllImport("libX11.so.6")]
    private static extern int XkbGetState(nint display, uint keyboard, byte* state);

    [DllImport("libX11.so.6")]
    private static extern nint XkbKeycodeToKeysym(nint display, byte code, int layout, int withShift);
}
