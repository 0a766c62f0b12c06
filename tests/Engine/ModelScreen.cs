namespace Longball.Engine.Tests;

/// <summary>When a simulated screen shows a picture, and how the game learns of it.</summary>
public enum Showing
{
    /// <summary>The picture appears at the next refresh. The system reports the time of that refresh.</summary>
    Reported,

    /// <summary>The picture appears at the next refresh. To learn the time of the refresh, the game has to wait for it.</summary>
    Unreported,

    /// <summary>The picture appears at the next refresh. If the game allows it, the system blocks the game until then.</summary>
    Blocking,

    /// <summary>The picture appears at once, as without vertical sync.</summary>
    AtOnce,
}

/// <summary>
/// Simulates a screen, its graphics card and the game's clock. Every wait takes a little too long, except the wait for the
/// graphics card. Times are in seconds unless stated otherwise.
/// </summary>
/// <param name="copying">The time that it takes to copy a picture to a screen that shows it at once.</param>
internal sealed class ModelScreen(double refreshRate, Showing showing, double copying = 0) : TimeProvider, IScreen
{
    private const double Lateness = 0.0002;

    private readonly double _refresh = 1 / refreshRate;
    private readonly Random _noise = new(1);
    private double _now = Lateness;
    private double _drawn;

    /// <summary>When each frame began, and when its picture appeared. The first entry is the black screen at the start.</summary>
    public List<(double Begun, double Shown)> Pictures { get; } = [(0, 0)];

    public override long TimestampFrequency => 1_000_000_000;

    /// <summary>
    /// Plays frames. Processor and graphics card take the given milliseconds for each, up to 1 ms more or less.
    /// </summary>
    /// <returns>For each frame, the error of <see cref="Projector.SeenAt"/> in seconds.</returns>
    public List<double> Play(Projector projector, FramePace pace, int frames, double processor, double card)
    {
        List<double> errors = [];
        for (int frame = 0; frame < frames; frame++)
        {
            double begun = _now;
            double last = Pictures[^1].Begun;
            double moment = double.Lerp(last, begun, _noise.NextDouble());
            (double seenBegun, double seenShown) = Pictures.FindLast(picture => picture.Shown <= moment);
            double seen = seenBegun - last + moment - seenShown - Clock.SmoothFrame / 2;
            errors.Add(projector.SeenAt((long)(moment * TimestampFrequency)) - seen);
            World.Step((float)(begun - last));
            _now += Work(processor);
            _drawn = Math.Max(_drawn, _now) + Work(card);
            Pictures.Add((begun, double.PositiveInfinity));
            projector.Show(pace);
        }

        return errors;
    }

    public override long GetTimestamp() => (long)(_now * TimestampFrequency);

    public bool AwaitDrawn(double seconds)
    {
        double end = Math.Max(_now, _now + seconds);
        _now = Math.Clamp(_drawn, _now, end);
        return _drawn <= end;
    }

    public void Send(bool mayBlock)
    {
        double ready = Math.Max(_now, _drawn);
        double next = (Math.Floor(ready / _refresh) + 1) * _refresh;
        double free = Pictures[^2].Shown + _refresh / 2;
        double shown = showing == Showing.AtOnce ? ready + copying : next > free ? next : next + _refresh;
        Pictures[^1] = (Pictures[^1].Begun, shown);
        _now = showing switch
        {
            Showing.Blocking when mayBlock => shown + Lateness,
            Showing.AtOnce => _now + copying,
            _ => _now,
        };
    }

    public long AwaitShown()
    {
        double shown = Pictures[^1].Shown == double.PositiveInfinity ? Pictures[^2].Shown : Pictures[^1].Shown;
        _now = (showing == Showing.Blocking ? _now : Math.Max(_now, shown)) + Lateness;
        return showing == Showing.Reported ? (long)(shown * TimestampFrequency) : 0;
    }

    public void Rest(double seconds) => _now += seconds + Lateness;

    private double Work(double milliseconds) => (milliseconds + 2 * _noise.NextDouble() - 1) / 1000;
}
