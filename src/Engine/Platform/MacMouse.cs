using System.Runtime.InteropServices;
using Raylib_cs;

namespace Longball.Engine;

/// <summary>Hears each press of the left button as macOS hands it to the window; raylib keeps only the latest state.</summary>
internal static unsafe class MacMouse
{
    private const string ObjectiveC = "/usr/lib/libobjc.dylib";
    private const nint LeftButtonDown = 1;

    private static nint s_window;
    private static delegate* unmanaged<nint, nint, nint, void> s_next;
    private static PressLatch? s_latch;

    /// <summary>Call once the window is open. On other window systems it does nothing.</summary>
    public static void Listen(PressLatch latch)
    {
        if (OperatingSystem.IsMacOS())
        {
            s_latch = latch;
            s_window = (nint)Raylib.GetWindowHandle();
            nint method = class_getInstanceMethod(object_getClass(s_window), sel_registerName("sendEvent:"));
            s_next = (delegate* unmanaged<nint, nint, nint, void>)method_getImplementation(method);
            method_setImplementation(method, &OnEvent);
        }
    }

    [UnmanagedCallersOnly]
    private static void OnEvent(nint window, nint selector, nint message)
    {
        if (window == s_window && Ask(message, sel_registerName("type")) == LeftButtonDown)
        {
            // Points from the window's lower left.
            (double x, double y) = AskPlace(message, sel_registerName("locationInWindow"));
            s_latch!.Press(new Vector2((float)x, Raylib.GetScreenHeight() - (float)y));
        }

        s_next(window, selector, message);
    }

    [DllImport(ObjectiveC)]
    private static extern nint object_getClass(nint thing);

    [DllImport(ObjectiveC)]
    private static extern nint class_getInstanceMethod(nint type, nint selector);

    [DllImport(ObjectiveC)]
    private static extern nint method_getImplementation(nint method);

    [DllImport(ObjectiveC)]
    private static extern nint method_setImplementation(nint method, delegate* unmanaged<nint, nint, nint, void> code);

    [DllImport(ObjectiveC)]
    private static extern nint sel_registerName([MarshalAs(UnmanagedType.LPUTF8Str)] string name);

    [DllImport(ObjectiveC, EntryPoint = "objc_msgSend")]
    private static extern nint Ask(nint thing, nint selector);

    [DllImport(ObjectiveC, EntryPoint = "objc_msgSend")]
    private static extern Place AskPlace(nint thing, nint selector);

    private readonly record struct Place(double X, double Y);
}
