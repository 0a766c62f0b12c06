using Longball.Game.Tools;

namespace Longball.Game.Tests;

/// <summary>The operator's list of accounts, and the games that its auto mode simulates for them.</summary>
public sealed class OperatorToolTests : GameTest
{
    private readonly Desk _desk = new();

    public OperatorToolTests()
    {
        KOV.TBL = new TBLManager2();
        Assert.True(KOV.TBL.Initilaize(false));
        Clock.Calendar = _desk;
    }

    [Fact]
    public void AnAccountListWithAFaultIsNotLoadedAtAll()
    {
        Write("1ㆍ1ㆍMoonshotsㆍ30ㆍ60000ㆍ1000ㆍmore\n2ㆍ3ㆍㆍ-1ㆍ0ㆍ0");
        var list = new SIDevManagerTBL();
        Assert.True(list.LoadData("list.txt"));
        Assert.Equal(("Moonshots", 30, 60000, 1000), list.FinDUser(1, 1) is { } user
            ? (user.m_szTeamName, user.m_MaxTrophyCount, user.m_DerbyMaxScore, user.m_DerbyMinScore) : default);
        Assert.Null(list.FinDUser(2, 2));
        Assert.Null(list.GetData(-1) ?? list.GetData(2));

        Write("1ㆍ1ㆍMoonshotsㆍ30ㆍ60000ㆍ1000\n2ㆍ2ㆍRoversㆍ3000000000ㆍ0ㆍ0");
        Assert.False(list.LoadData("list.txt"));
        Assert.Equal(2, list.Fault?.Line);
        Assert.Empty(list.GetListData());
        Assert.False(list.LoadData("missing.txt"));
        Assert.Null(list.Fault);
    }

    [Theory]
    [InlineData("list", true)]
    [InlineData("목록 2", true)]
    [InlineData("../server", false)]
    [InlineData("a\\b", false)]
    [InlineData("C:list", false)]
    [InlineData("..", false)]
    [InlineData("", false)]
    public void ATypedFileNameCannotLeaveItsFolder(string name, bool isPlain) =>
        Assert.Equal(isPlain, DataFiles.IsPlainName(name));

    [Fact]
    public void ASimulatedWinAddsTrophiesAndADrawOrLossEndsTheStreak()
    {
        List<(int Trophies, int Streak)> results = [];
        for (int i = 0; i < 200; i++)
        {
            SIDEV_USER user = Account(trophies: 160, streak: 6, mayWin: 60);
            user.CalcQuickMatchData(_desk);
            Assert.Equal((DEV_USER_STATUS.eDUS_MODIFYED, 2), (user.m_eQuickMatchStatus, user.m_usModifyTeamLevel));
            results.Add((user.m_nModifyTrophyCount, user.m_nModifyStreak));
        }

        Assert.Equal([(148, 0), (160, 0), (190, 7)], results.Distinct().Order());
    }

    [Fact]
    public void SimulatedTrophiesAndDerbyScoresStayBetweenZeroAndTheAccountsLimits()
    {
        for (int i = 0; i < 200; i++)
        {
            SIDEV_USER user = Account(trophies: 5, streak: 1, mayWin: 30);
            user.CalcQuickMatchData(_desk);
            Assert.InRange(user.m_nModifyTrophyCount, 0, 5);

            user.m_DerbyMinScore = 9000;
            user.m_DerbyMaxScore = 8000;
            user.CalcHDerbyData(_desk);
            Assert.InRange(user.m_nModifyDerbyScore, 0, 8000);
            Assert.True(user.m_nModifyDerbyScore == 0 || user.m_nModifyDerbyScore % 10 != 0);
        }
    }

    [Fact]
    public void InAutoModeEachAccountWaitsForTheAnswerToItsLastStep()
    {
        Write("1ㆍ1ㆍAㆍ300ㆍ60000ㆍ1000\n2ㆍ2ㆍBㆍ300ㆍ60000ㆍ1000");
        var list = new SIDevManagerTBL();
        list.LoadData("list.txt");
        Assert.False(list.CheckAutoModeStarted());
        list.AutoModeStart();
        Assert.True(list.CheckAutoModeStarted());
        Tick(list, minutes: 11);
        Assert.Empty(_desk.Asked);
        Tick(list, minutes: 0);
        Assert.Equal(["read 1"], _desk.Asked);
        Tick(list, minutes: 11);
        Tick(list, minutes: 11);
        Assert.Equal(["read 1", "read 2"], _desk.Asked);

        SIDEV_USER first = list.GetData(0)!;
        first.RecvAutoModeData();
        first.RecvAutoModeData();
        for (int i = 0; i < 4; i++)
        {
            Tick(list, minutes: 11);
        }

        Assert.Equal(["read 1", "read 2", "read score 1"], _desk.Asked);
    }

    [Fact]
    public void ChangedAccountsAreCountedUntilTheirStatusIsCleared()
    {
        Write("1ㆍ1ㆍAㆍ300ㆍ60000ㆍ1000\n2ㆍ2ㆍBㆍ300ㆍ60000ㆍ1000");
        var list = new SIDevManagerTBL();
        list.LoadData("list.txt");
        list.GetData(0)!.ReceiveQuickMatch(1, 0, 0);
        SIDevManagerTBL.SelectUserPromotion(list.GetData(0)!);
        SIDevManagerTBL.SelectRandomScoreWithModify(list.GetData(1)!);
        Assert.Equal((1, 1), (list.CheckQuickMatchModifyCount(), list.CheckHDerbyModifyCount()));
        list.ClearQuickMatchDevUserStatus();
        Assert.Equal((0, 1), (list.CheckQuickMatchModifyCount(), list.CheckHDerbyModifyCount()));
    }

    [Fact]
    public void APromotionLiftsAnAccountByOneLeagueUpToTheTop()
    {
        SIDEV_USER user = Account(trophies: 160, streak: 0, mayWin: 0);
        foreach ((int league, int trophies) in new[] { (3, 400), (4, 800), (5, 1300), (6, 2000), (6, 2000) })
        {
            SIDevManagerTBL.SelectUserPromotion(user);
            Assert.Equal((league, trophies), (user.m_usModifyTeamLevel, user.m_nModifyTrophyCount));
        }

        SIDevManagerTBL.SelectUserRelegation(user);
        Assert.Equal((5, 1300), (user.m_usModifyTeamLevel, user.m_nModifyTrophyCount));
        Assert.Equal(
            [1, 1, 2, 9, 9], new byte[] { 1, 2, 3, 10, 99 }.Select(group => (int)SIDevManagerTBL.GetNextLeagueGroup(0, group)));
        Assert.Equal(5, SIDevManagerTBL.GetNextLeagueGroup(5, 4));
        Assert.Equal(
            [2, 9, 10, 10], new byte[] { 1, 8, 9, 0 }.Select(group => (int)SIDevManagerTBL.GetRelegationLeagueGroup(10, group)));
        Assert.Equal(6, SIDevManagerTBL.GetRelegationLeagueGroup(6, 6));
    }

    private static void Write(string lines) => DataFiles.Write("list.txt", System.Text.Encoding.UTF8.GetBytes(lines));

    private static SIDEV_USER Account(int trophies, int streak, int mayWin)
    {
        var user = new SIDEV_USER { m_MaxTrophyCount = mayWin, m_DerbyMaxScore = 60_000 };
        user.ReceiveQuickMatch(trophies < 150 ? (ushort)1 : (ushort)2, trophies, streak);
        return user;
    }

    private void Tick(SIDevManagerTBL list, int minutes)
    {
        _desk.Now = _desk.Now.AddMinutes(minutes);
        list.UpdateUserData(_desk);
    }

    /// <summary>A clock that the tests set. Also records the tool's requests about accounts.</summary>
    private sealed class Desk : TimeProvider, IDevUserHandler
    {
        public DateTimeOffset Now { get; set; } = new(2027, 3, 3, 12, 0, 0, TimeSpan.Zero);

        public List<string> Asked { get; } = [];

        public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

        public override DateTimeOffset GetUtcNow() => Now;

        public void REQ_DEVMAN_USER_DATA(SIDEV_USER user, bool isAuto) => Asked.Add($"read {user.m_UserIndex}");

        public void REQ_DEVMAN_USER_HDERBY_DATA(SIDEV_USER user, bool isAuto) => Asked.Add($"read score {user.m_UserIndex}");

        public void REQ_DEVMAN_USER_APPLY_MODIFY_DATA(SIDEV_USER user, bool isAuto) => Asked.Add($"write {user.m_UserIndex}");

        public void REQ_DEVMAN_USER_HDERBY_APPLY_MODIFY_DATA(SIDEV_USER user, bool isAuto) =>
            Asked.Add($"write score {user.m_UserIndex}");

        public void LogString(string line) { }
    }
}
