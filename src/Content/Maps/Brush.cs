using SkiaSharp;

namespace Longball.Content.Maps;

/// <summary>Drawing helpers for the maps.</summary>
internal static class Brush
{
    public static SKColor Ink(this Color color) => (SKColor)new SKColorF(
        Maths.Clamp01(color.R), Maths.Clamp01(color.G), Maths.Clamp01(color.B), color.A);

    public static Color Faint(this Color color, float alpha) => color with { A = alpha };

    public static SKPaint Solid(Color color) => new() { Color = color.Ink(), IsAntialias = true };

    public static SKPaint Line(Color color, float width) => new()
    {
        Color = color.Ink(),
        IsAntialias = true,
        IsStroke = true,
        StrokeWidth = width,
        StrokeCap = SKStrokeCap.Round,
        StrokeJoin = SKStrokeJoin.Round,
    };

    public static SKPath Through(IEnumerable<Vector2> points, bool close)
    {
        using var path = new SKPathBuilder();
        path.AddPoly([.. points.Select(point => new SKPoint(point.X, point.Y))], close);
        return path.Detach();
    }

    public static void Oval(this SKCanvas canvas, Vector2 centre, Vector2 radii, Color color)
    {
        using SKPaint paint = Solid(color);
        canvas.DrawOval(centre.X, centre.Y, radii.X, radii.Y, paint);
    }

    public static void Stroke(this SKCanvas canvas, IEnumerable<Vector2> points, float width, Color color)
    {
        using SKPaint paint = Line(color, width);
        using SKPath path = Through(points, close: false);
        canvas.DrawPath(path, paint);
    }

    /// <summary>Fills a polygon and draws a hairline round it, which closes the seams between neighbouring faces.</summary>
    public static void Polygon(this SKCanvas canvas, IEnumerable<Vector2> corners, Color color)
    {
        using SKPaint paint = Line(color, 0.8f);
        using SKPath path = Through(corners, close: true);
        paint.Style = SKPaintStyle.StrokeAndFill;
        canvas.DrawPath(path, paint);
    }

    /// <summary>A spot of colour that fades to nothing at its rim.</summary>
    public static void Haze(
        this SKCanvas canvas, Vector2 centre, Vector2 radii, Color color, SKBlendMode mode = SKBlendMode.SrcOver)
    {
        SKColor[] fading = [color.Ink(), color.Faint(color.A * 0.35f).Ink(), color.Faint(0).Ink()];
        using var shader = SKShader.CreateRadialGradient(default, 1, fading, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, BlendMode = mode };
        canvas.Save();
        canvas.Translate(centre.X, centre.Y);
        canvas.Scale(radii.X, radii.Y);
        canvas.DrawCircle(0, 0, 1, paint);
        canvas.Restore();
    }

    /// <summary>Paints on a separate layer, which is then drawn blurred, with the given opacity.</summary>
    public static void Softly(this SKCanvas canvas, float blur, float alpha, Action paint)
    {
        using var filter = SKImageFilter.CreateBlur(blur, blur);
        using var sheet = new SKPaint { ImageFilter = filter, Color = Color.White.Faint(alpha).Ink() };
        canvas.SaveLayer(sheet);
        paint();
        canvas.Restore();
    }
}
