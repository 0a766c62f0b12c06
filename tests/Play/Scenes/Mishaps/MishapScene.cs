using Microsoft.Data.Sqlite;
using Control = Longball.Game.Ui.BTC_TYPE2;
using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Play;

/// <summary>A scene in which something goes wrong on the player's road, and he has to find his way on.</summary>
internal abstract class MishapScene : PlateScene, PacketInterface
{
    private PACKET_TYPE? _toLose;

    /// <summary>What the player has been told he has.</summary>
    protected static Belongings Owned =>
        new(Account.m_TeamName, Account.GOLD, Account.CASH, Account.PLAY_TICKET, KOV.SINGLE.m_nTotalStar);

    void PacketInterface.OnConnectionEvent(ORTCPEventType eventType)
    {
    }

    void PacketInterface.OnProcessPacket(PACKET_TYPE type)
    {
        if (type == _toLose)
        {
            _toLose = null;
            return;
        }

        ((PacketInterface)KOV.TPLAY_MANAGER).OnProcessPacket(type);
    }

    /// <summary>Changes the server's file from outside.</summary>
    protected static void Sql(string statement)
    {
        using var database = new SqliteConnection($"Data Source={DataFiles.PathOf("server.db")};Pooling=False");
        database.Open();
        using var command = new SqliteCommand(statement, database);
        command.ExecuteNonQuery();
    }

    /// <summary>The server does what was asked, but its answer never reaches a screen.</summary>
    protected void LoseAnswer(PACKET_TYPE answer, Action ask)
    {
        _toLose = answer;
        KOV.NET_CLIENT.SetPacketInterface(this);
        ask();
        Until($"{answer} to get lost", () => _toLose is null, ServerPatience);
    }

    protected void UntilBox(POPUP_CASE2 box)
    {
        Until($"the box {box}", () => MessageBox.IsPopupCase(box), ServerPatience);
        Seconds(0.3f);
    }

    /// <summary>From the box that leads to the title.</summary>
    protected void PassTitle()
    {
        Tap(Control.eBTC_POPUP_OK);
        Check("the title", IsCurrent(TPUI2_GROUP.eT2G_LOGO_NETWORK));
        ReturnThroughTitle();
    }

    protected void ComeBack()
    {
        PassTitle();
        UntilLobby();
    }

    protected void UntilLobby()
    {
        Until("the lobby", () => IsCurrent(TPUI2_GROUP.eT2G_MAIN_NETWORK), ServerPatience);
        UntilAllIsTold();
        UntilFree(TPUI2_GROUP.eT2G_MAIN_NETWORK);
    }

    /// <summary>
    /// Answers come in order: once this one is here, so is the progress that the login asked for. The game asks for the same by
    /// itself, and the first answer may be to that.
    /// </summary>
    protected void UntilAllIsTold()
    {
        for (int answers = 0; answers < 2; answers++)
        {
            KOV.DERBY_MANAGER.HRDERBY_REMAIN_TIME = 0;
            KOV.NET_CLIENT.REQ_LOGIN_SELECT_LIST();
            Until("the server's last word", () => KOV.DERBY_MANAGER.HRDERBY_REMAIN_TIME > 0, ServerPatience);
        }
    }

    /// <summary>That screen is there, nothing covers it, and time runs.</summary>
    protected void UntilFree(TPUI2_GROUP screen)
    {
        Until($"{screen} to be free", () => IsCurrent(screen) && !UI.IsLocked, ServerPatience);
        Seconds(0.6f);
        Check($"no box or spinner over {screen}", !MessageBox.GetActive() && !KOV.UI_GLOBAL.IsLoading);
        Check($"time to run at {screen}", Clock.TimeScale > 0);
    }

    /// <summary>From the lobby or a map until the loading screen is up.</summary>
    protected void PayForStage(int stage)
    {
        OpenStage(1, stage);
        Tap(Control.eBTC_SINGLE_PLAY_CURR_LEVEL);
        Until("the loading screen", () => KOV.UI_GLOBAL.IsLoading, ServerPatience);
    }

    /// <summary>Bats, and skips what can be skipped, until the match is in that state.</summary>
    protected void BatUntil(State state) => BatUntil($"the state {state}", () =>
    {
        if (UI.BackButton == Control.eBTC_ACTION_SKIP)
        {
            KOV.TPLAY_MANAGER.OnClick(Control.eBTC_ACTION_SKIP);
        }

        return Now == state;
    }, ServerPatience);

    protected void UntilResult() => Until("the result", () => Now == State.eTPS_QRZ7_VEXIL_SINGLE_GAME_END, ServerPatience);

    protected void CheckOwned(string when, Belongings expected) => Check($"{expected} {when}, not {Owned}", Owned == expected);

    protected readonly record struct Belongings(string Team, uint Gold, uint Gems, uint Tickets, int Stars);
}
