using System.Runtime.InteropServices;

namespace Longball.Engine;

/// <summary>
/// The system's time. Its timestamps go on while the machine sleeps, and do not jump if somebody sets the clock. On Linux and
/// macOS, .NET's own timestamps stop during sleep.
/// </summary>
public sealed class SleeplessTime : TimeProvider
{
    private const long Second = 1_000_000_000;

    /// <summary>The system's id of a clock that runs on during sleep; null where .NET's own timestamps will do.</summary>
    private static readonly int? s_clock = OperatingSystem.IsLinux() ? 7 : OperatingSystem.IsMacOS() ? 4 : null;

    public override long TimestampFrequency => s_clock is null ? base.TimestampFrequency : Second;

    public override long GetTimestamp()
    {
        if (s_clock is not { } clock)
        {
            return base.GetTimestamp();
        }

        _ = clock_gettime(clock, out Moment time);
        return (time.Seconds * Second) + time.Nanoseconds;
    }

    [DllImport("libc")]
    private static extern int clock_gettime(int clock, out Moment time);

    private readonly record struct Moment(nint Seconds, nint Nanoseconds);
}
