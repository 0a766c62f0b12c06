using System.Net;
using System.Net.Sockets;

namespace Longball.Game.Tests;

/// <summary>The client's transport, connected to a socket that the test controls.</summary>
public sealed class TransportTests : GameTest
{
    private readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    private readonly List<string> _heard = [];
    private readonly TPClientNetwork _transport;
    private Action? _onFrame;

    public TransportTests()
    {
        _listener.Start();
        _transport = new TPClientNetwork(type => _heard.Add($"{type}"), frame =>
        {
            _heard.Add($"{frame.Payload[0]}");
            _onFrame?.Invoke();
        });
    }

    [Fact]
    public void AfterAChangeOfServerPacketsFromTheOldOneAreDropped()
    {
        using Socket first = Connect();
        Socket? second = null;
        _onFrame = () =>
        {
            _onFrame = null;
            _transport.ForceDisconnect();
            second = Connect();
            second.Send(Frames(3));
        };
        first.Send([.. Frames(1, 2), 9, 0, 10]);
        PumpUntil("3");
        Assert.Equal(["Connected", "1", "Connected", "3"], _heard);
        second?.Dispose();
    }

    [Fact]
    public void AWrongSequenceNumberEndsTheConnectionWithOneReport()
    {
        using Socket server = Connect();
        Assert.True(_transport.CheckConnectedFocus() && _transport.IsAliveReadThread());
        Assert.Equal((ORTCPClientState.stConnecting, 10), (_transport.GetClientState(), _transport.GetReadDataState()));
        server.Send([.. Frames(1), .. Frames(2, 3)]);
        PumpUntil("Disconnected");
        Assert.False(_transport.CheckConnectedFocus() || _transport.IsAliveReadThread());
        Assert.Equal((ORTCPClientState.stDisconnected, -1), (_transport.GetClientState(), _transport.GetReadDataState()));
        _transport.Disconnect();
        _transport.UpdateClient();
        Assert.Equal(["Connected", "1", "Disconnected"], _heard);
        Assert.False(_transport.SendPacket(new R_CLIENT_PING()));
    }

    [Fact]
    public void ATimedReconnectDoesNothingWhileTheConnectionHolds()
    {
        using Socket server = Connect();
        PumpUntil("Connected");
        _transport.CreateConnectTimer();
        Step(3);
        _transport.UpdateClient();
        Assert.Equal((true, false), (_transport.IsConnected(), _listener.Pending()));

        _transport.Quit();
        Assert.Equal((SERVER_STATUS.QUIT, ORTCPClientState.stDisconnected), (_transport.Status, _transport.GetClientState()));
        Assert.Equal(0, server.Receive(new byte[1]));
    }

    [Fact]
    public void AbortingAConnectionSendsATcpReset()
    {
        using Socket server = Connect();
        PumpUntil("Connected");
        _transport.Abort();
        PumpUntil("Disconnected");
        Assert.Equal(
            SocketError.ConnectionReset, Assert.Throws<SocketException>(() => server.Receive(new byte[1])).SocketErrorCode);
    }

    public override void Dispose()
    {
        _transport.ForceDisconnect();
        _listener.Dispose();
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
        Assert.True(_transport.Connect("127.0.0.1", ((IPEndPoint)_listener.LocalEndpoint).Port));
        return _listener.AcceptSocket();
    }

    private void PumpUntil(string heard) => Assert.True(SpinWait.SpinUntil(() =>
    {
        _transport.UpdateClient();
        return _heard.Contains(heard);
    }, TimeSpan.FromSeconds(20)));
}
