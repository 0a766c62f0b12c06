using System.Collections;

namespace Longball.Engine;

/// <summary>
/// Work spread over frames. Yield null to wait a frame, or another enumerator (such as a <see cref="Wait"/>) to run it first.
/// </summary>
public sealed class Routine
{
    private readonly Stack<IEnumerator> _steps = new();
    private int _lastFrame = -1;

    internal Routine(IEnumerator steps) => _steps.Push(steps);

    public bool IsDone => _steps.Count == 0;

    public void Stop() => _steps.Clear();

    internal void Resume()
    {
        if (_lastFrame == Clock.FrameCount)
        {
            return;
        }

        _lastFrame = Clock.FrameCount;
        try
        {
            while (_steps.TryPeek(out IEnumerator? steps))
            {
                if (!steps.MoveNext())
                {
                    _steps.TryPop(out _);
                }
                else if (!IsDone && steps.Current is IEnumerator inner)
                {
                    _steps.Push(inner);
                }
                else
                {
                    return;
                }
            }
        }
        catch (Exception exception)
        {
            Stop();
            Log.Error("A routine failed", exception);
        }
    }
}

/// <summary>Creates the pauses that a <see cref="Routine"/> can yield.</summary>
public static class Wait
{
    public static IEnumerator Seconds(float seconds) => Until(static () => Clock.Time, seconds);

    public static IEnumerator ClipSeconds(float seconds) => Until(static () => Clock.ClipTime, seconds);

    private static IEnumerator Until(Func<double> clock, float seconds)
    {
        for (double end = clock() + seconds; clock() < end;)
        {
            yield return null;
        }
    }
}
