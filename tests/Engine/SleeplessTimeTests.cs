using System.Globalization;

namespace Longball.Engine.Tests;

public sealed class SleeplessTimeTests
{
    /// <summary>Linux tells there for how long it has been running, its sleep counted.</summary>
    [Fact]
    public void ItCountsAllTimeSinceTheMachineWasStarted()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Elsewhere nothing tells.");
        double uptime = double.Parse(File.ReadAllText("/proc/uptime").Split(' ')[0], CultureInfo.InvariantCulture);
        Assert.Equal(uptime, new SleeplessTime().GetElapsedTime(0).TotalSeconds, 1.0);
    }
}
