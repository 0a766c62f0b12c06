namespace Longball.Engine;

/// <summary>Measures the frames. Stopwatches stand still while a laptop sleeps; dates do not.</summary>
internal sealed class FrameWatch(TimeProvider time)
{
    /// <summary>In seconds. Whatever stands still for longer has been stopped, as by the laptop's sleep.</summary>
    private const float LongestHoldUp = 3;

    /// <summary>A smaller step of the date is a correction.</summary>
    private static readonly TimeSpan s_shortestSleep = TimeSpan.FromMinutes(1);

    private static readonly TimeSpan s_longestShow = TimeSpan.FromSeconds(0.5);

    private long _last = time.GetTimestamp();
    private DateTimeOffset _lastDate = time.GetUtcNow();
    private long _begun;
    private int _heldUp;
    private float _step;
    private int _stepsBehind;

    /// <summary>
    /// Whether the latest step is one of several for a single picture. While other windows cover this one, the window system may
    /// take but one picture a second, as Wayland does. The game plays on at its own speed all the same.
    /// </summary>
    public bool IsBehind => _stepsBehind > 0;

    /// <summary>Real seconds for the next step: those since the last one, or a part of them if the game is behind.</summary>
    public float Next()
    {
        if (IsBehind)
        {
            _stepsBehind--;
            return _step;
        }

        (long last, DateTimeOffset lastDate) = (_last, _lastDate);
        (_last, _lastDate) = (time.GetTimestamp(), time.GetUtcNow());
        TimeSpan awake = time.GetElapsedTime(last, _last);
        TimeSpan dated = _lastDate - lastDate;
        var passed = (float)(dated - awake > s_shortestSleep ? dated : awake).TotalSeconds;

        // One picture that took long is a hitch: the game goes on from where it was.
        _stepsBehind = _heldUp > 1 && passed < LongestHoldUp ? (int)(passed / Clock.LongestFrame) : 0;
        return _step = passed / (_stepsBehind + 1);
    }

    /// <summary>The picture of the latest frame is next. What took long before is no fault of the window system.</summary>
    public void BeginShow() => _begun = time.GetTimestamp();

    /// <summary>The window system has taken the picture.</summary>
    public void EndShow() => _heldUp = time.GetElapsedTime(_begun) > s_longestShow ? _heldUp + 1 : 0;
}
