using System.Net;

namespace Longball.Server;

/// <summary>Counts what each address asks for within the hour. A server that starts anew has forgotten it.</summary>
internal sealed class HourlyLimit(TimeProvider time)
{
    private readonly Lock _turn = new();
    private readonly Dictionary<(IPAddress Caller, string Path), int> _asked = [];
    private long _hour;

    /// <summary>Whether it is one of the first so many.</summary>
    public bool Allows(IPAddress caller, string path, int most)
    {
        lock (_turn)
        {
            long hour = time.GetUtcNow().Ticks / TimeSpan.TicksPerHour;
            if (hour != _hour)
            {
                _hour = hour;
                _asked.Clear();
            }

            int asked = _asked.GetValueOrDefault((caller, path));
            _asked[(caller, path)] = Math.Min(asked + 1, most);
            return asked < most;
        }
    }
}
