namespace Longball.Play;

/// <summary>A scene that can find controls by event or name, and tap them on the screen.</summary>
internal abstract class GameScene : TestScene
{
    // Seconds after a tap, and the part of the window's height around it, within which the game may ignore another tap as a
    // double click.
    private const float DoubleClick = 0.55f;
    private const float SamePlace = 1 / 30f;

    private Proofreader? _proofreader;

    protected static TPUI2Manager UI => KOV.UI_MANAGER;

    protected static TPU2_Popup MessageBox => KOV.UI_GLOBAL.POPUP;

    protected static SD_GAME_ACCOUNT_INFO Account => KOV.ACCOUNT.m_AccountInfo;

    protected static bool IsCurrent(TPUI2_GROUP screen) => UI.CURR_UI?.UI_GROUP == screen;

    /// <summary>Whether a screen, a popup or a cover is fading in or out.</summary>
    protected static bool IsFading =>
        KOV.TPLAY_MANAGER.Owner.GetAllInChildren<ScreenFade>().Any(fade => fade.IsRunning && fade.IsFading);

    /// <summary>Whether labels must fit in all six languages. Screens for developers are not translated.</summary>
    protected virtual bool IsTranslated => true;

    /// <summary>Whether a name, or the end of a path, leads to an active node.</summary>
    protected static bool Shows(string path) => World.Find(path) is not null;

    protected static string TextAt(string path) => World.Find(path)!.Get<Text>()!.Value;

    /// <summary>
    /// The frontmost visible control that sends this event with this value, or with any value if none is given.
    /// </summary>
    protected static SceneObject? ControlFor(BTC_TYPE2 control, int? value = null) => ControlsFor(control, value).LastOrDefault();

    /// <summary>
    /// All visible controls that send this event, from back to front. Those of a long list may be scrolled out of view.
    /// </summary>
    protected static IEnumerable<SceneObject> ControlsFor(BTC_TYPE2 control, int? value = null) =>
        KOV.TPLAY_MANAGER.Owner.GetAllInChildren<BTClickEvent2>()
            .Where(bound => bound.IsRunning && bound.eBType == control && (value is null || value == bound.BTEventValue))
            .Select(bound => bound.Owner);

    /// <summary>The pixel in the middle of a control; null if that pixel is covered or outside the window.</summary>
    protected static Vector2? Reach(SceneObject control)
    {
        Vector2 pixel = Canvas.PixelOf(control);
        bool inWindow = pixel == Vector2.Clamp(pixel, Vector2.Zero, Window.Size);
        SceneObject? hit = inWindow ? Pointer.NodeAt(pixel) : null;
        while (hit is not null && hit != control)
        {
            hit = hit.Parent;
        }

        return hit is null ? null : pixel;
    }

    protected void Tap(BTC_TYPE2 control, int? value = null) => Tap($"{control} {value}", () => ControlFor(control, value));

    /// <summary>Taps the node that a name, or the end of a path, leads to.</summary>
    protected void Tap(string path) => Tap(path, () => World.FindAll(path).LastOrDefault());

    protected void Fill(string field, string text)
    {
        Tap(field);
        Press(Keys.SelectAll);
        Type(text);
    }

    /// <summary>Drags a slider's knob to a share of its track.</summary>
    protected void Slide(BTC_TYPE2 slider, float share)
    {
        SceneObject track = ControlFor(slider)!;
        float width = ((RectTransform)track.Transform).Width * Canvas.Of(track)!.Scale;
        Vector2 middle = Canvas.PixelOf(track);
        Drag(middle, middle + new Vector2((share - 0.5f) * width, 0));
    }

    /// <summary>Waits until that screen is the current one and takes input.</summary>
    protected void UntilScreen(TPUI2_GROUP screen) =>
        Until($"screen {screen} opens and takes input", () => IsCurrent(screen) && !UI.IsLocked && !KOV.UI_GLOBAL.IsLoading);

    /// <summary>
    /// Waits until nothing is fading, saves a picture of the screen, and fails if a label would not fit in one of the six
    /// languages.
    /// </summary>
    protected new void Shot(string name)
    {
        Until("all screens and covers have faded", () => !IsFading);
        TestScene.Shot(name);
        if (IsTranslated)
        {
            Proofread();
        }
    }

    protected void Proofread()
    {
        _proofreader = _proofreader is { IsOutOfDate: false } ? _proofreader : new();
        foreach (string flaw in _proofreader.ReadScreen())
        {
            Log.Error(flaw);
        }
    }

    private void Tap(string what, Func<SceneObject?> find)
    {
        Until($"{what} appears and can be tapped", () => find() is not null && (!UI.IsLocked || MessageBox.GetActive()));
        Frames();
        Vector2 pixel = Canvas.PixelOf(find()!);
        if (Vector2.Distance(pixel, PointerAt) < SamePlace * Window.Size.Y)
        {
            Seconds(DoubleClick);
        }

        Tap(pixel);
    }
}
