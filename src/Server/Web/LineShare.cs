using System.Net;
using Microsoft.AspNetCore.Connections;

namespace Longball.Server;

/// <summary>Keeps one address from taking all lines of a port. Beyond its share the oldest gives way to the new one.</summary>
internal sealed class LineShare(int most)
{
    private readonly Lock _turn = new();
    private readonly Dictionary<IPAddress, List<ConnectionContext>> _lines = [];

    public ConnectionDelegate Guard(ConnectionDelegate serve) => async line =>
    {
        IPAddress from = ((IPEndPoint)line.RemoteEndPoint!).Address;
        Enter(from, line)?.Abort();
        try
        {
            await serve(line);
        }
        finally
        {
            Leave(from, line);
        }
    };

    /// <summary>Answers the line that gives way.</summary>
    private ConnectionContext? Enter(IPAddress from, ConnectionContext line)
    {
        lock (_turn)
        {
            if (!_lines.TryGetValue(from, out List<ConnectionContext>? lines))
            {
                _lines[from] = lines = [];
            }

            lines.Add(line);
            return lines.Count > most ? lines[^(most + 1)] : null;
        }
    }

    private void Leave(IPAddress from, ConnectionContext line)
    {
        lock (_turn)
        {
            _lines[from].Remove(line);
            if (_lines[from].Count == 0)
            {
                _lines.Remove(from);
            }
        }
    }
}
