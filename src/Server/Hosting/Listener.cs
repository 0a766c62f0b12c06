using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;

namespace Longball.Server;

/// <summary>An accepted connection.</summary>
internal sealed class Peer(Socket socket)
{
    private static readonly TimeSpan s_longestSleep = TimeSpan.FromSeconds(1);

    private volatile bool _closed;

    public Socket Socket => socket;

    public IPAddress From { get; } = ((IPEndPoint)socket.RemoteEndPoint!).Address.MapToIPv4();

    public bool IsClosed => _closed;

    /// <summary>
    /// A trusted peer, one who has logged in, is never dropped to make room. Of the others it is whoever has most lines who loses
    /// one.
    /// </summary>
    public bool IsTrusted { get; set; }

    /// <summary>
    /// Answers 0 when the line has ended. On Windows closing it wakes nobody who waits, and everywhere a closed socket still
    /// hands out what it had received. So this looks for itself.
    /// </summary>
    public int Receive(byte[] buffer)
    {
        while (!_closed)
        {
            if (socket.Poll(s_longestSleep, SelectMode.SelectRead))
            {
                return socket.Receive(buffer);
            }
        }

        return 0;
    }

    /// <summary>Ends the thread that serves this peer; what was sent still goes out.</summary>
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

/// <summary>
/// Accepts connections on a port and serves each on a thread of its own. To start a thread takes far longer than to accept a
/// line, so most lines of one who opens them without end are closed before that, and nobody has to wait behind them.
/// </summary>
internal sealed class Listener : IDisposable
{
    private const int SendTimeOutMs = 2000;

    /// <summary>For a client that does not read for a while, as when its machine is busy.</summary>
    private const int SendBuffer = 1 << 20;

    private readonly TcpListener _listener;
    private readonly Action<Peer> _serve;
    private readonly HourlyLimit _limit;
    private readonly Thread _acceptor;
    private readonly Thread _starter;
    private readonly List<Peer> _open = [];
    private readonly BlockingCollection<Peer> _accepted = new(Limits.LineThreads);
    private readonly SemaphoreSlim _freeThreads = new(Limits.LineThreads);
    private readonly List<Thread> _threads = [];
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
        _starter = new Thread(StartAll) { IsBackground = true, Name = "Server peers" };
        _starter.Start();
    }

    public int Port { get; }

    public void Dispose()
    {
        _stopped = true;
        _listener.Dispose();
        _acceptor.Join();
        _accepted.CompleteAdding();
        _open.ForEach(peer => peer.Close());
        _starter.Join();
        _threads.ForEach(thread => thread.Join());
        _accepted.Dispose();
        _freeThreads.Dispose();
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

    private void Admit(Peer peer)
    {
        _open.RemoveAll(other => other.IsClosed);
        _open.Add(peer);
        if (_open.Count > Limits.Lines)
        {
            _open.Where(other => !other.IsTrusted).GroupBy(other => other.From).MaxBy(lines => lines.Count())?.First().Close();
        }

        _accepted.Add(peer);
    }

    private void StartAll()
    {
        foreach (Peer peer in _accepted.GetConsumingEnumerable())
        {
            if (peer.IsClosed)
            {
                peer.Socket.Dispose();
                continue;
            }

            _freeThreads.Wait();
            _threads.RemoveAll(other => !other.IsAlive);
            _threads.Add(new Thread(() => Serve(peer)) { IsBackground = true, Name = "Server peer" });
            _threads[^1].Start();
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
            peer.Close();
            _freeThreads.Release();
        }
    }
}
