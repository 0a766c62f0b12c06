using System.Runtime.InteropServices;

namespace Longball.Engine;

/// <summary>Refuses what is dragged onto the window: raylib would write a link of any length into 4096 bytes.</summary>
internal static unsafe class X11Drops
{
    private const int ClientMessage = 33;
    private const uint VersionOnly = 0xFF000000;

    // Places in the protocol's message, in steps of four bytes.
    private const int Kind = 2;
    private const int Flags = 4;
    private const int Formats = 5;

    private static delegate* unmanaged<nint, nint, uint*, int> s_next;
    private static nint s_enter;

    /// <summary>Call once the window is open. On other window systems, where only files are taken, it does nothing.</summary>
    public static void Refuse()
    {
        if (X11.Display is var display and not 0)
        {
            s_enter = XInternAtom(display, "XdndEnter", 0);
            s_next = XESetWireToEvent(display, ClientMessage, &OnMessage);
        }
    }

    /// <summary>As if it came in no format that raylib knows. Whoever drags it is told that it may not be dropped here.</summary>
    [UnmanagedCallersOnly]
    private static int OnMessage(nint display, nint decoded, uint* message)
    {
        if (message[Kind] == s_enter)
        {
            message[Flags] &= VersionOnly;
            new Span<uint>(message + Formats, 3).Clear();
        }

        return s_next(display, decoded, message);
    }

    [DllImport("libX11.so.6")]
    private static extern nint XInternAtom(nint display, [MarshalAs(UnmanagedType.LPStr)] string name, int onlyIfExists);

    [DllImport("libX11.so.6")]
    private static extern delegate* unmanaged<nint, nint, uint*, int> XESetWireToEvent(
        nint display, int eventNumber, delegate* unmanaged<nint, nint, uint*, int> decoder);
}
