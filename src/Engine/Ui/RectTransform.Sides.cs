namespace Longball.Engine;

// Lets layouts place a rectangle by distances from the parent's sides and a size, set in any order: two opposite sides stretch
// it, one side and a size pin it to that side, a size alone centres it. Without any, it fills the parent.
public sealed partial class RectTransform
{
    private Extent _horizontal;
    private Extent _vertical;

    [TemplateName("left")]
    public float MarginLeft
    {
        get => LocalPosition.X + Area.Min.X - ParentArea.Min.X;
        set => Pin(0, _horizontal with { Low = value });
    }

    [TemplateName("right")]
    public float MarginRight
    {
        get => ParentArea.Width - MarginLeft - Width;
        set => Pin(0, _horizontal with { High = value });
    }

    [TemplateName("bottom")]
    public float MarginBottom
    {
        get => LocalPosition.Y + Area.Min.Y - ParentArea.Min.Y;
        set => Pin(1, _vertical with { Low = value });
    }

    [TemplateName("top")]
    public float MarginTop
    {
        get => ParentArea.Height - MarginBottom - Height;
        set => Pin(1, _vertical with { High = value });
    }

    /// <summary>How far a centred rectangle is to the right of the parent's middle.</summary>
    public float X
    {
        get => (MarginLeft - MarginRight) / 2;
        set => Pin(0, _horizontal with { Low = null, High = null, Shift = value });
    }

    /// <summary>How far a centred rectangle is above the parent's middle.</summary>
    public float Y
    {
        get => (MarginBottom - MarginTop) / 2;
        set => Pin(1, _vertical with { Low = null, High = null, Shift = value });
    }

    public float Width
    {
        get => Area.Width;
        set => Resize(0, ref _horizontal, value);
    }

    public float Height
    {
        get => Area.Height;
        set => Resize(1, ref _vertical, value);
    }

    public Vector2 Size
    {
        get => Area.Size;
        set => (Width, Height) = (value.X, value.Y);
    }

    /// <summary>Left, top, width and height.</summary>
    public Vector4 Box
    {
        get => new(MarginLeft, MarginTop, Width, Height);
        set
        {
            Pin(0, new Extent(value.X, null, value.Z));
            Pin(1, new Extent(null, value.Y, value.W));
        }
    }

    /// <summary>The distances from all four sides.</summary>
    public Edges Inset
    {
        get => new(MarginLeft, MarginTop, MarginRight, MarginBottom);
        set => (MarginLeft, MarginTop, MarginRight, MarginBottom) = value;
    }

    private void Resize(int axis, ref Extent extent, float length)
    {
        extent = extent with { Length = length };
        if (Stretches(axis))
        {
            Pin(axis, extent);
            return;
        }

        // Keeps the pinned side in place, or the pivot if no side is pinned, even if code has moved the rectangle.
        float fixedPoint = extent.Low is not null ? 0 : extent.High is not null ? 1 : _pivot[axis];
        float growth = length - SizeDelta[axis];
        AnchoredPosition = AnchoredPosition.WithElement(axis, AnchoredPosition[axis] + growth * (_pivot[axis] - fixedPoint));
        SizeDelta = SizeDelta.WithElement(axis, length);
    }

    private void Pin(int axis, Extent extent)
    {
        ref Extent kept = ref axis == 0 ? ref _horizontal : ref _vertical;
        kept = extent;
        (float anchorMin, float anchorMax, float from, float to) = extent switch
        {
            { Low: float low, High: null, Length: float length } => (0f, 0f, low, low + length),
            { Low: null, High: float high, Length: float length } => (1, 1, -high - length, -high),
            { Low: null, High: null, Length: float length } => (0.5f, 0.5f, extent.Shift - length / 2, extent.Shift + length / 2),
            _ => (0, 1, extent.Low ?? extent.Shift, -extent.High ?? extent.Shift),
        };
        AnchorMin = AnchorMin.WithElement(axis, anchorMin);
        AnchorMax = AnchorMax.WithElement(axis, anchorMax);
        SetOffsets(OffsetMin.WithElement(axis, from), OffsetMax.WithElement(axis, to));
    }

    /// <summary>The values that have been set for one axis. Low is the left or the bottom side.</summary>
    private readonly record struct Extent(float? Low, float? High, float? Length, float Shift = 0);
}
