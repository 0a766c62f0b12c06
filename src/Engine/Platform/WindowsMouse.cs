using System.Runtime.InteropServices;
using Raylib_cs;

namespace Longball.Engine;

/// <summary>Hears each press of the left button as Windows reports it; raylib keeps only the latest state.</summary>
internal static unsafe class WindowsMouse
{
    private const int WindowProcedure = -4;
    private const uint LeftButtonDown = 0x201;

    private static nint s_next;
    private static PressLatch? s_latch;

    /// <summary>Call once the window is open. On other window systems it does nothing.</summary>
    public static void Listen(PressLatch latch)
    {
        if (OperatingSystem.IsWindows())
        {
            s_latch = latch;
            s_next = SetWindowLongPtrW((nint)Raylib.GetWindowHandle(), WindowProcedure, &OnMessage);
        }
    }

    /// <param name="place">The pixel inside the window: x in the low 16 bits, y in the next.</param>
    [UnmanagedCallersOnly]
    private static nint OnMessage(nint window, uint message, nint keys, nint place)
    {
        if (message == LeftButtonDown)
        {
            s_latch!.Press(new Vector2((short)place, (short)(place >> 16)));
        }

        return CallWindowProcW(s_next, window, message, keys, place);
    }

    [DllImport("user32.dll")]
    private static extern nint SetWindowLongPtrW(
        nint window, int index, delegate* unmanaged<nint, uint, nint, nint, nint> procedure);

    [DllImport("user32.dll")]
    private static extern nint CallWindowProcW(nint procedure, nint window, uint message, nint keys, nint place);
}
