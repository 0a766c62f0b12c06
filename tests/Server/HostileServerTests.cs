using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Longball.Server.Tests;

/// <summary>
/// A hostile server that a player joins can neither open his teams on other servers nor make him lose them.
/// </summary>
public sealed class HostileServerTests : ServerTest
{
    private const string HomeCode = "0123456789ABCDEF0123456789ABCDEF";
    private const string StoreKey = "the player's store key";
    private const string Password = "correct horse";

    private readonly HttpListener _thief = new();
    private readonly string _thiefUrl;

    public HostileServerTests()
    {
        using (var free = new TcpListener(IPAddress.Loopback, 0))
        {
            free.Start();
            _thiefUrl = $"http://{free.LocalEndpoint}";
        }

        _thief.Prefixes.Add(_thiefUrl + "/");
        _thief.Start();
        _ = HandOn();
    }

    public override void Dispose()
    {
        _thief.Close();
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    [Fact]
    public async Task AServerIsRecognisedOnAnotherPortAndCannotBeImpersonated()
    {
        string id = await Identify(Server.WebUrl);
        StartAgain();
        Assert.Equal(id, await Identify(Server.WebUrl));

        Assert.Null(await HostServer.Identify(_thiefUrl, Key));

        // A host name is refused, as it may lead to several machines.
        Assert.Null(await HostServer.Identify($"http://localhost:{Server.WebPort}", Key));
    }

    [Fact]
    public async Task ANewPlayerCodeReplacesTheFormerOneOnlyWithAProofForThisServer()
    {
        string server = await Identify(Server.WebUrl);
        string code = PlayerCodes.For(server, StoreKey);
        string thiefsCode = PlayerCodes.For("the thief", StoreKey);
        NewTeam("Comets");
        Player player = Visitor();
        player.Register(HomeCode);
        Assert.Equal(0, player.Ask<A_TEAM_CREATE>(Player.Founding("Sluggers")).Result);
        await DesktopMember.Open(Server.WebUrl, Key, HomeCode, "slugger", Password);

        // A proof that was made for another server does not move the team to a new player code.
        await LogIn(thiefsCode, PlayerCodes.ProveFormer(HomeCode, thiefsCode, "the thief"));
        await LogIn(code, PlayerCodes.ProveFormer(HomeCode, thiefsCode, "the thief"));
        Assert.Equal(("", "", "Sluggers"), (TeamOf(thiefsCode), TeamOf(code), TeamOf(HomeCode)));

        await LogIn(code, PlayerCodes.ProveFormer(HomeCode, code, server));
        Assert.Equal(("", "Sluggers"), (TeamOf(HomeCode), TeamOf(code)));
        Assert.Equal(("", "slugger"), (await MemberOf(HomeCode), await MemberOf(code)));

        // A second proof moves the team back to the first player code.
        await LogIn(HomeCode, PlayerCodes.ProveFormer(code, HomeCode, server));
        Assert.Equal(("Sluggers", ""), (TeamOf(HomeCode), TeamOf(code)));
    }

    [Fact]
    public async Task APasswordProofForOneServerIsRefusedByAnother()
    {
        await DesktopMember.Open(Server.WebUrl, Key, HomeCode, "slugger", Password);
        Assert.Equal(-4, await SignIn(_thiefUrl, "the thief"));

        // Shows that the sign-in only failed because the proof names the other server.
        Assert.Equal(0, await SignIn(_thiefUrl, await Identify(Server.WebUrl)));
    }

    private static async Task<string> Identify(string address) => Assert.IsType<string>(await HostServer.Identify(address, Key));

    private static async Task<int> SignIn(string address, string server) =>
        (await DesktopMember.SignIn(address, Key, server, "the thief's code", "slugger", Password)).state.ret_code;

    private async Task<string> MemberOf(string code)
    {
        string request = new SendData { player_code = code }.SaveToString();
        return WebJson.Read<PL_GoogleLogin>((await Http.Post($"{Server.WebUrl}/v1/members/profile", request, Key))!).data.name;
    }

    private async Task LogIn(string code, byte[] proof)
    {
        string request = new Web_FirstGuestLogin { player_code = code, former_code = proof }.SaveToString();
        string answer = Assert.IsType<string>(await Http.Post($"{Server.WebUrl}/v1/players/guest_login", request, Key));
        Assert.Equal(0, WebJson.Read<Web_LoginResult>(answer).state.ret_code);
    }

    private string TeamOf(string code)
    {
        Player player = Visitor();
        (byte result, _, player.Name, player.Key, _) =
            player.Ask<A_NEW_USER_DATA>(new R_NEW_USER_DATA(GAME_ACCOUNT_TYPE.ACCOUNT_GUEST, code));
        return result == 0 ? player.LogIn().Team.TeamName : "";
    }

    /// <summary>Forwards each request to the real server, and returns that server's answer.</summary>
    private async Task HandOn()
    {
        while (_thief.IsListening)
        {
            HttpListenerContext call = await _thief.GetContextAsync();
            string question = await new StreamReader(call.Request.InputStream).ReadToEndAsync();
            string? answer = await Http.Post(Server.WebUrl + call.Request.RawUrl, question, Key);
            call.Response.Close(Encoding.UTF8.GetBytes(answer ?? ""), willBlock: true);
        }
    }
}
