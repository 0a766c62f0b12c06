namespace Longball.Engine;

/// <summary>
/// The one clock, in seconds. It moves only when <see cref="World.Step"/> is called, so tests step it by hand. What is played
/// goes by game time, what a screen shows and waits for by clip time, and only what goes on without the game by real time.
/// </summary>
public static class Clock
{
    /// <summary>After a hitch game and clip time go on from where they were instead of jumping.</summary>
    internal const float LongestFrame = 0.1f;

    private const float Smoothing = 0.2f;

    private static double s_time;
    private static double s_clipTime;
    private static double s_realTime;

    /// <summary>Where dates come from.</summary>
    public static TimeProvider Calendar { get; set; } = TimeProvider.System;

    public static DateTime Now => Calendar.GetLocalNow().DateTime;

    public static DateTime UtcNow => Calendar.GetUtcNow().UtcDateTime;

    public static float TimeScale { get; set; } = 1;

    public static float FixedDelta { get; set; } = 0.02f;

    /// <summary>This frame's length in game time, which the scale slows and stops.</summary>
    public static float Delta { get; private set; }

    /// <summary>Smoothed before it is scaled, so a new time scale acts at once.</summary>
    public static float SmoothDelta => SmoothFrame * TimeScale;

    public static double Time => s_time;

    /// <summary>This frame's length in clip time, which runs on while the game stands still.</summary>
    public static float ClipDelta { get; private set; }

    public static double ClipTime => s_clipTime;

    /// <summary>
    /// Clip time for shaders, and for what sways and drifts without end. It begins anew each hour: after days a float has no room
    /// left for parts of a second.
    /// </summary>
    public static float ShaderTime => (float)(s_clipTime % 3600);

    /// <summary>This frame's true length. It may be hours.</summary>
    public static float RealDelta { get; private set; }

    public static double RealTime => s_realTime;

    public static int FrameCount { get; private set; }

    /// <summary>The usual length of a frame at present, in clip time.</summary>
    internal static float SmoothFrame { get; private set; }

    internal static void Advance(float seconds)
    {
        RealDelta = seconds;
        ClipDelta = MathF.Min(seconds, LongestFrame);
        Delta = ClipDelta * TimeScale;
        SmoothFrame = FrameCount++ == 0 ? ClipDelta : float.Lerp(SmoothFrame, ClipDelta, Smoothing);
        s_time += Delta;
        s_clipTime += ClipDelta;
        s_realTime += seconds;
    }

    internal static void Reset()
    {
        s_time = s_clipTime = s_realTime = SmoothFrame = Delta = ClipDelta = RealDelta = FrameCount = 0;
        TimeScale = 1;
        FixedDelta = 0.02f;
    }
}
