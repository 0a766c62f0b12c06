using SkiaSharp;

namespace Longball.Content.Maps;

/// <summary>The pictures for the list of areas, and the blur at a map's sides.</summary>
internal static class MapCuttings
{
    private static readonly SKSamplingOptions s_smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    /// <summary>The ball park and its surroundings, darkened on the left for the area's name.</summary>
    public static Texture Card(Texture map) => Texture.Paint(750, 285, canvas =>
    {
        using SKImage image = map.ToImage();
        canvas.DrawImage(image, SKRect.Create(60, 62, 850, 323), canvas.DeviceClipBounds, s_smooth);
        canvas.Haze(new(190, 140), new(520, 420), MapPainter.Night.Faint(0.7f));
    });

    /// <summary>Draws a picture over the whole canvas, so blurred that no shape is left.</summary>
    public static void Blur(SKCanvas canvas, SKImage image)
    {
        const int grain = 80;
        SKRectI all = canvas.DeviceClipBounds;
        Texture tones = Texture.Paint(all.Width / grain, all.Height / grain, small =>
            small.DrawImage(image, small.DeviceClipBounds, s_smooth));
        using SKImage soft = tones.ToImage();
        canvas.DrawImage(soft, all, new SKSamplingOptions(SKCubicResampler.Mitchell));
    }

    /// <summary>A small, blurred and dark copy, for the background of the list.</summary>
    public static Texture Haze(Texture map) => Texture.Paint(map.Width / 8, map.Height / 8, canvas =>
    {
        using SKImage image = map.ToImage();
        canvas.Clear(MapPainter.Night.Ink());
        canvas.Softly(1.6f, 0.3f, () => canvas.DrawImage(image, SKRect.Create(map.Width / 8, map.Height / 8), s_smooth));
    });
}
