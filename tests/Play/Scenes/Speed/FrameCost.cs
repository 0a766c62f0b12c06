using System.Diagnostics;

namespace Longball.Play;

/// <summary>What one drawn frame took. Times are in milliseconds; the processor's is that of all threads together.</summary>
internal readonly record struct FrameCost(double Time, double ProcessorTime, long UpdateBytes, long DrawBytes)
{
    /// <summary>Plays a frame, draws it and waits until the picture is really there.</summary>
    public static FrameCost Measure(float seconds, in InputState input)
    {
        TimeSpan processor = Environment.CpuUsage.TotalTime;
        long start = Stopwatch.GetTimestamp();
        long beforeUpdate = GC.GetAllocatedBytesForCurrentThread();
        App.Step(seconds, input);
        long beforeDraw = GC.GetAllocatedBytesForCurrentThread();
        App.Draw();
        Rendering.Finish();
        return new FrameCost(
            Stopwatch.GetElapsedTime(start).TotalMilliseconds,
            (Environment.CpuUsage.TotalTime - processor).TotalMilliseconds,
            beforeDraw - beforeUpdate,
            GC.GetAllocatedBytesForCurrentThread() - beforeDraw);
    }
}
