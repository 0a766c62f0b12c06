namespace Longball.Engine;

/// <summary>Measures the frames.</summary>
internal sealed class FrameWatch(TimeProvider time)
{
    /// <summary>In seconds. Whatever stands still for longer has been stopped, as by the laptop's sleep.</summary>
    private const float LongestHoldUp = 3;

    private static readonly TimeSpan s_longestShow = TimeSpan.FromSeconds(0.5);

    private long _last = time.GetTimestamp();
    private long _begun;
    private int _heldUp;
    private float _step;
    private int _stepsBehind;

    /// <summary>
    /// Whether the latest step is one of several for a single picture. While other windows cover this one, the window system may
    /// take but one picture a second, as Wayland does from X11 programs. The game plays on at its own speed all the same.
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

        long last = _last;
        _last = time.GetTimestamp();
        var passed = (float)time.GetElapsedTime(last, _last).TotalSeconds;

        // One picture that took long is a hitch: the game goes on from where it was.
        _stepsBehind = _heldUp > 1 && passed < LongestHoldUp ? (int)(passed / Clock.LongestFrame) : 0;
        return _step = passed / (_stepsBehind + 1);
    }

    /// <summary>The picture of the latest frame is next. What took long before is no fault of the window system.</summary>
    public void BeginShow() => _begun = time.GetTimestamp();

    /// <summary>The window system has taken the picture.</summary>
    public void EndShow() => _heldUp = time.GetElapsedTime(_begun) > s_longestShow ? _heldUp + 1 : 0;
}
