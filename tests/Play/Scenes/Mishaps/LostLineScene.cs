using Control = Longball.Game.Ui.BTC_TYPE2;
using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Play;

/// <summary>
/// Plays stages while the server stops and restarts. Each stage must cost one ticket and pay its rewards exactly once.
/// </summary>
internal sealed class LostLineScene : MishapScene
{
    private const State Report = State.eTPS_QRZ7_VEXIL_GAME_END_READY;

    protected override void Run()
    {
        StartTour();
        Action[] games = [CutWhileLoadingAndInMidPitch, GoneUntilAfterTheEnd, AnswerLost, DiskFull];
        foreach ((int index, Action play) in games.Index())
        {
            Belongings before = Owned;
            PayForStage(index + 1);
            CheckOwned($"at the start of {play.Method.Name}", before with { Tickets = before.Tickets - 1 });
            play();
            UntilResult();
            UntilFree(TPUI2_GROUP.eT2G_HDERBY_INGAME);
            Check($"{play.Method.Name} brings stars", Owned.Stars > before.Stars);
            Check($"{play.Method.Name} pays its gold once", Owned.Gold == before.Gold + KOV.SINGLE.m_SResult.addGold);
            if (index < games.Length - 1)
            {
                Tap(Control.eBTC_HDERBY_SINGLE_GAMEEND_CONFIRM);
                UntilMapRests();
            }
        }

        KOV.NET_CLIENT.DisConnect();
        Until("the client notices the lost connection", () => KOV.NET_CLIENT.IsResuming);
        Tap(Control.eBTC_HDERBY_SINGLE_GAMEEND_CONFIRM);
        Seconds(0.5f);
        Check("the result stays open while the client reconnects", Now == State.eTPS_QRZ7_VEXIL_SINGLE_GAME_END && UI.IsLocked);
        UntilMapRests();

        PayForStage(1);
        BatUntil(Report);
        UntilResult();
        UntilFree(TPUI2_GROUP.eT2G_HDERBY_INGAME);
        Belongings told = Owned;
        CutTheLine();
        Tap(Control.eBTC_HDERBY_SINGLE_GAMEEND_CONFIRM);
        UntilBox(POPUP_CASE2.ePC_SERVER_DISCONNECTED);
        Game.Server!.Start();
        ComeBack();
        CheckOwned("after the server was lost while the result was open", told);
        LeaveUnreported();
        FightWithoutTheServer();
        PractiseWithoutTheServer();
    }

    private void CutWhileLoadingAndInMidPitch()
    {
        Game.Server!.Start();
        BatUntil(State.eTPS_QRZ7_HDERBY_THROW);
        CutTheLine();
        Press(Keys.Escape);
        UntilBox(POPUP_CASE2.ePC2_HDERBY_SINGLE_GIVEUP);
        Window.Resize(1280, 800);
        Game.Server.Start();
        Until("the client reconnects while the game is paused", KOV.NET_CLIENT.CheckConnect, ServerPatience);
        Check("the game is still paused", Clock.TimeScale == 0);
        Tap(Control.eBTC_POPUP_CANCEL);
        BatUntil(Report);
        Window.Resize(Window.ReferenceWidth, Window.ReferenceHeight);
    }

    private void GoneUntilAfterTheEnd()
    {
        CutTheLine();
        BatUntil(Report);
        UntilBox(POPUP_CASE2.ePC_REPORT_UNANSWERED);
        Shot("mishap-report-waits");
        Press(Keys.Escape);
        Tap(Control.eBTC_POPUP_OK);
        UntilBox(POPUP_CASE2.ePC_REPORT_UNANSWERED);
        Game.Server!.Start();
    }

    private void AnswerLost()
    {
        BatUntil(Report);
        Until("the game keeps a copy of the report", () => KeptReport.Find() is not null);

        // Plays no frame until the server has saved the result, so that its answer is still unread when the connection breaks.
        Check("the result is saved", SpinWait.SpinUntil(
            () => Sql("SELECT state ->> '$.Game' FROM accounts") is null or DBNull, TimeSpan.FromSeconds(30)));
        KOV.NET_CLIENT.DisConnect();
        Game.Server!.Start();
    }

    private void DiskFull()
    {
        Sql("CREATE TRIGGER full BEFORE UPDATE ON accounts BEGIN SELECT RAISE(ABORT, 'database or disk is full'); END");
        BatUntil(Report);
        UntilBox(POPUP_CASE2.ePC_REPORT_NOT_SAVED);
        Shot("mishap-disk-full");
        Check("the message names the disk", MessageBox.Message.Contains("disk", StringComparison.Ordinal));
        Sql("DROP TRIGGER full");
        Tap(Control.eBTC_POPUP_OK);
    }

    private void LeaveUnreported()
    {
        PayForStage(1);
        Belongings paid = Owned;
        CutTheLine();
        BatUntil(Report);
        UntilBox(POPUP_CASE2.ePC_REPORT_UNANSWERED);
        Tap(Control.eBTC_POPUP_CANCEL);
        UntilBox(POPUP_CASE2.ePC_VERSION_CHECK_FAILED);
        Game.Server!.Start();
        ComeBack();
        Check(
            "the game is paid although its report was sent only later", Owned.Gold > paid.Gold && Owned.Tickets == paid.Tickets);
    }

    private void FightWithoutTheServer()
    {
        ClearEveryStage(thirdStar: 1);
        SignInAgain();
        OpenStage(1, 2);
        Tap(Control.eBTC_HRDERBY_GUIDE_POPUP_CLOSE);
        PlayBall(Control.eBTC_VEXIL_PLAY_CURR_LEVEL);
        uint gold = Account.GOLD;
        BatUntil(State.eTPS_QRZ7_HDERBY_THROW);
        CutTheLine();
        BatUntil(State.eTPS_QRZ7_VEXIL_GAME_END_SELECT_DEPLOY);
        Tap(Control.eBTC_OCCUPY_PITCHER_DEPLOY_SELECT, 0);
        Tap(Control.eBTC_OCCUPY_PITCHER_DEPLOY_COMPLETE);
        UntilBox(POPUP_CASE2.ePC_REPORT_UNANSWERED);
        Game.Server!.Start();
        Until("the battle shows its result", () => Now == State.eTPS_QRZ7_VEXIL_GAME_END, ServerPatience);
        SI_SINGLE_STAGE stage = KOV.SINGLE.m_SelectStage!;
        Check("the stage is taken and paid once", KOV.SINGLE.GetOccupyStageUID(0) == stage.m_usTeamID
            && Account.GOLD == gold + stage.MostGold);
    }

    private void PractiseWithoutTheServer()
    {
        Tap(Control.eBTC_HDERBY_BATTLE_GAME_END_CONFIRM);
        UntilFree(TPUI2_GROUP.eT2G_LOBBY_SINGLE);
        Tap(Control.eBTC_SINGLE_TO_MAIN);
        UntilFree(TPUI2_GROUP.eT2G_MAIN_NETWORK);
        uint gold = Account.GOLD;
        Tap(Control.eBTC_GAME_START1);
        CutTheLine();
        BatUntil(State.eTPS_QRZ7_VEXIL_GAME_END_READY);
        Game.Server!.Start();
        Until("practice shows its result", () => Now == State.eTPS_QRZ7_VEXIL_PRACTICE_GAME_END, ServerPatience);
        Check("practice is paid", Derby.PAY.Gold > 0 && Account.GOLD == gold + Derby.PAY.Gold);
    }

    private void CutTheLine()
    {
        Game.Server!.Stop();
        Until("the client notices the lost connection", () => KOV.NET_CLIENT.IsResuming, ServerPatience);
        Check("the player sees no message", !MessageBox.GetActive());
    }

    /// <summary>Gives the map time to show the new stars, and closes any announcement.</summary>
    private void UntilMapRests()
    {
        UntilFree(TPUI2_GROUP.eT2G_LOBBY_SINGLE);
        Seconds(6);
        if (UI.BackButton == Control.eBTC_SINGLE_LEVEL_MENU_OPEN)
        {
            Press(Keys.Escape);
        }
    }
}
