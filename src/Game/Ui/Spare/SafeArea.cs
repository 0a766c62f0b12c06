namespace Longball.Game.Ui;

/// <summary>Adjusts a camera's viewport to the screen's safe area.</summary>
public sealed class CameraPropertyOverrider : Component
{
    public bool isSafeAreaCamera = true;

    /// <summary>Whether to start from the whole screen, not from the camera's current viewport.</summary>
    public bool useFullSize = true;

    public Area RectSize => Eye.Viewport;

    /// <summary>The camera's viewport for the safe area, in fractions of the screen.</summary>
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

/// <summary>Keeps a node that fills a canvas inside the safe area, and sets the canvas's sorting order.</summary>
public sealed class CanvasPropertyOverrider : UiComponent
{
    public bool isSafeCanvas = true;
    public int additionalSortingOrder;

    /// <param name="offset">Pixels to keep from the edges of the safe area.</param>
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

/// <summary>Sets a camera's aspect ratio to 5:3, whatever the shape of the window.</summary>
public sealed class ScreenRatio : Component
{
    private const float Aspect = 5f / 3;

    protected override void Started() => Owner.Get<Camera>()?.Aspect = Aspect;
}
