using System.Diagnostics;

namespace Longball.Play;

/// <summary>The main loop waits between frames, or it would keep a core busy.</summary>
internal sealed class FrameRateScene : TestScene
{
    private const int Rate = 30;

    /// <summary>The scene fails at this rate or above. It exceeds the target, as a late frame can shorten the next one.</summary>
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
