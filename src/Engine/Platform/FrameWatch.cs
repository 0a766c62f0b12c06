namespace Longball.Engine;

/// <summary>Measures the frames. Stopwatches stand still while a laptop sleeps; dates do not.</summary>
internal sealed class FrameWatch(TimeProvider time)
{
    /// <summary>A smaller step of the date is a correction.</summary>
    private static readonly TimeSpan s_shortestSleep = TimeSpan.FromMinutes(1);

    private long _last = time.GetTimestamp();
    private DateTimeOffset _lastDate = time.GetUtcNow();

    /// <summary>Real seconds since the last call.</summary>
    public float Next()
    {
        (long last, DateTimeOffset lastDate) = (_last, _lastDate);
        (_last, _lastDate) = (time.GetTimestamp(), time.GetUtcNow());
        TimeSpan awake = time.GetElapsedTime(last, _last);
        TimeSpan passed = _lastDate - lastDate;
        return (float)(passed - awake > s_shortestSleep ? passed : awake).TotalSeconds;
    }
}
