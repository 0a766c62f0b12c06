namespace Longball.Engine;

/// <summary>
/// Measures the frames, and what the player has seen of them. Stopwatches stand still while a laptop sleeps; dates do not.
/// </summary>
internal sealed class FrameWatch(TimeProvider time)
{
    /// <summary>A smaller step of the date is a correction.</summary>
    private static readonly TimeSpan s_shortestSleep = TimeSpan.FromMinutes(1);

    private long _last = time.GetTimestamp();
    private DateTimeOffset _lastDate = time.GetUtcNow();
    private TimeSpan _frame;
    private long _shown = time.GetTimestamp();

    /// <summary>Real seconds since the last call.</summary>
    public float Next()
    {
        (long last, DateTimeOffset lastDate) = (_last, _lastDate);
        (_last, _lastDate) = (time.GetTimestamp(), time.GetUtcNow());
        _frame = time.GetElapsedTime(last, _last);
        TimeSpan passed = _lastDate - lastDate;
        return (float)(passed - _frame > s_shortestSleep ? passed : _frame).TotalSeconds;
    }

    /// <summary>The picture of the latest frame has come on the screen.</summary>
    public void Show() => _shown = time.GetTimestamp();

    /// <summary>
    /// What the player saw at a moment of the last frame, in seconds after the latest step of the world. Each picture stands for
    /// the middle of the time for which it shows: his eye makes one movement of them all. Of a hitch the game counts little, and
    /// so does this.
    /// </summary>
    public float SeenAt(long moment)
    {
        var seen = (float)(time.GetElapsedTime(_shown, moment) - (_frame / 2)).TotalSeconds;
        return Math.Clamp(seen, -1.5f * Clock.LongestFrame, Clock.LongestFrame);
    }
}
