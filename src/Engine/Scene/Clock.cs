namespace Longball.Engine;

/// <summary>
/// The game's clocks, in seconds, and the date. The clocks advance only when <see cref="World.Step"/> is called, so tests control
/// them. Matches run on game time, screens on clip time, and what goes on without the game, such as ticket timers, on real time.
/// </summary>
public static class Clock
{
    /// <summary>The most seconds of a frame that count for game and clip time, so that a hitch does not make them jump.</summary>
    internal const float LongestFrame = 0.1f;

    private const float Smoothing = 0.2f;

    private static double s_time;
    private static double s_clipTime;
    private static double s_realTime;

    /// <summary>Supplies the date and the time of day.</summary>
    public static TimeProvider Calendar { get; set; } = TimeProvider.System;

    public static DateTime Now => Calendar.GetLocalNow().DateTime;

    public static DateTime UtcNow => Calendar.GetUtcNow().UtcDateTime;

    public static float TimeScale { get; set; } = 1;

    public static float FixedDelta { get; set; } = 0.02f;

    /// <summary>This frame's length in game time, whose speed is <see cref="TimeScale"/>.</summary>
    public static float Delta { get; private set; }

    /// <summary>The smoothed length of a frame in game time. A new time scale acts at once.</summary>
    public static float SmoothDelta => SmoothFrame * TimeScale;

    public static double Time => s_time;

    /// <summary>This frame's length in clip time, which runs on while the game is paused.</summary>
    public static float ClipDelta { get; private set; }

    public static double ClipTime => s_clipTime;

    /// <summary>
    /// Clip time for shaders and for endless motions such as swaying. It restarts every hour, since over days a float becomes too
    /// coarse for fractions of a second.
    /// </summary>
    public static float ShaderTime => (float)(s_clipTime % 3600);

    /// <summary>This frame's real length, which may be hours.</summary>
    public static float RealDelta { get; private set; }

    public static double RealTime => s_realTime;

    public static int FrameCount { get; private set; }

    /// <summary>The smoothed value of <see cref="ClipDelta"/>.</summary>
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
