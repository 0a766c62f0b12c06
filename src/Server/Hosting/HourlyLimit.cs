using System.Net;

namespace Longball.Server;

/// <summary>
/// Counts what each address does within the hour, so that nobody uses up another's share. A server that starts anew has forgotten
/// it.
/// </summary>
internal sealed class HourlyLimit(TimeProvider time)
{
    private readonly Lock _turn = new();
    private readonly Dictionary<(IPAddress From, string What), int> _done = [];
    private int _hour;

    /// <summary>Whether this is one of the first so many.</summary>
    public bool Allows(IPAddress from, string what, int most)
    {
        lock (_turn)
        {
            int count = Count(from, what);
            _done[(from, what)] = Math.Min(count + 1, most);
            return count < most;
        }
    }

    /// <summary>The last one has turned out not to count.</summary>
    public void TakeBack(IPAddress from, string what)
    {
        lock (_turn)
        {
            _done[(from, what)] = Math.Max(Count(from, what) - 1, 0);
        }
    }

    /// <summary>Notes something that anybody can bring about. Whoever does so without end does not fill the log.</summary>
    /// <param name="fault">The server's own.</param>
    public void Warn(IPAddress from, string text, Exception? fault = null)
    {
        if (!Allows(from, fault is null ? "warnings" : "faults", Limits.WarningsAnHour))
        {
            return;
        }

        if (fault is null)
        {
            Log.Warning($"Server: {text}");
        }
        else
        {
            Log.Error($"Server: {text}", fault);
        }
    }

    private int Count(IPAddress from, string what)
    {
        int hour = (int)time.GetElapsedTime(0).TotalHours;
        if (hour != _hour)
        {
            _hour = hour;
            _done.Clear();
        }

        return _done.GetValueOrDefault((from, what));
    }
}
