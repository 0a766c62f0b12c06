using System.Text;

namespace Longball.Server.Tests;

/// <summary>E-mail addresses and profile names of member accounts, and the codes sent by e-mail.</summary>
public sealed class EmailTests : ServerTest
{
    private const string Home = "the first device";
    private const string Away = "the second device";
    private const string Address = "ann@example.org";
    private const string Password = "correct horse";

    private readonly MailInbox _inbox = new();

    protected override Uri? MailServer => _inbox.Address;

    public override void Dispose()
    {
        base.Dispose();
        _inbox.Dispose();
        GC.SuppressFinalize(this);
    }

    [Fact]
    public async Task ALostPasswordCanBeReplacedWithAnEmailedCode()
    {
        Player owner = NewTeam("Sluggers");
        const string code = "code of Sluggers";
        await Open("slugger", code);
        var identity = new PlatformIdentity(GAME_ACCOUNT_TYPE.ACCOUNT_GOOGLE, code, "slugger", "slugger", "");
        Assert.Equal(0, owner.Ask<A_GAMEACCOUNT_UPDATE_GUESTTOMEMBER>(new R_GAMEACCOUNT_UPDATE_GUESTTOMEMBER(identity)).Result);
        await ProveAddress(code);

        Assert.Equal(0, await Ask("send_code", new() { player_code = Away, email = "ANN@example.org" }));
        string sent = _inbox.TakeCode();
        Assert.Equal(-28, await UseCode(Home, sent));
        Assert.Equal(0, await UseCode(Away, $" {sent.ToLowerInvariant()} ", "battery staple"));
        Assert.Equal(-28, await UseCode(Away, sent));
        Assert.Equal((-4, 0), (await SignIn("slugger", Password), await SignIn("slugger", "battery staple")));
        Assert.Equal(0, Visitor().Ask<A_FIND_ACCOUNT_NAME>(
            new R_FIND_ACCOUNT_NAME((int)GAME_ACCOUNT_TYPE.ACCOUNT_GOOGLE, Away, "slugger")).Result);
        Server.Stop();
        Assert.DoesNotContain(sent, Encoding.UTF8.GetString(File.ReadAllBytes(DatabaseFile)));
    }

    [Fact]
    public async Task AnEmailedCodeExpiresAfterTenMinutesOrFiveWrongTries()
    {
        await Open("slugger", Home);
        await ProveAddress(Home);
        await Ask("send_code", new() { player_code = Away, email = Address });
        string late = _inbox.TakeCode();
        Time.Pass(seconds: 601);
        Assert.Equal(-28, await UseCode(Away, late));

        await Ask("send_code", new() { player_code = Away, email = Address });
        string guessed = _inbox.TakeCode();
        for (int i = 0; i < 5; i++)
        {
            Assert.Equal(-28, await UseCode(Away, $"guess {i}"));
        }

        Assert.Equal(-28, await UseCode(Away, guessed));
    }

    [Fact]
    public async Task AStrangerCanNeitherDiscoverNorFloodAnEmailAddress()
    {
        await Open("slugger", Home);
        await ProveAddress(Home);
        async Task<string> Flood(string address)
        {
            List<int> answers = [];
            for (int i = 0; i < 6; i++)
            {
                answers.Add(await Ask("send_code", new() { player_code = Away, email = address }));
            }

            return string.Join(' ', answers);
        }

        // One code has already been sent, to prove the address.
        Assert.Equal("0 0 0 0 0 -3", await Flood("nobody@example.org"));
        Assert.Equal("0 0 0 0 -3 -3", await Flood(Address));
        Assert.Equal(
            -2, await Ask("send_code", new() { player_code = Away, email = "Ann <ann@example.org>\r\nBcc: all@example.org" }));
        for (int i = 0; i < 4; i++)
        {
            Assert.Contains("RCPT TO:<ann@example.org>", _inbox.Take());
        }

        Time.Pass(hours: 1);
        await Ask("send_code", new() { player_code = Away, email = Address });
        Assert.Contains("RCPT TO:<ann@example.org>", _inbox.Take());
        Assert.Equal(0, _inbox.Count);
    }

    [Fact]
    public async Task AnEmailAddressMustBeProvedAndBelongsToOneAccountOnly()
    {
        await Open("slugger", Home);
        await ProveAddress(Home);
        Time.Pass(seconds: 301);
        Assert.Equal(-8, await Ask("change_email", new() { player_code = Home, email = "new@example.org" }));
        Assert.Equal(-5, await Ask("verify_email", new() { player_code = Home }));

        await Open("pitcher", Away);
        Assert.Equal(-2, await Ask("change_email", new() { player_code = Away, email = "ann" }));
        await Ask("change_email", new() { player_code = Away, email = Address });
        await Ask("verify_email", new() { player_code = Away });
        Assert.Equal(-92, await UseCode(Away, _inbox.TakeCode()));

        await SignIn("slugger", Password, Home);
        await Ask("change_email", new() { player_code = Home, email = "new@example.org" });
        await Ask("send_code", new() { player_code = "a third device", email = Address });
        string older = _inbox.TakeCode();
        await Ask("verify_email", new() { player_code = Home, language = SI_LANGUAGE_TYPE.E_KR });
        Assert.Equal(0, await UseCode(Home, _inbox.TakeCode()));
        Assert.Equal(-28, await UseCode("a third device", older));
        await Ask("verify_email", new() { player_code = Away });
        Assert.Equal(0, await UseCode(Away, _inbox.TakeCode()));
    }

    [Fact]
    public async Task WithoutAMailServerThePlayerIsToldThatNoCodeWillCome()
    {
        await Open("slugger", Home);
        string folder = Directory.CreateDirectory(Path.Combine(Folder, "other")).FullName;
        using var other = new LocalServer(folder) { WebKey = Key, MailServer = null };
        other.Start();
        string body = new Web_Member { player_code = Home, email = Address }.SaveToString();
        string? answer = await Http.Post($"{other.WebUrl}/v1/members/send_code", body, Key);
        Assert.Equal(-63, WebJson.Read<Web_NormalResult>(answer!).state.ret_code);
    }

    [Theory]
    [InlineData("smtp://ann:a%3Ab%40c@mail.example.org:2525/longball@example.org", true)]
    [InlineData("smtp://mail.example.org/longball@example.org", true)]
    [InlineData("smtp://mail.example.org", false)]
    [InlineData("smtp:///longball@example.org", false)]
    [InlineData("http://mail.example.org/longball@example.org", false)]
    [InlineData("mail.example.org", false)]
    public void TheMailServerSettingNeedsAnSmtpHostAndASender(string words, bool isSound)
    {
        const string variable = "LONGBALL_MAIL_SERVER";
        Environment.SetEnvironmentVariable(variable, words);
        try
        {
            using var server = new LocalServer(Folder);
            Assert.Equal(isSound ? new Uri(words) : null, server.MailServer);
        }
        finally
        {
            Environment.SetEnvironmentVariable(variable, null);
        }
    }

    [Fact]
    public async Task ChangingTheProfileNameDoesNotChangeTheSignInName()
    {
        await Open("slugger", Home);
        Assert.Equal(0, await Ask(
            "change_profile", new() { player_code = Home, name = "Ann", photo = "https://example.org/ann.png" }));
        Assert.Equal(-994, await Ask("change_profile", new() { player_code = Home, photo = "file:///etc/passwd" }));
        Assert.Equal(-7, await Ask("change_profile", new() { player_code = Away, name = "Ben" }));
        PL_GoogleLogin login = await DesktopMember.SignIn(Server.WebUrl, Key, "", Away, "slugger", Password);
        Assert.Equal(new PL_GoogleLogin_Info("Ann", "slugger", "https://example.org/ann.png"), login.data);
    }

    private async Task ProveAddress(string player)
    {
        Assert.Equal(0, await Ask("change_email", new() { player_code = player, email = Address }));
        Assert.Equal(0, await Ask("verify_email", new() { player_code = player }));
        Assert.Equal(0, await UseCode(player, _inbox.TakeCode()));
    }

    private async Task Open(string name, string player) =>
        Assert.Equal(0, (await DesktopMember.Open(Server.WebUrl, Key, player, name, Password)).state.ret_code);

    private async Task<int> SignIn(string name, string password, string player = Away) =>
        (await DesktopMember.SignIn(Server.WebUrl, Key, "", player, name, password)).state.ret_code;

    private async Task<int> UseCode(string player, string code, string? password = null) =>
        (await DesktopMember.UseCode(Server.WebUrl, Key, player, code, password)).state.ret_code;

    private async Task<int> Ask(string call, Web_Member request) => WebJson.Read<Web_NormalResult>(
        (await Http.Post($"{Server.WebUrl}/v1/members/{call}", request.SaveToString(), Key))!).state.ret_code;
}
