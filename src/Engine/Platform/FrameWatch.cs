namespace Longball.Engine;

/// <summary>
/// Measures the time between steps of the game. After several slow pictures in a row, divides a long time into several steps.
/// </summary>
internal sealed class FrameWatch(TimeProvider time)
{
    /// <summary>In seconds. A longer frame means that the program was stopped, as when a laptop sleeps.</summary>
    private const float LongestHoldUp = 3;

    private static readonly TimeSpan s_longestShow = TimeSpan.FromSeconds(0.5);

    private long _last = time.GetTimestamp();
    private long _begun;
    private int _heldUp;
    private float _step;
    private int _stepsBehind;

    /// <summary>
    /// Whether more steps follow before the next picture. While other windows cover this one, the window system may take only one
    /// picture a second, as Wayland does from X11 programs. Several steps for each picture then keep up the speed of the game.
    /// </summary>
    public bool IsBehind => _stepsBehind > 0;

    /// <summary>
    /// Returns the real seconds that the next step covers: all since the last step, or a part of them if the game is behind.
    /// </summary>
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

        // A single slow picture is a hitch, after which the game goes on from where it was.
        _stepsBehind = _heldUp > 1 && passed < LongestHoldUp ? (int)(passed / Clock.LongestFrame) : 0;
        return _step = passed / (_stepsBehind + 1);
    }

    /// <summary>Starts to measure how long it takes to draw and show a picture.</summary>
    public void BeginShow() => _begun = time.GetTimestamp();

    /// <summary>Ends measuring, and counts the pictures in a row that took too long.</summary>
    public void EndShow() => _heldUp = time.GetElapsedTime(_begun) > s_longestShow ? _heldUp + 1 : 0;
}
