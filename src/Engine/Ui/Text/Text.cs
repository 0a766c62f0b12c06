namespace Longball.Engine;

/// <summary>
/// A label. Text that is too long for its rectangle shrinks; if that is not enough, a single line ends in dots.
/// Supports the tags <c>color=#rrggbb</c>, <c>color=name</c> and <c>size=20</c>.
/// </summary>
public sealed class Text : Graphic
{
    private const float OutlineWidth = 0.16f;
    private const float OutlineDrop = 0.08f;
    private const float ShadowDrop = 0.06f;
    private const float SlantShift = 0.06f;
    private const float LargestGlyph = 400;

    private static readonly Color s_shadowColor = new(0.02f, 0.04f, 0.1f, 0.55f);

    private readonly TextLayout _shown = new();
    private TextLayout? _measured;

    private enum Layer
    {
        Shadow,
        Outline,
        Fill,
    }

    [System.Diagnostics.CodeAnalysis.AllowNull]
    public string Value
    {
        get;
        set => field = value ?? "";
    } = "";

    public Face Face { get; set; }

    public float FontSize { get; set; } = 25;

    public Align Align { get; set; } = Align.Center;

    /// <summary>Whether tags are read. Switch this off for text that players typed.</summary>
    public bool RichText { get; set; } = true;

    public bool Wrap { get; set; }

    /// <summary>The smallest share of the font size that the text may shrink to.</summary>
    public float Shrink { get; set; } = 0.7f;

    /// <summary>Lets the text exceed its rectangle instead of shrinking. Wrapped text may exceed it only in height.</summary>
    public bool Overflow { get; set; }

    /// <summary>Units added after each letter.</summary>
    public float LetterSpacing { get; set; }

    /// <summary>The distance from one line to the next, as a multiple of the font size.</summary>
    public float LineSpacing { get; set; } = 1.3f;

    /// <summary>Degrees of the arc along which the text bends. Above 0 its middle is highest, below 0 its ends.</summary>
    public float Arc { get; set; }

    /// <summary>A transparent colour means no outline.</summary>
    public Color OutlineColor { get; set; }

    /// <summary>Draws a hard-edged shadow below the letters.</summary>
    public bool Shadow { get; set; }

    /// <summary>The width at full size without wrapping.</summary>
    public float PreferredWidth => Measure(0).X;

    /// <summary>The height needed in the node's present width.</summary>
    public float PreferredHeight => Measure(Wrap ? Rect.Width : 0).Y;

    /// <summary>The font size that the text has shrunk to in the node's present rectangle.</summary>
    public float FittedSize => FontSize * Layout.Scale;

    /// <summary>The flaws of the text in the node's present rectangle.</summary>
    public TextFlaws Flaws => Layout.Flaws;

    /// <summary>Moves the corners of the letters, in the node's units.</summary>
    internal Func<Vector2, Vector2>? Warp { get; set; }

    private bool HasOutline => OutlineColor.A > 0;

    /// <summary>The lines as they are drawn in the node's present rectangle.</summary>
    internal TextLayout Layout => LayOut(Rect.Area);

    /// <summary>Returns the x at which a letter of the first line begins, in the node's units.</summary>
    internal float XOfLetter(int index)
    {
        TextLayout layout = Layout;
        float x = StartOfLine(Rect.Area, layout.Lines[0]);
        foreach (ref readonly Letter letter in layout.Letters[..Math.Min(index, layout.Letters.Length)])
        {
            x += layout.Advance(letter);
        }

        return x;
    }

    internal override void Draw(in Painter painter, Area area)
    {
        if (Value.Length == 0)
        {
            return;
        }

        LayOut(area);
        Painter warped = painter with { Warp = Warp };
        if (Shadow)
        {
            DrawLayer(warped, area, Layer.Shadow);
        }

        if (HasOutline)
        {
            DrawLayer(warped, area, Layer.Outline);
        }

        DrawLayer(warped, area, Layer.Fill);
    }

    private Vector2 Measure(float width) => (_measured ??= new TextLayout()).Set(Shape(new Vector2(width, 0))).Size;

    private TextLayout LayOut(Area area) => _shown.Set(Shape(Overflow ? new Vector2(Wrap ? area.Width : 0, 0) : area.Size));

    private TextShape Shape(Vector2 room)
        => new(
            Value, RichText, Face, Fonts.Language, FontSize, LetterSpacing, LineSpacing, Wrap, Wrap && Align.Share().X == 0.5f,
            Shrink, room);

    private float StartOfLine(Area area, TextLine line)
    {
        float lean = Face == Face.Display ? SlantShift * FontSize * _shown.Scale : 0;
        return area.Min.X + (area.Width - line.Width) * Align.Share().X - lean;
    }

    private void DrawLayer(in Painter painter, Area area, Layer layer)
    {
        // Centres each line by the height of its capitals.
        float size = FontSize * _shown.Scale;
        float halfCapital = size * (Face == Face.Display ? 0.325f : 0.37f);
        float drop = layer == Layer.Shadow ? size * (HasOutline ? OutlineDrop : ShadowDrop) : 0;
        float baseline =
            area.Max.Y - (area.Height - _shown.Size.Y) * Align.Share().Y - _shown.LineHeight / 2 - halfCapital - drop;
        float bakeScale = painter.BakeScale();
        foreach (TextLine line in _shown.Lines)
        {
            var pen = new Vector2(StartOfLine(area, line), baseline);
            if (painter.Sees(new Area(pen.X - size, baseline - size, line.Width + 2 * size, 3 * size)))
            {
                foreach (ref readonly Letter letter in _shown.Letters[line.Start..line.End])
                {
                    Painter bent = Arc == 0 ? painter : painter.Moved(Bend(area, pen.X + _shown.Advance(letter) / 2));
                    DrawLetter(bent, letter, pen, layer, bakeScale);
                    pen.X += _shown.Advance(letter);
                }
            }

            baseline -= _shown.LineHeight;
        }
    }

    /// <summary>Moves a letter, given by the x of its middle, from the straight line onto the arc.</summary>
    private Matrix3x2 Bend(Area area, float x)
    {
        float radius = MathF.Max(1, _shown.Size.X) / (Arc * Maths.DegToRad);
        float fromMiddle = x - area.Center.X;
        return Matrix3x2.CreateTranslation(-fromMiddle, 0)
            * Matrix3x2.CreateRotation(-fromMiddle / radius, area.Center - new Vector2(0, radius));
    }

    private void DrawLetter(in Painter painter, in Letter letter, Vector2 pen, Layer layer, float bakeScale)
    {
        float size = letter.Size * _shown.Scale;
        float pixels = MathF.Min(size * bakeScale, LargestGlyph);
        int shift = 0;
        if (painter.IsPixelTrue)
        {
            // Letters are crisp on whole pixels. To keep the spacing even, the remaining fraction is baked into the glyph, in
            // thirds of a pixel.
            Vector2 exact = Vector2.Transform(pen, painter.ToPixels);
            var whole = new Vector2(MathF.Floor(exact.X), MathF.Round(exact.Y));
            shift = Math.Min((int)((exact.X - whole.X) * Font.Shifts), Font.Shifts - 1);
            pen += (whole - exact) * new Vector2(1, -1) / painter.CanvasScale;
        }

        float stroke = layer != Layer.Fill && HasOutline ? pixels * OutlineWidth : 0;
        GlyphPicture picture = letter.Glyph.Font.Picture(letter.Glyph.Id,
            new GlyphStyle(pixels, stroke, Face == Face.Display, shift));
        float unitsPerPixel = size / pixels;
        var area = new Area(pen + picture.Bounds.Min * unitsPerPixel, pen + picture.Bounds.Max * unitsPerPixel);
        Color? own = layer switch
        {
            Layer.Fill => letter.Color,
            _ => HasOutline ? OutlineColor : s_shadowColor,
        };
        if (own is Color color)
        {
            color = color with { A = color.A * Alpha };
            painter.Quad(area, picture.Cell, color, color);
        }
        else
        {
            painter.Quad(area, picture.Cell, ColorAt(0), ColorAt(1) with { A = Alpha });
        }
    }
}
