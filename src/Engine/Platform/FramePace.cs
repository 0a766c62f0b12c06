namespace Longball.Engine;

/// <summary>
/// For how long pictures stand. That is a whole number of the screen's refreshes, the nearest to the rate wanted: motion judders
/// when some stand longer than others.
/// </summary>
/// <param name="Interval">Refreshes that the system is to let pass between two pictures.</param>
/// <param name="Least">Seconds that a frame takes at least.</param>
/// <param name="Rest">Seconds to wait once a picture is on the screen: the refreshes that the system does not let pass.</param>
internal readonly record struct FramePace(int Interval, double Least, double Rest)
{
    /// <summary>The game's own wait ends early, and leaves the rest to the screen. Without vertical sync it is all.</summary>
    private const double Early = 0.9;

    /// <param name="wantedRate">Pictures a second.</param>
    /// <param name="refreshRate">The screen's; systems that do not know it say 0 or 1.</param>
    /// <param name="hasIntervals">Whether the system can let more than one refresh pass.</param>
    public static FramePace Of(int wantedRate, int refreshRate, bool hasIntervals)
    {
        var refreshes = (int)Math.Round((double)refreshRate / wantedRate, MidpointRounding.AwayFromZero);
        if (refreshes < 1)
        {
            return new FramePace(1, 1.0 / wantedRate, 0);
        }

        int interval = hasIntervals ? refreshes : 1;
        return new FramePace(interval, Early * refreshes / refreshRate, (double)(refreshes - interval) / refreshRate);
    }

    /// <summary>Seconds still to wait, so many after the frame began, when its picture has come on the screen.</summary>
    public double RestAfter(double passed) => Math.Max(Least - passed, Math.Min(Rest, Least / Early - passed));
}
