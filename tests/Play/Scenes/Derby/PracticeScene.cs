using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Play;

/// <summary>Practice from the lobby of a new team: given up once, then played to its result twice.</summary>
internal sealed class PracticeScene : PlateScene
{
    private static int Gold => (int)Account.GOLD;

    protected override void Run()
    {
        Clock.Calendar = new GameCalendar();
        StartInLobby();
        Practise();
        Shot("practice-opening");
        Until("a player without a star sees the swing guide", () => Now == State.eTPS_QRZ7_HDERBY_TUTORIAL_START);
        Seconds(1);
        Shot("practice-guide");
        Until("the first pitch begins", () => ControlFor(BTC_TYPE2.eBTC_ACTION_GIVEUP_CONFIRM) is not null);
        GiveUp();
        UntilBack();
        Shot("practice-given-up");

        int before = Gold;
        Practise();
        PlayToTheEnd();
        Shot("practice-result");
        Check("the result shows no ranking before the first Derby Night", !Shows("GameResultGroup_new/ContentGroup"));
        Check("the result shows the gold that was received", Derby.PAY.Gold > 0 && Gold == before + Derby.PAY.Gold);

        Tap(BTC_TYPE2.eBTC_HOMERUN_DERBY_AGAIN_GAME);
        Until("another game begins", () => Now == State.eTPS_QRZ7_HDERBY_OPEN_APP, ServerPatience);
        Check("the new game begins with no points", Derby.TOTAL_SCORE == 0);
        PlayToTheEnd();
        Tap(BTC_TYPE2.eBTC_HDERBY_PRACTICE_GAME_END);
        UntilBack();
        Shot("practice-back");
    }

    private void UntilBack()
    {
        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);
        Seconds(1);
    }

    private void Practise()
    {
        Tap(BTC_TYPE2.eBTC_GAME_START1);
        Until("the match begins", () => Now == State.eTPS_QRZ7_HDERBY_OPEN_APP, ServerPatience);
    }

    private void PlayToTheEnd()
    {
        BatUntil("a pitch is thrown", () => Now == State.eTPS_QRZ7_HDERBY_THROW);
        Shot("practice-pitch");
        BatUntil("the match shows its result", () => Now == State.eTPS_QRZ7_VEXIL_PRACTICE_GAME_END, limit: 600);
        Seconds(2);
    }
}
