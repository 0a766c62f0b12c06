/*
 * Loads two pages of widgets and works them by code, taps and typing, without going through the
 * game's login or lobby. Run first loads the sprites, messages and tables, then uses the first
 * page for counters, text input, a strip, a button and a film. Counters and film run on while
 * other steps are carried out, so the pauses and the order decide what the checks find. The first
 * page is destroyed before TrySwitches gets the second one on the same canvas.
 */
namespace Longball.Play;

/// <summary>Tries out interface widgets, many of which no screen uses.</summary>
internal sealed class WidgetsScene : TestScene
{
    protected override void Run()
    {
        KOV.SPR_MANAGER = SpriteManager.LoadAll();
        KOV.LoadSystemMessages();
        KOV.TBL = new TBLManager2();
        KOV.TBL.Initilaize(false, new HDataManager());
        SceneObject page = Template.Load("Pieces/KitWidgets", Canvas.Create("Canvas").Owner)!;
        // Comes first, so that the picture three frames later catches the counters on their way
        // and the check further down finds the coins at their end.
        Count(page);
        Frames(3);
        Shot("widgets-start");

        TypeCode(page);
        // The group holds Light1, Light2 and Light3 and counts from 0. SetValue(2) therefore
        // lights Light3 and must put out Light1, which SetValue(0) has lit just before.
        var lights = new TOGGLE_GROUP([.. "123".Select(number => page.Require<Toggle>($"Light{number}"))]);
        lights.SetValue(0);
        lights.SetValue(2);
        page.Require<TextEffectData>("Word").Init();
        page.Require<TextEffectData>("Word").SetScale(1.3f);
        page.Require<TextEffectData>("Word").OnEnabled("Outta here!");

        VideoPlayerController film = page.Require<VideoPlayerController>("Film");
        Until("the film plays", film.IsPlay);
        Until("the film has run for a second", () => page.Get<PlayAni>()!.m_nStep == FILM_STEP.Followed);
        RollStrip(page);
        Seconds(1);
        Check("one light is on", !page.Require<Toggle>("Light1").IsOn && page.Require<Toggle>("Light3").IsOn);
        Check("the coin counter has reached its number", page.Require<Text>("Coins").Value == "1,200");
        Shot("widgets");

        Press(page);
        film.Pause();
        Check("the film is paused", !film.IsPlay());
        film.Stop();
        film.ClearOutRenderTexture();
        Shot("widgets-stopped");
        film.Playback();
        // The camera is only a field, so it is set before ApplyRenderDefine puts it to use; the
        // next film is loaded after that.
        film.m_eRenderCamera = E_VP_RENDER_CAMERA.eVRC_UI_CAMERA;
        film.ApplyRenderDefine();
        film.LoadingVideo("HomeRun");
        Until("the film fills the window", film.IsPlay);
        Seconds(1);
        Shot("widgets-film");

        // Taken before the page is destroyed, since the second page needs the same parent.
        SceneObject canvas = page.Parent!;
        page.DestroyNow();
        TrySwitches(Template.Load("Pieces/KitSwitches", canvas)!);
    }

    private void TrySwitches(SceneObject page)
    {
        Slider power = page.Require<Slider>("Power");
        page.Require<TextOnValueChange>("Share").Slider = power;
        // Both followers are connected before the value changes, so that 80 reaches them. Map
        // turns the slider's range into 0 to 1: on a slider from 0 to 100, 80 fills the gauge to
        // 0.8.
        power.Changed += share => page.Require<UIBar>("Gauge").VALUE = UIBar.Map(share, power.Min, power.Max, 0, 1);
        page.Require<UIBar>("Gauge").VALUE_FORCE = 0.1f;
        power.Value = 80;
        page.Require<TextColor>("Share").OnColor(true);
        page.Require<ToggleImage>("Ear").On();
        page.Require<ToggleImage>("Ear").Toggle();
        P_ToggleMaxValue count = page.Require<P_ToggleMaxValue>("Count");
        // Connected before the taps below. "Count" stands twice in the list, so the text must end
        // at "2".
        count.onValueChanged += value => page.Require<Text>("Count").Value = value.Text();
        foreach (string toggle in (string[])["Day", "Count", "Count", "Ratings/Left", "Ratings/Right", "Ratings/Right"])
        {
            Tap(Canvas.PixelOf(page.Find(toggle)!));
        }

        Check("the taps are counted", page.Require<Text>("Count").Value == "2");
        Check("one rating is left", page.Require<P_Toggle>("Ratings/Left").TValue == 0);

        bool over = false;
        page.Require<UI_Time_End_Text>("Hours").Show(GameUtil.ServerNowTime.AddMinutes(90), null);
        // Ends three seconds of real time from now and then sets the flag. The wait at the end of
        // the method allows five more seconds for it.
        page.Require<UI_Time_Count_Text>("Seconds").SetSlider(
            page.Require<Slider>("Fuse"), 4, Clock.RealTime + 3, _ => over = true);
        page.Require<DelayActiveFade_VGUI>("Flash").SetFadeInOut(0.3f, 1, 0.3f);
        // The speech is started before the subtitle, which is meant to be visible while it lasts.
        SoundManager.Instance.PlayCommentary(AUDIO_CLIP.eff_call_playball3);
        page.Require<UISoundHide>("Subtitle").SetShow(9);
        Check("the subtitle shows during the speech", page.Find("Speaks")!.ActiveSelf && !page.Find("Silent")!.ActiveSelf);

        var listener = page.Add<Listener>();
        page.Require<BTClickEvent>("Older").Handler = listener;
        page.Require<BTClickEvent2>("Covered").Handler = listener;
        // The covered button has to be tapped first. Both buttons share a listener that keeps its
        // last event, so after the older button's tap it could no longer be seen whether this one
        // had stayed silent.
        Tap(Canvas.PixelOf(page.Find("Covered")!));
        Check("a covered button receives no tap", listener.Heard == BTC_TYPE2.eBTC_NONE);
        Tap(Canvas.PixelOf(page.Find("Older")!));
        // The older button uses another enum than the listener, so the value is cast back and
        // compared as a number.
        Check("the older button raises its own event", (BTC_TYPE)listener.Heard == BTC_TYPE.eBTC_PLAY_TIMELINE_BGM_WIN);
        // Moves the pointer over the word without pressing. Later it is pressed there and released
        // in the corner, after which the colour for leaving must be back.
        Point(Canvas.PixelOf(page.Find("Word")!), held: false);
        Until("the lesson plays", page.Require<TutorialVideoPlayerController>("Lesson").IsPlay);
        Seconds(0.5f);
        Shot("widgets-switches");
        Point(Canvas.PixelOf(page.Find("Word")!), held: true);
        Point(Vector2.Zero, held: false);
        VGUIHoverText hover = page.Require<VGUIHoverText>("Word");
        Check(
            "the word has its first colour again after the pointer has left",
            page.Require<Text>("Word").Color == hover.LeaveColor);

        // Ends the speech, on which the subtitle depends, so that the last check can expect it to
        // be hidden.
        SoundManager.Instance.Stop(SOUND_TYPE.eST_COMMENTARY);
        Until("the countdown ends", () => over, limit: 5);
        Check("the flash and the subtitle are gone", !page.Find("Flash")!.ActiveSelf && !page.Find("Subtitle")!.ActiveSelf);
    }

    private static void Count(SceneObject page)
    {
        page.Require<CountFontImg2>("Score").Setup(48260);
        CountFontImgRoling2 roll = page.Require<CountFontImgRoling2>("Roll");
        roll.Setup();
        // Counts from 0 to 7350, while Score and Plain get their number at once. Setup has to come
        // before the number on the widgets that have both calls.
        roll.Set(0, 7350, 600);
        CountFontImgBasic plain = page.Require<CountFontImgBasic>("Plain");
        plain.Setup();
        plain.SetText(48260);
        CountAnimation coins = page.Require<CountAnimation>("Coins");
        coins.SetColor(Color.Hex(0xFFC233));
        coins.Set(0, 1200, 600);
    }

    private void TypeCode(SceneObject page)
    {
        InputField code = page.Require<InputField>("Code");
        // The echo is connected before the first key, so that it follows the whole input.
        page.Require<InputFiledEvent>("Echo").Set(page.Require<Text>("Echo"), code);
        Tap(Canvas.PixelOf(code.Owner));
        // Types a hyphen and deletes it again, which must leave nothing behind in the code.
        Type("-");
        Type("\b");
        // Sends digits singly, as a player would. The field itself sets hyphens after the second
        // and the eighth digit, so ten digits become twelve characters.
        foreach (char digit in "1234567890")
        {
            Type(digit.ToString());
        }

        Check($"the field adds hyphens to the code, not: {code.Value}", code.Value == "12-345678-90");
    }

    /// <summary>Drags the endless strip, and checks that it continues on both sides.</summary>
    private void RollStrip(SceneObject page)
    {
        InfiniteHorizontalScroll strip = page.Require<InfiniteHorizontalScroll>("Strip");
        Vector2 middle = Canvas.PixelOf(strip.Viewport.Owner);
        var way = new Vector2(300, 0);
        // Each drag covers 600 pixels, from 300 left of the middle to 300 right of it. Six drags
        // uncover what lies on the left.
        for (int i = 0; i < 6; i++)
        {
            Drag(middle - way, middle + way);
        }

        Check("the strip continues on the left", strip.Offset.X > 100);
        // Twice as many drags as before: six undo the way to the right, and six more go beyond the
        // start.
        for (int i = 0; i < 12; i++)
        {
            Drag(middle + way, middle - way);
        }

        // The range less the offset is what remains on the right, so more than 100 means that the
        // strip has not come to an end.
        Check("the strip continues on the right", strip.Range.X - strip.Offset.X > 100);
    }

    private void Press(SceneObject page)
    {
        SceneObject button = page.Find("Press")!;
        var listener = page.Add<Listener>();
        button.Get<BTEvent>()!.Handler = listener;
        Point(Canvas.PixelOf(button), held: true);
        // Checked while the pointer is still held, since an event that came only on release would
        // be too late. The release then happens in the corner, away from the button.
        Check("the button raises its event as it is pressed", listener.Heard == BTC_TYPE2.eBTC_POPUP_OK);
        Point(Vector2.Zero, held: false);
    }

    private sealed class Listener : VornBehaviourExt
    {
        /// <summary>
        /// Holds only the latest event. Before any event it has the enum's default value, which the
        /// check of the covered button expects to be eBTC_NONE.
        /// </summary>
        public BTC_TYPE2 Heard { get; private set; }

        public override void OnClick(BTC_TYPE2 iButton) => Heard = iButton;
    }
}
