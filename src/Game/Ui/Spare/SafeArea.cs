namespace Longball.Game.Ui;

/// <summary>Keeps a camera's picture inside the part of the screen that nothing covers.</summary>
public sealed class CameraPropertyOverrider : Component
{
    public bool isSafeAreaCamera = true;

    /// <summary>Starts from the whole screen, not from the part that the camera has now.</summary>
    public bool useFullSize = true;

    public Area RectSize => Eye.Viewport;

    /// <summary>The safe area in shares of the screen, as a part of the base.</summary>
    public Area SafeSize
    {
        get
        {
            Vector2 share = Window.SafeArea.Size / Window.Size;
            Vector2 corner = Window.SafeArea.Min / Window.Size + Base.Min / share;
            return new Area(corner, corner + share / Base.Size);
        }
    }

    private Area Base => useFullSize ? Area.Whole : RectSize;

    private Camera Eye => field ??= Owner.Get<Camera>()!;

    public void UpdateCameraProperty() => Eye.Viewport = isSafeAreaCamera ? SafeSize : Base;
}

/// <summary>The same for a node that fills a canvas, which it may also lay above another.</summary>
public sealed class CanvasPropertyOverrider : UiComponent
{
    public bool isSafeCanvas = true;
    public int additionalSortingOrder;

    /// <param name="offset">How far inside the safe area it stays, in pixels.</param>
    public void UpdateCanvasProperty(int rootSortingOrder, Edges offset)
    {
        if (isSafeCanvas)
        {
            Area safe = Window.SafeArea.Grow(offset * -1);
            (Rect.AnchorMin, Rect.AnchorMax) = (safe.Min / Window.Size, safe.Max / Window.Size);
        }

        Canvas.Of(Owner)?.SortingOrder = rootSortingOrder + additionalSortingOrder;
    }
}

/// <summary>Gives a camera's picture the shape 5:3, whatever the window has.</summary>
public sealed class ScreenRatio : Component
{
    private const float Aspect = 5f / 3;

    protected override void Started() => Owner.Get<Camera>()?.Aspect = Aspect;
}
