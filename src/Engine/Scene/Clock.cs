namespace Longball.Engine;

/// <summary>The one clock, in seconds. It moves only when <see cref="World.Step"/> is called, so tests step it by hand.</summary>
public static class Clock
{
    /// <summary>After a hitch the game goes on from where it was instead of jumping.</summary>
    public const float LongestFrame = 0.1f;

    private const float Smoothing = 0.2f;

    private static double s_time;
    private static double s_realTime;
    private static float s_smoothed;

    /// <summary>Where dates come from.</summary>
    public static TimeProvider Calendar { get; set; } = TimeProvider.System;

    public static DateTime Now => Calendar.GetLocalNow().DateTime;

    public static DateTime UtcNow => Calendar.GetUtcNow().UtcDateTime;

    public static float TimeScale { get; set; } = 1;

    public static float FixedDelta { get; set; } = 0.02f;

    /// <summary>This frame's length: scaled, and cut to <see cref="LongestFrame"/>.</summary>
    public static float Delta { get; private set; }

    /// <summary>Smoothed before it is scaled, so a new time scale acts at once.</summary>
    public static float SmoothDelta => s_smoothed * TimeScale;

    /// <summary>This frame's true length.</summary>
    public static float UnscaledDelta { get; private set; }

    public static float Time => (float)s_time;

    public static float UnscaledTime => (float)s_realTime;

    public static float RealTime => UnscaledTime;

    public static int FrameCount { get; private set; }

    internal static void Advance(float seconds)
    {
        float cut = MathF.Min(seconds, LongestFrame);
        s_smoothed = FrameCount++ == 0 ? cut : float.Lerp(s_smoothed, cut, Smoothing);
        UnscaledDelta = seconds;
        Delta = cut * TimeScale;
        s_time += Delta;
        s_realTime += seconds;
    }

    internal static void Reset()
    {
        s_time = s_realTime = s_smoothed = Delta = UnscaledDelta = FrameCount = 0;
        TimeScale = 1;
        FixedDelta = 0.02f;
    }
}
