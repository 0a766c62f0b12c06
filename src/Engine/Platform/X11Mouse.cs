using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Longball.Engine;

/// <summary>Hears each press and release of the left button, and each notch of the wheel, as the X server reports it.</summary>
internal static unsafe class X11Mouse
{
    private const int ButtonPress = 4;
    private const int ButtonRelease = 5;
    private const byte LeftButton = 1;
    private const byte WheelAway = 4;
    private const byte WheelNear = 5;
    private const byte WheelLeft = 6;
    private const byte WheelRight = 7;

    private static delegate* unmanaged<nint, nint, ButtonMessage*, int> s_nextPress;
    private static delegate* unmanaged<nint, nint, ButtonMessage*, int> s_nextRelease;
    private static MouseLatch? s_latch;

    /// <summary>Call once the window is open. On other window systems it does nothing.</summary>
    public static void Listen(MouseLatch latch)
    {
        if (X11.Display is var display and not 0)
        {
            s_latch = latch;
            s_nextPress = XESetWireToEvent(display, ButtonPress, &OnButtonPress);
            s_nextRelease = XESetWireToEvent(display, ButtonRelease, &OnButtonRelease);
        }
    }

    [UnmanagedCallersOnly]
    private static int OnButtonPress(nint display, nint decoded, ButtonMessage* message)
    {
        switch (message->Button)
        {
            case LeftButton: s_latch!.Press(message->Place, message->Age); break;
            case WheelAway: s_latch!.Turn(Vector2.UnitY); break;
            case WheelNear: s_latch!.Turn(-Vector2.UnitY); break;
            case WheelLeft: s_latch!.Turn(Vector2.UnitX); break;
            case WheelRight: s_latch!.Turn(-Vector2.UnitX); break;
        }

        return s_nextPress(display, decoded, message);
    }

    [UnmanagedCallersOnly]
    private static int OnButtonRelease(nint display, nint decoded, ButtonMessage* message)
    {
        if (message->Button == LeftButton)
        {
            s_latch!.Release(message->Place, message->Age);
        }

        return s_nextRelease(display, decoded, message);
    }

    [DllImport("libX11.so.6")]
    private static extern delegate* unmanaged<nint, nint, ButtonMessage*, int> XESetWireToEvent(
        nint display, int eventNumber, delegate* unmanaged<nint, nint, ButtonMessage*, int> decoder);

    /// <summary>The fields of the protocol's event that matter here; the place is in the window's pixels.</summary>
    [StructLayout(LayoutKind.Explicit)]
    private readonly struct ButtonMessage
    {
        [FieldOffset(1)]
        public readonly byte Button;

        [FieldOffset(4)]
        private readonly uint _time;

        [FieldOffset(24)]
        private readonly short _x;

        [FieldOffset(26)]
        private readonly short _y;

        public Vector2 Place => new(_x, _y);

        /// <summary>An X server counts the milliseconds of the machine's stopwatch, in 32 bits.</summary>
        public TimeSpan Age => TimeSpan.FromMilliseconds((uint)(long)Stopwatch.GetElapsedTime(0).TotalMilliseconds - _time);
    }
}
