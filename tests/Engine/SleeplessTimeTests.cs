using System.Globalization;

namespace Longball.Engine.Tests;

public sealed class SleeplessTimeTests
{
    /// <summary>On Linux the system reports how long it has been running, including sleep.</summary>
    [Fact]
    public void TheClockKeepsCountingWhileTheMachineSleeps()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Only Linux reports the uptime including sleep.");
        double before = ReadUptime();
        double time = new SleeplessTime().GetElapsedTime(0).TotalSeconds;
        Assert.InRange(time, before, ReadUptime() + 0.01);
    }

    /// <summary>Returns the seconds since the system started, rounded down to hundredths.</summary>
    private static double ReadUptime() =>
        double.Parse(File.ReadAllText("/proc/uptime").Split(' ')[0], CultureInfo.InvariantCulture);
}
