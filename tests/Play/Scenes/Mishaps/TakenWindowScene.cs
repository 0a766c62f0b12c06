using System.Runtime.InteropServices;

namespace Longball.Play;

/// <summary>
/// A window manager destroys the game's window without asking. Only on Linux can it do that. The end of an input method, for
/// which the game's own Xlib listens, looks alike, and ends nothing.
/// </summary>
internal sealed class TakenWindowScene : TestScene
{
    private const nint StructureNotify = 1 << 17;

    protected override void Run()
    {
        if (!OperatingSystem.IsLinux())
        {
            return;
        }

        using var other = new OtherProgram(Name);
        _ = XSelectInput(glXGetCurrentDisplay(), other.Window, StructureNotify);
        _ = XSync(glXGetCurrentDisplay(), 0);
        other.Destroy(other.Window);
        _ = XSync(glXGetCurrentDisplay(), 0);
        Check("the game goes on without the input method", !App.QuitRequested);

        other.Destroy(other.Game);
        Until("the game to end", () =>
        {
            App.Draw();
            return App.QuitRequested;
        });
    }

    [DllImport("libGL.so.1")]
    private static extern nint glXGetCurrentDisplay();

    [DllImport("libX11.so.6")]
    private static extern int XSelectInput(nint display, nint window, nint events);

    [DllImport("libX11.so.6")]
    private static extern int XSync(nint display, int discard);
}
