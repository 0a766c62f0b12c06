/*
 * Puts up each overlay in turn, without a server, and checks how it behaves and what it does to
 * input and time. The steps share one message box and one clock, so each relies on the state that
 * the step before left behind.
 */
namespace Longball.Play;

/// <summary>The message box, the loading screen, notices and the waiting sign.</summary>
internal sealed class OverlayScene : GameScene
{
    protected override void Run()
    {
        HPlayManager.Boot();
        KOV.UI_GLOBAL.SetActiveSceneLoading(true);
        Frames();
        // Checked after a single frame, so the picture may not fade in.
        Check("the loading picture is opaque", World.Find("TPU_SceneLoading")!.Get<CanvasGroup>()!.Alpha == 1);
        Seconds(0.3f);
        Shot("loading");

        // A time scale of 0 stands for a match that the question has paused. Cancelling must set
        // it back to 1.
        Clock.TimeScale = 0;
        MessageBox.ShowPopup(Texts.GiveUp, POPUP_CASE2.ePC2_HDERBY_SINGLE_GIVEUP);
        UI.SetUILock(true);
        Seconds(0.3f);
        Shot("message");
        Tap(BTC_TYPE2.eBTC_POPUP_CANCEL);
        Check(
            "the message can be answered while input is blocked, and the match continues",
            !MessageBox.GetActive() && Clock.TimeScale == 1);

        MessageBox.ShowPopup("", POPUP_CASE2.ePC2_HDERBY_SINGLE_GIVEUP);
        // The clock is stopped only after the question is up, so the 1 expected below must come
        // from the second message taking its place.
        Clock.TimeScale = 0;
        MessageBox.ShowPopup(Texts.GiveUp);
        Check("a message that replaces the question lets the match continue", Clock.TimeScale == 1);
        Press(Keys.Escape);
        Check(
            "Escape closes a message and resets its case",
            !MessageBox.GetActive() && MessageBox.IsPopupCase(POPUP_CASE2.ePC_NONE));

        MessageBox.ShowPopup("", POPUP_CASE2.ePC_VERSION_UPDATE);
        Press(Keys.Escape);
        Check("Escape does not close a message that must be answered", MessageBox.GetActive() && !App.QuitRequested);
        KOV.UI_GLOBAL.ShowNotice(Texts.GiveUp, "em_fame1");
        Seconds(0.4f);
        Shot("notice");
        Seconds(3);
        Check("a toast disappears by itself", !KOV.UI_GLOBAL.IsShowNotice());
        KOV.UI_GLOBAL.ShowNotice(Texts.GiveUp);
        KOV.UI_GLOBAL.RemoveNotice();
        Check("a toast can be removed", !KOV.UI_GLOBAL.IsShowNotice());

        KOV.UI_GLOBAL.WAIT_CONNECT.SetMainMessage(Texts.GiveUp);
        KOV.UI_GLOBAL.WAIT_CONNECT.SetActive(true);
        Shot("wait");
        KOV.UI_GLOBAL.WAIT_CONNECT.SetActive(false);
    }
}
