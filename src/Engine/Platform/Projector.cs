namespace Longball.Engine;

/// <summary>Brings pictures from the graphics card to the screen.</summary>
internal interface IScreen
{
    /// <summary>Waits for the graphics card to draw the picture, up to a time limit, and returns whether it has.</summary>
    bool AwaitDrawn(double seconds);

    /// <summary>Sends the picture to the screen.</summary>
    /// <param name="mayBlock">Whether the call may wait until the picture is on the screen.</param>
    void Send(bool mayBlock);

    /// <summary>
    /// Waits for the sent picture to appear, but not for ever; meanwhile the graphics card may draw the next one. Returns the
    /// timestamp at which the sent picture appeared, or 0 where the system does not report it.
    /// </summary>
    long AwaitShown();

    void Rest(double seconds);
}

/// <summary>
/// Shows pictures at even intervals, and knows which one the player sees. Waits by itself until a finished picture is due, since
/// some drivers and window systems do not reliably show a picture for several refreshes.
/// </summary>
internal sealed class Projector(IScreen screen, TimeProvider time)
{
    /// <summary>
    /// The planned time from sending a picture to its appearance, in refreshes. Must not exceed <see cref="Enough"/>: otherwise
    /// the parallel mode of <see cref="Show"/> could accept drawing times that are too long for the other mode, and some machines
    /// would keep switching between the two.
    /// </summary>
    private const double Lead = 0.85;

    /// <summary>A picture counts as drawn in time if it is finished within this fraction of a frame.</summary>
    private const double Enough = 0.9;

    /// <summary>How many pictures must be drawn in time before <see cref="Show"/> leaves its parallel mode.</summary>
    private const int FullTrust = 100;

    /// <summary>How many pictures must be drawn in time to make up for a late one.</summary>
    private const int LatePenalty = 10;

    /// <summary>A picture that appears within this fraction of a refresh has not waited for the screen.</summary>
    private const double ShortestWait = 0.25;

    private readonly long _start = time.GetTimestamp();
    private double _due;
    private double _sent;
    private double _shown;
    private bool _isUnderWay;
    private int _trust = FullTrust;
    private bool _takesTurns = true;

    private double Now => At(time.GetTimestamp());

    /// <summary>
    /// Sends the latest picture when it is due. The next frame begins when this returns. If processor and graphics card are fast
    /// enough to take turns, this returns when the picture appears. Otherwise the two work in parallel: this returns earlier, and
    /// the picture appears during the next frame.
    /// </summary>
    public void Show(FramePace pace)
    {
        double begun = _isUnderWay ? _sent : _shown;
        if (_isUnderWay)
        {
            Arrive(pace, Now);
        }

        bool isInTime = screen.AwaitDrawn(begun + Enough * pace.Frame - Now);
        if (_due > Now)
        {
            screen.Rest(_due - Now);
        }

        _trust = Math.Clamp(_trust + (isInTime ? 1 : -LatePenalty), 0, FullTrust);
        _takesTurns = _trust == FullTrust || (_takesTurns && _trust > 0);
        _sent = Now;
        screen.Send(mayBlock: _takesTurns);
        _isUnderWay = true;
        if (_takesTurns)
        {
            Arrive(pace, _sent);
        }
    }

    /// <summary>
    /// Returns which moment of the game the player saw at a given time. The result is in seconds from the game's latest step, and
    /// usually negative, since the screen shows the past. A picture counts as seen in the middle of its time on the screen, since
    /// the eye joins all pictures into one motion. In a hitch the picture stands still, so the moment advances by at most one
    /// usual frame.
    /// </summary>
    public float SeenAt(long moment)
    {
        float frame = Clock.SmoothFrame;
        return Math.Clamp((float)(At(moment) - _shown), -frame, frame) - frame / 2 - (_isUnderWay ? Clock.ClipDelta : 0);
    }

    /// <summary>
    /// Waits for the sent picture to appear, then schedules the next one: by the screen's refreshes if pictures wait for them,
    /// otherwise by the clock.
    /// </summary>
    /// <param name="asked">When the game began to wait for the picture.</param>
    private void Arrive(FramePace pace, double asked)
    {
        double told = At(screen.AwaitShown());
        double now = Now;
        bool isTold = told > _sent && told <= now;
        bool hasWaited = (isTold ? told - _sent : now - asked) > ShortestWait * pace.Refresh;
        double lead = Lead * pace.Refresh;

        // The system may not report when the picture appeared. If the game had to wait for it, the picture appeared just now.
        // Otherwise the picture may have appeared earlier, at the planned time.
        _shown = isTold ? told : hasWaited ? now : Math.Max(_sent, Math.Min(_due + lead, now));
        bool setsBeat = hasWaited && _shown - _due > pace.Refresh / 2;
        _due = setsBeat ? _shown + pace.Frame - lead : Math.Max(_due + pace.Frame, now);
        _isUnderWay = false;
    }

    private double At(long timestamp) => time.GetElapsedTime(_start, timestamp).TotalSeconds;
}
