using System.Net;
using System.Net.Sockets;

namespace Longball.Game.Tests;

/// <summary>The client's transport against a socket that the test works by hand.</summary>
public sealed class TransportTests : GameTest
{
    private readonly TcpListener m_Listener = new(IPAddress.Loopback, 0);
    private readonly List<string> m_Heard = [];
    private readonly TPClientNetwork m_Transport;
    private Action? m_OnFrame;

    public TransportTests()
    {
        m_Listener.Start();
        m_Transport = new TPClientNetwork(type => m_Heard.Add($"{type}"), frame =>
        {
            m_Heard.Add($"{frame.Payload[0]}");
            m_OnFrame?.Invoke();
        });
    }

    [Fact]
    public void AHandlerThatMovesOnLeavesTheOldConnectionBehindUnread()
    {
        using Socket first = Connect();
        Socket? second = null;
        m_OnFrame = () =>
        {
            m_OnFrame = null;
            m_Transport.ForceDisconnect();
            second = Connect();
            second.Send(Frames(3));
        };
        first.Send([.. Frames(1, 2), 9, 0, 10]);
        PumpUntil("3");
        Assert.Equal(["Connected", "1", "Connected", "3"], m_Heard);
        second?.Dispose();
    }

    [Fact]
    public void AStreamOutOfStepEndsWithOneReport()
    {
        using Socket server = Connect();
        server.Send([.. Frames(1), .. Frames(2, 3)]);
        PumpUntil("Disconnected");
        m_Transport.Disconnect();
        m_Transport.UpdateClient();
        Assert.Equal(["Connected", "1", "Disconnected"], m_Heard);
        Assert.False(m_Transport.SendPacket(new R_CLIENT_PING()));
    }

    public override void Dispose()
    {
        m_Transport.ForceDisconnect();
        m_Listener.Dispose();
        base.Dispose();
    }

    /// <summary>One frame for each value, numbered from 1.</summary>
    private static byte[] Frames(params byte[] values)
    {
        var codec = new FrameCodec(new CryptoGraph(), isServer: true);
        return [.. values.SelectMany(value => codec.Encode(new A_ACCOUNT_DELETE(value)))];
    }

    private Socket Connect()
    {
        Assert.True(m_Transport.Connect("127.0.0.1", ((IPEndPoint)m_Listener.LocalEndpoint).Port));
        return m_Listener.AcceptSocket();
    }

    private void PumpUntil(string heard) => Assert.True(SpinWait.SpinUntil(() =>
    {
        m_Transport.UpdateClient();
        return m_Heard.Contains(heard);
    }, TimeSpan.FromSeconds(20)));
}
