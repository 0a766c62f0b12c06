using System.Collections;

namespace Longball.Play;

/// <summary>
/// The player pastes text from a program that hangs, and again once it responds. Only on Linux does pasting depend on that
/// program.
/// </summary>
[Keyboard]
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
        Check($"typed and pasted text arrives, not '{typist.Text}'", typist.Text == expected);
    }

    private sealed class Typist : Component
    {
        public const string Copied = "Rockets 한";
        private const int CodeOfE = 26;
        private const int CodeOfV = 55;
        private const float Patience = 60;

        public OtherProgram? Editor { get; set; }

        public string Text => Field.Value;

        /// <summary>
        /// The number of pastes. The other program does not answer the first, and on a busy machine answers some too late.
        /// </summary>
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
            // The window learns in the next frame that it has the keyboard focus.
            yield return null;
            yield return null;
            Field.Focus();
            Paste();
            while (Text == "")
            {
                yield return null;
            }

            // Drops the requests so far, since the game no longer waits for their answers.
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
            Editor!.Strike(CodeOfV, withControl: true);
            Editor.Strike(CodeOfE);
        }
    }
}
