using System.Collections;

namespace Longball.Play;

/// <summary>
/// The player pastes what he has copied in a program that hangs, and once more when it has come to. Only on Linux does it have a
/// say in that.
/// </summary>
internal sealed class PasteScene : TestScene
{
    protected override void Run()
    {
        if (!OperatingSystem.IsLinux())
        {
            return;
        }

        using var editor = new OtherProgram(Name);
        Typist typist = new SceneObject("Typist").Add<Typist>();
        typist.Editor = editor;
        App.Run();
        Check($"each letter and what was pasted, not '{typist.Text}'", typist.Text == "eRockets 한e");
    }

    private sealed class Typist : Component
    {
        private const int PlaceOfE = 26;
        private const int PlaceOfV = 55;
        private const float Patience = 60;

        public OtherProgram? Editor { get; set; }

        public string Text => Field.Value;

        private InputField Field => field ??= new SceneObject("Field").Add<InputField>();

        protected override void Started()
        {
            Editor!.Focus();
            Editor.Copy();
            StartRoutine(Paste());
        }

        protected override void Update()
        {
            if (Clock.RealTime > Patience)
            {
                App.Quit();
            }
        }

        private IEnumerator Paste()
        {
            // The next frame hears that the window has the keyboard.
            yield return null;
            yield return null;
            Field.Focus();
            Editor!.Strike(PlaceOfV, withControl: true);
            Editor.Strike(PlaceOfE);
            while (Text == "")
            {
                yield return null;
            }

            // Nobody waits any more for what it was asked until now.
            while (Editor.Hears(out _))
            {
            }

            Editor.Strike(PlaceOfV, withControl: true);
            Editor.Strike(PlaceOfE);
            Task.Run(() => Editor.HandOver("Rockets 한"));
            while (Text == "e")
            {
                yield return null;
            }

            App.Quit();
        }
    }
}
