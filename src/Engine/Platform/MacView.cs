using System.Diagnostics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Longball.Engine;

/// <summary>
/// Hears each press and release of the left button in the picture, each turn of the wheel and each Backspace as macOS reports it,
/// and which keys an input method takes.
/// </summary>
internal static unsafe class MacView
{
    private const string ObjectiveC = "/usr/lib/libobjc.dylib";

    /// <summary>A list then moves about as far as the fingers.</summary>
    private const float PointsPerNotch = 75;

    private const ushort Backspace = 51;
    private const long NotFound = long.MaxValue;

    private static delegate* unmanaged<nint, nint, nint, void> s_mouseDown;
    private static delegate* unmanaged<nint, nint, nint, void> s_mouseUp;
    private static delegate* unmanaged<nint, nint, nint, void> s_scrollWheel;
    private static delegate* unmanaged<nint, nint, nint, void> s_keyDown;
    private static MouseLatch? s_latch;

    /// <summary>Call once the window is open. On other window systems it does nothing.</summary>
    public static void Listen(MouseLatch latch)
    {
        if (OperatingSystem.IsMacOS())
        {
            s_latch = latch;
            nint view = Ask((nint)Raylib.GetWindowHandle(), sel_registerName("contentView"));
            s_mouseDown = Replace(view, "mouseDown:", &OnMouseDown);
            s_mouseUp = Replace(view, "mouseUp:", &OnMouseUp);
            s_scrollWheel = Replace(view, "scrollWheel:", &OnScrollWheel);
            s_keyDown = Replace(view, "keyDown:", &OnKeyDown);
        }
    }

    /// <summary>Answers what did it until now.</summary>
    private static delegate* unmanaged<nint, nint, nint, void> Replace(
        nint view, string method, delegate* unmanaged<nint, nint, nint, void> code) =>
        (delegate* unmanaged<nint, nint, nint, void>)method_setImplementation(
            class_getInstanceMethod(object_getClass(view), sel_registerName(method)), code);

    [UnmanagedCallersOnly]
    private static void OnMouseDown(nint view, nint selector, nint message)
    {
        EndComposition(view);
        s_latch!.Press(PlaceOf(message), AgeOf(message));
        s_mouseDown(view, selector, message);
    }

    [UnmanagedCallersOnly]
    private static void OnMouseUp(nint view, nint selector, nint message)
    {
        s_latch!.Release(PlaceOf(message), AgeOf(message));
        s_mouseUp(view, selector, message);
    }

    /// <summary>
    /// Types the letter that an input method is still composing, and has it forget that. It knows nothing of the mouse.
    /// </summary>
    private static void EndComposition(nint view)
    {
        if (IsComposing(view) && class_getInstanceVariable(object_getClass(view), "markedText") is var composed and not 0)
        {
            Insert(view, sel_registerName("insertText:replacementRange:"), object_getIvar(view, composed), NotFound, 0);
            Ask(view, sel_registerName("unmarkText"));
            Ask(Ask(view, sel_registerName("inputContext")), sel_registerName("discardMarkedText"));
        }
    }

    /// <summary>The answer is a byte.</summary>
    private static bool IsComposing(nint view) => (byte)Ask(view, sel_registerName("hasMarkedText")) != 0;

    private static Vector2 PlaceOf(nint message)
    {
        // Points from the window's lower left.
        (double x, double y) = AskPlace(message, sel_registerName("locationInWindow"));
        return new Vector2((float)x, Raylib.GetScreenHeight() - (float)y);
    }

    /// <summary>macOS counts the seconds of the machine's stopwatch.</summary>
    private static TimeSpan AgeOf(nint message) =>
        Stopwatch.GetElapsedTime(0) - TimeSpan.FromSeconds(AskNumber(message, sel_registerName("timestamp")));

    [UnmanagedCallersOnly]
    private static void OnScrollWheel(nint view, nint selector, nint message)
    {
        // The first answer is a byte.
        bool isFine = (byte)Ask(message, sel_registerName("hasPreciseScrollingDeltas")) != 0;
        var way = new Vector2(
            (float)AskNumber(message, sel_registerName("scrollingDeltaX")),
            (float)AskNumber(message, sel_registerName("scrollingDeltaY")));
        s_latch!.Turn(NotchesOf(way, isFine));
        s_scrollWheel(view, selector, message);
    }

    /// <summary>A touch pad tells points. A wheel tells a tenth for a slow notch, and more than one for a quick one.</summary>
    internal static Vector2 NotchesOf(Vector2 way, bool isFine) => isFine
        ? way / PointsPerNotch
        : Vector2.CopySign(Vector2.Round(Vector2.Abs(way), MidpointRounding.ToPositiveInfinity), way);

    [UnmanagedCallersOnly]
    private static void OnKeyDown(nint view, nint selector, nint message)
    {
        if (IsComposing(view))
        {
            Keyboard.Sieve.Take(KeySieve.All);
        }
        else if ((ushort)Ask(message, sel_registerName("keyCode")) == Backspace)
        {
            Keyboard.Erase();
        }

        s_keyDown(view, selector, message);
    }

    [DllImport(ObjectiveC)]
    private static extern nint object_getClass(nint thing);

    [DllImport(ObjectiveC)]
    private static extern nint class_getInstanceMethod(nint type, nint selector);

    [DllImport(ObjectiveC)]
    private static extern nint method_setImplementation(nint method, delegate* unmanaged<nint, nint, nint, void> code);

    [DllImport(ObjectiveC)]
    private static extern nint class_getInstanceVariable(nint type, [MarshalAs(UnmanagedType.LPUTF8Str)] string name);

    [DllImport(ObjectiveC)]
    private static extern nint object_getIvar(nint thing, nint variable);

    [DllImport(ObjectiveC)]
    private static extern nint sel_registerName([MarshalAs(UnmanagedType.LPUTF8Str)] string name);

    [DllImport(ObjectiveC, EntryPoint = "objc_msgSend")]
    private static extern nint Ask(nint thing, nint selector);

    [DllImport(ObjectiveC, EntryPoint = "objc_msgSend")]
    private static extern double AskNumber(nint thing, nint selector);

    [DllImport(ObjectiveC, EntryPoint = "objc_msgSend")]
    private static extern Place AskPlace(nint thing, nint selector);

    /// <param name="start">That of the range to replace.</param>
    [DllImport(ObjectiveC, EntryPoint = "objc_msgSend")]
    private static extern void Insert(nint view, nint selector, nint text, long start, long length);

    private readonly record struct Place(double X, double Y);
}
