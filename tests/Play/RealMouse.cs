using System.Runtime.InteropServices;

namespace Longball.Play;

/// <summary>
/// The machine's real mouse and screen, through a separate connection to the X server. The window has to cover the point one
/// third across and one third down the screen.
/// </summary>
internal sealed class RealMouse : IDisposable
{
    private const string X = "libX11.so.6";
    private const string Test = "libXtst.so.6";
    private const int WholePixels = 2;

    private readonly nint _display = XOpenDisplay(0);
    private readonly nint _root;
    private readonly Vector2 _corner;

    public RealMouse()
    {
        _root = XDefaultRootWindow(_display);
        _ = XTestFakeMotionEvent(_display, -1, XDisplayWidth(_display, 0) / 3, XDisplayHeight(_display, 0) / 3, 0);
        nint window = _root;
        Vector2 place, inside;
        do
        {
            _ = XQueryPointer(_display, window, out _, out nint child, out int x, out int y, out int left, out int top, out _);
            (place, inside, window) = (new(x, y), new(left, top), child);
        }
        while (window != 0);
        _corner = place - inside;
    }

    public void Dispose() => _ = XCloseDisplay(_display);

    /// <summary>Moves the pointer to a pixel of the window.</summary>
    public void Move(Vector2 pixel)
    {
        pixel += _corner;
        _ = XTestFakeMotionEvent(_display, -1, (int)pixel.X, (int)pixel.Y, 0);
        _ = XFlush(_display);
    }

    public void Button(bool down)
    {
        _ = XTestFakeButtonEvent(_display, 1, down ? 1 : 0, 0);
        _ = XFlush(_display);
    }

    /// <summary>Whether a pixel of the window is bright on the screen now.</summary>
    public bool IsBright(Vector2 pixel)
    {
        pixel += _corner;
        nint image = XGetImage(_display, _root, (int)pixel.X, (int)pixel.Y, 1, 1, -1, WholePixels);
        bool isBright = (XGetPixel(image, 0, 0) & 0xFF) > 0x80;
        _ = XDestroyImage(image);
        return isBright;
    }

    [DllImport(X)]
    private static extern nint XOpenDisplay(nint name);

    [DllImport(X)]
    private static extern int XCloseDisplay(nint display);

    [DllImport(X)]
    private static extern nint XDefaultRootWindow(nint display);

    [DllImport(X)]
    private static extern int XDisplayWidth(nint display, int screen);

    [DllImport(X)]
    private static extern int XDisplayHeight(nint display, int screen);

    [DllImport(X)]
    private static extern int XQueryPointer(
        nint display, nint window, out nint root, out nint child, out int x, out int y, out int left, out int top, out uint mask);

    [DllImport(X)]
    private static extern nint XGetImage(
        nint display, nint window, int x, int y, uint width, uint height, nint planes, int format);

    [DllImport(X)]
    private static extern nint XGetPixel(nint image, int x, int y);

    [DllImport(X)]
    private static extern int XDestroyImage(nint image);

    [DllImport(X)]
    private static extern int XFlush(nint display);

    [DllImport(Test)]
    private static extern int XTestFakeMotionEvent(nint display, int screen, int x, int y, nuint delay);

    [DllImport(Test)]
    private static extern int XTestFakeButtonEvent(nint display, uint button, int isPress, nuint delay);
}
