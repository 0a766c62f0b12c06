using SkiaSharp;

namespace Longball.Game.Scene;

/// <summary>Draws flat shapes on a canvas, with the game's own colour type. Units are pixels, y points down.</summary>
public sealed class Pen(SKCanvas canvas) : IDisposable
{
    private readonly SKPaint m_Paint =
        new() { IsAntialias = true, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };

    public SKCanvas Canvas => canvas;

    /// <summary>Whether shapes overwrite the pixels below, including alpha, instead of blending with them.</summary>
    public bool Replaces
    {
        set => m_Paint.BlendMode = value ? SKBlendMode.Src : SKBlendMode.SrcOver;
    }

    public static SKColor Skia(Color color) =>
        new(Color.ToByte(color.R), Color.ToByte(color.G), Color.ToByte(color.B), Color.ToByte(color.A));

    /// <summary>A new texture for the 3D world.</summary>
    public static Texture Paint(int width, int height, Action<Pen> draw, bool repeats = false)
    {
        Texture texture = Texture.Paint(width, height, canvas =>
        {
            using var pen = new Pen(canvas);
            draw(pen);
        });
        texture.Mipmaps = true;
        texture.Repeats = repeats;
        texture.IsFinal = true;
        return texture;
    }

    public void Fill(Color color) => canvas.Clear(Skia(color));

    public void Box(Color color, float x, float y, float width, float height, float rounding = 0) =>
        canvas.DrawRoundRect(x, y, width, height, rounding, rounding, Filling(color));

    public void Disc(Color color, float x, float y, float radius) => Oval(color, x, y, radius, radius);

    public void Oval(Color color, float x, float y, float radiusX, float radiusY) =>
        canvas.DrawOval(x, y, radiusX, radiusY, Filling(color));

    /// <summary>The upper half of an oval.</summary>
    public void Dome(Color color, float x, float y, float radiusX, float radiusY) =>
        canvas.DrawArc(new SKRect(x - radiusX, y - radiusY, x + radiusX, y + radiusY), 180, 180, true, Filling(color));

    public void Polygon(Color color, params Vector2[] corners)
    {
        using SKPath path = PathOf(corners);
        canvas.DrawPath(path, Filling(color));
    }

    public void Line(Color color, float width, params Vector2[] points) => Stroke(color, width, SKStrokeCap.Round, points);

    public void Stroke(Color color, float width, SKStrokeCap ends, Vector2[] points)
    {
        using SKPath path = PathOf(points);
        SKPaint paint = Filling(color);
        paint.IsStroke = true;
        paint.StrokeWidth = width;
        paint.StrokeCap = ends;
        paint.StrokeMiter = 2;
        paint.StrokeJoin = ends == SKStrokeCap.Round ? SKStrokeJoin.Round : SKStrokeJoin.Miter;
        canvas.DrawPath(path, paint);
    }

    /// <summary>
    /// Covers the picture with a gradient that runs from height <paramref name="from"/> to <paramref name="to"/>.
    /// </summary>
    public void Gradient(Color top, Color bottom, float from, float to, SKBlendMode mode = SKBlendMode.SrcOver)
    {
        using SKShader shader =
            SKShader.CreateLinearGradient(new(0, from), new(0, to), [Skia(top), Skia(bottom)], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, BlendMode = mode };
        canvas.DrawPaint(paint);
    }

    public void Blurred(float radius, Action draw)
    {
        using SKImageFilter blur = SKImageFilter.CreateBlur(radius, radius);
        using var paint = new SKPaint { ImageFilter = blur };
        canvas.SaveLayer(paint);
        draw();
        canvas.Restore();
    }

    /// <summary>Draws with the origin moved and the pixels scaled.</summary>
    public void At(float x, float y, float scale, Action draw)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(scale);
        draw();
        canvas.Restore();
    }

    public void Dispose() => m_Paint.Dispose();

    private static SKPath PathOf(Vector2[] points)
    {
        using var builder = new SKPathBuilder();
        builder.AddPoly(Array.ConvertAll(points, point => new SKPoint(point.X, point.Y)), close: false);
        return builder.Detach();
    }

    private SKPaint Filling(Color color)
    {
        m_Paint.Color = Skia(color);
        m_Paint.IsStroke = false;
        return m_Paint;
    }
}
