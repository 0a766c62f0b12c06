using SkiaSharp;

namespace Longball.Engine;

/// <summary>One letter of one typeface. The advance is a share of the font size.</summary>
internal readonly record struct Glyph(Font Font, ushort Id, float Advance)
{
    public bool IsShipped => Id != 0 && !Font.IsBorrowed;
}

/// <summary>How a glyph is turned into pixels. The shift moves it right by that many thirds of a pixel.</summary>
internal readonly record struct GlyphStyle(float Pixels, float Stroke, bool Slanted, int Shift);

/// <summary>A glyph in the atlas, and the pixels it covers around its origin, y up.</summary>
internal readonly record struct GlyphPicture(AtlasCell Cell, Area Bounds);

/// <summary>A typeface: measures its glyphs and draws them into the atlas.</summary>
internal sealed class Font(SKTypeface typeface)
{
    public const int Shifts = 3;
    public const float Slant = 0.176f;

    private const float MeasuringSize = 256;

    private static readonly Dictionary<(Font Font, ushort Id, GlyphStyle Style), GlyphPicture> s_pictures = [];

    static Font() => Atlas.Cleared += s_pictures.Clear;

    public Kerning Kerning { get; } = new(typeface);

    /// <summary>Installed on this computer, not shipped with the game.</summary>
    public bool IsBorrowed { get; init; }

    public bool Has(int letter)
    {
        using SKFont font = Sized(MeasuringSize, slanted: false);
        return font.ContainsGlyph(letter);
    }

    /// <summary>Whether the letter has an outline: spaces and coloured emoji have none.</summary>
    public bool Draws(int letter)
    {
        using SKFont font = Sized(MeasuringSize, slanted: false);
        using SKPath? outline = Has(letter) ? font.GetGlyphPath(font.GetGlyph(letter)) : null;
        return outline is { IsEmpty: false };
    }

    public Glyph GlyphOf(int letter)
    {
        using SKFont font = Sized(MeasuringSize, slanted: false);
        ushort id = font.GetGlyph(letter);
        return new Glyph(this, id, font.GetGlyphWidths([id])[0] / MeasuringSize);
    }

    public GlyphPicture Picture(ushort id, GlyphStyle style)
    {
        if (!s_pictures.TryGetValue((this, id, style), out GlyphPicture picture))
        {
            picture = Bake(id, style);
            s_pictures.Add((this, id, style), picture);
        }

        return picture;
    }

    private SKFont Sized(float size, bool slanted) => new(typeface, size, skewX: slanted ? -Slant : 0)
    {
        Hinting = SKFontHinting.None, Subpixel = true, LinearMetrics = true,
    };

    private GlyphPicture Bake(ushort id, GlyphStyle style)
    {
        using SKFont font = Sized(style.Pixels, style.Slanted);
        using SKPath? outline = font.GetGlyphPath(id);
        if (outline is null || outline.IsEmpty)
        {
            return default;
        }

        using var paint = new SKPaint
        {
            Color = SKColors.White,
            IsAntialias = true,
            Style = style.Stroke > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill,
            StrokeWidth = style.Stroke,
            StrokeJoin = SKStrokeJoin.Round,
        };
        float shift = (float)style.Shift / Shifts;
        SKRect ink = SKRect.Inflate(outline.Bounds, style.Stroke / 2 + 1, style.Stroke / 2 + 1);
        ink.Offset(shift, 0);
        SKRectI box = SKRectI.Ceiling(ink, outwards: true);
        AtlasCell cell = Atlas.Add(box.Width, box.Height, canvas =>
        {
            canvas.Translate(shift - box.Left, -box.Top);
            canvas.DrawPath(outline, paint);
        });
        return new GlyphPicture(cell, new Area(box.Left, -box.Bottom, box.Width, box.Height));
    }
}
