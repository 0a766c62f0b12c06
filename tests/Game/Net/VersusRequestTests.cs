namespace Longball.Game.Tests;

/// <summary>The packets that the client sends for matches with an opponent, and how it handles the answers.</summary>
public sealed class VersusRequestTests : GameTest
{
    private readonly List<object> _sent = [];
    private readonly NetworkClient _client;

    public VersusRequestTests()
    {
        HPlayManager.Boot();
        _client = KOV.NET_CLIENT ??= new NetworkClient();
        NetworkClient.Intercept = _sent.Add;
        KOV.VSPLAY.MATCH_UID = 77;
    }

    public override void Dispose()
    {
        NetworkClient.Intercept = null;
        base.Dispose();
    }

    [Fact]
    public void EachNinePlayerMatchRequestSendsItsOwnPacket()
    {
        _client.REQ_BSERVER_MATCH_JOIN_CREATE();
        _client.REQ_BSERVER_MATCH_ERROR(1, 2);
        _client.REQ_BSERVER_RTPLAY_LOAD_READY();
        _client.REQ_BSERVER_RTPLAY_QUICK_MATCH_GAME_GIVEUP(3, 4);
        _client.REQ_BSERVER_RTPLAY_DIRECTOR_UID_LOST();
        _client.REQ_BSERVER_SAMPLE();
        Assert.Equal(
            [
                new R_BSERVER_MATCH_JOIN_CREATE(), new R_BSERVER_MATCH_ERROR(1, 2), new R_BSERVER_RTPLAY_LOAD_READY(77),
                new R_BSERVER_RTPLAY_QUICK_GAME_GIVEUP(3, 4), default(R_BSERVER_RTPLAY_DIRECTOR_UID_LOST),
            ],
            _sent[..^1]);
        Assert.Equal([0, 1, 2, 3, 4, 5, 6, 7, 8, 9], ((R_BSERVER_SAMPLE)_sent[^1]).Bytes);
    }

    [Theory]
    [InlineData(1, "Versus didn't find your team. The game will close.")]
    [InlineData(5, "Versus couldn't start (5). The game will close.")]
    [InlineData(8, "The server is full or down for maintenance. Please come back later.")]
    public void ARefusedVersusSignInSaysWhyAndClosesTheGame(byte result, string told)
    {
        NetworkClient.Deliver(new A_BSERVER_LOGIN(result));
        Assert.Equal((told, POPUP_CASE2.ePC_APPLICATION_QUIT), (KOV.UI_GLOBAL.POPUP.Message, KOV.UI_GLOBAL.POPUP.PCASE));
        Assert.Empty(_sent);
    }

    [Theory]
    [InlineData(2, "Versus is closed right now. Please come back later.")]
    [InlineData(7, "We couldn't reach the versus park (7).")]
    public void WithoutAVersusServerTheLobbyShowsTheReason(byte result, string told)
    {
        _client.REQ_BATTLE_SERVER_INFO(asker: null);
        Assert.True(KOV.UI_GLOBAL.IsLoading);
        NetworkClient.Deliver(new A_BATTLE_SERVER_INFO { Result = result });
        Assert.Equal((told, false), (KOV.UI_GLOBAL.POPUP.Message, KOV.UI_GLOBAL.IsLoading));
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    public void ANinePlayerMatchFailsWithAResultCodeAbove1(byte result, bool isTold)
    {
        NetworkClient.Deliver(new A_BSERVER_MATCH_JOIN_CREATE(result));
        Assert.Equal(isTold, KOV.UI_GLOBAL.POPUP.GetActive());
    }

    [Fact]
    public void TheComputerOpponentGetsARandomNumberOfBoosters()
    {
        var drawn = new HashSet<(int, int, int)>();
        for (int i = 0; i < 300; i++)
        {
            NetworkClient.Deliver(new A_BSERVER_CHANGE_QUICK_AI_MATCH { Boosters = [5, 6, 7] });
            VEXIL_TEAM_INFO rival = KOV.VSPLAY.VSTEAM_INFO;
            drawn.Add((rival.m_BoosterItemID1, rival.m_BoosterItemID2, rival.m_BoosterItemID3));
        }

        Assert.Equal([(5, 6, 7), (1000, 6, 7), (1000, 1001, 7), (1000, 1001, 1002)], drawn.Order());
    }
}
