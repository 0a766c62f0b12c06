namespace Longball.Engine;

/// <summary>
/// For how long pictures stand. That is a whole number of the screen's refreshes, the nearest to the rate wanted: motion judders
/// when some stand longer than others.
/// </summary>
/// <param name="Interval">Refreshes that the system is to let pass between two pictures.</param>
/// <param name="Hold">
/// Seconds for which a picture stands before the next one goes to the screen: the refreshes that the system does not let pass.
/// </param>
/// <param name="Least">Seconds that a frame takes at least.</param>
internal readonly record struct FramePace(int Interval, double Hold, double Least)
{
    /// <summary>The wait for a frame ends early, and leaves the rest to the screen; without vertical sync it is all.</summary>
    private const double Early = 0.9;

    /// <summary>A picture that goes out a moment early would show a refresh too soon, and the screen's rate is rounded.</summary>
    private const double Late = 1.05;

    /// <param name="wantedRate">Pictures a second.</param>
    /// <param name="refreshRate">The screen's; systems that do not know it say 0 or 1.</param>
    /// <param name="hasIntervals">Whether the system can let more than one refresh pass.</param>
    public static FramePace Of(int wantedRate, int refreshRate, bool hasIntervals)
    {
        var refreshes = (int)Math.Round((double)refreshRate / wantedRate, MidpointRounding.AwayFromZero);
        if (refreshes < 1)
        {
            return new FramePace(1, 0, 1.0 / wantedRate);
        }

        int interval = hasIntervals ? refreshes : 1;
        return new FramePace(interval, Late * (refreshes - interval) / refreshRate, Early * refreshes / refreshRate);
    }
}
