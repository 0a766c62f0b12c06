using System.Net;
using System.Net.Sockets;

namespace Longball.Server;

/// <summary>An accepted connection.</summary>
internal sealed class Peer(Socket socket)
{
    private volatile bool m_Closed;

    public Socket Socket => socket;

    /// <summary>A closed socket still hands out what it had received, so its reader has to look here.</summary>
    public bool IsClosed => m_Closed;

    /// <summary>A trusted peer, one who has logged in, is never dropped to make room.</summary>
    public bool IsTrusted { get; set; }

    /// <summary>Wakes the thread that serves this peer; what was sent still goes out.</summary>
    public void Close()
    {
        m_Closed = true;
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

/// <summary>Accepts connections on a loopback port and serves each on a thread of its own.</summary>
internal sealed class Listener : IDisposable
{
    private const int MaxPeers = 64;
    private const int SendTimeOutMs = 2000;

    private readonly TcpListener m_Listener;
    private readonly Action<Peer> m_Serve;
    private readonly Thread m_Acceptor;
    private readonly List<(Peer Peer, Thread Thread)> m_Peers = [];
    private volatile bool m_Stopped;

    public Listener(int port, Action<Peer> serve)
    {
        m_Serve = serve;
        m_Listener = new TcpListener(IPAddress.Loopback, port);
        m_Listener.Start();
        Port = ((IPEndPoint)m_Listener.LocalEndpoint).Port;
        m_Acceptor = new Thread(Accept) { IsBackground = true, Name = "Server listener" };
        m_Acceptor.Start();
    }

    public int Port { get; }

    public void Dispose()
    {
        m_Stopped = true;
        m_Listener.Dispose();
        m_Acceptor.Join();
        m_Peers.ForEach(entry => entry.Peer.Close());
        m_Peers.ForEach(entry => entry.Thread.Join());
    }

    private void Accept()
    {
        while (!m_Stopped)
        {
            try
            {
                Admit(new Peer(m_Listener.AcceptSocket()));
            }
            catch (Exception error) when (error is SocketException or InvalidOperationException)
            {
                // Either the listener was stopped, or the caller hung up before being accepted.
            }
        }
    }

    private void Admit(Peer peer)
    {
        var thread = new Thread(() => Serve(peer)) { IsBackground = true, Name = "Server peer" };
        m_Peers.RemoveAll(entry => !entry.Thread.IsAlive);
        m_Peers.Add((peer, thread));
        thread.Start();
        if (m_Peers.Count > MaxPeers && m_Peers.Find(entry => !entry.Peer.IsTrusted) is ({ } oldest, { } itsThread))
        {
            oldest.Close();
            itsThread.Join();
        }
    }

    private void Serve(Peer peer)
    {
        using Socket socket = peer.Socket;
        try
        {
            socket.NoDelay = true;
            socket.SendTimeout = SendTimeOutMs;
            m_Serve(peer);
        }
        catch (SocketException)
        {
            // A broken line ends a visit as a closed one does.
        }
        catch (Exception error)
        {
            Log.Error("Server: a connection failed.", error);
        }
    }
}
