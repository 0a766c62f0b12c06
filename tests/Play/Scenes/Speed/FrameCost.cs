using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Longball.Play;

/// <summary>
/// The cost of one drawn frame. Times are in milliseconds; UpdateTime is the game's share before the frame is drawn.
/// MainThreadTime and ProcessorTime (of all threads) are processor time, which other work on the machine hardly changes.
/// </summary>
internal readonly record struct FrameCost(
    double Time, double UpdateTime, double MainThreadTime, double ProcessorTime, long UpdateBytes, long DrawBytes)
{
    private static readonly int s_threadClock = OperatingSystem.IsMacOS() ? 16 : 3;

    /// <summary>Processor time of this thread so far, in milliseconds; 0 on Windows.</summary>
    private static double ThreadTime
    {
        get
        {
            if (OperatingSystem.IsWindows())
            {
                return 0;
            }

            _ = clock_gettime(s_threadClock, out Moment time);
            return (time.Seconds * 1e3) + (time.Nanoseconds / 1e6);
        }
    }

    /// <summary>Plays a frame, draws it and waits until the drawing is finished.</summary>
    public static FrameCost Measure(float seconds, in InputState input)
    {
        TimeSpan processor = Environment.CpuUsage.TotalTime;
        double thread = ThreadTime;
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
            ThreadTime - thread,
            (Environment.CpuUsage.TotalTime - processor).TotalMilliseconds,
            beforeDraw - beforeUpdate,
            GC.GetAllocatedBytesForCurrentThread() - beforeDraw);
    }

    [DllImport("libc")]
    private static extern int clock_gettime(int clock, out Moment time);

    private readonly record struct Moment(nint Seconds, nint Nanoseconds);
}
