using System.Runtime.InteropServices;
using Raylib_cs;

namespace Longball.Engine;

/// <summary>Sees which keys an input method of the X server takes. Those that it hands back come a second time.</summary>
internal static unsafe class X11Keys
{
    private const int KeyPress = 2;

    /// <summary>By what a key types alone.</summary>
    private static readonly Dictionary<nint, Keys> s_keys = new()
    {
        [0x20] = Keys.Space, [0xFF08] = Keys.Backspace, [0xFF09] = Keys.Tab, [0xFF0D] = Keys.Enter, [0xFF1B] = Keys.Escape,
        [0xFF50] = Keys.Home, [0xFF51] = Keys.Left, [0xFF52] = Keys.Up, [0xFF53] = Keys.Right, [0xFF54] = Keys.Down,
        [0xFF57] = Keys.End, [0xFF8D] = Keys.Enter, [0xFFFF] = Keys.Delete,
    };

    /// <summary>When each key was pressed that the input method has got.</summary>
    private static readonly Dictionary<uint, nint> s_taken = [];

    private static bool s_isFocused;

    /// <summary>
    /// Call it in every frame: an input method puts itself first whenever the window gets the keyboard. On other window systems
    /// it does nothing.
    /// </summary>
    public static void Listen()
    {
        bool wasFocused = s_isFocused;
        s_isFocused = Raylib.IsWindowFocused();
        if (s_isFocused && !wasFocused && X11.Display is var display and not 0)
        {
            _ = XGetInputFocus(display, out nint window, out _);
            _XUnregisterFilter(display, window, &OnKey, 0);
            _XRegisterFilterByType(display, window, KeyPress, KeyPress, &OnKey, 0);
        }
    }

    /// <summary>Only the first filter is asked, so this one steps aside to hear what the next one says.</summary>
    [UnmanagedCallersOnly]
    private static int OnKey(nint display, nint window, KeyMessage* message, nint own)
    {
        _XUnregisterFilter(display, window, &OnKey, 0);
        int taken = XFilterEvent(message, window);
        _XRegisterFilterByType(display, window, KeyPress, KeyPress, &OnKey, 0);

        Keys key = s_keys.GetValueOrDefault(XLookupKeysym(message, 0));
        if (taken != 0)
        {
            s_taken[message->Code] = message->Time;
            Keyboard.Sieve.Take(key);
        }
        else if (s_taken.GetValueOrDefault(message->Code) == message->Time)
        {
            Keyboard.Sieve.Return(key);
        }

        return taken;
    }

    [DllImport("libX11.so.6")]
    private static extern int XGetInputFocus(nint display, out nint window, out int revertTo);

    [DllImport("libX11.so.6")]
    private static extern int XFilterEvent(KeyMessage* message, nint window);

    [DllImport("libX11.so.6")]
    private static extern nint XLookupKeysym(KeyMessage* message, int index);

    [DllImport("libX11.so.6")]
    private static extern void _XRegisterFilterByType(
        nint display, nint window, int first, int last, delegate* unmanaged<nint, nint, KeyMessage*, nint, int> filter, nint own);

    [DllImport("libX11.so.6")]
    private static extern void _XUnregisterFilter(
        nint display, nint window, delegate* unmanaged<nint, nint, KeyMessage*, nint, int> filter, nint own);

    /// <summary>The fields of Xlib's event that matter here.</summary>
    [StructLayout(LayoutKind.Explicit)]
    private readonly struct KeyMessage
    {
        [FieldOffset(56)]
        public readonly nint Time;

        [FieldOffset(84)]
        public readonly uint Code;
    }
}
