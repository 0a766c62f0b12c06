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
        string expected = new string('e', typist.Tries - 1) + Typist.Copied + "e";
        Check($"each letter and what was pasted, not '{typist.Text}'", typist.Text == expected);
    }

    private sealed class Typist : Component
    {
        public const string Copied = "Rockets 한";
        private const int PlaceOfE = 26;
        private const int PlaceOfV = 55;
        private const float Patience = 60;

        public OtherProgram? Editor { get; set; }

        public string Text => Field.Value;

        /// <summary>Pastes, the first into the void. A busy machine may need some more to answer in time.</summary>
        public int Tries { get; private set; }

        private InputField Field => field ??= new SceneObject("Field").Add<InputField>();

        protected override void Started()
        {
            Editor!.Focus();
            Editor.Copy();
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
            // The next frame hears that the window has the keyboard.
            yield return null;
            yield return null;
            Field.Focus();
            Paste();
            while (Text == "")
            {
                yield return null;
            }

            // Nobody waits any more for what it was asked until now.
            while (Editor!.Hears(out _))
            {
            }

            while (!Text.Contains(Copied, StringComparison.Ordinal))
            {
                string before = Text;
                Paste();
                var answer = Task.Run(() => Editor.HandOver(Copied));
                while (Text == before || !Text.EndsWith('e') || !answer.IsCompleted)
                {
                    yield return null;
                }
            }

            App.Quit();
        }

        private void Paste()
        {
            Tries++;
            Editor!.Strike(PlaceOfV, withControl: true);
            Editor.Strike(PlaceOfE);
        }
    }
}
