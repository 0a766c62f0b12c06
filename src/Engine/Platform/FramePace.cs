namespace Longball.Engine;

/// <summary>
/// How long each picture is shown: the wanted time, rounded to a whole number of the screen's refreshes. Motion judders if some
/// pictures are shown longer than others.
/// </summary>
/// <param name="Frame">Seconds from one picture to the next.</param>
/// <param name="Refresh">Seconds from one refresh of the screen to the next.</param>
internal readonly record struct FramePace(double Frame, double Refresh)
{
    private const double UsualRefreshRate = 60;

    /// <param name="wantedRate">Pictures a second.</param>
    /// <param name="refreshRate">The screen's refreshes a second; 0 or 1 if the system does not know them.</param>
    public static FramePace Of(int wantedRate, double refreshRate)
    {
        double rate = refreshRate < wantedRate / 2.0 ? UsualRefreshRate : refreshRate;
        double refreshes = Math.Max(1, Math.Round(rate / wantedRate, MidpointRounding.AwayFromZero));
        return new FramePace(refreshes / rate, 1 / rate);
    }
}
