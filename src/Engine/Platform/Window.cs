using Raylib_cs;
using SkiaSharp;

namespace Longball.Engine;

/// <summary>The program's one window. Without one, sizes are the reference screen's, so that layouts can be tested.</summary>
public static class Window
{
    public const int ReferenceWidth = 720;
    public const int ReferenceHeight = 1280;

    internal const string NoOpenGl = "The window could not be opened. The game needs a screen and OpenGL 3.3.";

    private const float ShareOfMonitor = 0.85f;

    private static readonly (Keys Key, KeyboardKey Physical)[] s_keys =
    [
        (Keys.Escape, KeyboardKey.Escape), (Keys.Enter, KeyboardKey.Enter), (Keys.Enter, KeyboardKey.KpEnter),
        (Keys.Backspace, KeyboardKey.Backspace), (Keys.Delete, KeyboardKey.Delete), (Keys.Tab, KeyboardKey.Tab),
        (Keys.Left, KeyboardKey.Left), (Keys.Right, KeyboardKey.Right), (Keys.Up, KeyboardKey.Up), (Keys.Down, KeyboardKey.Down),
        (Keys.Home, KeyboardKey.Home), (Keys.End, KeyboardKey.End), (Keys.Space, KeyboardKey.Space),
        (Keys.F1, KeyboardKey.F1), (Keys.F2, KeyboardKey.F2), (Keys.F3, KeyboardKey.F3), (Keys.F4, KeyboardKey.F4),
        (Keys.F5, KeyboardKey.F5), (Keys.F12, KeyboardKey.F12), (Keys.W, KeyboardKey.W), (Keys.A, KeyboardKey.A),
        (Keys.S, KeyboardKey.S), (Keys.D, KeyboardKey.D), (Keys.F, KeyboardKey.F),
    ];

    private static readonly KeyboardKey[] s_commandKeys =
        [KeyboardKey.LeftControl, KeyboardKey.RightControl, KeyboardKey.LeftSuper, KeyboardKey.RightSuper];

    private static readonly PressLatch s_presses = new();

    public static bool IsOpen { get; private set; }

    public static int Width { get; private set; } = ReferenceWidth;

    public static int Height { get; private set; } = ReferenceHeight;

    public static Vector2 Size => new(Width, Height);

    /// <summary>The part that nothing of the device covers, in pixels from the lower left: all of it, unless set.</summary>
    public static Area SafeArea
    {
        get => field.IsEmpty ? new Area(Vector2.Zero, Size) : field;
        set;
    }

    internal static bool CloseRequested => Raylib.WindowShouldClose();

    /// <summary>Opens at the given size, or as tall as suits the monitor.</summary>
    /// <exception cref="PlatformNotSupportedException">There is no screen, or it has no OpenGL 3.3.</exception>
    public static void Open(string title, (int Width, int Height)? size = null, bool hidden = false)
    {
        if (OperatingSystem.IsLinux() && string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY")))
        {
            throw new PlatformNotSupportedException("There is no screen to open the window on (DISPLAY is not set).");
        }
        RaylibLog.Listen();
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.HiddenWindow | ConfigFlags.VSyncHint);
        Raylib.InitWindow(size?.Width ?? ReferenceWidth, size?.Height ?? ReferenceHeight, title);
        if (!Raylib.IsWindowReady())
        {
            throw new PlatformNotSupportedException(NoOpenGl);
        }
        IsOpen = true;
        Quality.Level = Quality.Recommended;
        Raylib.SetExitKey(KeyboardKey.Null);
        X11Mouse.Listen(s_presses);
        WindowsMouse.Listen(s_presses);
        MacMouse.Listen(s_presses);
        if (size is null)
        {
            FitMonitor();
        }
        if (!hidden)
        {
            Raylib.ClearWindowState(ConfigFlags.HiddenWindow);
        }
        Measure();
    }

    public static void Resize(int width, int height)
    {
        if ((Raylib.GetScreenWidth(), Raylib.GetScreenHeight()) == (width, height))
        {
            return;
        }

        // raylib answers the new size at once, but draws in the old one until the window system has confirmed it.
        Raylib.SetWindowSize(width, height);
        SpinWait.SpinUntil(static () =>
        {
            Raylib.PollInputEvents();
            return Raylib.IsWindowResized();
        }, TimeSpan.FromSeconds(1));
        Measure();

        // The drawing surface follows the window only with the next presented frame.
        Raylib.SwapScreenBuffer();
    }

    /// <summary>The picture in the title bar and the task bar.</summary>
    public static unsafe void SetIcon(Texture icon)
    {
        fixed (Color32* pixels = icon.Pixels)
        {
            Raylib.SetWindowIcon(new Raylib_cs.Image
            {
                Data = pixels,
                Width = icon.Width,
                Height = icon.Height,
                Mipmaps = 1,
                Format = PixelFormat.UncompressedR8G8B8A8,
            });
        }
    }

    public static void Close()
    {
        if (IsOpen)
        {
            IsOpen = false;
            Raylib.CloseWindow();
        }
    }

    /// <summary>Shows the frame. EndDrawing would also write a picture into the working folder at each F12.</summary>
    internal static void Present()
    {
        if (Raylib.IsCursorHidden() != Input.HidesArrow)
        {
            (Input.HidesArrow ? Raylib.HideCursor : (Action)Raylib.ShowCursor)();
        }
        Rlgl.DrawRenderBatchActive();
        Raylib.SwapScreenBuffer();
        Raylib.PollInputEvents();
    }

    internal static InputState ReadInput()
    {
        Measure();
        (Vector2 pointer, bool held) = s_presses.Read(Raylib.GetMousePosition(), Raylib.IsMouseButtonDown(MouseButton.Left));

        // The mouse counts in points, of which a fine screen has fewer than pixels.
        pointer *= (float)Width / Math.Max(1, Raylib.GetScreenWidth());
        var state = new InputState
        {
            Pointer = pointer,
            PointerHeld = held,
            Wheel = Raylib.GetMouseWheelMove(),
            Away = !Raylib.IsWindowFocused(),
            Held = (Raylib.IsMouseButtonDown(MouseButton.Right) ? Keys.RightButton : Keys.None)
                | (Raylib.IsMouseButtonDown(MouseButton.Middle) ? Keys.MiddleButton : Keys.None),
        };
        foreach ((Keys key, KeyboardKey physical) in s_keys)
        {
            state.Held |= Raylib.IsKeyDown(physical) ? key : Keys.None;
            state.Struck |= Raylib.IsKeyPressedRepeat(physical) ? key : Keys.None;
        }

        // The queue also holds keys that went down and up again within one slow frame.
        bool command = Array.Exists(s_commandKeys, static key => Raylib.IsKeyDown(key) || Raylib.IsKeyReleased(key));
        while ((KeyboardKey)Raylib.GetKeyPressed() is var pressed and not KeyboardKey.Null)
        {
            state.Struck |= KeyOf(pressed);
            command |= s_commandKeys.Contains(pressed);
            state.Struck |= pressed == KeyboardKey.A && command ? Keys.SelectAll : Keys.None;
            state.Text += pressed == KeyboardKey.V && command ? Raylib.GetClipboardText_() : null;
        }
        while (Raylib.GetCharPressed() is var codePoint and not 0)
        {
            state.Text += char.ConvertFromUtf32(codePoint);
        }
        return state;
    }

    /// <summary>Writes what has been drawn in this frame so far as a PNG.</summary>
    internal static unsafe void SavePicture(string file)
    {
        Rlgl.DrawRenderBatchActive();
        Raylib_cs.Image picture = Raylib.LoadImageFromScreen();
        var format = new SKImageInfo(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Opaque);
        using (var pixels = new SKPixmap(format, (nint)picture.Data))
        using (FileStream stream = File.Create(file))
        {
            pixels.Encode(stream, new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, zLibLevel: 1));
        }

        Raylib.UnloadImage(picture);
    }

    private static Keys KeyOf(KeyboardKey physical) => Array.Find(s_keys, entry => entry.Physical == physical).Key;

    private static void FitMonitor()
    {
        int monitor = Raylib.GetCurrentMonitor();
        int height = (int)(Raylib.GetMonitorHeight(monitor) * ShareOfMonitor);
        int width = height * ReferenceWidth / ReferenceHeight;
        Vector2 corner = Raylib.GetMonitorPosition(monitor)
            + new Vector2(Raylib.GetMonitorWidth(monitor) - width, Raylib.GetMonitorHeight(monitor) - height) / 2;
        Raylib.SetWindowMinSize(Math.Min(450, width), Math.Min(800, height));
        Resize(width, height);
        Raylib.SetWindowPosition((int)corner.X, (int)corner.Y);
    }

    private static void Measure()
    {
        Width = Math.Max(1, Raylib.GetRenderWidth());
        Height = Math.Max(1, Raylib.GetRenderHeight());
    }
}
