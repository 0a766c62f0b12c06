using SkiaSharp;

namespace Longball.Content.Wardrobe;

/// <summary>Writes the template of every part, and letters the chest words and cap badges of the emblems.</summary>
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
            SKColor Ink(string column) => emblem.Read(column, SKColor.Parse);
            Letter(build, Wardrobe.ChestPicture(id), word, new SKSizeI(512, 256), Ink("fill"), Ink("edge"));
            Letter(build, Wardrobe.BadgePicture(id), initial, new SKSizeI(192, 192), Ink("badge"), Ink("badge_edge"));
        }
    }

    // The word climbs a little, over a tail that sweeps back beneath it.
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

    private static void Letter(ContentBuild build, string asset, SKPath shape, SKSizeI size, SKColor fill, SKColor edge)
    {
        const float edgeWidth = 16;
        SKRect ink = shape.TightBounds;
        float scale = MathF.Min((size.Width - (3 * edgeWidth)) / ink.Width, (size.Height - (3 * edgeWidth)) / ink.Height);
        shape.Offset(-ink.MidX, -ink.MidY);
        shape.Transform(SKMatrix.CreateScaleTranslation(scale, scale, size.Width / 2f, size.Height / 2f));
        Texture picture = Texture.Paint(size.Width, size.Height, canvas =>
        {
            using var paint =
                new SKPaint { IsAntialias = true, IsStroke = true, StrokeWidth = edgeWidth, StrokeJoin = SKStrokeJoin.Round };
            paint.Color = edge;
            canvas.DrawPath(shape, paint);
            paint.IsStroke = false;
            paint.Color = fill;
            canvas.DrawPath(shape, paint);
        });
        File.WriteAllBytes(build.OutputFile(asset + ".png"), picture.EncodePng());
    }
}
