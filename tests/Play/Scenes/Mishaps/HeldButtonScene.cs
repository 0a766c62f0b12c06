using System.Collections;

namespace Longball.Play;

/// <summary>The player releases a held mouse button on another desktop, which X11 does not report to the game.</summary>
[Keyboard]
internal sealed class HeldButtonScene : TestScene
{
    protected override void Run()
    {
        if (!OperatingSystem.IsLinux())
        {
            return;
        }

        using var desktop = new OtherProgram(Name);
        Traveller traveller = new SceneObject("Traveller").Add<Traveller>();
        traveller.Desktop = desktop;
        App.Run();
        Check("the button is up when he comes back", traveller.IsFree);
        Check("his next click counts", traveller.HasClicked);
    }

    private sealed class Traveller : Component
    {
        private const float Patience = 60;

        public OtherProgram? Desktop { get; set; }

        public bool IsFree { get; private set; }

        public bool HasClicked { get; private set; }

        protected override void Started()
        {
            Desktop!.Focus();
            StartRoutine(Work());
        }

        protected override void Update()
        {
            if (Clock.RealTime > Patience)
            {
                App.Quit();
            }
        }

        private IEnumerator Work()
        {
            while (Input.IsAway)
            {
                yield return null;
            }

            Desktop!.Press(Window.Size / 2);
            while (!Input.PointerHeld)
            {
                yield return null;
            }

            Desktop.Hide();
            while (!Input.IsAway)
            {
                yield return null;
            }

            Desktop.Focus();
            while (Input.IsAway)
            {
                yield return null;
            }

            IsFree = !Input.PointerHeld;
            Desktop.Click(Window.Size / 2);
            while (!Input.PointerPressed)
            {
                yield return null;
            }

            HasClicked = true;
            App.Quit();
        }
    }
}
