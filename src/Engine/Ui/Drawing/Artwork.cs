using System.Text.RegularExpressions;
using SkiaSharp;

namespace Longball.Engine;

/// <summary>Recolours sprites and paints them into textures. Needs no window.</summary>
public static partial class Artwork
{
    [GeneratedRegex("#([0-9A-Fa-f]{6})")]
    private static partial Regex ColorCode { get; }

    /// <summary>Returns an SVG asset with colours (0xRRGGBB) replaced, all in one pass; null if the asset is missing.</summary>
    public static Sprite? Recolored(string path, IReadOnlyDictionary<uint, Color> colors)
        => Assets.ReadText(path, ".svg") is { } source
            ? Sprite.FromSvg(path, ColorCode.Replace(source, code => Swap(code, colors))) : null;

    public static Texture ToTexture(this Sprite sprite, float pixelsPerUnit = 2)
    {
        var pixels = Vector2.Round(sprite.Size * pixelsPerUnit);
        return Texture.Paint((int)pixels.X, (int)pixels.Y, canvas => canvas.DrawSprite(sprite, new Area(Vector2.Zero, pixels)));
    }

    /// <summary>Draws a sprite into a rectangle of a painting, whose y points down.</summary>
    public static void DrawSprite(this SKCanvas canvas, Sprite sprite, Area area, Color? tint = null)
    {
        using var paint = new SKPaint();
        if (tint is Color color)
        {
            paint.ColorFilter =
                SKColorFilter.CreateBlendMode((SKColor)new SKColorF(color.R, color.G, color.B, color.A), SKBlendMode.Modulate);
        }

        canvas.Save();
        canvas.Translate(area.Min.X, area.Min.Y);
        sprite.Draw(canvas, area.Size, paint);
        canvas.Restore();
    }

    private static string Swap(Match code, IReadOnlyDictionary<uint, Color> colors)
        => colors.TryGetValue(Convert.ToUInt32(code.Groups[1].Value, 16), out Color color)
            ? "#" + color.ToHex()[..6] : code.Value;
}
