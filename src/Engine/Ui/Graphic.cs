namespace Longball.Engine;

/// <summary>A component that draws something. A node's graphics are drawn in their order, then its children.</summary>
public abstract class Graphic : UiComponent
{
    public Color Color { get; set; } = Color.White;

    /// <summary>The colour at the bottom of a gradient, which begins with <see cref="Color"/> at the top.</summary>
    public Color? BottomColor { get; set; }

    public float Alpha
    {
        get => Color.A;
        set => Color = Color with { A = value };
    }

    /// <summary>Keeps pointer events from nodes behind this one, as a panel should. Controls do not need this flag.</summary>
    public bool RaycastTarget { get; set; }

    /// <summary>Adds light instead of covering: glows and rays.</summary>
    public bool Additive { get; set; }

    /// <summary>Turns the picture grey, before <see cref="Color"/> tints it.</summary>
    public bool Grey { get; set; }

    /// <summary>Replaces <see cref="Color"/> and <see cref="BottomColor"/> while the control is switched off.</summary>
    internal Color? StateColor { get; set; }

    internal abstract void Draw(in Painter painter, Area area);

    /// <summary>The colour at a share of the height, counted from the top.</summary>
    private protected Color ColorAt(float share)
        => StateColor ?? (BottomColor is Color bottom ? Color.Lerp(Color, bottom, share) : Color);

    /// <summary>Returns the rectangle in which a picture of this size is drawn, depending on <paramref name="fit"/>.</summary>
    private protected static Area Fitted(Area area, Vector2 picture, Fit fit)
    {
        Vector2 ratio = area.Size / picture;
        return fit switch
        {
            Fit.Inside => Area.Around(area.Center, picture * MathF.Min(ratio.X, ratio.Y)),
            Fit.Cover => Area.Around(area.Center, picture * MathF.Max(ratio.X, ratio.Y)),
            _ => area,
        };
    }
}

/// <summary>How a picture fits into a rectangle of another shape.</summary>
public enum Fit
{
    Stretch,

    /// <summary>Shows the whole picture undistorted; the rest of the rectangle stays empty.</summary>
    Inside,

    /// <summary>Fills the rectangle with the undistorted picture; what does not fit is cut off.</summary>
    Cover,
}
