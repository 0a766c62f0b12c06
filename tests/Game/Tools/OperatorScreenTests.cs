using Longball.Game.Tools;
using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Tests;

/// <summary>The operator's screen against a server whose answers the test writes.</summary>
public sealed class OperatorScreenTests : DerbyTest
{
    public OperatorScreenTests()
    {
        Screens.FindAndAddUIGroupAndSetCurrent(TPUI2_GROUP.eT2G_DEV_AMANAGER_TOOL);
        DataFiles.Write(
            "Temp/mine.txt", System.Text.Encoding.UTF8.GetBytes("1ㆍ1ㆍMoonshotsㆍ400ㆍ60000ㆍ1000\n2ㆍ2ㆍRoversㆍ400ㆍ50000ㆍ1000"));
        Write("Main/FileOpen/FileName", "mine");
        Screens.OnClick(Control.eBTC_DEV_MANAGER_LOAD_TBL);
        Agree();
        Box.ClosePopupCase();
    }

    private static TPUI2Manager Screens => KOV.UI_MANAGER;

    private static TPU2_Popup Box => KOV.UI_GLOBAL.POPUP;

    private static DevManagerUIData Desk => Screens.FindUI<TPUI2Group_DevManager>()!.Desk;

    private static IReadOnlyList<SIDEV_USER> Accounts => Desk.Accounts;

    [Fact]
    public void ARefusedOperatorKeyShowsAMessageThatEndsTheGame()
    {
        Write("Login/KeyCode", "12");
        Screens.OnClick(Control.eBTC_DEV_MANAGER_KEYCODE_CHECK);
        NetworkClient.Deliver(new A_DEVMAN_CHECK_KEYCODE(3));
        Assert.Equal(("키코드 인증에 실패하였습니다.!!", POPUP_CASE2.ePC_APPLICATION_QUIT), (Box.Message, Box.PCASE));
    }

    [Fact]
    public void TheOperatorCanRandomiseOnlyScoresThatAreLoaded()
    {
        Screens.OnClick(Control.eBTC_DEV_MANAGER_HDERBY_MENU);
        Screens.OnClick(Control.eBTC_DEV_MANAGER_RANDOM_PROMOTION_MENU);
        Agree();
        Assert.StartsWith("먼저 유저데이터를", Box.Message, StringComparison.Ordinal);

        Accounts[0].ReceiveDerby(30_000);
        int least = 30_000;
        for (int draw = 0; draw < 3; draw++)
        {
            Screens.OnClick(Control.eBTC_DEV_MANAGER_RANDOM_PROMOTION_MENU);
            Agree();
            Assert.InRange(Accounts[0].m_nModifyDerbyScore, least, 60_000);
            least = Accounts[0].m_nModifyDerbyScore;
        }

        Assert.Equal((0, DEV_USER_STATUS.eDUS_INITIALIZE), (Accounts[1].m_nModifyDerbyScore, Accounts[1].m_eHDerbyStatus));
    }

    [Fact]
    public void ARefusedAutoModeRequestDoesNotKeepTheOperatorFromReadingAllAccounts()
    {
        Accounts[0].UpdateAutoMode(Desk);
        NetworkClient.Deliver(new A_DEVMAN_USER_DATA { Result = OperatorResult.WrongKey });
        Screens.OnClick(Control.eBTC_DEV_MANAGER_QUICK_MATCH_MENU);
        Screens.OnClick(Control.eBTC_DEV_MANAGER_RECV_DATA_MENU);
        Agree();
        foreach (SIDEV_USER user in Accounts)
        {
            NetworkClient.Deliver(new A_DEVMAN_USER_DATA(0, user.m_UserIndex, user.m_TeamIndex, 2, 160, Streak: 4));
        }

        Assert.StartsWith("모든 유저의 데이터를 갱신", Box.Message, StringComparison.Ordinal);
        SIDevManagerTBL.SelectUserPromotion(Accounts[0]);
        Assert.Equal((3, 4), (Accounts[0].m_usModifyTeamLevel, Accounts[0].m_nModifyStreak));
    }

    [Theory]
    [InlineData(1, "유저인덱스(1)와 팀인덱스(1)")]
    [InlineData(3, "키코드 인증에 실패")]
    public void ARefusedChangeStaysMarkedAsUnsaved(byte result, string told)
    {
        Screens.OnClick(Control.eBTC_DEV_MANAGER_HDERBY_MENU);
        Accounts[0].ReceiveDerby(30_000);
        SIDevManagerTBL.SelectRandomScoreWithCurrent(Accounts[0]);
        Screens.OnClick(Control.eBTC_DEV_MANAGER_APPLY_MENU);
        Agree();
        NetworkClient.Deliver(new A_DEVMAN_USER_HDERBY_APPLY_MODIFY_DATA(result, 1, 1));
        Assert.StartsWith(told, Box.Message, StringComparison.Ordinal);
        Assert.Equal(DEV_USER_STATUS.eDUS_MODIFYED, Accounts[0].m_eHDerbyStatus);
    }

    [Fact]
    public void TheOperatorSeesThePlayersRecordsIfTheServerSendsAny()
    {
        int[] record = [.. Enumerable.Range(1, CardRecordBlock.Places)];
        Screens.OnClick(Control.eBTC_DEV_MANAGER_LIST_ITEM_CLICK, 1);
        Screens.OnClick(Control.eBTC_DEV_MANAGER_TEAM_MENU);
        NetworkClient.Deliver(new A_DEVMAN_TEAM_DATA(
            0, 0, 0, [new(2, CardUid: 5, 11101, Level: 3, 1, 1, Position: 8)], [new(5, record)], []));
        Screens.OnClick(Control.eBTC_DEV_MANAGER_TEAM_ITEM_CLICK, 5);
        Assert.Equal(["1", "2", "3", "6", "10"], Desk.Root.Require<SceneObject>("Main/TeamData/Player/Record")
            .GetAllInChildren<Text>().Where(text => text.Owner is { Name: "Value", Parent.ActiveSelf: true })
            .Select(text => text.Value));

        Screens.OnClick(Control.eBTC_DEV_MANAGER_TEAM_PLAYER_RECORD_REQ);
        NetworkClient.Deliver(new A_DEVMAN_TEAM_PLAYER_BATTER_DATA { Result = OperatorResult.NoSuchAccount });
        Assert.StartsWith("유저인덱스(2)와 팀인덱스(2)", Box.Message, StringComparison.Ordinal);
    }

    private static void Write(string field, string text) => Desk.Root.Require<InputField>(field).Value = text;

    private static void Agree() => Box.ProcessPopupCase(Control.eBTC_POPUP_OK);
}
