namespace Longball.Play;

/// <summary>A window manager destroys the game's window without asking. Only on Linux can it do that.</summary>
internal sealed class TakenWindowScene : TestScene
{
    protected override void Run()
    {
        if (!OperatingSystem.IsLinux())
        {
            return;
        }

        using var manager = new OtherProgram(Name);
        manager.DestroyGame();
        Until("the game to end", () =>
        {
            App.Draw();
            return App.QuitRequested;
        });
    }
}
