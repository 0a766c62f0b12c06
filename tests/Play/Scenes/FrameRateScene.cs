using System.Diagnostics;

namespace Longball.Play;

/// <summary>The main loop runs no faster than its target frame rate, or it would keep a core busy.</summary>
internal sealed class FrameRateScene : TestScene
{
    private const int Rate = 30;

    /// <summary>The scene fails from this rate on. It is above the target, as a frame after a late one may be shorter.</summary>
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
