/*
 * Exercises sign-in, account links, coupons, notices, ads and start-up steps without a device or a
 * game server. The constructor installs a recording proxy as the platform and diverts outgoing
 * packets into _sent. A test triggers game code and then plays the other side itself:
 * VornPlugin.Receive passes in an answer from the platform, NetworkClient.Deliver a packet from
 * the server, and OpenWebApi with Serve handles real HTTP requests. The assertions compare the
 * recorded calls and packets, the user data and the message box.
 */
using System.Net;
using System.Net.Sockets;
using System.Reflection;

namespace Longball.Game.Tests;

/// <summary>The sign-in and the platform's other services, tested with a fake platform.</summary>
public sealed class SignInTests : GameTest
{
    /// <summary>
    /// A success without data. For calls that need no data it is a complete answer; for a guest
    /// login it is the case of a missing player code.
    /// </summary>
    private const string Fine = """{"state":{"ret_code":0}}""";

    private readonly Platform _platform;
    /// <summary>
    /// Packets the game tried to send to the server, in order. The intercept in the constructor
    /// fills it, so tests can compare whole sequences.
    /// </summary>
    private readonly List<object> _sent = [];

    public SignInTests()
    {
        // The created object implements the interface and also derives from Platform, which is why
        // the cast below works and gives access to the recorded calls.
        IQuilvoPluginImpl services = DispatchProxy.Create<IQuilvoPluginImpl, Platform>();
        _platform = (Platform)services;
        KOV.PLUGIN = new iOSSample(services);
        HPlayManager.Boot();
        NetworkClient.Intercept = _sent.Add;
    }

    private static QORManager2 SignIn => KOV.QOR_MANAGER;

    private static TPU2_Popup MessageBox => KOV.UI_GLOBAL.POPUP;

    public override void Dispose()
    {
        // Intercept is static, so without this reset it would go on adding packets to the list of
        // a finished test.
        NetworkClient.Intercept = null;
        base.Dispose();
    }

    [Fact]
    public void AMissingPushTokenIsRequestedOnceMore()
    {
        // Initialized makes the first anonymous sign-in call. The first answer without a token
        // causes the second call; the second such answer is accepted as it is, and the sign-in
        // moves on to maintenance. A further retry would show up as a third sign-in call.
        SignIn.Initialized();
        AnswerSignIn(pushToken: "");
        AnswerSignIn(pushToken: "");

        string[] expected =
        [
            nameof(IQuilvoPluginImpl.FirebaseSignInAnonymousely), nameof(IQuilvoPluginImpl.FirebaseSignInAnonymousely),
            nameof(IQuilvoPluginImpl.LoadMaintenance),
        ];
        Assert.Equal(expected, _platform.Calls);
    }

    [Fact]
    public void RepeatedAnswersToTheSignInAreIgnored()
    {
        // Each answer arrives twice, yet each following step may appear just once: the sign-in
        // leads to LoadMaintenance, and the maintenance answer leads to GuestLogin and
        // GetNoticeUrl.
        SignIn.Initialized();
        AnswerSignIn(pushToken: "phone");
        AnswerSignIn(pushToken: "phone");
        VornPlugin.Receive(VornPlugin.OnGetMaintenance, Fine);
        VornPlugin.Receive(VornPlugin.OnGetMaintenance, Fine);

        string[] expected =
        [
            nameof(IQuilvoPluginImpl.FirebaseSignInAnonymousely), nameof(IQuilvoPluginImpl.LoadMaintenance),
            nameof(IQuilvoPluginImpl.GuestLogin), nameof(IQuilvoPluginImpl.GetNoticeUrl),
        ];
        Assert.Equal(expected, _platform.Calls);
    }

    [Fact]
    public void TheFirstGuestLoginSendsTheDeviceIdAndNoPlayerCode()
    {
        SignIn.m_userData.m_strFirebaseID = "device";
        KOV.WEB.SendFirstGuestLogin();
        // The pattern pins the fields at both ends. The part [^ ]* lets those between them vary,
        // provided that they contain no space.
        Assert.Matches("""^{"gid":100,"player_code":"","adid":"",[^ ]*"f_uid":"device"}$""", _platform.Request);
    }

    /// <summary>
    /// The rows are an answer without a Firebase ID, an error code, a success without a player
    /// code, and a success that names another player. Each must show a message, leave the stored
    /// code "known" untouched and make no further platform call.
    /// </summary>
    [Theory]
    [InlineData(VornPlugin.OnFirebaseSignInAnonymously, """{"data":{"fuid":"","pushToken":"t"}}""")]
    [InlineData(VornPlugin.OnGuestLogin, """{"state":{"ret_code":-47}}""")]
    [InlineData(VornPlugin.OnGuestLogin, Fine)]
    [InlineData(VornPlugin.OnGuestLogin, """{"state":{"ret_code":0},"data":{"player_code":"another"}}""")]
    public void AnAnswerWithoutTheExpectedPlayerStopsTheSignIn(string entryPoint, string answer)
    {
        SignIn.m_userData.m_strPlayerCode = "known";
        VornPlugin.Receive(entryPoint, answer);

        Assert.Equal((true, "known"), (MessageBox.GetActive(), SignIn.m_userData.m_strPlayerCode));
        Assert.Empty(_platform.Calls);
    }

    [Fact]
    public void AMessageAppearsAndTheSignInRestartsIfAWebServiceDoesNotAnswer()
    {
        // An empty text stands for a service that gave no answer. Pressing OK in the message must
        // start again from the anonymous sign-in, whichever of the two services failed.
        foreach (string entryPoint in (string[])[VornPlugin.OnGetMaintenance, VornPlugin.OnGuestLogin])
        {
            VornPlugin.Receive(entryPoint, "");
            Assert.True(MessageBox.GetActive());
            MessageBox.ProcessPopupCase(BTC_TYPE2.eBTC_POPUP_OK);
            Assert.Equal(nameof(IQuilvoPluginImpl.FirebaseSignInAnonymousely), _platform.Calls[^1]);
        }
    }

    /// <summary>
    /// The gift is JSON inside the description text, with an item number as key and an amount as
    /// value: {'1001':5} becomes item 1001, amount 5. The refused rows lack an amount, have a key
    /// that is no number, or carry an error code despite a valid gift.
    /// </summary>
    [Theory]
    [InlineData(0, "{'1001':5}", true)]
    [InlineData(0, "{'1001'}", false)]
    [InlineData(0, "{'gems':5}", false)]
    [InlineData(-57, "{'1001':5}", false)]
    public void AnAcceptedCouponWithAValidGiftIsSentToTheServerAndAnyOtherIsExplained(int code, string worth, bool accepted)
    {
        SignIn.ClickCouponSubmitButton("SPRING");
        Assert.Equal("""{"gid":100,"coupon_str":"SPRING","player_code":""}""", _platform.Request);

        VornPlugin.Receive(
            VornPlugin.OnUseCoupon,
            WebJson.Write(new Web_CouponsUseResult { state = new(code), data = new() { description = worth } }));

        // The outcomes exclude each other: either the packet goes out and no message appears, or a
        // message appears and nothing is sent.
        Assert.Equal(accepted ? [new R_CUPON_USE(1001, 5, "SPRING")] : [], _sent);
        Assert.Equal(!accepted, MessageBox.GetActive());
    }

    [Fact]
    public void CallsToThePlatformReachTheRightService()
    {
        (Action Call, string Service, string Request)[] calls =
        [
            (() => KOV.WEB.SendLinkFirebase("code", "device"), nameof(IQuilvoPluginImpl.LinkFirebase),
                """{"gid":100,"player_code":"code","f_uid":"device"}"""),
            (() => KOV.WEB.SendLinkSns("code", "slugger"), nameof(IQuilvoPluginImpl.LinkSNS),
                """{"gid":100,"player_code":"code","google":"slugger","apple":"","facebook":""}"""),
            (() => KOV.PLUGIN.OnClickLogTrace("{}"), nameof(IQuilvoPluginImpl.LogTrace), "{}"),
            (() => KOV.PLUGIN.OnGetUserByFuid("{}"), nameof(IQuilvoPluginImpl.GetUserByFuid), "{}"),
            (() => KOV.PLUGIN.OnGetUserBySNS("{}"), nameof(IQuilvoPluginImpl.GetUserBySNS), "{}"),
            (() => KOV.PLUGIN.UserConcurrent("{}"), nameof(IQuilvoPluginImpl.UserConcurrent), "{}"),
            (() => KOV.PLUGIN.UpdateInfo("{}"), nameof(IQuilvoPluginImpl.UpdateInfo), "{}"),
            (() => KOV.PLUGIN.LoadPopup("hello"), nameof(IQuilvoPluginImpl.LoadPopup), "hello"),
            (() => KOV.PLUGIN.OnClickCheckValidation("{}"), nameof(IQuilvoPluginImpl.CheckValidation), "{}"),
            (() => QOR.login(NCommon.LoginType.GUEST), nameof(IQuilvoPluginImpl.FirebaseSignInAnonymousely), ""),
            (() => QOR.Terms_Policy_FAQ_Service(BTC_TYPE2.eBTC_LOGO_TERMSOFUSE), nameof(IQuilvoPluginImpl.LoadWebPage), "EN"),
            (QOR.Terms_Policy_FAQ_Service_FAQ, nameof(IQuilvoPluginImpl.LoadWebPage), "EN"),
            (QOR.ContactUs, nameof(IQuilvoPluginImpl.LoadCSPage), "EN"),
            (KOV.PLUGIN.OnClickFirebaseUserInfo, nameof(IQuilvoPluginImpl.FirebaseUserInfo), ""),
            (KOV.PLUGIN.localNotiCount, nameof(IQuilvoPluginImpl.GetLocalNotificationCount), ""),
            (KOV.PLUGIN.cancelAllNoti, nameof(IQuilvoPluginImpl.CancelAllNotification), ""),
        ];
        // The proxy keeps its list from row to row, so the last entry is the one that belongs to
        // the call just made. Request is overwritten by each call, and is empty for services
        // without a text argument.
        foreach ((Action call, string service, string request) in calls)
        {
            call();
            Assert.Equal((service, request), (_platform.Calls[^1], _platform.Request));
        }

        // A push token that arrives with the user information is stored and at once passed on to
        // the platform through UpdatePushInfo.
        VornPlugin.Receive(VornPlugin.OnFirebaseUserInfo, """{"data":{"pushToken":"phone"}}""");
        Assert.Equal(
            ("phone", nameof(IQuilvoPluginImpl.UpdatePushInfo)), (SignIn.m_userData.m_strPushToken, _platform.Calls[^1]));
        // The protocol version in NET_CLIENT does not match yet. The game must then send no packet
        // and show the message that ends the application.
        SignIn.m_userData.m_strPlayerCode = "known";
        SignIn.GServer_TOKEN_AUTH();
        Assert.Equal((0, POPUP_CASE2.ePC_APPLICATION_QUIT), (_sent.Count, MessageBox.PCASE));
        Assert.Contains("(0)", MessageBox.Message, StringComparison.Ordinal);

        // With matching versions the same call now sends the login packet with the stored player
        // code.
        KOV.NET_CLIENT.m_btPtclVersion = Protocol.Version;
        SignIn.GServer_TOKEN_AUTH();
        Assert.Equal([new R_NEW_USER_DATA(GAME_ACCOUNT_TYPE.ACCOUNT_GUEST, "known")], _sent);
    }

    /// <summary>
    /// A code with a known description is logged with that text, as for -56; a code without one is
    /// logged as the bare number, as for -30.
    /// </summary>
    [Theory]
    [InlineData(-56, " ret_code \t: -56, message : Coupon_str is not found  ")]
    [InlineData(-30, "-30")]
    public void AnUnhandledAnswerIsLoggedOnlyIfItReportsAnError(int code, string text)
    {
        List<string> lines = [];
        void Keep(LogEntry entry) => lines.Add(entry.Message);
        Log.Written += Keep;
        // This success must leave no line, so the list may hold just the line for the error that
        // follows.
        VornPlugin.Receive(VornPlugin.OnLinkFirebase, Fine);
        VornPlugin.Receive(VornPlugin.OnLinkFirebase, WebJson.Write(new Web_NormalResult { state = new(code) }));
        // Written outlives the test, so the handler has to be removed. Removal works because both
        // uses of Keep convert to equal delegates.
        Log.Written -= Keep;
        Assert.Equal([$"{VornPlugin.OnLinkFirebase}: {text}"], lines);
    }

    [Fact]
    public void PushSettingsAreSentAsThePlayerSetThem()
    {
        GAME_OPTION_MANAGER.NIGHT_PUSH_ON = false;
        SignIn.ClickPushButton();
        // The option is turned on again before the assertion, because a failed assertion throws
        // and would skip the reset.
        GAME_OPTION_MANAGER.NIGHT_PUSH_ON = true;

        Assert.Equal(
            """{"gid":100,"push_token":"","allow_push":true,"ad_push":false,"night_push":false,"player_code":""}""",
            _platform.Request);
    }

    [Fact]
    public void NoticesWithoutAUrlOrAValidIndexAreSkipped()
    {
        // The field num gives the index, not the key: d1 has number 5, and its address does not
        // appear at index 1. The entry d2 has a valid number but an empty address, so index 1
        // stays null, and of the five indexes just 4 has an address.
        VornPlugin.Receive(VornPlugin.OnGetNoticeUrl, """
            {"state":{"ret_code":0},"data":{"d1":{"num":"5","url":"a"},"d2":{"num":"1","url":""},"d4":{"num":"4","url":"d"}}}
            """);

        Assert.Equal([null, null, null, null, "d"], Enumerable.Range(0, 5).Select(KOV.ACCOUNT.GetNoticeURL));
    }

    /// <summary>
    /// A found player's code is taken over without a platform call. The code -32 means that nobody
    /// was found and leads to one call, the guest login. A failed HTTP request shows a message and
    /// does not fall back to a guest, even though its body reports success.
    /// </summary>
    [Theory]
    [InlineData(200, """{"state":{"ret_code":0},"player_code":"found"}""", "found", 0, false)]
    [InlineData(200, """{"state":{"ret_code":-32}}""", "", 1, false)]
    [InlineData(500, Fine, "", 0, true)]
    public async Task AnAccountLookupThatFindsNobodyMakesThePlayerAGuest(
        int status, string answer, string code, int logins, bool fails)
    {
        using HttpListener api = OpenWebApi();
        // A letter outside ASCII shows that the body is sent unescaped and that the hash checked
        // in Serve is computed over the same text.
        SignIn.m_userData.m_strFirebaseID = "é";
        KOV.WEB.SendFirstSNSLogin();

        Assert.Equal(("/v1/players/user_by_fuid", """{"gid":100,"f_uid":"é"}"""), await Serve(api, answer, status));

        (string, int, bool) Outcome() => (SignIn.m_userData.m_strPlayerCode, _platform.Calls.Count, MessageBox.GetActive());
        // The answer arrives in the background, so the world is stepped until the outcome differs
        // from its starting value. Every row expects such a difference; on a timeout the assertion
        // below shows what was reached.
        SpinWait.SpinUntil(() =>
        {
            World.Step(0);
            return Outcome() != ("", 0, false);
        }, TimeSpan.FromMinutes(1));
        Assert.Equal((code, logins, fails), Outcome());
    }

    [Fact]
    public async Task ANoticeIsScheduledOnTheDeviceAfterTheWebServiceAcceptsIt()
    {
        using HttpListener api = OpenWebApi();
        // Single-digit parts of the date keep no leading zero: 09:05:00 on 2 March becomes
        // "2027-3-2 9:5:0", both in the web request and in the call to the device.
        SignIn.SendLocalPush(new DateTime(2027, 3, 2, 9, 5, 0), "Tickets", "full");
        (string? path, string body) = await Serve(api, """
            {"state":{"ret_code":0},"data":{"reserve_date":"2027-3-2 9:5:0","title":"Tickets","message":"full"}}
            """);
        Assert.Equal(
            ("/v1/pushs/reserve",
                """{"gid":100,"title":"Tickets","message":"full","reser_date":"2027-3-2 9:5:0","server_num":1}"""),
            (path, body));
        // The device is called after the web service's answer has been processed, which takes
        // further steps of the world.
        SpinWait.SpinUntil(() =>
        {
            World.Step(0);
            return _platform.Calls.Count > 0;
        }, TimeSpan.FromMinutes(1));
        Assert.Equal([nameof(IQuilvoPluginImpl.ReserveLocalNotification)], _platform.Calls);
        // The proxy keeps the first argument, so this checks the date but not the title or the
        // message.
        Assert.Equal("2027-3-2 9:5:0", _platform.Request);
    }

    [Fact]
    public void ThePlayerCodeAndTheAcceptanceOfTermsAreStored()
    {
        SignIn.m_userData.m_strPlayerCode = "known";
        // The two values are saved by separate calls. Reading both back shows that the second save
        // does not wipe out what the first one stored.
        QOR.SaveUserData();
        SignIn.m_btAgreement = 1;
        QOR.SaveUserAgreement();
        QOR_USER stored = StoredUser();
        Assert.Equal(("known", 1), (stored.m_strPlayerCode, stored.btAgreement));
    }

    /// <summary>
    /// Interpolation goes through ToString, so a user formatted into a log line or a message must
    /// not reveal the code there.
    /// </summary>
    [Fact]
    public void TheUserRecordNeverPrintsThePlayerCode() =>
        Assert.DoesNotContain("known", $"{new QOR_USER { m_strPlayerCode = "known" }}");

    [Fact]
    public void TermsAcceptedOnAnotherServerAlsoCountOnTheHomeServer()
    {
        SignIn.EnterServer(new("somebody's", IsHome: false));
        SignIn.m_btAgreement = 1;
        SignIn.AgreementSaveUserData();
        // Clearing HOST leaves the visited server before the store is read, so the acceptance has
        // to be found in the home server's data.
        KOV.HOST = null;
        Assert.Equal(1, StoredUser().btAgreement);
    }

    [Fact]
    public void AfterALogoutTheNextStartAsksHowToSignIn()
    {
        // Both values start at 1. The logout must clear the chosen way to sign in but keep the
        // acceptance of the terms, and the guest login that follows stores its new player code
        // beside them.
        SignIn.m_btAgreement = SignIn.m_btSelected_First_LoginType = 1;
        SignIn.ClickLogoutButton();
        VornPlugin.Receive(VornPlugin.OnGuestLogin, """{"state":{"ret_code":0},"data":{"player_code":"guest"}}""");
        QOR_USER stored = StoredUser();
        Assert.Equal(("guest", 1, 0), (stored.m_strPlayerCode, stored.btAgreement, stored.btSelected_First_LoginType));
    }

    [Fact]
    public void TheAdCoolDownStartsWhenTheServerAnswers()
    {
        AdsManager ads = KOV.ADS.m_ADSManager;
        bool listed = false;
        ads._REQ_ADS_REWARD_LIST(asker: null, Texts.AdRewardsNotReady, () => listed = true);
        Assert.Equal([new R_ADS_REWARD_LIST()], _sent);
        // Of the 60 seconds to wait, 20 pass in the step below, so 40 remain. The full period of
        // 600 seconds must not be used here. The result is rounded to absorb small errors from
        // adding up frames.
        NetworkClient.Deliver(new A_ADS_REWARD_LIST(0, new(LadderId: 2, Views: 7, CoolSeconds: 600, WaitSeconds: 60)));
        Step(20, frame: 1);
        Assert.Equal((true, true, 40), (listed, ads.IsCoolTime(), MathF.Round(ads.GetAdsRewardCoolTime())));
    }

    [Fact]
    public void ThePauseBetweenAdsLasts25Seconds()
    {
        AdsManager ads = KOV.ADS.m_ADSManager;
        // The pause runs from the end of an ad. The checks fall at 24 and 26 seconds, one second
        // to either side of the limit.
        ads.EndView();
        Step(24, frame: 1);
        Assert.False(ads.IsViewNextAds());
        Step(2, frame: 1);
        Assert.True(ads.IsViewNextAds());
    }

    [Fact]
    public void TheSignedInAccountChangesAfterTheServerHasLinkedTheTeam()
    {
        const string member = """{"state":{"ret_code":0},"data":{"name":"slugger","email":"slugger"}}""";
        SignIn.m_userData.m_strPlayerCode = "known";
        SignIn.StartLink(NCommon.LoginType.GOOGLE);
        // The platform's answer alone changes no account. It makes the game ask the server about
        // the Google account, and the server's reply triggers the request to link it.
        VornPlugin.Receive(VornPlugin.OnGoogleLogin, member);
        NetworkClient.Deliver(new A_FIND_SNS_ACCOUNT(GAME_ACCOUNT_TYPE.ACCOUNT_GOOGLE));
        Assert.Equal(
            [
                new R_FIND_SNS_ACCOUNT(GAME_ACCOUNT_TYPE.ACCOUNT_GOOGLE, "slugger"),
                new R_GAMEACCOUNT_UPDATE_GUESTTOMEMBER(new(GAME_ACCOUNT_TYPE.ACCOUNT_GOOGLE, "known", "slugger", "slugger", "")),
            ], _sent);
        // A result other than 0 is a refusal, so the user ID and the login type must stay empty.
        NetworkClient.Deliver(new A_GAMEACCOUNT_UPDATE_GUESTTOMEMBER { Result = 100 });
        Assert.Equal(("", NCommon.LoginType.NONE), (SignIn.m_userData.m_strUserID, SignIn.m_Cur_Login_Type));

        // The account from the platform's answer is still pending after the refusal, so a later
        // success can put it into effect.
        NetworkClient.Deliver(
            new A_GAMEACCOUNT_UPDATE_GUESTTOMEMBER(0, GAME_ACCOUNT_TYPE.ACCOUNT_GOOGLE, "player1", Guid.NewGuid(), 1));
        Assert.Equal(("slugger", NCommon.LoginType.GOOGLE), (SignIn.m_userData.m_strUserID, SignIn.m_Cur_Login_Type));
    }

    /// <summary>
    /// A stored Apple ID makes no difference: with and without one, a message appears and the login
    /// type stays NONE.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("77")]
    public void ADesktopCannotSignInWithAnAppleAccount(string known)
    {
        SignIn.m_userData.m_strAppleID = known;
        SignIn.SignInWith(NCommon.LoginType.APPLE);
        Assert.Equal((true, NCommon.LoginType.NONE), (MessageBox.GetActive(), SignIn.m_Cur_Login_Type));
    }

    [Fact]
    public void AnAppleAccountIsStoredAndItsLinkToATeamIsRequested()
    {
        const string member =
            """{"state":{"ret_code":0},"data":{"id":"77","name":"Optional(giveName: Ann familyName: Lee )","email":"a@b"}}""";
        // The single name text is split into a given and a family name, and the start-up returns
        // to the step that signs in again.
        SignIn.OnAppleLogin(member);
        QOR_USER user = SignIn.m_userData;
        Assert.Equal(
            ("77", "Ann", "Lee", "a@b"),
            (user.m_strAppleID, user.m_strAppleGivenName, user.m_strAppleFamilyName, user.m_strAppleEMail));
        Assert.Equal(HLoginProcess.enumStep.eStep_Re_Login, KOV.LOGIN_PROCESS.m_eStep);

        // With APPLE as the account to change to, a positive credential answer sends the link
        // request. It carries the stored ID 77 but leaves the name empty, although the names are
        // known.
        SignIn.m_eLogout_ChangeLoginType = NCommon.LoginType.APPLE;
        SignIn.OnAppleIDCredential(Fine);
        Assert.Equal([new R_GAMEACCOUNT_UPDATE_GUESTTOMEMBER(new(GAME_ACCOUNT_TYPE.ACCOUNT_APPLE, "", "77", "", ""))], _sent);
    }

    /// <summary>
    /// Code 1 is the player's own cancellation and shows nothing; another error such as -997 shows
    /// a message. The user ID stays empty in both cases.
    /// </summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(-997, true)]
    public void AFailedSignInIsExplainedUnlessThePlayerCancelledIt(int code, bool explained)
    {
        VornPlugin.Receive(VornPlugin.OnGoogleLogin, WebJson.Write(new PL_GoogleLogin { state = new(code) }));
        Assert.Equal((explained, ""), (MessageBox.GetActive(), SignIn.m_userData.m_strUserID));
    }

    /// <summary>
    /// The text is split at spaces, and the second and fourth pieces are taken. With "Ann Bo"
    /// everything after Ann moves by one, so the fourth piece is the label "familyName:". Texts
    /// with too few pieces give empty names, even "Ann Lee", which does have a second piece.
    /// </summary>
    [Theory]
    [InlineData("Optional(giveName: Ann familyName: Lee )", "Ann", "Lee")]
    [InlineData("Optional(giveName: Ann Bo familyName: Lee )", "Ann", "familyName:")]
    [InlineData("Optional(", "", "")]
    [InlineData("Ann Lee", "", "")]
    public void TheUsersNamesAreReadFromFixedPositionsInASignInAnswer(string text, string given, string family) => Assert.Equal(
        (given, family),
        (QORManager2.AppleLoginNameSplit(text, givenName: true), QORManager2.AppleLoginNameSplit(text, givenName: false)));

    [Fact]
    public void AfterTheServersPermissionTheGameSendsTheRequestToLinkTheAccount()
    {
        // The wrapper is removed from the ID, so Optional("77") is sent as 77, while the picture
        // address "Optional()" goes out unchanged.
        SignIn.Option_Login_Sns("""
            {"state":{"ret_code":0},"data":{"id":"Optional(\"77\")","name":"Ann","photoUrl":"Optional()"}}
            """);
        Assert.Equal("", SignIn.m_userData.m_strUserID);
        NetworkClient.Deliver(new A_FIND_SNS_ACCOUNT(GAME_ACCOUNT_TYPE.ACCOUNT_GOOGLE));
        Assert.Equal(
            [new R_GAMEACCOUNT_UPDATE_GUESTTOMEMBER(new(GAME_ACCOUNT_TYPE.ACCOUNT_GOOGLE, "", "77", "Ann", "Optional()"))],
            _sent);

        FaceBookManager friends = KOV.FB_MANAGER;
        friends.m_ReqUserID = "77";
        friends.m_FBDataList["77"] = new("Ann", m_Pic: null);
        // An entry without a picture does not count as received, and neither does a null argument;
        // the check passes once the picture is there.
        Assert.False(friends.IsRecvFBData() || friends.IsRecvComplete(null));
        friends.m_FBDataList["77"] = new("Ann", new Texture(1, 1));
        Assert.True(friends.IsRecvFBData());
    }

    [Fact]
    public void WithoutAPlatformTheDeviceSignsInWithAnIdThatItKeeps()
    {
        (NCommon.LoginType Type, AuthManager.enumLoginType Origin, string Id)[] ways =
        [
            (NCommon.LoginType.GOOGLE, AuthManager.enumLoginType.login_google, "^GOOGLE_[0-9A-F]{32}$"),
            (NCommon.LoginType.APPLE, AuthManager.enumLoginType.login_apple, "^APPLE_[0-9A-F]{32}$"),
            (NCommon.LoginType.NONE, AuthManager.enumLoginType.login_face_book, "^[0-9A-F]{32}$"),
        ];
        foreach ((NCommon.LoginType type, AuthManager.enumLoginType origin, string id) in ways)
        {
            // The ways share one test instance, so the calls, the user and the login state are
            // reset before each.
            _platform.Calls.Clear();
            (SignIn.m_userData, SignIn.m_Cur_Login_Type) = (new(), type);
            (KOV.AUTH.m_eLoginProcessType, KOV.AUTH.m_eLoginState) = (origin, AuthManager.enumLoginStep.none);
            KOV.AUTH.AuthSuccess_EditorWindow();
            QOR_USER user = SignIn.m_userData;
            string first = user.m_strUserID;
            Assert.Matches(id, first);
            // The second call must find the ID made by the first and reuse it, not generate
            // another.
            KOV.AUTH.AuthSuccess_EditorWindow();
            Assert.Equal((first, first), (user.m_strUserID, user.m_strFirebaseID));
            // Joining the three platform IDs proves that just one of them was filled: a second one
            // would make the text longer than any of the candidates.
            Assert.Single([$"FB_{first}", $"AP_{first}", first], own =>
                own == user.m_strFacebookID + user.m_strAppleID + user.m_strGoogleID);
            // One entry, although the method ran twice: the repeated success must not load the
            // maintenance state again.
            Assert.Equal([nameof(IQuilvoPluginImpl.LoadMaintenance)], _platform.Calls);
        }

        Assert.StartsWith("FACEBOOK_", QORManager2.GetFacebook_WindowID());
    }

    [Fact]
    public void ALeftoverAccountIsSignedOutBeforeANewSignIn()
    {
        SignIn.Initialized();
        // IDs left from an earlier account mean that a sign-out must come first, from Facebook and
        // then from Firebase. After that the sign-in begins anew with an empty user.
        SignIn.m_userData.m_strFacebookID = SignIn.m_userData.m_strFirebaseID = "someone";
        _platform.Calls.Clear();
        KOV.AUTH.AuthSuccess_EditorWindow();
        string[] expected =
        [
            nameof(IQuilvoPluginImpl.FacebookSignOut), nameof(IQuilvoPluginImpl.FirebaseSignOut),
            nameof(IQuilvoPluginImpl.FirebaseSignInAnonymousely),
        ];
        Assert.Equal(expected, _platform.Calls);
        Assert.Equal(new QOR_USER(), SignIn.m_userData);
    }

    [Fact]
    public void OnlyTheLoginScreenAsksAKnownFacebookUserToSignInAgain()
    {
        // Without a Facebook ID the player is asked to sign in. With one, the profile is loaded
        // instead, unless the login process was started from the logo window, where the sign-in is
        // shown again.
        KOV.PLUGIN.OnClickFacebookSignIn();
        SignIn.m_userData.m_strFacebookID = "FB_77";
        KOV.PLUGIN.OnClickFacebookSignIn();
        KOV.AUTH.m_eLoginProcessType = AuthManager.enumLoginType.logo_win_first_start_bt;
        KOV.PLUGIN.OnClickFacebookSignIn();
        string[] expected =
        [
            nameof(IQuilvoPluginImpl.FacebookSignIn), nameof(IQuilvoPluginImpl.FacebookProfile),
            nameof(IQuilvoPluginImpl.FacebookSignIn),
        ];
        Assert.Equal(expected, _platform.Calls);
    }

    /// <summary>
    /// One update runs through as many steps as it can and stops at the first that waits. The flag
    /// selects the branch, so the same starting step can end in two different waits.
    /// </summary>
    [Theory]
    [InlineData(
        HLoginProcess.enumStep.eStep_android_first_patch_check_size, false, HLoginProcess.enumStep.eStep_AtferPathAwake_wait)]
    [InlineData(HLoginProcess.enumStep.eStep_AtferPathAwake_end, false, HLoginProcess.enumStep.eStep_second_patch_end_wait)]
    [InlineData(HLoginProcess.enumStep.eStep_AtferPathAwake_end, true, HLoginProcess.enumStep.eStep_ios_second_connect_wait)]
    [InlineData(
        HLoginProcess.enumStep.eStep_second_patch_download_ok, false, HLoginProcess.enumStep.eStep_android_first_patch_ing)]
    [InlineData(HLoginProcess.enumStep.eStep_second_patch_download_ok, true, HLoginProcess.enumStep.eStep_ios_second_patch_ing)]
    public void StartUpStepsFollowEachOtherUntilOneHasToWait(
        HLoginProcess.enumStep from, bool otherBranch, HLoginProcess.enumStep to)
    {
        HLoginProcess start = KOV.LOGIN_PROCESS;
        (start.m_eStep, start.m_bIosVesrion) = (from, otherBranch);
        Step(0.1f);
        Assert.Equal((to, false), (start.m_eStep, start.IsLoginProcessComplete()));

        (Action Call, HLoginProcess.enumStep Wait, bool Complete)[] news =
        [
            (start._OnFirstPatchEnd, HLoginProcess.enumStep.eStep_AtferPathAwake_wait, false),
            (start.DisableSecondPatch, HLoginProcess.enumStep.eStep_second_patch_end_wait, false),
            (start.ReConnetLogin, HLoginProcess.enumStep.eStep_android_after_patch_start_end_wait, true),
        ];
        // The three events run in order after every row, and each must lead to the same wait
        // wherever the row itself stopped.
        foreach ((Action call, HLoginProcess.enumStep wait, bool complete) in news)
        {
            call();
            Step(0.1f);
            Assert.Equal((wait, complete), (start.m_eStep, start.IsLoginProcessComplete()));
        }
    }

    /// <summary>The title may open anew while the start-up still waits for an answer.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task AStartUpIgnoresLateAnswersToAnEarlierOne(bool hasVersionFile)
    {
        using HttpListener api = OpenWebApi();
        // With or without a storage address, the first request of the start-up reaches the same
        // listener, so both variants can be held back and answered here.
        string storage = hasVersionFile ? KOV.SETTINGS.WebManagerURL + "/" : "";
        KOV.SETTINGS = KOV.SETTINGS with { StoragePathService = storage, StoragePathInside = storage };
        List<HttpListenerContext> calls = [];
        // Starts twice and keeps both requests unanswered, so that the first is outdated by the
        // time it gets its answer.
        for (int i = 0; i < 2; i++)
        {
            KOV.LOGIN_PROCESS.m_eStep = HLoginProcess.enumStep.eStep_Re_Login;
            Step(0.1f);
            calls.Add(await api.GetContextAsync().WaitAsync(TestContext.Current.CancellationToken));
        }

        // The outdated request fails first and must show nothing. This check uses its whole time
        // when it passes, hence the short limit; the second waits for something to happen and can
        // stop early.
        Assert.False(IsRefusalShown(calls[0], seconds: 0.3));
        Assert.True(IsRefusalShown(calls[1], seconds: 20));

        static bool IsRefusalShown(HttpListenerContext call, double seconds)
        {
            call.Response.StatusCode = 500;
            call.Response.Close();
            return SpinWait.SpinUntil(
                () =>
                {
                    Step(0.1f);
                    return MessageBox.GetActive();
                },
                TimeSpan.FromSeconds(seconds));
        }
    }

    /// <summary>Closes the store, and reads the user from it again.</summary>
    private static QOR_USER StoredUser()
    {
        // Closing first makes the query below read what was really saved, not values still held in
        // memory.
        KOV.DB_MANAGER.Destroy();
        var stored = new QOR_USER();
        Assert.True(KOV.DB_MANAGER.QueryUserAccountInfo(stored));
        return stored;
    }

    private static void AnswerSignIn(string pushToken) => VornPlugin.Receive(
        VornPlugin.OnFirebaseSignInAnonymously,
        WebJson.Write(new PL_FirebaseSignInAnonymously { data = new("device", pushToken: pushToken) }));

    /// <summary>Answers one request, and returns its address and text.</summary>
    private static async Task<(string? Path, string Body)> Serve(HttpListener api, string answer, int status = 200)
    {
        HttpListenerContext call = await api.GetContextAsync().WaitAsync(TestContext.Current.CancellationToken);
        string body = new StreamReader(call.Request.InputStream).ReadToEnd();
        // Every request must carry the hash of its body in this header, so each test that uses
        // Serve checks it too.
        Assert.Equal(WebManager.ToHmac(body), call.Request.Headers["REQ_DATA"]);
        call.Response.StatusCode = status;
        call.Response.Close(System.Text.Encoding.UTF8.GetBytes(answer), willBlock: true);
        return (call.Request.RawUrl, body);
    }

    /// <summary>
    /// Call this before the game sends its request, since it points the web address in the settings
    /// to the new listener. The caller has to dispose the listener.
    /// </summary>
    private static HttpListener OpenWebApi()
    {
        using (var free = new TcpListener(IPAddress.Loopback, 0))
        {
            free.Start();
            KOV.SETTINGS = KOV.SETTINGS with { WebManagerURL = $"http://{free.LocalEndpoint}" };
        }

        var api = new HttpListener { Prefixes = { KOV.SETTINGS.WebManagerURL + "/" } };
        api.Start();
        return api;
    }

    /// <summary>Records the calls to the platform, and answers none.</summary>
    public class Platform : DispatchProxy
    {
        public List<string> Calls { get; } = [];

        /// <summary>The first argument of the last call to the platform; empty if there was none or it was no string.</summary>
        public string Request { get; private set; } = "";

        protected override object? Invoke(MethodInfo? targetMethod, object?[]? args)
        {
            Calls.Add(targetMethod!.Name);
            // A call without a leading text resets the value, so a test cannot mistake an earlier
            // call's argument for this one's.
            Request = args is [string request, ..] ? request : "";
            return null;
        }
    }
}
