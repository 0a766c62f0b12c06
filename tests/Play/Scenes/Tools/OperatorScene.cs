using Longball.Game.Tools;

namespace Longball.Play;

/// <summary>
/// An operator logs in, loads his list, reads and changes an account by hand, looks at its team, and lets the auto mode play for
/// a day. The ranking must then show the account's new trophies.
/// </summary>
internal sealed class OperatorScene : PlayScene
{
    private const string Key = "4711";
    private const string Separator = "\u318D";

    private readonly GameCalendar _calendar = new();
    private int _trophies;

    private static DevManagerUIData Desk => UI.FindUI<TPUI2Group_DevManager>()!.Desk;

    private static IReadOnlyList<SIDEV_USER> Accounts => Desk.Accounts;

    protected override bool IsTranslated => false;

    protected override void Run()
    {
        Environment.SetEnvironmentVariable("LONGBALL_OPERATOR_KEY", Key);
        Clock.Calendar = _calendar;
        Game.HasDeveloperTools = true;
        StartInLobby();
        Seconds(1);
        Shot("operator-lobby");
        WriteList("broken", "1,1,Moonshots,100,9000,1000", "2,2,Rovers,many");
        WriteList("mine", "1,1,Moonshots,400,60000,1000", "7,7,Nobody,400,60000,1000");
        WriteList("one", "1,1,Moonshots,400,60000,1000");

        Tap(BTC_TYPE2.eBTC_DEV_MANAGER_TOOL_START);
        UntilScreen(TPUI2_GROUP.eT2G_DEV_AMANAGER_TOOL);
        LogIn();
        LoadList("../server", "파일을 읽어노는 데 실패");
        LoadList("broken", "broken.txt:2");
        Check("a broken list loads nothing", Accounts.Count == 0);
        LoadList(".", "파일을 읽어노는 데 실패");
        Check("the message does not repeat an earlier fault", !MessageBox.Message.Contains("broken", StringComparison.Ordinal));
        LoadList("mine", "로딩하였습니다");
        PromoteByHand();
        ScoreByHand();
        LookAtTeam();
        PlayDay();
        Tap(BTC_TYPE2.eBTC_DEV_MANAGER_TOOL_CLOSE);
        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);
        Check("the lobby has its usual frame rate again", App.TargetFrameRate >= 30);
        Tap(BTC_TYPE2.eBTC_MAINS_RAKING);
        UntilScreen(TPUI2_GROUP.eT2G_RANKING);
        Until(
            "the ranking shows the account's new trophies",
            () => UI.CURR_UI!.Root.GetAllInChildren<Text>().Any(text => text.Value == _trophies.Grouped()), ServerPatience);
        Shot("operator-ranking");
    }

    /// <summary>
    /// Promotes an account to the second league by hand. The server does not know the list's other account, and a message must
    /// say so.
    /// </summary>
    private void PromoteByHand()
    {
        Tap(BTC_TYPE2.eBTC_DEV_MANAGER_QUICK_MATCH_MENU);
        Tap(BTC_TYPE2.eBTC_DEV_MANAGER_LIST_ITEM_CLICK, 0);
        Tap(BTC_TYPE2.eBTC_DEV_MANAGER_SELECT_PROMOTION_MENU);
        Hear("먼저 유저데이터를");
        Confirm(BTC_TYPE2.eBTC_DEV_MANAGER_RECV_DATA_MENU, "유저인덱스(7)와 팀인덱스(7)");
        Check("the list's first account has been read", Accounts[0].m_eQuickMatchStatus == DEV_USER_STATUS.eDUS_RECVED);
        Tap(BTC_TYPE2.eBTC_DEV_MANAGER_LIST_ITEM_CLICK, 0);
        Shot("operator-chosen");
        Tap(BTC_TYPE2.eBTC_DEV_MANAGER_SELECT_PROMOTION_MENU);
        Shot("operator-promoted");
        Confirm(BTC_TYPE2.eBTC_DEV_MANAGER_APPLY_MENU, "모든 유저의 적용");
        Check("the account is in the second league", Accounts[0] is { m_usCurrTeamLevel: 2, m_nCurrTrophyCount: 150 });
    }

    private void ScoreByHand()
    {
        Tap(BTC_TYPE2.eBTC_DEV_MANAGER_HDERBY_MENU);
        Confirm(BTC_TYPE2.eBTC_DEV_MANAGER_RECV_DATA_MENU, "유저인덱스(7)와 팀인덱스(7)");
        Tap(BTC_TYPE2.eBTC_DEV_MANAGER_LIST_ITEM_CLICK, 0);
        Tap(BTC_TYPE2.eBTC_DEV_MANAGER_HDERBY_SELECT_RANDOM_SCORE);
        Shot("operator-score");
        Confirm(BTC_TYPE2.eBTC_DEV_MANAGER_APPLY_MENU, "모든 유저의 적용");
        Check(
            "the server has the account's new score",
            Accounts[0] is { m_nCurrDerbyScore: > 0, m_eHDerbyStatus: DEV_USER_STATUS.eDUS_RECVED });
    }

    private void LookAtTeam()
    {
        Tap(BTC_TYPE2.eBTC_DEV_MANAGER_LIST_ITEM_CLICK, 0);
        Tap(BTC_TYPE2.eBTC_DEV_MANAGER_TEAM_MENU);
        Until(
            "the account's players are listed",
            () => ControlFor(BTC_TYPE2.eBTC_DEV_MANAGER_TEAM_ITEM_CLICK) is not null,
            ServerPatience);
        Tap(BTC_TYPE2.eBTC_DEV_MANAGER_TEAM_ITEM_CLICK);
        Tap(BTC_TYPE2.eBTC_DEV_MANAGER_TEAM_PLAYER_RECORD_REQ);
        Until("the player's record arrives", () => Shows("Player/Received"), ServerPatience);
        Shot("operator-team");
        Tap(BTC_TYPE2.eBTC_DEV_MANAGER_TEAM_PLAYER_RECORD_CHANGE);
        Tap(BTC_TYPE2.eBTC_DEV_MANAGER_TEAM_PLAYER_RECORD_CLOSE);
    }

    /// <summary>Lets the auto mode play for a day: every three seconds, the calendar skips twenty minutes.</summary>
    private void PlayDay()
    {
        LoadList("one", "로딩하였습니다");
        Tap(BTC_TYPE2.eBTC_DEV_MANAGER_AUTO_MENU);
        Tap(BTC_TYPE2.eBTC_DEV_MANAGER_AUTO_MODE_START);
        (int trophies, int score) = (150, 0);
        int results = 0;
        for (int step = 0; step < 72; step++)
        {
            _calendar.Skipped += TimeSpan.FromMinutes(20);
            Seconds(3.1f);
            Thread.Sleep(TimeSpan.FromMilliseconds(20));
            Frames(2);
            SIDEV_USER user = Accounts[0];
            results += (user.m_nCurrTrophyCount, user.m_nCurrDerbyScore) != (trophies, score) ? 1 : 0;
            (trophies, score) = (user.m_nCurrTrophyCount, user.m_nCurrDerbyScore);
        }

        Console.WriteLine($"In a day {results} results; {trophies} trophies, {score} points");
        Check("the auto mode has brought at least three results in a day", results >= 3);
        Until(
            "the last result has been answered", () => Accounts[0].m_AIStatus
                is not (DEV_USER_AUTO_MODE_STATUS.eDUA_REQ_UPDATE_QUICK_MATCH_DATA
                    or DEV_USER_AUTO_MODE_STATUS.eDUA_REQ_UPDATE_HDERBY_DATA), ServerPatience);
        _trophies = Accounts[0].m_nCurrTrophyCount;
        Shot("operator-day");
    }

    private void Confirm(BTC_TYPE2 control, string answer)
    {
        Tap(control);
        Tap(BTC_TYPE2.eBTC_POPUP_OK);
        Hear(answer);
    }

    private void Hear(string answer)
    {
        Until($"the message \"{answer}\" opens", () => MessageBox.GetActive(), ServerPatience);
        Check(
            $"the message contains '{answer}': {MessageBox.Message}",
            MessageBox.Message.Contains(answer, StringComparison.Ordinal));
        Shot("operator-answer");
        Tap(BTC_TYPE2.eBTC_POPUP_OK);
    }

    private static void WriteList(string name, params string[] lines)
    {
        string text = string.Join('\n', lines).Replace(",", Separator, StringComparison.Ordinal);
        DataFiles.Write($"Temp/{name}.txt", System.Text.Encoding.UTF8.GetBytes(text));
    }

    private void LogIn()
    {
        Shot("operator-login");
        Tap("Login/KeyCode");
        Type("12ab");
        Tap(BTC_TYPE2.eBTC_DEV_MANAGER_KEYCODE_CHECK);
        Hear("키코드 변환중 오류");
        Tap("Login/KeyCode");
        Type(Key);
        Tap(BTC_TYPE2.eBTC_DEV_MANAGER_KEYCODE_CHECK);
        Until("the operator's menu opens", () => Shows("Main/Menu"), ServerPatience);
    }

    private void LoadList(string name, string answer)
    {
        if (!Shows("Main/FileOpen"))
        {
            Tap(BTC_TYPE2.eBTC_DEV_MANAGER_LOAD_MENU);
        }

        Tap("FileOpen/FileName");
        Press(Keys.SelectAll);
        Type(name);
        Confirm(BTC_TYPE2.eBTC_DEV_MANAGER_LOAD_TBL, answer);
    }
}
