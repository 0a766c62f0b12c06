namespace Longball.Engine;

/// <summary>
/// Measures the frames, and what the player has seen of them. Stopwatches stand still while a laptop sleeps; dates do not.
/// </summary>
internal sealed class FrameWatch(TimeProvider time)
{
    /// <summary>A smaller step of the date is a correction.</summary>
    private static readonly TimeSpan s_shortestSleep = TimeSpan.FromMinutes(1);

    private static readonly TimeSpan s_longestShow = TimeSpan.FromSeconds(0.5);
    private static readonly TimeSpan s_nextTry = TimeSpan.FromSeconds(10);

    private long _last = time.GetTimestamp();
    private DateTimeOffset _lastDate = time.GetUtcNow();
    private long _begun;
    private long _shown = time.GetTimestamp();
    private int _heldUp;

    /// <summary>
    /// Whether the window system has let the last pictures wait, as Wayland does for a second each while other windows cover this
    /// one. The game would stand still so long. Now and then another picture is tried.
    /// </summary>
    public bool IsHeldUp => _heldUp > 1 && time.GetElapsedTime(_shown) < s_nextTry;

    /// <summary>Real seconds since the last call.</summary>
    public float Next()
    {
        (long last, DateTimeOffset lastDate) = (_last, _lastDate);
        (_last, _lastDate) = (time.GetTimestamp(), time.GetUtcNow());
        TimeSpan awake = time.GetElapsedTime(last, _last);
        TimeSpan passed = _lastDate - lastDate;
        return (float)(passed - awake > s_shortestSleep ? passed : awake).TotalSeconds;
    }

    /// <summary>The picture of the latest frame is next. What took long before is no fault of the window system.</summary>
    public void BeginShow() => _begun = time.GetTimestamp();

    /// <summary>The picture has come on the screen.</summary>
    public void Show()
    {
        _shown = time.GetTimestamp();
        _heldUp = time.GetElapsedTime(_begun, _shown) > s_longestShow ? _heldUp + 1 : 0;
    }

    /// <summary>
    /// What the player saw at a moment of the last frame, in seconds after the latest step of the world. Each picture stands for
    /// the middle of the time for which it shows: his eye makes one movement of them all. In a hitch he looks at one that stands
    /// still, so that nothing counts beyond a usual frame.
    /// </summary>
    public float SeenAt(long moment)
    {
        float frame = Clock.SmoothFrame;
        var sinceShown = (float)time.GetElapsedTime(_shown, moment).TotalSeconds;
        return Math.Clamp(sinceShown, -frame, frame) - frame / 2;
    }
}
