using System.Runtime.InteropServices;
using Raylib_cs;

namespace Longball.Engine;

/// <summary>Hears each press and release of the left button, and each turn of the wheel, as Windows reports it.</summary>
internal static unsafe class WindowsMouse
{
    private const int WindowProcedure = -4;
    private const uint LeftButtonDown = 0x201;
    private const uint LeftButtonUp = 0x202;
    private const uint WheelTurned = 0x20A;
    private const uint WheelTurnedSideways = 0x20E;
    private const float Notch = 120;

    private static nint s_next;
    private static MouseLatch? s_latch;

    /// <summary>Call once the window is open. On other window systems it does nothing.</summary>
    public static void Listen(MouseLatch latch)
    {
        if (OperatingSystem.IsWindows())
        {
            s_latch = latch;
            s_next = SetWindowLongPtrW((nint)Raylib.GetWindowHandle(), WindowProcedure, &OnMessage);
        }
    }

    /// <param name="keys">The way of the wheel is in the second 16 bits.</param>
    /// <param name="place">The pixel inside the window: x in the low 16 bits, y in the next.</param>
    [UnmanagedCallersOnly]
    private static nint OnMessage(nint window, uint message, nint keys, nint place)
    {
        float notches = (short)(keys >> 16) / Notch;
        switch (message)
        {
            case LeftButtonDown: s_latch!.Press(PixelOf(place), Age); break;
            case LeftButtonUp: s_latch!.Release(PixelOf(place), Age); break;
            case WheelTurned: s_latch!.Turn(new Vector2(0, notches)); break;
            case WheelTurnedSideways: s_latch!.Turn(new Vector2(-notches, 0)); break;
        }

        return CallWindowProcW(s_next, window, message, keys, place);
    }

    /// <summary>Of the message that is being handled.</summary>
    private static TimeSpan Age => TimeSpan.FromMilliseconds((uint)(Environment.TickCount - GetMessageTime()));

    private static Vector2 PixelOf(nint place) => new((short)place, (short)(place >> 16));

    [DllImport("user32.dll")]
    private static extern nint SetWindowLongPtrW(
        nint window, int index, delegate* unmanaged<nint, uint, nint, nint, nint> procedure);

    [DllImport("user32.dll")]
    private static extern int GetMessageTime();

    [DllImport("user32.dll")]
    private static extern nint CallWindowProcW(nint procedure, nint window, uint message, nint keys, nint place);
}
