using System.Runtime.InteropServices;

namespace Longball.Play;

/// <summary>
/// Another program destroys a window of its own and then the game's, each in the middle of a frame. The game receives both
/// events, but only the second may end it. Only X11 allows this.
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
        string complaints = "";
        Log.Written += entry => complaints += entry.Message;
        Thief thief = new SceneObject("Thief").Add<Thief>();
        thief.Windows = [other.Window, other.Game];
        thief.Program = other;
        App.Run();
        Check($"the game ends when its own window is closed, not in frame {thief.Frames}", thief.Frames == thief.Windows.Length);
        Check($"nothing is drawn without the window: {complaints}", !complaints.Contains("X11", StringComparison.Ordinal));
    }

    [DllImport("libGL.so.1")]
    private static extern nint glXGetCurrentDisplay();

    [DllImport("libX11.so.6")]
    private static extern int XSelectInput(nint display, nint window, nint events);

    [DllImport("libX11.so.6")]
    private static extern int XSync(nint display, int discard);

    /// <summary>Destroys one window per frame.</summary>
    private sealed class Thief : Component
    {
        public OtherProgram? Program { get; set; }

        public nint[] Windows { get; set; } = [];

        public int Frames { get; private set; }

        protected override void Update()
        {
            if (Frames < Windows.Length)
            {
                Program!.Destroy(Windows[Frames]);
            }
            else
            {
                App.Quit();
            }

            Frames++;
        }
    }
}
