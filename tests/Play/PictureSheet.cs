using SkiaSharp;

namespace Longball.Play;

/// <summary>Takes pictures through a camera, one after another, and pastes them into one.</summary>
internal sealed class PictureSheet
{
    private readonly List<Texture> _pictures = [];

    /// <summary>The pictures taken since the last sheet was saved, twice as large as on the sheet.</summary>
    public IReadOnlyList<Texture> Pictures => _pictures;

    public void Take(Camera camera, int width, int height)
    {
        var target = new RenderTexture(2 * width, 2 * height);
        camera.Render(target);
        _pictures.Add(target.Copy());
        target.Release();
    }

    public void Save(string name, int columns)
    {
        (int width, int height) = (_pictures[0].Width / 2, _pictures[0].Height / 2);
        Texture sheet = Texture.Paint(width * columns, height * ((_pictures.Count + columns - 1) / columns), canvas =>
        {
            foreach ((int i, Texture picture) in _pictures.Index())
            {
                using SKImage image = picture.ToImage();
                canvas.DrawImage(
                    image,
                    SKRect.Create(i % columns * width, i / columns * height, width, height),
                    new SKSamplingOptions(SKFilterMode.Linear));
            }
        });
        string folder = Directory.CreateDirectory(Path.Combine(Assets.Home, "artifacts", "pictures")).FullName;
        File.WriteAllBytes(Path.Combine(folder, $"{name}.png"), sheet.EncodePng());
        _pictures.Clear();
    }
}
