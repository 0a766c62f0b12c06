using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Tests;

/// <summary>How screens, popups and the message box get input, open and close.</summary>
public sealed class PopupTests : GameTest
{
    private const TPUI2_GROUP Id = TPUI2_GROUP.eT2G_LOBBY_SINGLE;

    private readonly List<string> _heard = [];
    private readonly Screen _screen;

    public PopupTests()
    {
        HPlayManager.Boot();
        _screen = new(_heard) { UI_GROUP = Id };
        ScreensOf(UI)[(int)Id] = _screen;
        _screen.Initialize(UI.LOWER_UI_ROOT, "Pieces/Popup", 0);
        UI.SetCurrentUIGroup(Id);
    }

    private static TPUI2Manager UI => KOV.UI_MANAGER;

    [Fact]
    public void TheFrontPopupGetsInputFirstAndPassesOnWhatItDoesNotHandle()
    {
        _screen.Open(_screen.Offer, () => _heard.Add("closed"));
        _screen.Open(_screen.Question);

        Press(Control.eBTC_SHOP_2_MAINS, Control.eBTC_MAINS_SHOP, Control.eBTC_MAINS_SETTING);
        Assert.Equal(["question eBTC_SHOP_2_MAINS", "offer eBTC_MAINS_SHOP", "screen eBTC_MAINS_SETTING"], _heard);

        _heard.Clear();
        KOV.BACK_KEY.ProcessBackKey();
        Assert.False(_screen.Question.GetActive());
        Press(Control.eBTC_SHOP_2_MAINS);
        KOV.BACK_KEY.ProcessBackKey();
        Assert.Equal(["offer released", "closed", "screen eBTC_SINGLE_TO_MAIN"], _heard);
    }

    [Fact]
    public void APopupIsRemovedWithItsScreen()
    {
        int before = UI.UPPER_UI_ROOT.Children.Length;
        _screen.Open(_screen.Offer);
        Assert.Equal(before + 1, UI.UPPER_UI_ROOT.Children.Length);

        UI.DestroyUIGroup(Id);
        Assert.Equal(["offer released", "question released"], _heard);
        Step(0.5f);
        Assert.Equal(before, UI.UPPER_UI_ROOT.Children.Length);
    }

    [Theory]
    [InlineData(0.1f, 0.5f)]
    [InlineData(0.4f, 1)]
    public void AClosedPopupsScrimFadesOutFromItsOpacityWithoutBlockingInput(float openFor, float opacity)
    {
        _screen.Open(_screen.Offer);
        Step(openFor);
        _screen.Offer.Close();
        Step(0.03f);
        CanvasGroup scrim = UI.UPPER_UI_ROOT.Children[^1].Get<CanvasGroup>()!;
        Assert.InRange(scrim.Alpha, opacity - 0.2f, opacity);
        Assert.False(scrim.BlocksRaycasts);
        Step(0.5f);
        Assert.True(scrim.Owner.IsDestroyed);
    }

    [Fact]
    public void EnterNeitherReleasesAPlayerNorSellsGearNorDeletesTheAccount()
    {
        var deletion = new ACCOUNT_DELETE_POPUP();
        foreach (Popup question in (Popup[])[new TPU2_Emit_Player_Popup(), new TPU2_Item_Sell_Popup(() => { }), deletion])
        {
            _screen.Open(question);
            PressEnterAt(question);
        }

        Press(Control.eBTC_SETTING_ACCOUNT_DELETE_POPUP_STEP2);
        deletion.Root.GetAllInChildren<Toggle>().ForEach(consent => consent.IsOn = true);
        Assert.True(deletion.Root.Require<Button>("Panel/InBoxGroup2/OkBtn").CanBeUsed);
        PressEnterAt(deletion);

        void PressEnterAt(Popup question)
        {
            KOV.BACK_KEY.ProcessEnterKey();
            Assert.True(question.GetActive());
            Assert.Empty(_heard);
        }
    }

    [Fact]
    public void AScreenThatHasFadedOutDoesNotDarkenThePictureAgain()
    {
        UI.HideUIGroup(Id, TPUI2G_ACTION_EVENT.eTAE_HIDE_AND_DESTORY_ACTION);
        while (_screen.IsLoaded)
        {
            Step(0.01f);
        }

        Assert.DoesNotContain(UI.LOWER_UI_ROOT.GetAllInChildren<CanvasGroup>(), group => group.Alpha > 0);
    }

    [Fact]
    public void APopupInTheLayoutOfAScreenFadesOutWithItAndGetsNoInput()
    {
        _screen.Open(_screen.Question, () => _heard.Add("closed"));
        _screen.Open(_screen.Offer);
        UI.HideUIGroup(Id, TPUI2G_ACTION_EVENT.eTAE_HIDE_AND_DESTORY_ACTION);
        Step(0.1f);
        KOV.BACK_KEY.ProcessBackKey();
        Assert.Equal((true, false), (_screen.Question.GetActive(), _screen.Offer.GetActive()));
        Assert.Equal(["offer released", "screen eBTC_SINGLE_TO_MAIN"], _heard);

        UI.ShowUIGroup(Id, TPUI2G_ACTION_EVENT.eTAE_SHOW_CREATE);
        Assert.Equal((false, "closed"), (_screen.Question.GetActive(), _heard[^1]));
    }

    [Theory]
    [InlineData(0.1f, true)]
    [InlineData(0.4f, false)]
    public void AScreenShownAgainWhileItFadesOutStaysOpen(float after, bool stays)
    {
        UI.HideUIGroup(Id, TPUI2G_ACTION_EVENT.eTAE_HIDE_AND_DESTORY_ACTION);
        Step(after);
        UI.ShowUIGroup(Id, TPUI2G_ACTION_EVENT.eTAE_SHOW_CREATE);
        Step(1);

        Assert.Equal(stays, UI.CURR_UI == _screen);
        Assert.Equal(stays ? 1 : null, _screen.Root.Get<CanvasGroup>()?.Alpha);
    }

    [Fact]
    public void TheMessageBoxCanMoveToAnotherLayer()
    {
        KOV.UI_GLOBAL.POPUP.ChangeParents(UI.UPPER_UI_ROOT);
        Assert.Equal(UI.UPPER_UI_ROOT, KOV.UI_GLOBAL.POPUP.Root.Parent);
    }

    [Fact]
    public void TheMessageBoxStoresTwoNumbersForItsCaller()
    {
        KOV.UI_GLOBAL.POPUP.ShowPopup("Play ball!", POPUP_CASE2.ePC_JUST_OK, type: 3, value: 14);
        Assert.Equal((3, 14), (KOV.UI_GLOBAL.POPUP.Type, KOV.UI_GLOBAL.POPUP.Value));
    }

    [Fact]
    public void TheScaleTweenOfTheMessageBoxDoesNotRepeat()
    {
        TPU2_Popup box = KOV.UI_GLOBAL.POPUP;
        var swell = box.Root.Find("Dialog")!.Add(new VGUITweenRTScale { from = Vector2.One, to = new(1.2f), duration = 0.2f });
        swell.Enabled = false;
        box.ShowPopup("Play ball!");
        box.ActiveTweenRTScale(true);
        Step(0.1f);
        Assert.True(swell.Enabled);
        Step(0.2f);
        Assert.False(swell.Enabled);
    }

    [Fact]
    public void ADoubleClickAnswersOneMessageOnly()
    {
        TPU2_Popup box = KOV.UI_GLOBAL.POPUP;
        box.ShowPopup("One");
        Vector2 ok = PlaceOfOk();
        Click();
        Assert.False(box.GetActive());

        box.ShowPopup("Two");
        Step(0.1f);
        Click();
        Assert.True(box.GetActive());
        Step(0.5f);
        Click();
        Assert.False(box.GetActive());

        void Click() => Array.ForEach([false, true, false], held => Pointer.Process(ok, held, wheel: 0));
    }

    [Fact]
    public void AQuickSecondPressDoesNotReachWhatTheFirstHasOpened()
    {
        TPU2_Popup box = KOV.UI_GLOBAL.POPUP;
        foreach (Keys key in (Keys[])[Keys.Enter, Keys.Escape])
        {
            box.ShowNotice("One", () => box.ShowPopup("Two"));
            Vector2 ok = PlaceOfOk();
            App.Step(1 / 60f, new() { Pointer = ok, PointerHeld = true });
            App.Step(1 / 60f, new() { Pointer = ok, Struck = key });
            Assert.Equal((true, "Two"), (box.GetActive(), box.Message));
        }

        Enter(after: 0.1f);
        Assert.True(box.GetActive());
        Enter(after: 0.3f);
        Assert.False(box.GetActive());
        box.ShowPopup("Three");

        // A long frame, as while a screen is being built, delivers keys that were pressed before the player saw anything.
        World.Step(0.5f);
        Enter(after: 0);
        Assert.True(box.GetActive());
        Assert.Empty(_heard);

        static void Enter(float after)
        {
            Step(after);
            App.Step(1 / 60f, new() { Struck = Keys.Enter });
        }
    }

    /// <summary>The pixel of the message box's OK button, once the box has opened.</summary>
    private static Vector2 PlaceOfOk()
    {
        Step(1);
        Canvas.LayOutAll();
        return Canvas.PixelOf(KOV.UI_GLOBAL.POPUP.Root.GetAllInChildren<BTClickEvent2>()
            .First(button => button.IsRunning && button.eBType == Control.eBTC_POPUP_OK).Owner);
    }

    private static void Press(params Control[] controls) => Array.ForEach(controls, KOV.TPLAY_MANAGER.OnClick);

    [System.Runtime.CompilerServices.UnsafeAccessor(
        System.Runtime.CompilerServices.UnsafeAccessorKind.Field, Name = "m_UIGroupList")]
    private static extern ref TPUI2Group?[] ScreensOf(TPUI2Manager manager);

    private sealed class Screen(List<string> heard) : TPUI2Group
    {
        public override Control BackButton => Control.eBTC_SINGLE_TO_MAIN;

        public Note Offer { get; } = new LoadedNote(heard, "offer", Control.eBTC_SHOP_2_MAINS, Control.eBTC_MAINS_SHOP);

        [field: At("Panel")]
        public Note Question { get; } = new(heard, "question", Control.eBTC_ACHIEVE_2_MAINS, Control.eBTC_SHOP_2_MAINS);

        public override void OnClick(Control iButton) => heard.Add($"screen {iButton}");
    }

    [Layout("Pieces/Popup")]
    private sealed class LoadedNote(List<string> heard, string name, Control close, Control own) : Note(heard, name, close, own);

    private class Note(List<string> heard, string name, Control close, Control own) : Popup(close)
    {
        public override bool OnClick(Control iButton)
        {
            if (iButton == own)
            {
                heard.Add($"{name} {iButton}");
            }

            return iButton == own;
        }

        public override void Release() => heard.Add($"{name} released");
    }
}
