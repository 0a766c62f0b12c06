using System.Diagnostics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Longball.Engine;

/// <summary>Hears each press of the left button, turn of the wheel and Backspace as Windows reports it.</summary>
internal static unsafe class WindowsMessages
{
    private const int WindowProcedure = -4;
    private const uint Character = 0x102;
    private const uint LeftButtonDown = 0x201;
    private const uint LeftButtonUp = 0x202;
    private const uint WheelTurned = 0x20A;
    private const uint WheelTurnedSideways = 0x20E;
    private const float Notch = 120;
    private const uint Composition = 0x15;
    private const uint Complete = 1;
    private const uint ComposedText = 8;

    /// <summary>Of the clock that dates the messages, in milliseconds.</summary>
    private const double Step = 15.625;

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

    /// <summary>
    /// Of the message that is being handled: the middle of what is possible, given its date, the date of now, and that it was not
    /// there yet when the window was last polled.
    /// </summary>
    private static TimeSpan Age
    {
        get
        {
            double claimed = (int)(GetTickCount() - GetMessageTime());
            double least = Math.Max(0, claimed - Step);
            double most = Math.Min(claimed + Step, Stopwatch.GetElapsedTime(Window.PolledAt).TotalMilliseconds);
            return TimeSpan.FromMilliseconds((least + Math.Max(least, most)) / 2);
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
            case Character when keys == '\b': Keyboard.Erase(); break;
            case LeftButtonDown:
                EndComposition(window);
                s_latch!.Press(PixelOf(place), Age);
                break;
            case LeftButtonUp: s_latch!.Release(PixelOf(place), Age); break;
            case WheelTurned: s_latch!.Turn(new Vector2(0, notches)); break;
            case WheelTurnedSideways: s_latch!.Turn(new Vector2(-notches, 0)); break;
        }

        return CallWindowProcW(s_next, window, message, keys, place);
    }

    /// <summary>An input method then types the letter that it is still composing. It knows nothing of the mouse.</summary>
    private static void EndComposition(nint window)
    {
        nint context = ImmGetContext(window);
        if (ImmGetCompositionStringW(context, ComposedText, 0, 0) > 0)
        {
            _ = ImmNotifyIME(context, Composition, Complete, 0);
        }

        _ = ImmReleaseContext(window, context);
    }

    private static Vector2 PixelOf(nint place) => new((short)place, (short)(place >> 16));

    [DllImport("user32.dll")]
    private static extern nint SetWindowLongPtrW(
        nint window, int index, delegate* unmanaged<nint, uint, nint, nint, nint> procedure);

    [DllImport("kernel32.dll")]
    private static extern uint GetTickCount();

    [DllImport("user32.dll")]
    private static extern uint GetMessageTime();

    [DllImport("imm32.dll")]
    private static extern nint ImmGetContext(nint window);

    /// <returns>Its length, where there is no room for it.</returns>
    [DllImport("imm32.dll")]
    private static extern int ImmGetCompositionStringW(nint context, uint kind, nint text, uint room);

    [DllImport("imm32.dll")]
    private static extern int ImmNotifyIME(nint context, uint what, uint change, uint value);

    [DllImport("imm32.dll")]
    private static extern int ImmReleaseContext(nint window, nint context);

    [DllImport("user32.dll")]
    private static extern nint CallWindowProcW(nint procedure, nint window, uint message, nint keys, nint place);
}
