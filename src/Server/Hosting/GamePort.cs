using System.Collections.Concurrent;
using System.Net;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Options;

namespace Longball.Server;

/// <summary>Accepts the lines of games, and serves each until it ends.</summary>
internal sealed class GamePort : IDisposable
{
    /// <summary>For a client that does not read for a while, as when its machine is busy.</summary>
    private const int SendBuffer = 1 << 20;

    private readonly IConnectionListener _listener;
    private readonly ConnectionDelegate _serve;
    private readonly HourlyLimit _limit;
    private readonly ConcurrentDictionary<ConnectionContext, Task> _open = [];
    private readonly Task _accepting;

    public GamePort(IPEndPoint address, ConnectionDelegate serve, HourlyLimit limit)
    {
        _serve = serve;
        _limit = limit;
        var options = new SocketTransportOptions
        {
            MaxReadBufferSize = FrameCodec.MaxRequestSize, MaxWriteBufferSize = SendBuffer,
        };
        var sockets = new SocketTransportFactory(Options.Create(options), NullLoggerFactory.Instance);
        _listener = sockets.BindAsync(address).AsTask().GetAwaiter().GetResult();
        Port = ((IPEndPoint)_listener.EndPoint).Port;
        _accepting = Accept();
    }

    public int Port { get; }

    public void Dispose()
    {
        _listener.UnbindAsync().AsTask().Wait();
        _accepting.Wait();
        foreach (ConnectionContext line in _open.Keys)
        {
            line.Transport.Input.CancelPendingRead();
        }

        Task.WaitAll([.. _open.Values]);
        _listener.DisposeAsync().AsTask().Wait();
    }

    private async Task Accept()
    {
        while (await _listener.AcceptAsync() is { } line)
        {
            _open[line] = Task.Run(() => Serve(line));
        }
    }

    private async Task Serve(ConnectionContext line)
    {
        try
        {
            await _serve(line);
        }
        catch (Exception error) when (error is IOException or OperationCanceledException)
        {
            // A broken line ends a visit as a closed one does.
        }
        catch (Exception error)
        {
            _limit.Warn(((IPEndPoint)line.RemoteEndPoint!).Address.MapToIPv4(), "a connection failed.", error);
        }

        await line.DisposeAsync();
        _open.TryRemove(line, out _);
    }
}
