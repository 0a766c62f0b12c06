using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Play;

/// <summary>The actions in a derby besides hitting well: skipping, aiming, missing, adjusting and giving up.</summary>
internal sealed class DerbyControlsScene : PlateScene
{
    private static SceneObject Bat => KOV.PITCH_TRACK!.Root.Find("Plate/BContact")!;

    protected override void Run()
    {
        StartStage(1, 1);
        SkipTheOpening();
        Check("the bat follows the pointer pixel for pixel", Vector2.Distance(BatWay(new(40, -50)), new(40, -50)) < 1.5f);
        Swing("early", SwingAdvice.Early, early: 0.4f);
        Swing("under", SwingAdvice.AimHigher, new(0, 0.1f));
        Swing("over", SwingAdvice.AimLower, new(0, -0.07f));
        Swing("foul", SwingAdvice.AimLeft, new(-0.1f, 0));
        Swing("wide", SwingAdvice.AimRight, new(0.33f, 0));
        Adjust();
        AnswerAMessage();
        LetOnePass();
        ThinkTwiceAndGiveUp();
    }

    private void SkipTheOpening()
    {
        double start = Clock.ClipTime;
        Vector2 skip = Canvas.PixelOf(ControlFor(BTC_TYPE2.eBTC_ACTION_SKIP)!);
        for (int click = 0; click < 6; click++)
        {
            Point(skip, held: true);
            Point(skip, held: false);
            Frames(3);
        }

        Check("a few clicks skip the opening", Now == State.eTPS_QRZ7_HDERBY_TUTORIAL_START && Clock.ClipTime - start < 2);
        Seconds(3);
        Shot("derby-guide");
        Check("clicks do not skip the swing guide", Now == State.eTPS_QRZ7_HDERBY_TUTORIAL_START);
        Until("the count-in begins", () => Now == State.eTPS_QRZ7_HDERBY_BATTING_READY, limit: 1.5f);
    }

    /// <summary>How far a drag before a pitch moves the bat from the middle of the zone, in pixels.</summary>
    private Vector2 BatWay(Vector2 drag)
    {
        Until("the batter is ready", () => Now == State.eTPS_QRZ7_HDERBY_BATTING_READY);
        Vector2 rest = Canvas.PixelOf(Bat);
        Drag(Window.Size / 2, Window.Size / 2 + drag);
        return Canvas.PixelOf(Bat) - rest;
    }

    private void Adjust()
    {
        Until("a pitch is thrown", () => Now == State.eTPS_QRZ7_HDERBY_THROW);
        Tap(BTC_TYPE2.eBTC_ACTION_SETTING_SENSITIVE);
        float ring = KOV.PITCH_TRACK!.GetAimRate();
        Seconds(2);
        Shot("derby-feel");
        Check(
            "the pitch waits while the settings are open",
            KOV.PITCH_TRACK.GetAimRate() == ring && Now == State.eTPS_QRZ7_HDERBY_THROW);

        Vector2 slider = Canvas.PixelOf(ControlFor(BTC_TYPE2.eBTC_ACTION_SETTING_SENSITIVE_CHANGE)!);
        Drag(slider, slider + new Vector2(300, 0));
        Tap(BTC_TYPE2.eBTC_BAT_CAMERA_SELECT_2);
        Check("the match shows the chosen view", KOV.GAME_CAMERA.CAMERA_TYPE == E_CAMERA_TYPE2.eCT_OLD_BATTER_R);
        Press(Keys.Escape);
        Tap(BTC_TYPE2.eBTC_ACTION_SETTING_SENSITIVE);
        Check("the view of fever is unchanged", GAME_OPTION_MANAGER.FEVER_CAMERA == 0);
        Tap(BTC_TYPE2.eBTC_BAT_CAMERA_SELECT_1);
        Press(Keys.Escape);
        Check("with a higher sensitivity a short drag moves the bat far", BatWay(new(20, 0)).X > 36);
    }

    /// <summary>
    /// Interrupts a pitch, which the game must then repeat. Waits for a new pitch first: no pitch is repeated a second time.
    /// </summary>
    private void AnswerAMessage()
    {
        Until("a new pitch is thrown", () => Now == State.eTPS_QRZ7_HDERBY_THROW && !Derby.IsPitchRepeated);
        Point(Window.Size / 2, held: true);
        TurnAway(true);
        float ring = KOV.PITCH_TRACK!.GetAimRate();
        Seconds(5);
        TurnAway(false);
        Seconds(1);
        Shot("derby-paused");
        Check(
            "the pitch waits while another window is active",
            KOV.PITCH_TRACK.GetAimRate() == ring && Now == State.eTPS_QRZ7_HDERBY_THROW);
        int balls = Derby.RemainBallCount;
        Press(Keys.Enter);
        Until("the count-in begins again", () => Shows("CountIn/Count"), limit: 0.5f);
        Seconds(1);
        Shot("derby-counted-in-again");
        BatUntil("the interrupted pitch is thrown again", () => Now == State.eTPS_QRZ7_HDERBY_THROW);
        Check("the repeated pitch does not cost another ball", Derby.RemainBallCount == balls);
    }

    private void Swing(string name, SwingAdvice advice, Vector2 offset = default, float early = 0)
    {
        Batter.Offset = offset;
        Batter.Early = early;
        BatUntil("a pitch is thrown", () => Now is State.eTPS_QRZ7_HDERBY_THROW or State.eTPS_QRZ7_HDERBY_THROW_SLOW);
        bool hidden = false;
        BatUntil("the batter swings", () =>
        {
            hidden |= Input.HidesArrow;
            return Now is State.eTPS_QRZ7_HDERBY_THROW_END_VISUAL1 or State.eTPS_QRZ7_HDERBY_HIT_TIMEMACHINE_PLAY;
        });
        Seconds(0.45f);
        Check("the mouse arrow is hidden while the batter aims, and after the hit", hidden && Input.HidesArrow);
        Shot($"derby-swing-{name}");
        Point(PointerAt + new Vector2(9, 0), held: false);
        Check("the mouse arrow returns when the mouse moves", !Input.HidesArrow);
        Check($"the swing card says {advice}", KOV.PITCH_TRACK!.m_SwingResult.Advice == advice);
    }

    private void LetOnePass()
    {
        Until("a pitch is thrown", () => Now is State.eTPS_QRZ7_HDERBY_THROW or State.eTPS_QRZ7_HDERBY_THROW_SLOW);
        Until("the catcher catches the pitch", () => Now == State.eTPS_QRZ7_HDERBY_THROW_END_VISUAL1);
        Check("there is no swing card without a swing", KOV.PITCH_TRACK!.m_SwingResult.Advice is null);
    }

    private void ThinkTwiceAndGiveUp()
    {
        Tap(Window.Size / 2);
        bool hidden = Input.HidesArrow;
        Press(Keys.Escape);
        State asked = Now;
        Seconds(5);
        Check("the mouse arrow returns with a question", hidden && !Input.HidesArrow);
        Shot("derby-give-up");
        Check("the game waits while the question is open", Now == asked);
        Tap(BTC_TYPE2.eBTC_POPUP_CANCEL);
        Until("the game continues after the question", () => Now == State.eTPS_QRZ7_HDERBY_THROW);
        GiveUp();
        UntilScreen(TPUI2_GROUP.eT2G_LOBBY_SINGLE);
        Check(
            "nothing is left of the match after giving up",
            KOV.TMATCH_MANAGER.CURR_MATCH is null && World.Find("PitchTrack") is null);
        Check("time runs again after the match", Clock.TimeScale == 1);

        UI.PushUIEvent(UI2_EVENT.eUE_SINGLE_START);
        UntilScreen(TPUI2_GROUP.eT2G_HDERBY_INGAME);
        SkipTheOpening();
        Check(
            "the next game begins with a count-in and no points",
            World.Find("CountIn") is { ActiveInHierarchy: true } && Derby.TOTAL_SCORE == 0);
    }
}
