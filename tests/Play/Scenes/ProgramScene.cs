namespace Longball.Play;

/// <summary>
/// The real program starts, shows its title, and ends when its window is closed. Only X11 lets a scene close it.
/// </summary>
[Keyboard]
internal sealed class ProgramScene : TestScene
{
    private const int ClientMessage = 33;

    protected override void Run()
    {
        if (!OperatingSystem.IsLinux())
        {
            return;
        }

        using var game = new GameProgram(Path.Combine(AppContext.BaseDirectory, "Longball"));
        game.AwaitTitle();
        using var desktop = new OtherProgram("Longball");
        desktop.Send(ClientMessage, desktop.Named("WM_PROTOCOLS"), desktop.Named("WM_DELETE_WINDOW"));
        int? exitCode = game.AwaitEnd();
        string log = game.ReadLog();
        Check(
            $"the program ends without errors, not with exit code {exitCode}:\n{log}",
            exitCode == 0 && !log.Split('\n').Any(line => line.Split(' ') is [_, _, "Error:", ..]));
    }
}
