namespace Longball.Engine;

/// <summary>Shows a texture: a photo, an emblem, a camera's picture. Without one it shows nothing.</summary>
public sealed class RawImage : Graphic
{
    public Texture? Texture { get; set; }

    public Fit Fit { get; set; }

    /// <summary>The corner radius, limited to half of the shorter side.</summary>
    public float Radius { get; set; }

    /// <summary>The part of the texture to show: left, top, width and height as fractions.</summary>
    public Vector4 Part { get; set; } = new(0, 0, 1, 1);

    internal override void Draw(in Painter painter, Area area)
    {
        if (Texture is null)
        {
            return;
        }

        var cell = new AtlasCell(Texture.Id, new Area(Part.X, Part.Y, Part.Z, Part.W));
        Painter inner = Radius > 0 || Fit == Fit.Cover ? painter.Masked(area, Radius) : painter;
        Area picture = Fitted(area, new Vector2(Texture.Width, Texture.Height) * cell.Uv.Size, Fit);
        (inner with { StraightAlpha = !Texture.Premultiplied }).Quad(picture, cell, ColorAt(0), ColorAt(1));
    }
}
