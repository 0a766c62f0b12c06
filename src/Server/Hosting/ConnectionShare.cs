using System.Net;
using Microsoft.AspNetCore.Connections;

namespace Longball.Server;

/// <summary>
/// Limits the number of open connections. When there are too many, finds the address with the most connections on which nobody
/// is logged in, and drops the oldest of those connections.
/// </summary>
internal sealed class ConnectionShare(int most)
{
    /// <summary>How long a client may take to read its last packets.</summary>
    private static readonly TimeSpan s_farewell = TimeSpan.FromSeconds(5);

    private readonly Lock _lock = new();
    private readonly List<ConnectionContext> _open = [];

    public ConnectionDelegate Guard(ConnectionDelegate serve) => async connection =>
    {
        Enter(connection)?.Abort();
        try
        {
            await serve(connection);
        }
        finally
        {
            lock (_lock)
            {
                _open.Remove(connection);
            }

            // Without this, a client that stops reading would keep its connection for ever.
            _ = Task.Delay(s_farewell).ContinueWith(_ => connection.Abort(), TaskScheduler.Default);
        }
    };

    /// <summary>Adds a connection. Returns the one to drop; null while there is room.</summary>
    private ConnectionContext? Enter(ConnectionContext connection)
    {
        lock (_lock)
        {
            _open.Add(connection);
            if (_open.Count <= most)
            {
                return null;
            }

            ConnectionContext oldest = _open.Where(other => other.Features.Get<Session>() is not { UserIndex: > 0 })
                .GroupBy(other => ((IPEndPoint)other.RemoteEndPoint!).Address)
                .MaxBy(own => own.Count())!.First();
            _open.Remove(oldest);
            return oldest;
        }
    }
}
