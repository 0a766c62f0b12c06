using System.Diagnostics;

namespace Longball.Play;

/// <summary>The main loop plays no faster than it was asked to, or a core would run hot.</summary>
internal sealed class FrameRateScene : TestScene
{
    private const int Rate = 30;

    /// <summary>A busy machine shows some pictures late, and those after them in time: for a moment they come faster.</summary>
    private const int Most = 40;

    protected override void Run()
    {
        App.TargetFrameRate = Rate;
        long start = Stopwatch.GetTimestamp();
        new SceneObject("Counter").Add<QuitAfterASecond>();
        App.Run();
        double seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
        Check($"{Rate} frames a second, not {Clock.FrameCount / seconds}", Clock.FrameCount < seconds * Most);
    }

    private sealed class QuitAfterASecond : Component
    {
        protected override void Update()
        {
            if (Clock.RealTime > 1)
            {
                App.Quit();
            }
        }
    }
}
