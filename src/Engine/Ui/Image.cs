namespace Longball.Engine;

/// <summary>How a partly filled image is drawn.</summary>
public enum FillMethod
{
    None,

    /// <summary>Cut off at the right.</summary>
    Horizontal,

    /// <summary>Cut off at the top.</summary>
    Vertical,

    /// <summary>Clockwise from the top.</summary>
    Radial,

    /// <summary>The picture becomes narrower without being cut, so both of its ends stay visible.</summary>
    Bar,
}

/// <summary>
/// Shows a sprite. An image whose sprite was never set is a plain rectangle of its colour; one whose sprite was set to null shows
/// nothing.
/// </summary>
public class Image : Graphic
{
    // Points on a picture's edge, clockwise from the middle of its top, as fractions from the top left.
    private static readonly Vector2[] s_rim =
        [new(0.5f, 0), new(1, 0), new(1, 0.5f), new(1, 1), new(0.5f, 1), new(0, 1), new(0, 0.5f), new(0, 0), new(0.5f, 0)];

    private bool _plain = true;

    public Sprite? Sprite
    {
        get;
        set
        {
            field = value;
            _plain = false;
        }
    }

    public Fit Fit { get; set; }

    public FillMethod Fill { get; set; }

    public float FillAmount
    {
        get;
        set => field = Math.Clamp(value, 0, 1);
    } = 1;

    internal override void Draw(in Painter painter, Area area)
    {
        if ((Sprite is null && !_plain) || (Fill != FillMethod.None && FillAmount == 0))
        {
            return;
        }

        float filledWidth = area.Width * FillAmount;
        switch (Fill)
        {
            case FillMethod.Horizontal:
                DrawWhole(painter.Masked(new Area(area.Min.X, area.Min.Y, filledWidth, area.Height), 0), area);
                break;
            case FillMethod.Vertical:
                DrawWhole(painter.Masked(new Area(area.Min.X, area.Min.Y, area.Width, area.Height * FillAmount), 0), area);
                break;
            case FillMethod.Radial:
                DrawRadial(painter, area);
                break;
            case FillMethod.Bar:
                DrawWhole(painter, new Area(area.Min.X, area.Min.Y, MathF.Max(filledWidth, area.Height), area.Height));
                break;
            default:
                DrawWhole(painter, area);
                break;
        }
    }

    private static Vector2 Body(Sprite sprite) => sprite.Size - new Vector2(sprite.Pad.Horizontal, sprite.Pad.Vertical);

    private static AtlasCell CellFor(in Painter painter, Sprite sprite, Area outer)
    {
        float stretch = MathF.Max(outer.Width / sprite.Size.X, outer.Height / sprite.Size.Y);

        // A sprite enlarged beyond the reference width enters the atlas at its normal size. A larger copy would stall the frame.
        bool flying = painter.Zoom > 1 && painter.Zoom * outer.Width > Canvas.Reference.X;
        return sprite.Cell(painter.BakeScale(flying ? stretch / painter.Zoom : stretch));
    }

    private void DrawWhole(in Painter painter, Area area)
    {
        if (area.IsEmpty)
        {
            return;
        }

        if (Sprite is null)
        {
            painter.Quad(area, Painter.White, ColorAt(0), ColorAt(1));
        }
        else if (Sprite.Slice != default && Fit == Fit.Stretch)
        {
            DrawSliced(painter, area, Sprite);
        }
        else
        {
            Area body = Fitted(area, Body(Sprite), Fit);
            Vector2 zoom = body.Size / Body(Sprite);
            Edges pad = Sprite.Pad;
            Area outer = body.Grow(new Edges(pad.Left * zoom.X, pad.Top * zoom.Y, pad.Right * zoom.X, pad.Bottom * zoom.Y));
            Painter inner = Fit == Fit.Cover ? painter.Masked(area, 0) : painter;
            inner.Quad(outer, CellFor(painter, Sprite, outer), ColorAt(0), ColorAt(1));
        }
    }

    private void DrawSliced(in Painter painter, Area area, Sprite sprite)
    {
        // Shrinks the borders if the rectangle is too small for them, so that one capsule sprite also fits smaller heights.
        Edges slice = sprite.Slice;
        float shrink = MathF.Min(1, MathF.Min(
            area.Width / MathF.Max(1, slice.Horizontal - sprite.Pad.Horizontal),
            area.Height / MathF.Max(1, slice.Vertical - sprite.Pad.Vertical)));
        Area outer = area.Grow(sprite.Pad * shrink);
        Area inner = outer.Grow(slice * -shrink);
        AtlasCell cell = sprite.Cell(painter.BakeScale(shrink));
        Vector2 perUnit = cell.Uv.Size / sprite.Size;
        (Vector2 first, Vector2 last) = cell.Uv;

        ReadOnlySpan<float> x = [outer.Min.X, inner.Min.X, inner.Max.X, outer.Max.X];
        ReadOnlySpan<float> y = [outer.Max.Y, inner.Max.Y, inner.Min.Y, outer.Min.Y];
        ReadOnlySpan<float> u = [first.X, first.X + slice.Left * perUnit.X, last.X - slice.Right * perUnit.X, last.X];
        ReadOnlySpan<float> v = [first.Y, first.Y + slice.Top * perUnit.Y, last.Y - slice.Bottom * perUnit.Y, last.Y];
        for (int row = 0; row < 3; row++)
        {
            Color top = ColorAt((y[0] - y[row]) / outer.Height);
            Color bottom = ColorAt((y[0] - y[row + 1]) / outer.Height);
            for (int column = 0; column < 3; column++)
            {
                var part = new Area(new Vector2(x[column], y[row + 1]), new Vector2(x[column + 1], y[row]));
                var uv = new Area(new Vector2(u[column], v[row]), new Vector2(u[column + 1], v[row + 1]));
                painter.Quad(part, cell with { Uv = uv }, top, bottom);
            }
        }
    }

    private void DrawRadial(in Painter painter, Area area)
    {
        AtlasCell cell = Sprite is null ? Painter.White : CellFor(painter, Sprite, area);
        float eighths = FillAmount * 8;
        for (int i = 0; i < eighths; i++)
        {
            Vector2 end = s_rim[i + 1];
            if (i + 1 > eighths)
            {
                (float sin, float cos) = MathF.SinCos(FillAmount * MathF.Tau);
                end = new Vector2(0.5f) + new Vector2(sin, -cos) / (2 * MathF.Max(MathF.Abs(sin), MathF.Abs(cos)));
            }

            painter.Patch(area, cell, [new(0.5f), s_rim[i], end, end], [Color, Color, Color, Color]);
        }
    }
}
