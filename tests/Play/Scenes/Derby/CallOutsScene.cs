namespace Longball.Play;

/// <summary>
/// Counts flashes in the call-outs after a home run, against a bright sky. More than three a second over a quarter of the central
/// field of view can harm people with photosensitive epilepsy. A flash is a rise and a fall in brightness by a tenth of white.
/// </summary>
internal sealed class CallOutsScene : TestScene
{
    private const float CallSeconds = 0.65f;

    // The measured area, left of the words. It is as large as the central field of view: a third of the window each way.
    private const int Top = 6, Wide = 21, High = 16;

    private readonly RenderTexture _window = new(3 * Wide, 3 * High);
    private readonly Spot[] _spots = [.. Enumerable.Range(0, Wide * High).Select(_ => new Spot())];

    protected override void Run()
    {
        // The size of a window that fills a 4:3 screen.
        var size = new Vector2(Window.ReferenceHeight * 4f / 3, Window.ReferenceHeight);
        Canvas canvas = new SceneObject("Sky", null, new RectTransform { Size = size }).Add(new Canvas { OffScreen = true });
        canvas.Owner.Add(new Image { Color = Color.Parse("8FC4EE") });
        SceneObject calls = Template.Load("_NR/UI/Prefabs/UIGroup/Derby/CallOuts", canvas.Owner)!;
        float most = 0;
        foreach (string name in (string[])["Homerun", "Distance", "Combo"])
        {
            SceneObject call = calls.Require<SceneObject>(name);
            call.SetActive(true);
            for (float passed = 0; passed < CallSeconds; passed += FrameLength)
            {
                Frames();
                canvas.DrawInto(_window);
                most = Math.Max(most, CountFlashes(_window.ReadPixels()));
            }

            call.SetActive(false);
        }

        Check($"the call-out flashes one to three times a second, not {most} times", most is >= 1 and <= 3);
    }

    /// <summary>Returns how often at least a quarter of the measured area has flashed during the last second.</summary>
    private float CountFlashes(Color32[] pixels)
    {
        int[] changes = [.. _spots
            .Select((spot, i) => spot.See(LightOf(pixels[((Top + i / Wide) * _window.Width) + i % Wide])))
            .Order()];
        return changes[^(changes.Length / 4)] / 2f;
    }

    private static float LightOf(Color32 colour) =>
        0.2126f * Linear(colour.R) + 0.7152f * Linear(colour.G) + 0.0722f * Linear(colour.B);

    private static float Linear(byte value) => MathF.Pow(value / 255f, 2.2f);

    private sealed class Spot
    {
        private const float Change = 0.1f;

        private readonly Queue<double> _turns = new();
        private float? _last;
        private int _way;

        /// <summary>Returns how often the brightness has changed direction during the last second.</summary>
        public int See(float light)
        {
            float change = light - (_last ??= light);
            int way = Math.Sign(change);
            if (way != _way && MathF.Abs(change) >= Change)
            {
                _way = way;
                _turns.Enqueue(Clock.ClipTime);
            }

            _last = way == _way ? light : _last;
            while (_turns.TryPeek(out double first) && first <= Clock.ClipTime - 1)
            {
                _turns.Dequeue();
            }

            return _turns.Count;
        }
    }
}
