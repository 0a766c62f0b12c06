using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Longball.Game.Net;

public enum ORTCPServerState
{
    Listening,
    Connected,
    Disconnected,
}

/// <summary>
/// A test server for <see cref="ORTCPClient"/>. It serves one client at a time, from this machine only, and reports events in
/// <see cref="Update"/>.
/// </summary>
public sealed class ORTCPServer(Action<ORTCPEventType, byte[]> onEvent) : IDisposable
{
    private TcpListener? m_Listener;
    private ORTCPClient? m_Client;

    /// <summary>Whether the server listens again when its client has disconnected.</summary>
    public bool AutoListenOnDisconnect { get; set; } = true;

    /// <summary>The port that the server listens on.</summary>
    public int Port { get; private set; } = 3860;

    public ORTCPServerState State { get; private set; } = ORTCPServerState.Disconnected;

    public void StartListening() => StartListening(Port);

    /// <summary>Does nothing if the server is already listening. Port 0 picks a free one.</summary>
    public void StartListening(int port)
    {
        if (State == ORTCPServerState.Listening)
        {
            return;
        }

        StopListening();
        m_Listener = new TcpListener(IPAddress.Loopback, port);
        m_Listener.Start();
        Port = ((IPEndPoint)m_Listener.LocalEndpoint).Port;
        State = ORTCPServerState.Listening;
    }

    /// <summary>Accepts a waiting client and reports the events of its connection. Call this once a frame.</summary>
    public void Update()
    {
        if (State == ORTCPServerState.Listening && m_Listener!.Pending())
        {
            m_Client = ORTCPClient.Accept(m_Listener);
            State = ORTCPServerState.Connected;
        }

        while (m_Client is { } client && client.TryTakeEvent(out var item))
        {
            if (item.Type == ORTCPEventType.Disconnected)
            {
                m_Client = null;
                State = ORTCPServerState.Disconnected;
            }

            onEvent(item.Type, item.Bytes);
        }

        if (State == ORTCPServerState.Disconnected && m_Listener is not null && AutoListenOnDisconnect)
        {
            StartListening();
        }
    }

    /// <summary>Sends a line of text.</summary>
    public void Send(string message) => SendBytes(Encoding.UTF8.GetBytes(message + "\n"));

    /// <summary>Without a client this does nothing.</summary>
    public void SendBytes(ReadOnlySpan<byte> bytes) => m_Client?.SendBytes(bytes);

    public void Disconnect() => m_Client?.Close();

    public void StopListening()
    {
        Disconnect();
        m_Listener?.Dispose();
        m_Listener = null;
        m_Client = null;
        State = ORTCPServerState.Disconnected;
    }

    public void Dispose() => StopListening();
}
