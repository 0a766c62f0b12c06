using System.Net;
using Microsoft.AspNetCore.Connections;

namespace Longball.Server;

/// <summary>Lets every new line in. When there are too many, the address with most of them loses its oldest.</summary>
internal sealed class LineShare(int most)
{
    private readonly Lock _turn = new();
    private readonly List<ConnectionContext> _lines = [];

    public ConnectionDelegate Guard(ConnectionDelegate serve) => async line =>
    {
        Enter(line)?.Abort();
        try
        {
            await serve(line);
        }
        finally
        {
            Leave(line);
        }
    };

    /// <summary>It has ended, or will not be asked to give way.</summary>
    public void Leave(ConnectionContext line)
    {
        lock (_turn)
        {
            _lines.Remove(line);
        }
    }

    /// <summary>Answers the line that gives way.</summary>
    private ConnectionContext? Enter(ConnectionContext line)
    {
        lock (_turn)
        {
            _lines.Add(line);
            if (_lines.Count <= most)
            {
                return null;
            }

            ConnectionContext oldest = _lines.GroupBy(other => ((IPEndPoint)other.RemoteEndPoint!).Address)
                .MaxBy(lines => lines.Count())!.First();
            _lines.Remove(oldest);
            return oldest;
        }
    }
}
