using Microsoft.Data.Sqlite;
using Control = Longball.Game.Ui.BTC_TYPE2;
using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Play;

/// <summary>Base of scenes in which something goes wrong, and the player must still be able to go on.</summary>
internal abstract class MishapScene : PlateScene, PacketInterface
{
    private PACKET_TYPE? _toLose;

    /// <summary>The player's team name, gold, gems, tickets and stars, as the game shows them.</summary>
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

    /// <summary>Runs a statement on the server's database file. Returns the first value of its result.</summary>
    protected static object? Sql(string statement)
    {
        using var database = new SqliteConnection($"Data Source={DataFiles.PathOf("server.db")};Pooling=False");
        database.Open();
        using var command = new SqliteCommand(statement, database);
        return command.ExecuteScalar();
    }

    /// <summary>Makes a request that the server carries out, but whose answer is lost before it reaches a screen.</summary>
    protected void LoseAnswer(PACKET_TYPE answer, Action ask)
    {
        _toLose = answer;
        KOV.NET_CLIENT.SetPacketInterface(this);
        ask();
        Until($"{answer} arrives and is dropped", () => _toLose is null, ServerPatience);
    }

    protected void UntilBox(POPUP_CASE2 box)
    {
        Until($"the message {box} opens", () => MessageBox.IsPopupCase(box), ServerPatience);
        Seconds(0.3f);
    }

    /// <summary>Confirms a message that leads to the title, and signs in again.</summary>
    protected void PassTitle()
    {
        Tap(Control.eBTC_POPUP_OK);
        Check("the title opens after the message", IsCurrent(TPUI2_GROUP.eT2G_LOGO_NETWORK));
        ReturnThroughTitle();
    }

    protected void ComeBack()
    {
        PassTitle();
        UntilLobby();
    }

    protected void UntilLobby()
    {
        Until("the lobby opens", () => IsCurrent(TPUI2_GROUP.eT2G_MAIN_NETWORK), ServerPatience);
        UntilAllDataArrived();
        UntilFree(TPUI2_GROUP.eT2G_MAIN_NETWORK);
    }

    /// <summary>Waits until this screen takes input. No message or spinner may cover it, and the game's clock must run.</summary>
    protected void UntilFree(TPUI2_GROUP screen)
    {
        Until($"{screen} is open and takes input", () => IsCurrent(screen) && !UI.IsLocked, ServerPatience);
        Seconds(0.6f);
        Check($"no message or spinner covers {screen}", !MessageBox.GetActive() && !KOV.UI_GLOBAL.IsLoading);
        Check($"time runs at {screen}", Clock.TimeScale > 0);
    }

    /// <summary>Starts a stage of the first area, and waits for the loading screen.</summary>
    protected void PayForStage(int stage)
    {
        OpenStage(1, stage);
        Tap(Control.eBTC_SINGLE_PLAY_CURR_LEVEL);
        Until("the loading screen opens", () => KOV.UI_GLOBAL.IsLoading, ServerPatience);
    }

    /// <summary>Bats, and skips what can be skipped, until the match reaches the given state.</summary>
    protected void BatUntil(State state) => BatUntil($"the match reaches {state}", () =>
    {
        if (UI.BackButton == Control.eBTC_ACTION_SKIP)
        {
            KOV.TPLAY_MANAGER.OnClick(Control.eBTC_ACTION_SKIP);
        }

        return Now == state;
    }, ServerPatience);

    protected void UntilResult() =>
        Until("the match shows its result", () => Now == State.eTPS_QRZ7_VEXIL_SINGLE_GAME_END, ServerPatience);

    protected void CheckOwned(string when, Belongings expected) =>
        Check($"the player owns {expected} {when}, not {Owned}", Owned == expected);

    protected readonly record struct Belongings(string Team, uint Gold, uint Gems, uint Tickets, int Stars);
}
