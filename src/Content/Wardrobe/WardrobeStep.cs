using SkiaSharp;

namespace Longball.Content.Wardrobe;

/// <summary>Writes the template of every part, and draws the chest words and cap badges of the emblems.</summary>
public sealed class WardrobeStep : ContentStep
{
    private const string Font = "Fonts/LeagueSpartan-Black.otf";

    public override IEnumerable<string> Inputs => [.. Wardrobe.Inputs, $"assets/{Font}", "src/Engine/Drawing/Texture.cs"];

    public override void Run(ContentBuild build)
    {
        foreach ((uint id, Garment part) in new Wardrobe().Parts)
        {
            part.ToTemplate().Save(build.OutputFile($"{Wardrobe.PartsFolder}/{id}{Template.Extension}"));
        }

        using SKTypeface typeface = SKTypeface.FromFile(Path.Combine(Assets.SourceFolder, Font));
        using var font = new SKFont(typeface, 100, skewX: -.2f);
        foreach (SheetRow emblem in Sheet.Load($"{Wardrobe.Folder}/emblems"))
        {
            uint id = emblem.Number<uint>("id");
            using SKPath word = WordWithTail(font, emblem["word"]);
            using SKPath initial = font.GetTextPath(emblem["word"][..1]);
            Letter(build, Wardrobe.ChestPicture(id), word, new SKSizeI(512, 256), Inks("fill", "edge", "rim"));
            Letter(build, Wardrobe.BadgePicture(id), initial, new SKSizeI(192, 192), Inks("badge", "badge_edge"));

            // The lightest and the darkest colour must differ clearly, so that the emblem can be read on every jersey.
            Color[] Inks(params string[] columns)
            {
                Color[] inks = [.. columns.Where(column => emblem[column].Length > 0).Select(emblem.Color)];
                return inks.Max(Kit.Brightness) - inks.Min(Kit.Brightness) >= .4f
                    ? inks
                    : throw emblem.Fail($"{string.Join(" and ", columns)} are too alike to be read on every jersey");
            }
        }
    }

    // Returns the outline of a word that slopes slightly upwards, with a curved tail as an underline.
    private static SKPath WordWithTail(SKFont font, string text)
    {
        SKPath path = font.GetTextPath(text);
        float width = path.TightBounds.Right;
        float top = path.TightBounds.Bottom + 9;
        using SKPath tail = SKPath.ParseSvgPathData(FormattableString.Invariant(
            $"M{width - 8} {top}Q{width * .45f} {top - 4} 6 {top + 5}l12 10-20 16Q{width * .4f} {top + 8} {width} {top + 5}z"));
        using (path)
        {
            SKPath both = path.Op(tail, SKPathOp.Union);
            both.Transform(SKMatrix.CreateScale(1, 1.15f).PostConcat(SKMatrix.CreateRotationDegrees(-7)));
            return both;
        }
    }

    /// <param name="inks">The colours from the middle of the letters outwards.</param>
    private static void Letter(ContentBuild build, string asset, SKPath shape, SKSizeI size, Color[] inks)
    {
        const float edgeWidth = 16;
        SKRect ink = shape.TightBounds;
        float scale = MathF.Min((size.Width - (3 * edgeWidth)) / ink.Width, (size.Height - (3 * edgeWidth)) / ink.Height);
        shape.Offset(-ink.MidX, -ink.MidY);
        shape.Transform(SKMatrix.CreateScaleTranslation(scale, scale, size.Width / 2f, size.Height / 2f));
        Texture picture = Texture.Paint(size.Width, size.Height, canvas =>
        {
            using var paint = new SKPaint { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round };
            for (int i = inks.Length - 1; i >= 0; i--)
            {
                paint.ColorF = new SKColorF(inks[i].R, inks[i].G, inks[i].B);
                paint.Style = i == 0 ? SKPaintStyle.Fill : SKPaintStyle.Stroke;
                paint.StrokeWidth = i * edgeWidth;
                canvas.DrawPath(shape, paint);
            }
        });
        File.WriteAllBytes(build.OutputFile(asset + ".png"), picture.EncodePng());
    }
}
