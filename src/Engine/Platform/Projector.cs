namespace Longball.Engine;

/// <summary>The way of a picture from the graphics card to the player's eye.</summary>
internal interface IScreen
{
    /// <summary>Waits until the card has drawn the picture, at most for so many seconds, and tells whether it has.</summary>
    bool AwaitDrawn(double seconds);

    /// <summary>The picture is to show from the next refresh on.</summary>
    void Send();

    /// <summary>
    /// Waits until the picture that was sent has come on the screen, while the card draws the next one. The answer is the moment
    /// at which it came, as a timestamp, or 0 where the system does not tell.
    /// </summary>
    long AwaitShown();

    void Rest(double seconds);
}

/// <summary>
/// Shows the pictures evenly, and knows which one the player looks at. It keeps a finished picture back until its turn: drivers
/// and window systems cannot be trusted to let several refreshes pass.
/// </summary>
internal sealed class Projector(IScreen screen, TimeProvider time)
{
    /// <summary>
    /// In refreshes: a picture goes out soon after the refresh before its own. This has to be less than <see cref="Enough"/>, or
    /// frames would count as in time more easily side by side than in turn, and some machines would change to and fro.
    /// </summary>
    private const double Way = 0.85;

    /// <summary>The share of a frame in which a picture must be drawn if processor and card are to work in turn.</summary>
    private const double Enough = 0.9;

    /// <summary>So many pictures in a row must have been drawn in time before they do so again.</summary>
    private const int FullTrust = 100;

    /// <summary>What one late picture costs of that. A hitch changes nothing.</summary>
    private const int Doubt = 10;

    /// <summary>In refreshes. A picture that came within less came at once.</summary>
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
    /// Sends the picture that has just been handed to the card as soon as its turn has come. The next frame begins when this
    /// returns: when the player sees this one, if processor and card are fast enough to work in turn. If not they work side by
    /// side, and he sees it a picture later.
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

        _sent = Now;
        screen.Send();
        _isUnderWay = true;
        _trust = Math.Clamp(_trust + (isInTime ? 1 : -Doubt), 0, FullTrust);
        _takesTurns = _trust == FullTrust || (_takesTurns && _trust > 0);
        if (_takesTurns)
        {
            Arrive(pace, _sent);
        }
    }

    /// <summary>
    /// What the player saw at a moment of the last frame, in seconds after the latest step of the world. Its picture may still
    /// be under way. Each stands for the middle of the time for which it shows: his eye makes one movement of them all. In a
    /// hitch he looks at one that stands still, so that nothing counts beyond a usual frame.
    /// </summary>
    public float SeenAt(long moment)
    {
        float frame = Clock.SmoothFrame;
        return Math.Clamp((float)(At(moment) - _shown), -frame, frame) - frame / 2 - (_isUnderWay ? Clock.ClipDelta : 0);
    }

    /// <summary>
    /// Waits for the picture that was sent, and sets the time of the next one. A screen that makes pictures wait for its refresh
    /// sets the beat. One that shows them at once gets them by the clock.
    /// </summary>
    /// <param name="asked">Since when the game has done nothing but wait for it.</param>
    private void Arrive(FramePace pace, double asked)
    {
        double told = At(screen.AwaitShown());
        double now = Now;
        bool isTold = told > _sent && told <= now;
        bool hasWaited = (isTold ? told - _sent : now - asked) > ShortestWait * pace.Refresh;
        double way = Way * pace.Refresh;

        // The last is for a picture that came at once, or while the next one was being drawn.
        _shown = isTold ? told : hasWaited ? now : Math.Max(_sent, Math.Min(_due + way, now));
        bool setsBeat = hasWaited && _shown - _due > pace.Refresh / 2;
        _due = setsBeat ? _shown + pace.Frame - way : Math.Max(_due + pace.Frame, now);
        _isUnderWay = false;
    }

    private double At(long timestamp) => time.GetElapsedTime(_start, timestamp).TotalSeconds;
}
