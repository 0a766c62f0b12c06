namespace Longball.Engine;

/// <summary>
/// A slanted band of light over the parent's picture, which crosses the picture as this node moves. Transparent parts of the
/// picture stay transparent. This node must not be rotated or scaled.
/// </summary>
public sealed class Gleam : Graphic
{
    /// <summary>How far the band's top lies to the right of its bottom.</summary>
    public float Lean { get; set; }

    internal override void Draw(in Painter painter, Area area)
    {
        if (Owner.Parent?.Get<RawImage>() is not { Texture: { } texture } lit)
        {
            return;
        }

        Area picture = lit.Rect.Area;
        var place = new Vector2(Rect.LocalPosition.X, Rect.LocalPosition.Y);
        picture = Fitted(new Area(picture.Min - place, picture.Max - place), new Vector2(texture.Width, texture.Height), lit.Fit);
        Painter inside = painter.Masked(picture, 0) with { StraightAlpha = !texture.Premultiplied };
        var cell = new AtlasCell(texture.Id, Area.Whole);
        Color clear = Color with { A = 0 };
        inside.Patch(
            picture, cell, [Head(area.Min.X), Head(area.Center.X), Foot(area.Center.X), Foot(area.Min.X)],
            [clear, Color, Color, clear]);
        inside.Patch(
            picture, cell, [Head(area.Center.X), Head(area.Max.X), Foot(area.Max.X), Foot(area.Center.X)],
            [Color, clear, clear, Color]);

        Vector2 Head(float x) => new((x + Lean / 2 - picture.Min.X) / picture.Width, 0);
        Vector2 Foot(float x) => new((x - Lean / 2 - picture.Min.X) / picture.Width, 1);
    }
}
