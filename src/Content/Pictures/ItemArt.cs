using SkiaSharp;

namespace Longball.Content;

/// <summary>Paints the square pictures of items from sprites, recoloured where an item has colours of its own.</summary>
public static class ItemArt
{
    private const float Side = 128;
    private const int Pixels = 256;

    /// <summary>Pictures of packs have more pixels than others, since a pack is shown large when it is opened.</summary>
    private const int PackPixels = 640;

    private static readonly Area s_whole = new(0, 0, Side, Side);

    /// <summary>A sprite as it is, optionally with another over it.</summary>
    public static Texture Plain(Sprite sprite, Sprite? over, bool isPack = false) => Paint(isPack ? PackPixels : Pixels, canvas =>
    {
        canvas.DrawSprite(sprite, Fitted(sprite));
        if (over is not null)
        {
            canvas.DrawSprite(over, s_whole);
        }
    });

    /// <summary>The blank pack in a colour, with a sign on its plate.</summary>
    public static Texture Pack(Color bright, Sprite sign) => Paint(PackPixels, canvas =>
    {
        Color line = Color.Lerp(bright, Color.White, 0.65f);
        Sprite pack = Artwork.Recolored("Sprites/pack/pack_blank", new Dictionary<uint, Color>
        {
            [0x5B8CFF] = bright,
            [0x1F3FA8] = bright * 0.55f,
            [0xBFD4FF] = line,
        })!;
        Area area = Fitted(pack);
        float scale = area.Height / pack.Size.Y;
        canvas.DrawSprite(pack, area);
        canvas.DrawSprite(sign, new Area(area.Min.X + 66 * scale, 78 * scale, 68 * scale, 68 * scale), line);
    });

    /// <summary>A piece of gear in two colours. The symbol of its style, if any, is on a disc in the corner.</summary>
    public static Texture Gear(string shape, Color main, Color second, Sprite? mark) => Paint(Pixels, canvas =>
    {
        canvas.DrawSprite(Colored(shape, main, second), s_whole);
        if (mark is not null)
        {
            (Color light, Color dark) = Brightness(main) > Brightness(second) ? (main, second) : (second, main);
            var center = new Vector2(105);
            Sprite disc = Sprite.Parse("mask_round")!;
            canvas.DrawSprite(disc, Area.Around(center, new Vector2(43)));
            canvas.DrawSprite(disc, Area.Around(center, new Vector2(37)), Color.Lerp(light, Color.White, 0.35f));
            canvas.DrawSprite(mark, Area.Around(center, new Vector2(26)), dark * 0.8f);
        }
    });

    /// <summary>A split shield with a letter.</summary>
    public static Texture Emblem(char letter, Color first, Color other) => Paint(Pixels, canvas =>
    {
        (Color main, Color second) = Brightness(first) < Brightness(other) ? (first, other) : (other, first);

        // A second colour near white would melt into the shield's cream rim.
        second = second.B > 0.7f && Brightness(second) > 2.4f ? Color.Lerp(main * 1.5f, second, 0.3f) : second;
        canvas.DrawSprite(Colored("emblem_shield_split", main, second), s_whole);
        using var typeface = SKTypeface.FromFile(Fonts.DisplayFile);
        using var font = new SKFont(typeface, 66, skewX: -0.176f);
        using SKPath outline = font.GetGlyphPath(font.GetGlyph(letter))!;
        using var edge = new SKPaint { IsAntialias = true, IsStroke = true, StrokeWidth = 11, StrokeJoin = SKStrokeJoin.Round };
        using var fill = new SKPaint { IsAntialias = true, Color = SKColors.White };
        edge.ColorF = new SKColorF(main.R, main.G, main.B);
        canvas.Translate(64 - outline.TightBounds.MidX, 60 - outline.TightBounds.MidY);
        canvas.DrawPath(outline, edge);
        canvas.DrawPath(outline, fill);
    });

    private static float Brightness(Color color) => color.R + color.G + color.B;

    private static Area Fitted(Sprite sprite)
        => Area.Around(s_whole.Center, sprite.Size * Side / MathF.Max(sprite.Size.X, sprite.Size.Y));

    // Replaces five colours of an item sprite: the main colour, a lighter one, the rim, the second colour and its shade.
    private static Sprite Colored(string shape, Color main, Color second)
    {
        const float Dark = 1.3f;
        return Artwork.Recolored($"Sprites/item/{shape}", new Dictionary<uint, Color>
        {
            [0x1B2B5A] = main,
            [0x34498A] = Color.Lerp(main, Color.White, 0.28f),
            [0x6079B4] = Brightness(main) < Dark ? Color.Lerp(main, Color.White, 0.36f) : main * 0.52f,
            [0xFF6A3D] = second,
            [0xB93C12] = second * 0.66f,
        })!;
    }

    private static Texture Paint(int pixels, Action<SKCanvas> paint) => Texture.Paint(pixels, pixels, canvas =>
    {
        canvas.Scale(pixels / Side);
        paint(canvas);
    });
}
