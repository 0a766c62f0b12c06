using System.Net;

namespace Longball.Server;

/// <summary>Limits what one address can do within an hour. The counts are kept only in memory.</summary>
internal sealed class HourlyLimit(TimeProvider time)
{
    private readonly Lock _turn = new();
    private readonly Dictionary<(IPAddress From, string What), int> _done = [];
    private int _hour;

    /// <summary>Counts an action. Returns false once the address has used up its number for this hour.</summary>
    public bool Allows(IPAddress from, string what, int most)
    {
        lock (_turn)
        {
            int count = Count(from, what);
            _done[(from, what)] = Math.Min(count + 1, most);
            return count < most;
        }
    }

    /// <summary>Undoes one <see cref="Allows"/>, for a password that proved right.</summary>
    public void TakeBack(IPAddress from, string what)
    {
        lock (_turn)
        {
            _done[(from, what)] = Math.Max(Count(from, what) - 1, 0);
        }
    }

    /// <summary>Sets the count of an action back to zero.</summary>
    public void Clear(IPAddress from, string what)
    {
        lock (_turn)
        {
            _done.Remove((from, what));
        }
    }

    /// <summary>Logs something that anybody can cause. The number of lines is limited, so that nobody can fill the log.</summary>
    /// <param name="fault">An exception that is the server's own fault. Makes the line an error instead of a warning.</param>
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
