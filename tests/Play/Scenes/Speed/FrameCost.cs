using System.Diagnostics;

namespace Longball.Play;

/// <summary>
/// What one drawn frame took. Times are in milliseconds; the processor's is that of all threads together, and the update's is
/// that of the game before anything is drawn.
/// </summary>
internal readonly record struct FrameCost(double Time, double UpdateTime, double ProcessorTime, long UpdateBytes, long DrawBytes)
{
    /// <summary>Plays a frame, draws it and waits until the picture is really there.</summary>
    public static FrameCost Measure(float seconds, in InputState input)
    {
        TimeSpan processor = Environment.CpuUsage.TotalTime;
        long start = Stopwatch.GetTimestamp();
        long beforeUpdate = GC.GetAllocatedBytesForCurrentThread();
        App.Step(seconds, input);
        double update = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        long beforeDraw = GC.GetAllocatedBytesForCurrentThread();
        App.Draw();
        Rendering.Finish();
        return new FrameCost(
            Stopwatch.GetElapsedTime(start).TotalMilliseconds,
            update,
            (Environment.CpuUsage.TotalTime - processor).TotalMilliseconds,
            beforeDraw - beforeUpdate,
            GC.GetAllocatedBytesForCurrentThread() - beforeDraw);
    }
}
