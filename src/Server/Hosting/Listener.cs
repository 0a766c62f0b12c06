using System.Net;
using System.Net.Sockets;

namespace Longball.Server;

/// <summary>An accepted connection.</summary>
internal sealed class Peer(Socket socket)
{
    private volatile bool _closed;

    public Socket Socket => socket;

    public IPAddress From { get; } = ((IPEndPoint)socket.RemoteEndPoint!).Address.MapToIPv4();

    /// <summary>A closed socket still hands out what it had received, so its reader has to look here.</summary>
    public bool IsClosed => _closed;

    /// <summary>
    /// A trusted peer, one who has logged in, is never dropped to make room. Of the others it is whoever has most lines who loses
    /// one.
    /// </summary>
    public bool IsTrusted { get; set; }

    /// <summary>Wakes the thread that serves this peer; what was sent still goes out.</summary>
    public void Close()
    {
        _closed = true;
        try
        {
            socket.Shutdown(SocketShutdown.Both);
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException)
        {
            // The other side was quicker.
        }
    }
}

/// <summary>Accepts connections on a port and serves each on a thread of its own.</summary>
internal sealed class Listener : IDisposable
{
    private const int SendTimeOutMs = 2000;

    /// <summary>For a client that does not read for a while, as when its machine is busy.</summary>
    private const int SendBuffer = 1 << 20;

    private readonly TcpListener _listener;
    private readonly Action<Peer> _serve;
    private readonly Thread _acceptor;
    private readonly List<(Peer Peer, Thread Thread)> _peers = [];
    private readonly SemaphoreSlim _threads = new(Limits.LineThreads);
    private readonly HourlyLimit _limit;
    private volatile bool _stopped;

    public Listener(IPEndPoint address, Action<Peer> serve, HourlyLimit limit)
    {
        _serve = serve;
        _limit = limit;
        _listener = new TcpListener(address);
        _listener.Start();
        Port = ((IPEndPoint)_listener.LocalEndpoint).Port;
        _acceptor = new Thread(Accept) { IsBackground = true, Name = "Server listener" };
        _acceptor.Start();
    }

    public int Port { get; }

    public void Dispose()
    {
        _stopped = true;
        _listener.Dispose();
        _acceptor.Join();
        _peers.ForEach(entry => entry.Peer.Close());
        _peers.ForEach(entry => entry.Thread.Join());
        _threads.Dispose();
    }

    private void Accept()
    {
        while (!_stopped)
        {
            try
            {
                Admit(new Peer(_listener.AcceptSocket()));
            }
            catch (Exception error) when (error is SocketException or InvalidOperationException)
            {
                // Either the listener was stopped, or the caller hung up before being accepted.
            }
        }
    }

    /// <summary>Nobody waits for a line that has to go: its last request may still wait for its turn.</summary>
    private void Admit(Peer peer)
    {
        _threads.Wait();
        var thread = new Thread(() => Serve(peer)) { IsBackground = true, Name = "Server peer" };
        _peers.RemoveAll(entry => !entry.Thread.IsAlive);
        _peers.Add((peer, thread));
        thread.Start();
        Peer[] open = [.. _peers.Select(entry => entry.Peer).Where(other => !other.IsClosed)];
        if (open.Length > Limits.Lines)
        {
            open.Where(other => !other.IsTrusted).GroupBy(other => other.From).MaxBy(lines => lines.Count())?.First().Close();
        }
    }

    private void Serve(Peer peer)
    {
        using Socket socket = peer.Socket;
        try
        {
            socket.NoDelay = true;
            socket.SendTimeout = SendTimeOutMs;
            socket.SendBufferSize = SendBuffer;
            _serve(peer);
        }
        catch (SocketException)
        {
            // A broken line ends a visit as a closed one does.
        }
        catch (Exception error)
        {
            _limit.Warn(peer.From, "a connection failed.", error);
        }
        finally
        {
            _threads.Release();
        }
    }
}
