namespace Longball.Server;

/// <summary>Counts what is done within the hour. A server that starts anew has forgotten it.</summary>
internal sealed class HourlyLimit(TimeProvider time)
{
    private readonly Lock _turn = new();
    private readonly Dictionary<string, int> _done = [];
    private long _hour;

    /// <summary>Whether this is one of the first so many.</summary>
    public bool Allows(string what, int most)
    {
        lock (_turn)
        {
            long hour = time.GetUtcNow().Ticks / TimeSpan.TicksPerHour;
            if (hour != _hour)
            {
                _hour = hour;
                _done.Clear();
            }

            int done = _done.GetValueOrDefault(what);
            _done[what] = Math.Min(done + 1, most);
            return done < most;
        }
    }
}
