namespace Longball.Game.Tests;

/// <summary>Network classes that the game does not use.</summary>
public sealed class LocalConnectionTests : GameTest
{
    private readonly List<Frame> _frames = [];
    private readonly BufferClient _loopback;

    public LocalConnectionTests() => _loopback = new BufferClient(_frames.Add);

    [Fact]
    public void ALoopbackConnectionReturnsOneBufferPerUpdate()
    {
        _loopback.REPORT_BSERVER_RTPLAY_AICOMMAND((BTC_TYPE)7);
        _loopback.NOTIFY_BSERVER_RTPLAY_CALC();
        _loopback.UpdateClient();
        Assert.Equal(7, PacketReader.Decode<R_BSERVER_RTPLAY_AICOMMAND>(Assert.Single(_frames).Payload).Button);
        _loopback.UpdateClient();
        Assert.Equal(PACKET_TYPE.N_BSERVER_RTPLAY_CALC, _frames[^1].Type);
    }

    [Fact]
    public void ALoopbackConnectionJoinsSplitFramesAndDropsDamagedOnes()
    {
        var writer = new FrameCodec(new CryptoGraph());
        writer.Encode(new R_CLIENT_PING());
        byte[] first = writer.Encode(new R_GAME_BASEINFO(7));
        byte[] second = writer.Encode(new R_BOOSTER_ITEM_BUY(9));
        _loopback.SendBytes([.. first, .. second[..5]]);
        _loopback.UpdateClient();
        Assert.NotEqual(7, PacketReader.Decode<R_GAME_BASEINFO>(Assert.Single(_frames).Payload).TeamKey);
        _loopback.SendBytes(second.AsSpan(5));
        _loopback.UpdateClient();
        Assert.Equal(9, PacketReader.Decode<R_BOOSTER_ITEM_BUY>(_frames[^1].Payload).ShopId);

        second[^1]++;
        _loopback.SendBytes(second);
        _loopback.UpdateClient();
        Assert.Equal(2, _frames.Count);
    }

    [Fact]
    public void TheTestServerServesOneClientAfterAnother()
    {
        List<string> heard = [];
        using var server = new ORTCPServer((type, bytes) => heard.Add($"{type} {string.Join(' ', bytes)}".Trim()));
        server.StartListening(0);
        int port = server.Port;
        server.StartListening(port + 1);
        Assert.Equal(port, server.Port);
        for (int visit = 1; visit <= 2; visit++)
        {
            var client = new ORTCPClient();
            Assert.True(client.ConnectWithTimeOut("127.0.0.1", port));
            client.SendBytes([1, 2]);
            Until(() => heard.Count == (visit * 3) - 1);
            server.Send("hi");
            List<byte> answer = [];
            Until(() =>
            {
                answer.AddRange(client.TryTakeEvent(out var item) ? item.Bytes : []);
                return answer.SequenceEqual("hi\n"u8.ToArray());
            });
            client.Close();
            Until(() => heard.Count == visit * 3 && server.State == ORTCPServerState.Listening);
        }

        Assert.Equal(["Connected", "DataReceived 1 2", "Disconnected", "Connected", "DataReceived 1 2", "Disconnected"], heard);

        void Until(Func<bool> condition) => Assert.True(SpinWait.SpinUntil(
            () =>
            {
                server.Update();
                return condition();
            },
            TimeSpan.FromSeconds(10)));
    }

    [Fact]
    public void AnAwaitedAnswerIsStoredWithALimitOf35Or55Seconds()
    {
        MatchCheckManager check = new SceneObject("Check").Add<MatchCheckManager>();
        Assert.False(check.Enabled);
        check.Send(PACKET_TYPE.R_BSERVER_LOGIN);
        Assert.Equal((true, PACKET_TYPE.R_BSERVER_LOGIN, 35), (check.Enabled, check.AwaitedType, check.WaitTime));
        check.Wait(PACKET_TYPE.R_BSERVER_LOGIN);
        Assert.Equal((35, 55), (check.MaxWaitTime, check.WaitTime));
        check.Recv();
        Assert.Equal((false, (PACKET_TYPE)0, default), (check.Enabled, check.AwaitedType, check.SentAt));
    }
}
